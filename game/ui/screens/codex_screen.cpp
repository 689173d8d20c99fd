#include "game/ui/screens/codex_screen.h"

#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/defs/class_defs.h"
#include "game/ui/back_key.h"
#include "game/ui/item_slot.h"

#include <algorithm>
#include <cmath>
#include <map>

using text::format;

namespace {

const std::string TAB_NAMES[] = {"暗金", "套装", "符文之语"};
constexpr int TAB_QUALITY[] = {3, 4, 3};
constexpr int COLUMNS = 5, CURVE_LEVEL = 70, DROP_SLACK = 3;
constexpr double CODEX_CELL = 36;  // size of a slot, px

struct RunewordPlace {
    Id tag, icon;
    std::string name;
};
// clang-format off
const std::vector<RunewordPlace> RUNEWORD_PLACES = {
    {"weapon",   "weapon",   "任意武器"},
    {"shield",   "offhand",  "盾牌"},
    {"two_hand", "two_hand", "双手武器"},
    {"helm",     "helm",     "头盔"},
    {"armor",    "armor",    "衣服"},
    {"staff",    "two_hand", "法杖"},
    {"wand",     "weapon",   "魔杖"},
};
// clang-format on

CodexEntry entry_from(const Dict& item, const std::string& source) {
    const Dict& base = Items::base(item.id("base"_id));
    return {item.id("id"_id),
            item.text("name"_id),
            base.list("tags"_id).has("two_hand") ? "two_hand" : base.id("slot"_id),
            base.text("name"_id),
            item.whole("req_level"_id, 1),
            source,
            item.id("base"_id)};
}

const Dict& table_record(CodexScreen::Tab tab, Id id) {
    if (tab == CodexScreen::UNIQUES)
        return Items::unique(id);
    return tab == CodexScreen::SET_PIECES ? Items::set_piece(id) : Items::by_id("runewords"_id, id);
}

std::string power_line(const List& bonuses) {
    std::vector<std::string> steps, factors;
    for (const Value& value : bonuses)
        if (const Dict bonus = value.dict(); bonus.has("power"_id)) {
            steps.push_back(std::to_string(bonus.whole("energy"_id)));
            factors.push_back("×" + text::number(bonus.num("power"_id)));
        }
    if (steps.empty())
        return "";
    return format("（%s 能量）这一套的特效每阶再强一截 %s（多出来的伤害倍率、几率、持续时间、触发的伤害都乘，冷却除）",
                  {text::join(steps, " / "), text::join(factors, " / ")});
}

std::string mod_line(const Mod& mod, int level, bool unique) {
    if (mod.curve) {
        double raw = Items::stat_curve(mod.stat, CURVE_LEVEL) * mod.k;
        return Items::stat_text(mod.stat, Items::fixed_value(mod.unit, mod.unit ? raw : std::round(raw), CURVE_LEVEL)) +
               "（70 级时，按物品等级算）";
    }
    std::string suffix = mod.unit ? "（按需求等级算，物品等级越高越多）" : "";
    double power = unique ? Items::unique_power(mod.stat) : 1;
    double low = std::round(Items::fixed_value(mod.unit, (mod.value != 0 ? mod.value : mod.min) * power, level));
    double high = std::round(Items::fixed_value(mod.unit, (mod.value != 0 ? mod.value : mod.max) * power, level));
    if (low == high)
        return Items::stat_text(mod.stat, low) + suffix;
    return format("%s %d～%d%s", {Items::stat_info(mod.stat).name, low, high, suffix});
}

}  // namespace

// --- the collection

