#include "game/core/abyss_rules.h"

#include "engine/app/log.h"
#include "engine/values/text.h"
#include "game/defs/monster_defs.h"
#include "game/items/items.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace {

std::string without(std::string text, std::initializer_list<std::string_view> parts) {
    for (std::string_view part : parts)
        text = text::replace(text, part, "");
    return text;
}

template <class T>
std::optional<T> number(std::string_view text) {
    if (text.starts_with('+'))
        text.remove_prefix(1);
    T value{};
    auto [end, fault] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (fault != std::errc() || end != text.data() + text.size() || text.empty() || !(value > -1e9 && value < 1e9))
        return {};
    return value;
}

// Returns the first number in a text, such as 15 for "第15层"; -1 if there is none.
int first_number(const std::string& text) {
    size_t from = text.find_first_of("0123456789");
    if (from == text.npos)
        return -1;
    size_t to = std::min(text.find_first_not_of("0123456789", from), text.size());
    return number<int>(text.substr(from, to - from)).value_or(-1);
}

// Reads a range such as "7-11" or "7 到 11", or a single number.
std::optional<AbyssConfig::Range> range(std::string text) {
    text = without(text, {" "});
    for (std::string_view dash : {"～", "~", "到", "－", "—", "至"})
        text = text::replace(text, dash, "-");
    std::vector<std::string> parts = text::split(text, "-", false);
    if (parts.empty() || parts.size() > 2)
        return {};
    std::optional<int> a = number<int>(parts.front()), b = number<int>(parts.back());
    if (!a || !b)
        return {};
    return AbyssConfig::Range{std::min(*a, *b), std::max(*a, *b)};
}

Id boss_named(const std::string& name) {
    if (MonsterDefs::defs().has(name))
        return name;
    for (const Dict::Entry& entry : MonsterDefs::defs()) {
        Dict def = entry.value.dict();
        if (def.flag("boss"_id) && without(def.text("name"_id), {" "}) == name)
            return entry.key;
    }
    return {};
}

Id stat_named(const std::string& name) {
    const std::vector<Id>& all = AbyssConfig::POWER_STATS;
    for (Id stat : all)
        if (stat.text() == name)
            return stat;
    if (name == "生命" || name == "生命上限")
        return "life_pct"_id;
    if (name == "法力消耗" || name == "消耗")
        return "cost_reduction"_id;
    for (Id stat : all)
        for (const auto& [id, info] : Items::stats())
            if (id == stat && info.name == name)
                return stat;
    return {};
}

// Parses the text of a designer. A table such as the monster levels is replaced as a whole, so its rows are collected
// first and replace the old table at the end.
class Reader {
public:
    Reader(AbyssRules& rules) : _rules(rules) {}

    void read(const std::string& text) {
        for (const std::string& line : text::split(text, "\n")) {
            _line++;
            _read_line(_strip_line(line));
        }
        if (!_levels.empty())
            _rules.levels = _levels;
        if (!_farm.empty())
            _rules.farm = _farm;
        for (auto [own, curve] : {std::pair(&_life, &_rules.life), std::pair(&_dmg, &_rules.dmg)})
            if (own->given || _both.given)
                *curve = own->given ? own->curve : _both.curve;
        if (!_variety.empty()) {
            _rules.variety.clear();
            double percent = 100;
            for (int times = 0; times <= _variety.rbegin()->first; times++) {
                if (auto given = _variety.find(times); given != _variety.end())
                    percent = given->second;
                _rules.variety.push_back(percent);
            }
        }
    }

private:
    struct GivenCurve {
        AbyssRules::Curve curve;
        bool given = false;
    };

    AbyssRules& _rules;
    int _line = 0;
    std::string _section, _key, _value;
    std::map<int, int> _levels;
    std::map<int, AbyssConfig::Range> _farm;
    std::map<int, double> _variety;
    GivenCurve _life, _dmg, _both;

    static std::string _strip_line(const std::string& line) {
        std::string bare = text::strip(line);
        return bare.starts_with("\uFEFF") ? text::strip(bare.substr(std::string_view("\uFEFF").size())) : bare;
    }

    void _reject(const std::string& why) {
        AbyssRules::problem(text::format("第 %d 行 %s = %s：", {_line, _key, _value}) + why);
    }

