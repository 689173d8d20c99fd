// The part of `WaypointList` for the difficulty: story, nightmare, or a layer of the abyss.
#include "engine/values/text.h"
#include "game/core/abyss_config.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/defs/region_defs.h"
#include "game/ui/number_pad.h"
#include "game/ui/screens/waypoint_list.h"

namespace {
enum Group { STORY, NIGHTMARE, ABYSS };

Group group_of(int tier) {
    if (tier >= Tiers::ABYSS)
        return ABYSS;
    return tier > 0 ? NIGHTMARE : STORY;
}

// Returns a factor as text. Large ones are shortened with the Chinese units 万, 亿 and 万亿.
std::string factor_text(double value) {
    for (auto [worth, unit] : {std::pair{1e12, "万亿"}, {1e8, "亿"}, {1e4, "万"}})
        if (value >= 10 * worth)
            return text::format("%d%s", {std::round(value / worth), unit});
    return value < 100 ? text::format("%.1f", {value}) : text::format("%d", {std::round(value)});
}
}  // namespace

bool WaypointList::_can_play_in(int group) const {
    return group == ABYSS ? _act >= 3 : !RegionDefs::act_at(_act).anthology;
}

int WaypointList::_highest_tier(int group) const {
    int open = saves().tier_open();
    if (group == STORY)
        return 0;
    if (group == NIGHTMARE)
        return open > 0 ? std::min(open, 3) : -1;
    return open >= Tiers::ABYSS ? open : -1;
}

void WaypointList::_fit_tier() {
    bool late = RegionDefs::act_at(_act).anthology;
    if (!late && _story_tier >= 0)
        _tier = std::exchange(_story_tier, -1);
    if (_can_play_in(group_of(_tier)))
        return;
    if (!late) {
        _tier = std::max(_highest_tier(NIGHTMARE), 0);
    } else if (_highest_tier(ABYSS) >= 0) {
        _story_tier = _tier;
        _tier = Tiers::ABYSS;
    } else {
        _tier = 0;
    }
}

void WaypointList::_pick_tier(int tier) {
    _tier = tier;
    _story_tier = -1;
    defer([this] { _refresh(); });
}

void WaypointList::_pick_group(int group) {
    int top = _highest_tier(group);
    if (top < 0) {
        int open = saves().tier_open();
        std::string so_far = open > 0 ? text::format("现在开到 %s", {Tiers::tier_name(open)}) : "噩梦还没开";
        _tier_info->set_text(
            group == NIGHTMARE
                ? "噩梦还没开：剧情里打倒永夜魔君就开放"
                : text::format("深渊还没开：在噩梦 Ⅲ 打倒永夜魔君，或者到 %d 级就开放（%s · 现在 %d 级）",
                               {Tiers::ABYSS_OPEN_LEVEL, so_far, saves().current.whole("level"_id, 1)}));
        return;
    }
    if (!_can_play_in(group) && act_open(3))
        _act = 3;
    _pick_tier(top);
}

void WaypointList::_refresh_tiers() {
    for (Node* node : _tiers->children_copy())
        node->free_now();
    _tiers->add_child(UiKit::label("难度", 11, UiKit::DIM))->fit_v = CENTER;
    int group = group_of(_tier);
    if (!RegionDefs::act_at(_act).anthology)
        for (int i = STORY; i <= ABYSS; i++) {
            Button* button = _tiers->add_child(UiKit::toggle(Tiers::GROUPS[size_t(i)], 11, i == group));
            bool open = _highest_tier(i) >= 0;
            button->modulate.a = open ? 1 : 0.45f;
            button->pressed.connect(this, [this, i, open, button] {
                if (!open)
                    button->set_on(false);
                _pick_group(i);
            });
        }
    if (group == ABYSS)
        _add_abyss_row();
    else if (group == NIGHTMARE)
        for (int tier = 1; tier <= 3; tier++) {
            Button* button = _tiers->add_child(UiKit::toggle(Tiers::SUBS[size_t(tier - 1)], 11, tier == _tier));
            button->set_disabled(tier > saves().tier_open());
            button->pressed.connect(this, [this, tier] { _pick_tier(tier); });
        }
    _tiers->queue_layout();
}