std::vector<CodexEntry> CodexScreen::entries(Tab tab) {
    std::vector<CodexEntry> all;
    if (tab == UNIQUES) {
        std::vector<Id> of_bosses;
        for (auto& [name, table] : Items::table("loot"_id).dict().dict("tables"_id))
            for (const Value& id : table.dict().list("exclusive"_id))
                of_bosses.push_back(id.id());
        for (const Value& value : Items::table("uniques"_id).list())
            if (const Dict unique = value.dict();
                !unique.flag("exclusive"_id) ||
                std::find(of_bosses.begin(), of_bosses.end(), unique.id("id"_id)) != of_bosses.end())
                all.push_back(entry_from(unique, unique.text("source"_id, "全地图")));
    } else if (tab == SET_PIECES) {
        std::map<Id, int> lowest_levels;  // for each set, the lowest level at which a piece of it can be worn
        for (const Value& value : Items::table("sets"_id).list()) {
            const Dict set = value.dict();
            for (const Value& one : set.list("pieces"_id)) {
                const Dict piece = one.dict();
                std::string source =
                    set.flag("exclusive"_id) || piece.flag("exclusive"_id) ? "钥匙副本的回响" : "全地图";
                if (Id cls = piece.id("cls"_id))
                    source += "（" + ClassDefs::display_name(cls) + "）";
                CodexEntry entry = entry_from(piece, source);
                entry.set = set.id("id"_id);
                auto known = lowest_levels.try_emplace(entry.set, entry.level).first;
                known->second = std::min(known->second, entry.level);
                all.push_back(std::move(entry));
            }
        }
        std::stable_sort(all.begin(), all.end(), [&](const CodexEntry& a, const CodexEntry& b) {
            return lowest_levels[a.set] < lowest_levels[b.set];
        });
        return all;
    } else {
        for (const Value& value : Items::table("runewords"_id).list()) {
            const Dict word = value.dict();
            Id tag = word.list("tags"_id)[0].id();
            auto place = std::find_if(RUNEWORD_PLACES.begin(), RUNEWORD_PLACES.end(),
                                      [tag](const RunewordPlace& place) { return place.tag == tag; });
            bool known = place != RUNEWORD_PLACES.end();
            std::vector<std::string> runes;
            for (const Value& rune : word.list("runes"_id))
                runes.push_back(Items::by_id("runes"_id, rune.id()).text("name"_id, rune.text()));
            all.push_back({word.id("id"_id),
                           word.text("name"_id),
                           known ? place->icon : "weapon",
                           format("%s %d 孔", {known ? place->name : "任意", word.whole("sockets"_id)}),
                           word.whole("req_level"_id, 1),
                           text::join(runes, " + "),
                           {}});
        }
    }
    std::stable_sort(all.begin(), all.end(),
                     [](const CodexEntry& a, const CodexEntry& b) { return a.level < b.level; });
    return all;
}

std::string CodexScreen::earliest(int level) {
    constexpr int STORY_TOP = 30;
    if (level <= STORY_TOP + DROP_SLACK)
        return Tiers::tier_name(0);
    for (int tier = 1; tier < Tiers::count(); tier++)
        if (Tiers::level(tier) + DROP_SLACK >= level)
            return Tiers::tier_name(tier);
    return Tiers::tier_name(Tiers::count() - 1);
}

Dict CodexScreen::record(Id id) { return SaveManager::get().profile.dict("codex"_id).dict(id); }

