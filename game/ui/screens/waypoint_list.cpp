#include "game/ui/screens/waypoint_list.h"

#include "engine/values/text.h"
#include "game/core/abyss_config.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/defs/monster_defs.h"
#include "game/defs/region_defs.h"
#include "game/quests/lake_souls.h"
#include "game/quests/quests.h"
#include "game/ui/drag_scroll.h"
#include "game/ui/drag_strip.h"
#include "game/ui/screen_fit.h"

namespace {
bool is_temporary() { return saves().current.flag("temp"_id); }

// Returns the record of the side region that begins in this region; empty if there is none.
Dict side_of(const Dict& region) { return RegionDefs::get_def(region.id("side"_id)); }
std::string boss_name(const Dict& region) { return MonsterDefs::get_def(region.id("boss"_id)).text("name"_id); }
}  // namespace

// --- which regions are open

bool WaypointList::act_open(int act) {
    if (act < 0 || act >= int(RegionDefs::acts().size()))
        return false;
    if (is_temporary())
        return true;
    const Act& it = RegionDefs::act_at(act);
    if (it.wip)
        return false;
    if (it.anthology)
        return Quests::done(it.unlock_quest) && Quests::late_level_reached();
    return saves().waypoint_active(it.town);
}

bool WaypointList::can_go(Id region) {
    if (is_temporary() || saves().waypoint_active(region))
        return true;
    int act = RegionDefs::act_of(region);
    return RegionDefs::act_at(act).anthology && act_open(act) && RegionDefs::act_at(act).entry == region;
}

std::pair<Id, std::string> WaypointList::quest_pick(Id region) {
    int act = RegionDefs::act_of(region);
    const std::string& name = RegionDefs::act_name(act);
    if (!act_open(act))
        return {{},
                RegionDefs::act_at(act).anthology
                    ? text::format("%s还没开放：打完剧情、到 %d 级开放", {name, Tiers::LATE_ACTS_LEVEL})
                    : text::format("%s还没开放", {name})};
    if (can_go(region))
        return {region, ""};
    const std::vector<Id>& order = RegionDefs::act_at(act).order;
    int at = int(std::find(order.begin(), order.end(), region) - order.begin());
    if (at < int(order.size()))
        for (int i = at - 1; i >= 0; i--)
            if (RegionDefs::in_list(order[size_t(i)]) && can_go(order[size_t(i)]))
                return {order[size_t(i)], text::format("从这里往前走 %d 张图", {at - i})};
    return {{}, text::format("先到%s的城镇", {name})};
}

std::vector<Id> WaypointList::_maps() const {
    std::vector<Id> maps;
    for (Id region : RegionDefs::act_at(_act).order)
        if (RegionDefs::in_list(region) && !saves().floor_flooded(region))
            maps.push_back(region);
    if (is_temporary())
        for (Id side : RegionDefs::sides())
            if (RegionDefs::act_of(side) == _act)
                maps.push_back(side);
    return maps;
}

