#include "game/ui/screens/waypoint_list.h"

#include "engine/values/text.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/core/abyss_config.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/quests/lake_souls.h"
#include "game/quests/quests.h"
#include "game/ui/drag_scroll.h"
#include "game/ui/drag_strip.h"
#include "game/ui/number_pad.h"
#include "game/ui/screen_fit.h"
#include "game/world/land_pictures.h"
#include "game/world/region_defs.h"

namespace {
enum Group { STORY, NIGHTMARE, ABYSS };

SaveManager& saves() { return SaveManager::get(); }
bool temp_hero() { return saves().current.flag("temp"_id); }
const Act& act_at(int act) { return RegionDefs::acts()[size_t(act)]; }
int group_of(int tier) { return tier >= Tiers::ABYSS ? ABYSS : tier > 0 ? NIGHTMARE : STORY; }

// The side area that a region leads to, if it has one.
Dict side_of(const Dict& region) {
    return RegionDefs::get_def(region.id("side"_id));
}
std::string boss_name(const Dict& region) {
    return MonsterDefs::get_def(region.id("boss"_id)).text("name"_id);
}

Button* toggle(const std::string& text, double size, bool on) {
    Button* button = UiKit::button(text, size);
    button->toggles = true;
    button->set_on(on);
    return button;
}

std::string factor(double value) {
    return value < 100 ? text::format("%.1f", {value}) : text::format("%d", {std::round(value)});
}
}  // namespace

// --- what can be reached

bool WaypointList::act_open(int act) {
    if (act < 0 || act >= int(RegionDefs::acts().size()))
        return false;
    if (temp_hero())
        return true;
    const Act& it = act_at(act);
    if (it.wip)
        return false;
    if (it.anthology)
        return Quests::done(it.unlock_quest) && Quests::late_level_reached();
    return saves().waypoint_active(it.town);
}

bool WaypointList::can_go(Id region) {
    if (temp_hero() || saves().waypoint_active(region))
        return true;
    int act = RegionDefs::act_of(region);
    return act_at(act).anthology && act_open(act) && act_at(act).entry == region;
}

std::pair<Id, std::string> WaypointList::quest_pick(Id region) {
    int act = RegionDefs::act_of(region);
    const std::string& name = RegionDefs::act_name(act);
    if (!act_open(act))
        return {{}, act_at(act).anthology ? text::format("%s还没开放：打完剧情、到 %d 级开放", {name, Tiers::LATE_ACTS_LEVEL})
                                          : text::format("%s还没开放", {name})};
    if (can_go(region))
        return {region, ""};
    const std::vector<Id>& order = act_at(act).order;
    int at = int(std::find(order.begin(), order.end(), region) - order.begin());
    if (at < int(order.size()))
        for (int i = at - 1; i >= 0; i--)
            if (RegionDefs::in_list(order[size_t(i)]) && can_go(order[size_t(i)]))
                return {order[size_t(i)], text::format("从这里往前走 %d 张图", {at - i})};
    return {{}, text::format("先到%s的城镇", {name})};
}

std::vector<Id> WaypointList::_maps() const {
    std::vector<Id> maps;
    for (Id region : act_at(_act).order)
        if (RegionDefs::in_list(region) && !saves().floor_flooded(region))
            maps.push_back(region);
    if (temp_hero())
        for (Id side : RegionDefs::sides())
            if (RegionDefs::act_of(side) == _act)
                maps.push_back(side);
    return maps;
}

// --- building