std::vector<CodexScreen::Line> CodexScreen::fixed_lines(Tab tab, const CodexEntry& entry) {
    const Dict& def = table_record(tab, entry.id);
    std::vector<Line> lines;
    for (const Mod& mod : Items::mods(def))
        lines.push_back({mod_line(mod, entry.level, tab == UNIQUES), UiKit::BLUE});
    if (Id effect = def.id("effect"_id))
        lines.push_back(
            {Items::effect_line(effect, tab == UNIQUES ? Items::unique_class(def) : Items::effect_class(effect)),
             UiKit::GOLD});

    if (tab == UNIQUES) {
        auto percent = [](int i) { return std::round(Items::ORANGE_SET_ODDS[i] * 100); };
        lines.push_back(
            {format("算哪几套掉的时候随机：一套 %d%%、两套 %d%%、三套 %d%%", {percent(0), percent(1), percent(2)}),
             UiKit::GREEN});
        std::vector<Id> pool = Items::orange_set_pool();
        std::vector<std::string> names;
        for (Id set : pool)
            names.push_back(Items::set(set).text("name"_id));
        bool every = int(pool.size()) == Items::table("sets"_id).list().size();
        lines.push_back({"能随机到：" + (every ? format("全部 %d 套", {int(pool.size())}) : text::join(names, "、")),
                         UiKit::GREEN});
        lines.push_back(
            {format("每套能量 +%d～%d（每件不一样，比紫装多）", {Items::ENERGY_ORANGE.low, Items::ENERGY_ORANGE.high}),
             UiKit::GREEN});
    }
    if (tab == SET_PIECES) {
        lines.push_back(
            {format("另外随机 %d～%d 条属性（绿装、蓝装的词缀，每件不一样）", {Items::SUB_MIN, Items::SUB_MAX}),
             UiKit::BLUE});
        lines.push_back({"一半几率再算一个通用套（战神、不灭、收割者、赌徒随机一个，掉的时候定）", UiKit::GREEN});
        lines.push_back({format("套装能量：自己那套 +%d～%d，第二套 +%d～%d（每件不一样）",
                                {Items::ENERGY_OWN.low, Items::ENERGY_OWN.high, Items::ENERGY_SECOND.low,
                                 Items::ENERGY_SECOND.high}),
                         UiKit::GREEN});
        for (const Value& id : def.list("sets"_id)) {
            const Dict& set = Items::set(id.id());
            lines.push_back({format("套装「%s」", {set["name"_id]}), UiKit::GREEN});
            for (const Value& value : set.list("bonuses"_id))
                if (const Dict bonus = value.dict(); !bonus.has("power"_id))
                    lines.push_back(
                        {format("（%d 能量）%s", {bonus.whole("energy"_id), bonus["text"_id]}), UiKit::GREEN});
            if (std::string power = power_line(set.list("bonuses"_id)); !power.empty())
                lines.push_back({power, UiKit::GREEN});
        }
    }
    return lines;
}

// --- the screen

CodexScreen::CodexScreen() {
    title = "图鉴";
    show_gold = false;
}

void CodexScreen::_build() {
    std::vector<std::string> names;
    int found_all = 0, all = 0;
    for (int tab = 0; tab < TABS; tab++) {
        _entries[tab] = entries(Tab(tab));
        int count = int(std::count_if(_entries[tab].begin(), _entries[tab].end(),
                                      [](const CodexEntry& entry) { return found(entry.id); }));
        names.push_back(format("%s %d/%d", {TAB_NAMES[tab], count, int(_entries[tab].size())}));
        found_all += count;
        all += int(_entries[tab].size());
    }
    tabs_box->add_child(UiKit::tabs(names, 0, [this](int tab) { _open_tab(tab); }));
    actions_box->add_child(UiKit::label(format("共 %d/%d", {found_all, all}), 12, UiKit::GOLD))->fit_v = CENTER;
    actions_box->add_child(UiKit::button("← 背包", 11))->pressed.connect(this, [this] { back_requested.emit(); });

    if (back_requested.connected())
        BackKey::add_popup(this,
                           [this] { back_requested.emit(); });  // the back key returns to the bag, like the button

    auto* columns = body->add_child(new Row(10));
    _cells = scroll_list();
    _detail = scroll_list(3);
    columns->add_child(_cells.scroll);
    auto* page = columns->add_child(UiKit::inset());
    page->expand_h = true;
    page->add_child(_detail.scroll);
    _open_tab(UNIQUES);
}