// --- building the list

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
        Button* button = UiKit::toggle(RegionDefs::act_name(i), 10, false);
        _acts->add(button);
        button->set_visible(!RegionDefs::act_at(i).wip || is_temporary());
    }
    _acts->picked.connect(this, [this](int act) { defer([this, act] { _pick_act(act); }); });
    top->add_child(UiKit::spacer());
    _boss_button = top->add_child(UiKit::toggle("Boss 在哪", 10, false));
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
    _scroll = body->add_child(new DragScroll);
    _scroll->min_size = {208, 0};
    _scroll->expand_h = true;
    _scroll->stretch = 45;
    _list = _scroll->add_child(new Column(3));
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
    _travel_button = right->add_child(UiKit::button("传送", 14, 110));
    UiKit::make_main(_travel_button);
    _travel_button->fit_h = END;
    _travel_button->pressed.connect(this, [this] { travel.emit(_region, _tier); });

    _tier = std::min(saves().tier(), saves().tier_open());
    _region = focus ? focus : current_region;
    _act = RegionDefs::act_of(_region);
    _refresh();
    defer([this] {
        for (Node* row : _list->children())
            if (auto* button = static_cast<Button*>(row); button->on())
                _scroll->bring_into_view(button);
    });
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
    if (!can_go(_region) || RegionDefs::act_of(_region) != _act || (RegionDefs::is_side(_region) && !is_temporary())) {
        const Act& act = RegionDefs::act_at(_act);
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
    for (Node* row : _list->children_copy())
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
        Button* row = _list->add_child(UiKit::toggle(words, 12, region == _region));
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

void WaypointList::_pick_act(int act) {
    if (!act_open(act))
        return;
    _act = act;
    _region = RegionDefs::act_at(act).town;
    _scroll->set_offset({});
    _refresh();
}

// --- details of the selected region

std::string WaypointList::_boss_text(const Dict& region) const {
    std::string lines;
    if (std::string name = boss_name(region); !name.empty()) {
        Id kind = region.id("boss"_id);
        std::vector<Id> givers = AbyssConfig::power_kinds();
        if (Tiers::is_abyss(_tier) && std::find(givers.begin(), givers.end(), kind) != givers.end()) {
            double share = saves().power_variety(kind);
            lines = text::format(
                "Boss：%s · 深渊之力给 %d%%%s",
                {name, std::round(share * 100), share < 0.999 ? "（最近打得多，换别的 Boss 拿得多）" : ""});
        } else {
            lines = "Boss：" + name;
        }
    }
    if (std::string title = side_of(region).text("title"_id); !title.empty()) {
        bool done = SaveManager::get().side_done(_region);
        lines += (lines.empty() ? "" : "\n") +
                 text::format("支线：%s（%s，尽头有大宝箱）", {title, done ? "打过了" : "还没打"});
    }
    return lines;
}

void WaypointList::_refresh_details() {
    region_shown.emit(_region);
    const Dict& def = RegionDefs::get_def(_region);
    std::string place = RegionDefs::is_town(_region) ? "城镇" : "支线";
    if (!RegionDefs::is_town(_region) && !RegionDefs::is_side(_region)) {
        const std::vector<Id>& order = RegionDefs::act_at(_act).order;
        place = text::format("区域 %d", {int(std::find(order.begin(), order.end(), _region) - order.begin())});
    }
    _title->set_text(def.text("title"_id));
    _sub->set_text(text::format("%s · %s · %s", {Tiers::tier_name(_tier), RegionDefs::act_name(_act), place}));
    LevelRange range = RegionDefs::level_range(_region, _tier);
    std::string levels = text::format("怪物等级 %d", {range.min});
    if (range.max > range.min)
        levels += text::format("～%d", {range.max});
    _levels->set_text(range.empty() ? "安全区域" : levels);
    _boss->set_text(_boss_text(def));

    if (focus && _region == focus && !focus_note.empty())
        _note->set_text(focus_note);
    else if (_tier == 0)
        _note->set_text("传送后，现在的地图会作废，重新生成。");
    else if (RegionDefs::act_at(_act).anthology)
        _note->set_text("★ 加成区域每次回城重新挑。");
    else
        _note->set_text("难度档位里每次进图都是新的布局。★ 加成区域每次回城重新挑。");
    _note->set_color(focus && _region == focus ? UiKit::GOLD : UiKit::DIM);
    _travel_button->set_disabled(_region == current_region && _tier == saves().tier());
}

void WaypointList::_refresh_boss_finder() {
    bool bonus = _tier > 0 && saves().current.list("bonus_maps"_id).has(_region);
    for (Label* label : {_title, _sub, _levels, _note})
        label->set_visible(!_boss_mode);
    _boss->set_visible(!_boss_mode && !_boss->text().empty());
    _bonus->set_visible(!_boss_mode && bonus);
    _travel_button->set_visible(!_boss_mode);
    _finder->set_visible(_boss_mode);
    if (!_boss_mode)
        return;
    const std::vector<Id>& order = RegionDefs::act_at(_act).order;
    std::string town = RegionDefs::get_def(RegionDefs::act_at(_act).town).text("title"_id);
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
                lines += text::format(
                    "\n· %s —— 「%s」（在「%s」和%s说话，选%s）",
                    {LakeSouls::boss_name(soul), title, town, info.text("who"_id), info.text("go"_id, LakeSouls::GO)});
            }
        } else if (std::string name = boss_name(def); !name.empty() && RegionDefs::in_list(order[i])) {
            lines += text::format("\n· %s —— 「%s」", {name, title});
            if (!can_go(order[i]) && i > 0)
                lines += text::format("（先打完「%s」）", {RegionDefs::get_def(order[i - 1]).text("title"_id)});
        }
    }
    _finder->set_text(lines.size() == empty ? lines + "\n这一幕没有 Boss" : lines);
}