void WaypointList::_build() {
    add_child(UiKit::dim(0.5))->filter = PASS;
    _with_tiers = saves().current.whole("tier_open"_id) > 0;
    auto* center = add_child(new Center);
    center->filter = IGNORE;
    ScreenFit::attach(center, 4);
    Panel* panel = center->add_child(UiKit::panel({500, _with_tiers ? 320.0 : 260.0}));
    auto* column = panel->add_child(new Column(6));

    auto* top = column->add_child(new Row(8));
    top->add_child(UiKit::label("传送点", 14, UiKit::GOLD))->fit_v = CENTER;
    _acts = top->add_child(new DragStrip(236));
    for (int i = 0; i < int(RegionDefs::acts().size()); i++) {
        Button* button = toggle(RegionDefs::act_name(i), 10, false);
        _acts->add(button);
        button->set_visible(!act_at(i).wip || temp_hero());
    }
    _acts->picked.connect(this, [this](int act) { defer([this, act] { _pick_act(act); }); });
    top->add_child(UiKit::spacer());
    _boss_button = top->add_child(toggle("Boss 在哪", 10, false));
    _boss_button->toggled.connect(this, [this](bool on) {
        _boss_mode = on;
        _refresh_boss_finder();
    });
    top->add_child(UiKit::button("×", 12, 30))->pressed.connect(this, [this] { close(); });
    column->add_child(UiKit::rule());

    if (_with_tiers) {
        _tiers = column->add_child(new Row(4));
        _tier_info = column->add_child(UiKit::paragraph("", 10, UiKit::DIM, 460));
    }
    auto* body = column->add_child(new Row(10));
    body->expand_v = true;
    auto* scroll = body->add_child(new DragScroll);
    scroll->least = {208, 0};
    scroll->expand_h = true;
    scroll->stretch = 45;
    _list = scroll->add_child(new Column(3));
    auto* page = body->add_child(UiKit::inset());
    page->expand_h = true;
    page->stretch = 55;
    auto* right = page->add_child(new Column(4));
    auto* text_scroll = right->add_child(new DragScroll);
    text_scroll->expand_v = true;
    _details = text_scroll->add_child(new Column(4));
    auto line = [this](double size, Color color) { return _details->add_child(UiKit::paragraph("", size, color)); };
    _title = line(15, UiKit::GOLD);
    _sub = line(11, UiKit::DIM);
    _levels = line(12, UiKit::TEXT);
    _boss = line(12, UiKit::RED.lightened(0.25));
    _bonus = line(12, UiKit::GOLD);
    _bonus->set_text("★ 加成区域：经验、寻宝、金币 +50%");
    _note = line(11, UiKit::DIM);
    _finder = line(11, UiKit::TEXT);
    _go = right->add_child(UiKit::button("传送", 14, 110));
    UiKit::make_main(_go);
    _go->fit_h = END;
    _go->pressed.connect(this, [this] { travel.emit(_region, _tier); });

    _tier = std::min(saves().tier(), saves().tier_open());
    _region = focus ? focus : current_region;
    _act = RegionDefs::act_of(_region);
    _refresh();
}

void WaypointList::_refresh() {
    if (!act_open(_act))
        _act = 0;
    if (_with_tiers) {
        _fit_tier();
        _refresh_tiers();
        _tier_info->set_text(_tier_text());
    }
    _refresh_acts();
    if (!can_go(_region) || RegionDefs::act_of(_region) != _act || (RegionDefs::is_side(_region) && !temp_hero())) {
        const Act& act = act_at(_act);
        _region = can_go(act.town) || !act.entry ? act.town : act.entry;
    }
    _refresh_maps();
    _refresh_details();
    _refresh_boss_finder();
}

void WaypointList::_refresh_acts() {
    for (int i = 0; i < int(_acts->buttons.size()); i++)
        if (Button* button = _acts->buttons[size_t(i)]) {
            button->set_on(i == _act);
            button->set_disabled(!act_open(i));
        }
    _acts->show_index(_act);
}

void WaypointList::_refresh_maps() {
    for (Node* row : _list->children_now())
        row->free_now();
    List bonus = _tier > 0 ? saves().current.list("bonus_maps"_id) : List();
    for (Id region : _maps()) {
        const Dict& def = RegionDefs::get_def(region);
        bool reachable = can_go(region), starred = bonus.has(region);
        std::string words = reachable ? "● " : "○ ";
        if (RegionDefs::is_side(region))
            words += "支线 · ";
        words += def.text("title"_id);
        if (!boss_name(def).empty())
            words += " · Boss";
        if (!side_of(def).text("title"_id).empty())
            words += " · 支线";
        if (starred)
            words += " ★";
        if (region == focus)
            words += "　任务";
        if (region == current_region && _tier == saves().tier())
            words += "　当前";
        Button* row = _list->add_child(toggle(words, 12, region == _region));
        row->align = Align::LEFT;
        row->set_disabled(!reachable);
        if (reachable && (starred || region == focus))
            row->set_look(UiKit::button_look(12, UiKit::GOLD));
        row->pressed.connect(this, [this, region] {
            _region = region;
            defer([this] { _refresh(); });
        });
    }
    _list->queue_layout();
}

// --- the chosen map

std::string WaypointList::_boss_text(const Dict& region) const {
    std::string lines;
    if (std::string name = boss_name(region); !name.empty()) {
        Id kind = region.id("boss"_id);
        std::vector<Id> givers = AbyssConfig::power_kinds();
        if (Tiers::is_abyss(_tier) && std::find(givers.begin(), givers.end(), kind) != givers.end()) {
            double share = saves().power_variety(kind);
            lines = text::format("Boss：%s · 深渊之力给 %d%%%s",
                                 {name, std::round(share * 100), share < 0.999 ? "（最近打得多，换别的 Boss 拿得多）" : ""});
        } else {
            lines = "Boss：" + name;
        }
    }
    if (std::string title = side_of(region).text("title"_id); !title.empty()) {
        bool done = SaveManager::get().side_done(_region);
        lines += (lines.empty() ? "" : "\n") + text::format("支线：%s（%s，尽头有大宝箱）", {title, done ? "打过了" : "还没打"});
    }
    return lines;
}