void WaypointList::_add_abyss_row() {
    int top = Tiers::layer(saves().tier_open()), cur = Tiers::layer(_tier);
    auto step = [&](const std::string& words, int by) {
        int target = std::clamp(cur + by, 0, top);
        Button* button = _tiers->add_child(UiKit::button(words, 11));
        if (target != cur) {
            button->pressed.connect(this, [this, target] { _pick_tier(Tiers::ABYSS + target); });
        } else if (by < 0) {
            button->set_disabled(true);
        } else {
            button->modulate.a = 0.45f;  // looks disabled, but a press shows why there is no deeper layer
            button->pressed.connect(this, [this, cur, top] {
                _tier_info->set_text(
                    cur >= Tiers::ABYSS_MAX
                        ? text::format("第 %d 层是深渊最深的一层。", {Tiers::ABYSS_MAX})
                        : text::format("第 %d 层还没开：在第 %d 层打倒第四幕起任意一幕的幕 Boss（比如门里的永夜魔君），"
                                       "就开下一层。",
                                       {cur + 1, top}));
            });
        }
    };
    step("-10", -10);
    step("-", -1);
    _tiers
        ->add_child(UiKit::label(text::format(RegionDefs::act_at(_act).anthology ? "深渊 第 %d 层" : "第 %d 层", {cur}),
                                 11, UiKit::GOLD))
        ->fit_v = CENTER;
    step("+", 1);
    step("+10", 10);
    Button* deepest = _tiers->add_child(UiKit::button("最大", 11));
    deepest->set_disabled(cur >= top);
    deepest->pressed.connect(this, [this, top] { _pick_tier(Tiers::ABYSS + top); });
    _tiers->add_child(UiKit::button("输入", 11))->pressed.connect(this, [this, cur, top] {
        NumberPad::open(this, "去深渊第几层", text::format("现在第 %d 层，最深开到第 %d 层", {cur, top}), cur, 0, top,
                        [this](int layer) { _pick_tier(Tiers::ABYSS + layer); });
    });
}

std::string WaypointList::_abyss_text(int layer) const {
    auto range = [](const char* words, AbyssConfig::Range r, int left) {
        return text::format(words, {r.low, r.high, left});
    };
    std::string power;
    if (saves().abyss_challenge(layer)) {
        power = range(layer < Tiers::ABYSS_MAX ? "挑战：打倒 Boss 开下一层、深渊之力 +%d～%d"
                                               : "挑战：打倒 Boss，深渊之力 +%d～%d",
                      AbyssConfig::record_range(), 0);
    } else if (saves().abyss_fail() < 0 || saves().abyss_chances() <= 0) {
        power = saves().abyss_best() < Tiers::ABYSS_MAX
                    ? text::format("这层拿不到深渊之力：先去挑战第 %d 层", {Tiers::layer(saves().tier_open())})
                    : text::format("已经打通了最深的第 %d 层", {Tiers::ABYSS_MAX});
    } else {
        AbyssConfig::Range farm = AbyssConfig::farm_range(saves().abyss_fail() - layer);
        power = farm.high <= 0 ? "这层太浅，拿不到深渊之力"
                               : range("打倒 Boss：深渊之力 +%d～%d（还能拿 %d 次）", farm, saves().abyss_chances());
    }
    for (int milestone : Tiers::ABYSS_MILESTONES)
        if (milestone >= layer && !saves().tier_cleared(Tiers::MILESTONE_KEY + milestone))
            return power + text::format(" · 第 %d 层首次通关：技能点 +1、全抗 +5%%", {milestone});
    return power;
}

std::string WaypointList::_tier_text() const {
    if (int chosen = Tiers::layer(_tier); chosen >= 0) {
        int floor = RegionDefs::act_at(_act).abyss_floor, layer = std::max(chosen, floor);
        double life = AbyssConfig::life_mult(layer), dmg = AbyssConfig::dmg_mult(layer);
        std::string mult;
        if (life > 1.001 || dmg > 1.001)
            mult = factor_text(life) == factor_text(dmg)
                       ? text::format(" · 血量、伤害 ×%s", {factor_text(life)})
                       : text::format(" · 血量 ×%s、伤害 ×%s", {factor_text(life), factor_text(dmg)});
        std::string monsters = text::format("怪物 %d 级%s · 抗性 %d",
                                            {Tiers::level(Tiers::ABYSS + layer), mult, Tiers::res_penalty(_tier)});
        return layer > chosen
                   ? text::format("%s最低按深渊第 %d 层算 · %s", {RegionDefs::act_name(_act), floor, monsters})
                   : "第四幕起 · " + monsters + " · " + _abyss_text(layer);
    }
    if (RegionDefs::act_at(_act).anthology)
        return text::format("怪物 %d 级 · 抗性 %d · 和噩梦 Ⅲ 一样", {Tiers::level(3), Tiers::res_penalty(3)});
    if (_tier == 0)
        return "按区域的等级";
    std::string reward = "已通关";
    if (!saves().tier_cleared(_tier)) {
        reward = "打倒永夜魔君：技能点 +1、全抗 +5%";
        if (_tier + 1 > saves().tier_open())
            reward += "、开放" + (_tier == 3 ? Tiers::GROUPS[ABYSS] : Tiers::tier_name(_tier + 1));
    }
    return text::format("怪物 %d 级 · 抗性 %d · %s", {Tiers::level(_tier), Tiers::res_penalty(_tier), reward});
}