    void _read_line(std::string line) {
        if (line.empty() || line.starts_with(";") || line.starts_with("；") || line.starts_with("#"))
            return;
        if (line.starts_with("[") || line.starts_with("【")) {
            for (std::string_view open : {"[", "【"})
                if (line.starts_with(open))
                    line.erase(0, open.size());
            for (std::string_view close : {"]", "】"})
                if (line.ends_with(close))
                    line.erase(line.size() - close.size());
            _section = text::strip(line);
            return;
        }
        std::string plain = line;
        for (auto [wide, narrow] :
             {std::pair("＝", "="), std::pair("，", ","), std::pair("：", ":"), std::pair("；", ";")})
            plain = text::replace(plain, wide, narrow);
        size_t equals = plain.find('=');
        if (equals == plain.npos)
            return AbyssRules::problem(text::format("第 %d 行「%s」：没有等号，没用上", {_line, line}));
        _key = without(text::strip(plain.substr(0, equals)), {" "});
        _value = text::strip(plain.substr(equals + 1));
        _value = text::strip(_value.substr(0, _value.find(';')));

        if (_section == "怪物等级")
            _read_level();
        else if (_section == "怪物每层加血量")
            _read_curve(_life);
        else if (_section == "怪物每层加伤害")
            _read_curve(_dmg);
        else if (_section == "怪物每层加强")
            _read_curve(_both);
        else if (_section == "拿力的点数" || _section == "深渊之力")
            _read_points();
        else if (_section == "挑战")
            _read_chances();
        else if (_section == "不同的Boss")
            _read_variety();
        else if (_section == "各个Boss的力")
            _read_power();
        else
            _reject(
                "不在认识的段里（[怪物等级]、[怪物每层加血量]、[怪物每层加伤害]、[拿力的点数]、[挑战]、[不同的Boss]、["
                "各个Boss的力]），没用上");
    }

    void _read_level() {
        int layer = first_number(_key);
        std::optional<int> level = number<int>(_value);
        if (layer < 0 || !level)
            return _reject("要写成「第15层 = 70」，没用上");
        _levels[layer] = *level;
    }

    void _read_curve(GivenCurve& into) {
        std::optional<double> percent = number<double>(_value);
        if (_key.starts_with("往后每")) {
            int band = first_number(_key);
            if (band <= 0 || !percent)
                return _reject("要写成「往后每5层多 = 4」，没用上");
            into.curve.band = band;
            into.curve.grow = *percent;
        } else {
            std::optional<AbyssConfig::Range> layers = range(_key);
            if (!layers || !percent)
                return _reject("要写成「16-30 = 10」（第 16～30 层每层 +10%），没用上");
            into.curve.steps.push_back({layers->low, layers->high, *percent});
        }
        into.given = true;
    }

    void _read_points() {
        if (_key == "每点加成")
            return _reject("这一项不用了：每个 Boss 的力加什么、加多少写在 [各个Boss的力]");
        int gap = _key.starts_with("差") ? first_number(_key) : 0;
        if (_key != "打通新的一层" && gap <= 0)
            return _reject("没有这一项（名字写错了？），没用上");
        std::optional<AbyssConfig::Range> points = range(_value);
        if (!points)
            return _reject("要写成「7-11」，没用上");
        (gap > 0 ? _farm[gap] : _rules.record) = *points;
    }

    void _read_chances() {
        std::optional<int> count = number<int>(_value);
        if (_key != "刷几次必须挑战" || !count)
            return _reject("要写成「刷几次必须挑战 = 5」，没用上");
        _rules.chances = std::max(*count, 0);
    }

    void _read_variety() {
        std::optional<int> count = number<int>(_value);
        std::optional<double> percent = number<double>(_value);
        int times = _key.starts_with("打过") ? first_number(_key) : -1;
        constexpr int MOST = 1000;
        if (_key == "最近几次" && count && *count >= 1)
            _rules.variety_n = *count;
        else if (times >= 0 && times <= MOST && percent)
            _variety[times] = std::clamp(*percent, 0.0, 100.0);
        else
            _reject("要写成「最近几次 = 9」或者「打过2次 = 30」，没用上");
    }

    void _read_power() {
        Id kind = boss_named(_key);
        if (kind.empty())
            return _reject(text::format("没有叫「%s」的 Boss，没用上", {_key}));
        auto same = [&](const AbyssConfig::BossPower& power) { return power.kind == kind; };
        if (_value == "没有" || _value == "无" || _value == "不给") {
            std::erase_if(_rules.powers, same);
            return;
        }
        size_t colon = _value.find(':');
        if (colon == 0 || colon == _value.npos)
            return _reject("要写成「火焰之力：燃烧伤害 0.03，范围伤害 0.03」，没用上");
        AbyssConfig::BossPower power{kind, text::strip(_value.substr(0, colon)), {}};
        for (std::string item : text::split(text::replace(_value.substr(colon + 1), "、", ","), ",", false)) {
            item = text::strip(item);
            size_t tail = item.find_last_not_of("0123456789.+%");
            tail = tail == item.npos ? 0 : tail + 1;
            Id stat = stat_named(without(item.substr(0, tail), {"%", " "}));
            std::optional<double> value = number<double>(without(item.substr(tail), {"+", "%"}));
            if (stat.empty() || !value)
                _reject(text::format("「%s」看不懂（要写成「燃烧伤害 0.03」，属性只能是百分比的那些），这一项没用上",
                                     {item}));
            else
                power.stats.push_back({stat, *value});
        }
        if (power.stats.empty())
            return _reject("一个属性都没认出来，还用原来的");
        auto known = std::find_if(_rules.powers.begin(), _rules.powers.end(), same);
        if (known == _rules.powers.end())
            _rules.powers.push_back(power);
        else
            *known = power;
    }
};

}  // namespace

void AbyssRules::problem(const std::string& what) {
    AbyssConfig::problems.push_back(what);
    Log::warn("深渊配置 abyss.txt：" + what);
}

void AbyssRules::read(const std::string& text) { Reader(*this).read(text); }