void WaypointList::_refresh_details() {
    land_pictures::read_ahead(_region);
    const Dict& def = RegionDefs::get_def(_region);
    const std::vector<Id>& order = act_at(_act).order;
    std::string place = RegionDefs::is_town(_region)   ? "城镇"
                        : RegionDefs::is_side(_region) ? "支线"
                                                       : text::format("区域 %d", {int(std::find(order.begin(), order.end(), _region) - order.begin())});
    _title->set_text(def.text("title"_id));
    _sub->set_text(text::format("%s · %s · %s", {Tiers::tier_name(_tier), RegionDefs::act_name(_act), place}));
    LevelRange range = RegionDefs::level_range(_region, _tier);
    _levels->set_text(range.empty()            ? "安全区域"
                      : range.min == range.max ? text::format("怪物等级 %d", {range.min})
                                               : text::format("怪物等级 %d～%d", {range.min, range.max}));
    _boss->set_text(_boss_text(def));

    bool routed = focus && _region == focus && !focus_note.empty();
    _note->set_text(routed       ? focus_note
                    : _tier == 0 ? "传送后，现在的地图会作废，重新生成。"
                    : act_at(_act).anthology ? "★ 加成区域每次回城重新挑。"
                                             : "难度档位里每次进图都是新的布局。★ 加成区域每次回城重新挑。");
    _note->set_color(focus && _region == focus ? UiKit::GOLD : UiKit::DIM);
    _go->set_disabled(_region == current_region && _tier == saves().tier());
}

void WaypointList::_refresh_boss_finder() {
    bool bonus = _tier > 0 && saves().current.list("bonus_maps"_id).has(_region);
    for (Label* label : {_title, _sub, _levels, _note})
        label->set_visible(!_boss_mode);
    _boss->set_visible(!_boss_mode && !_boss->text().empty());
    _bonus->set_visible(!_boss_mode && bonus);
    _go->set_visible(!_boss_mode);
    _finder->set_visible(_boss_mode);
    if (!_boss_mode)
        return;
    const std::vector<Id>& order = act_at(_act).order;
    std::string town = RegionDefs::get_def(act_at(_act).town).text("title"_id);
    std::string lines = text::format("%s的 Boss：", {RegionDefs::act_name(_act)});
    size_t empty = lines.size();
    for (size_t i = 0; i < order.size(); i++) {
        const Dict& def = RegionDefs::get_def(order[i]);
        std::string title = def.text("title"_id);
        if (RegionDefs::is_stage(order[i])) {
            if (std::string name = MonsterDefs::get_def(def.id("stage_boss"_id)).text("name"_id); !name.empty())
                lines += text::format("\n· %s —— 「%s」（在「%s」和篝火边的化身说话，选开战）", {name, title, town});
        } else if (RegionDefs::is_curse(order[i])) {
            if (Id soul = LakeSouls::of_region(order[i])) {
                Dict info = LakeSouls::info(soul);
                lines += text::format("\n· %s —— 「%s」（在「%s」和%s说话，选%s）",
                                      {LakeSouls::boss_name(soul), title, town, info.text("who"_id), info.text("go"_id, LakeSouls::GO)});
            }
        } else if (std::string name = boss_name(def); !name.empty() && RegionDefs::in_list(order[i])) {
            lines += text::format("\n· %s —— 「%s」", {name, title});
            if (!RegionDefs::has_waypoint(order[i]) && i > 0)
                lines += text::format("（从「%s」的传送门进去）", {RegionDefs::get_def(order[i - 1]).text("title"_id)});
        }
    }
    _finder->set_text(lines.size() == empty ? lines + "\n这一幕没有 Boss" : lines);
}

// --- difficulty

bool WaypointList::_allowed(int group) const {
    return group == ABYSS ? _act >= 3 : !act_at(_act).anthology;
}

int WaypointList::_top_of(int group) const {
    int open = saves().tier_open();
    if (group == STORY)
        return 0;
    if (group == NIGHTMARE)
        return open > 0 ? std::min(open, 3) : -1;
    return open >= Tiers::ABYSS ? open : -1;
}

void WaypointList::_fit_tier() {
    bool late = act_at(_act).anthology;
    if (!late && _story_tier >= 0)
        _tier = std::exchange(_story_tier, -1);
    if (_allowed(group_of(_tier)))
        return;
    if (!late) {
        _tier = std::max(_top_of(NIGHTMARE), 0);
    } else if (_top_of(ABYSS) >= 0) {
        _story_tier = _tier;
        _tier = Tiers::ABYSS;
    } else {
        _tier = 0;
    }
}