void CodexScreen::_open_tab(int tab) {
    _tab = Tab(tab);
    _slots.clear();
    clear(_cells.column);
    _cells.scroll->set_offset({});
    _grid = _cells.column->add_child(new Grid(COLUMNS, {4, 6}));
    for (int i = 0; i < int(_entries[tab].size()); i++) {
        const CodexEntry& entry = _entries[tab][size_t(i)];
        if (i > 0 && entry.set != _entries[tab][size_t(i - 1)].set)
            while (_grid->child_count() % COLUMNS)
                _grid->add_child(new Control)->filter = IGNORE;  // each set starts a new row
        auto item = std::make_shared<Item>();
        item->name = entry.name;
        item->icon = entry.icon;
        item->q = TAB_QUALITY[tab];
        item->base_id = entry.base;
        item->ilvl = 0;
        item->fresh = false;
        (tab == SET_PIECES ? item->set_piece : item->unique_id) = tab == RUNEWORDS ? Id() : entry.id;

        auto* place = _grid->add_child(new Column(1));
        place->expand_h = true;
        auto* slot = place->add_child(new ItemSlot(CODEX_CELL));
        slot->set_item(item);
        slot->silhouette = !found(entry.id);
        slot->pressed.connect(this, [this, i] { _choose(i); });
        _slots.push_back(slot);
        Label* name = place->add_child(UiKit::paragraph(found(entry.id) ? entry.name : "？？？", 10,
                                                        found(entry.id) ? UiKit::TEXT : UiKit::DIM, CODEX_CELL));
        name->align = Align::CENTER;
    }
    _choose(0);
}

void CodexScreen::_choose(int entry) {
    if (entry >= int(_slots.size()))
        return;
    if (_selected < int(_slots.size()))
        _slots[size_t(_selected)]->selected = false;
    _selected = entry;
    _slots[size_t(_selected)]->selected = true;
    _detail.scroll->set_offset({});
    _show_detail();
}

void CodexScreen::_show_detail() {
    const CodexEntry& entry = _entries[_tab][size_t(_selected)];
    const Dict first = record(entry.id);
    clear(_detail.column);
    Panel* picture = UiKit::portrait(Items::icon(*_slots[size_t(_selected)]->item()));
    if (first.empty()) {  // the item hasn't been found yet, so it is only a dark shape, as in the grid
        picture->set_box(Box::plain(Color(UiKit::DIM, 0.3), UiKit::DIM, 1, 0, 1));
        static_cast<CanvasItem*>(picture->child(0))->modulate = {0, 0, 0, 0.85};
    }
    Column* into = UiKit::text_beside(_detail.column, picture);
    auto say = [&into](const std::string& text, double size = 12, Color color = UiKit::TEXT) {
        into->add_child(UiKit::paragraph(text, size, color));
    };
    say(first.empty() ? "？？？" : entry.name, 14, first.empty() ? UiKit::DIM : UiKit::QUALITY[TAB_QUALITY[_tab]]);
    say(format("%s · %s · 需求等级 %d", {TAB_NAMES[_tab], entry.kind, entry.level}), 11, UiKit::DIM);
    if (_tab == RUNEWORDS) {
        say("符文（按顺序）：" + entry.source, 12, UiKit::GOLD);
        say("最早出现：" + earliest(entry.level));
    } else {
        say(format("最早出现：%s · 掉落：%s", {earliest(entry.level), entry.source}));
    }
    into = _detail.column;
    into->add_child(UiKit::rule());

    std::string story = format("第一次获得：%s · %s", {first["char"_id], first["date"_id]});
    if (_tab == RUNEWORDS) {
        say("做成以后（按需求等级算）：", 11, UiKit::DIM);
        for (const std::string& line : Items::runeword_lines(Items::by_id("runewords"_id, entry.id), entry.level))
            say(line, 12, UiKit::BLUE);
        say(first.empty() ? "还没做过。凑齐符文、找到对应的底材，按顺序镶进去就行。" : story, 11, UiKit::DIM);
    } else if (first.empty()) {
        say("还没获得过。\n去上面写的地方刷。", 11, UiKit::DIM);
    } else {
        for (const Line& line : fixed_lines(_tab, entry))
            say(line.text, 12, line.color);
        say(story, 11, UiKit::DIM);
    }
}