void WaypointList::_pick_act(int act) {
    if (!act_open(act))
        return;
    _act = act;
    _region = act_at(act).town;
    _refresh();
}

void WaypointList::_pick_tier(int tier) {
    _tier = tier;
    _story_tier = -1;
    defer([this] { _refresh(); });
}

void WaypointList::_pick_group(int group) {
    int top = _top_of(group);
    if (top < 0) {
        int open = saves().tier_open();
        std::string so_far = open > 0 ? text::format("现在开到 %s", {Tiers::tier_name(open)}) : "噩梦还没开";
        _tier_info->set_text(group == NIGHTMARE ? "噩梦还没开：剧情里打倒永夜魔君就开放"
                                                : text::format("深渊还没开：在噩梦 Ⅲ 打倒永夜魔君，或者到 %d 级就开放（%s · 现在 %d 级）",
                                                               {Tiers::ABYSS_OPEN_LEVEL, so_far, saves().current.whole("level"_id, 1)}));
        return;
    }
    if (!_allowed(group) && act_open(3))
        _act = 3;
    _pick_tier(top);
}

void WaypointList::_refresh_tiers() {
    for (Node* node : _tiers->children_now())
        node->free_now();
    _tiers->add_child(UiKit::label("难度", 11, UiKit::DIM))->fit_v = CENTER;
    int group = group_of(_tier);
    if (!act_at(_act).anthology)
        for (int i = STORY; i <= ABYSS; i++) {
            Button* button = _tiers->add_child(toggle(Tiers::GROUPS[size_t(i)], 11, i == group));
            bool open = _top_of(i) >= 0;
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
            Button* button = _tiers->add_child(toggle(Tiers::SUBS[size_t(tier - 1)], 11, tier == _tier));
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
            button->modulate.a = 0.45f;                      // it can't, and tells why
            button->pressed.connect(this, [this, cur, top] {
                _tier_info->set_text(cur >= Tiers::ABYSS_MAX ? text::format("第 %d 层是深渊最深的一层。", {Tiers::ABYSS_MAX})
                                                             : text::format("第 %d 层还没开：在第 %d 层打倒第四幕起任意一幕的幕 Boss（比如门里的永夜魔君），就开下一层。",
                                                                            {cur + 1, top}));
            });
        }
    };
    step("-10", -10);
    step("-", -1);
    _tiers->add_child(UiKit::label(text::format(act_at(_act).anthology ? "深渊 第 %d 层" : "第 %d 层", {cur}), 11, UiKit::GOLD))->fit_v = CENTER;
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
    auto range = [](const char* words, AbyssConfig::Range r, int left) { return text::format(words, {r.low, r.high, left}); };
    std::string power;
    if (saves().abyss_challenge(layer)) {
        power = range("挑战：打倒 Boss 开下一层、深渊之力 +%d～%d", AbyssConfig::record_range(), 0);
    } else if (saves().abyss_fail() < 0 || saves().abyss_chances() <= 0) {
        power = text::format("这层拿不到深渊之力：先去挑战第 %d 层", {Tiers::layer(saves().tier_open())});
    } else {
        AbyssConfig::Range farm = AbyssConfig::farm_range(saves().abyss_fail() - layer);
        power = farm.high <= 0 ? "这层太浅，拿不到深渊之力" : range("打倒 Boss：深渊之力 +%d～%d（还能拿 %d 次）", farm, saves().abyss_chances());
    }
    for (int milestone : Tiers::ABYSS_MILESTONES)
        if (milestone >= layer && !saves().tier_cleared(Tiers::MILESTONE_KEY + milestone))
            return power + text::format(" · 第 %d 层首次通关：技能点 +1、全抗 +5%%", {milestone});
    return power;
}

std::string WaypointList::_tier_text() const {
    if (int layer = Tiers::layer(_tier); layer >= 0) {
        double life = AbyssConfig::life_mult(layer), dmg = AbyssConfig::dmg_mult(layer);
        std::string mult;
        if (life > 1.001 || dmg > 1.001)
            mult = factor(life) == factor(dmg) ? text::format(" · 血量、伤害 ×%s", {factor(life)})
                                               : text::format(" · 血量 ×%s、伤害 ×%s", {factor(life), factor(dmg)});
        return text::format("第四幕起 · 怪物 %d 级%s · 抗性 %d · %s", {Tiers::level(_tier), mult, Tiers::res_penalty(_tier), _abyss_text(layer)});
    }
    if (act_at(_act).anthology)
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
