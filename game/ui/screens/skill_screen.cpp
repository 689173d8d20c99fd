#include "game/ui/screens/skill_screen.h"

#include "engine/values/text.h"
#include "game/actors/player/skills/skill.h"
#include "game/core/gg.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/core/skill_points.h"
#include "game/core/skill_slots.h"
#include "game/core/stat_block.h"
#include "game/defs/class_defs.h"
#include "game/defs/skill_defs.h"
#include "game/items/items.h"
#include "game/ui/skill_key_map.h"
#include "game/ui/skill_tile.h"

using text::format;

namespace {
// While the button for learning is held: time until the second point is spent, and between later points, s.
constexpr double HOLD_START = 0.4, HOLD_REPEAT = 0.12;
constexpr int GRID_COLS = 6;

std::string key_name(int key) { return key == 0 ? "攻击键" : format("%d 号键", {key}); }
Dict record() { return SaveManager::get().current; }

// Returns how many skills the longest row has, on all pages of the hero's class. The list of skills is as wide as
// this row, so that the description gets the rest of the screen.
int widest_row() {
    int widest = 0;
    for (const SkillDefs::Page& page : SkillDefs::pages())
        for (bool passive : {false, true})
            widest = std::max(widest, int(std::ranges::count_if(page.skills, [passive](Id skill) {
                                  return !SkillDefs::is_basic(skill) && SkillDefs::is_passive(skill) == passive;
                              })));
    return std::min(widest, GRID_COLS);
}
}  // namespace

std::string SkillScreen::_basic_name() { return SkillDefs::display_name(SkillDefs::basic_id()); }
int SkillScreen::_level_of(Id skill) const { return SkillDefs::level_of(skill, _bonus); }

// --- building and updating the display

void SkillScreen::_build() {
    const auto& pages = SkillDefs::pages();
    _page = std::clamp(_page, 0, int(pages.size()) - 1);
    if (SaveManager::get().playing())
        _bonus = StatBlock::compute(Items::state().equipped, record().whole("level"_id, 1)).skill_bonus;

    Label* who = tabs_box->add_child(
        UiKit::label(format("%s Lv %d", {ClassDefs::display_name(), record().whole("level"_id, 1)}), 11, UiKit::DIM));
    who->fit_v = CENTER;
    std::vector<std::string> titles;
    for (const SkillDefs::Page& page : pages)
        titles.push_back(page.title);
    tabs_box->add_child(UiKit::tabs(titles, _page, [this](int page) { _pick_page(page); }));
    _points = actions_box->add_child(UiKit::label("", 11, UiKit::GOLD));
    _points->fit_v = CENTER;
    actions_box->add_child(UiKit::button("重置技能点", 11))->pressed.connect(this, [this] { _ask_reset(); });

    auto* all = body->add_child(new Column(4));
    auto* columns = all->add_child(new Row(10));
    columns->expand_v = true;
    _cells = columns->add_child(new Column(4));
    _cells->min_size.x = float(widest_row() * 52);
    auto* right = columns->add_child(_build_detail());
    right->expand_h = true;
    all->add_child(UiKit::rule());
    all->add_child(_build_keys());
    _pick_page(_page);
}

Column* SkillScreen::_build_detail() {
    auto* right = new Column(4);
    auto list = scroll_list();
    list.scroll->expand_v = true;
    list.scroll->show_bar = true;
    right->add_child(list.scroll);
    _detail = list.column;
    auto* below = right->add_child(new Row(8));
    _place_line = below->add_child(UiKit::paragraph("", 11, UiKit::DIM));
    _place_line->expand_h = true;
    _place_line->fit_v = CENTER;
    _learn_button = below->add_child(UiKit::button("学习 +1", 13, 100));
    UiKit::make_main(_learn_button);
    _learn_button->fit_v = CENTER;
    _learn_button->button_down.connect(this, [this] {
        _until_next_point = HOLD_START;
        _learn();
    });
    _learn_button->button_up.connect(this, [this] { _until_next_point = -1; });
    return right;
}

Row* SkillScreen::_build_keys() {
    auto* row = new Row(6);
    _help = row->add_child(UiKit::paragraph("", 10, UiKit::DIM, 128));
    _help->fit_v = CENTER;
    row->add_child(UiKit::spacer());
    for (int key = 0; key < SkillSlots::COUNT; key++) {
        auto* tile = row->add_child(new SkillTile);
        tile->slot = key;
        tile->caption = key_name(key);
        tile->fit_v = END;
        tile->setup(SkillTile::KEY_TILE);
        tile->tapped.connect(this, [this](SkillTile* tapped) {
            if (!tapped->skill_id)
                return flash_error("这个键是空的：把技能图标拖到这里");
            _select(tapped->skill_id);
        });
        tile->drag_moved.connect(this, [this](SkillTile* dragged, Vec2 at) { _drag(dragged, at); });
        tile->drag_ended.connect(this, [this](SkillTile* dragged, Vec2 at) { _drop(dragged, at); });
        _keys.push_back(tile);
    }
    row->add_child(UiKit::spacer());
    _map = row->add_child(new SkillKeyMap);
    return row;
}

void SkillScreen::_refresh() {
    std::vector<Id> before;
    for (int key = 0; key < SkillSlots::COUNT; key++)
        before.push_back(SkillSlots::slots().get(key).id());
    SkillSlots::sync([this](Id skill) { return _level_of(skill); });
    for (int key = 0; key < SkillSlots::COUNT; key++)
        if (!before[size_t(key)] && SkillSlots::slots().get(key).id()) {
            _flash_key = key;
            flash(format("学会了，自动放到 %s上", {key_name(key)}));
        }
    _points->set_text(format("剩余技能点 %d", {SkillPoints::left()}));
    _show_cells();
    _show_detail();
    for (SkillTile* tile : _keys) {
        tile->set_skill(SkillSlots::at(tile->slot));
        tile->selected = tile->skill_id == _selected;
        tile->hot = tile->dragging_out = false;
        tile->queue_redraw();
    }
    if (int key = std::exchange(_flash_key, -1); key >= 0)
        _keys[size_t(key)]->flash();
    _map->lit = SkillSlots::slot_of(_selected);
    _map->queue_redraw();
    _explain(_drag_help(), UiKit::DIM);
}

void SkillScreen::_show_cells() {
    clear(_cells);
    int points = SkillPoints::left();
    for (bool passive : {false, true}) {
        Grid* grid = nullptr;
        for (Id skill : SkillDefs::pages()[size_t(_page)].skills) {
            if (SkillDefs::is_basic(skill) || SkillDefs::is_passive(skill) != passive)
                continue;
            if (!grid) {
                _cells->add_child(UiKit::label(passive ? "被动 · 一直生效" : "主动 · 能放到键上", 11, UiKit::DIM));
                grid = _cells->add_child(new Grid(GRID_COLS, {4, 4}));
            }
            auto* tile = grid->add_child(new SkillTile);
            int key = SkillSlots::slot_of(skill);
            tile->caption = SkillDefs::display_name(skill);
            tile->level = _level_of(skill);
            tile->learned = tile->level > 0;
            tile->slot_badge = key >= 0 ? SkillSlots::NAMES[size_t(key)] : "";
            tile->can_learn = points > 0 && SkillDefs::points(skill) < SkillDefs::MAX_LEVEL;
            tile->selected = skill == _selected;
            tile->setup(SkillTile::CELL, skill);
            tile->tapped.connect(this, [this](SkillTile* tapped) { _select(tapped->skill_id); });
            tile->drag_moved.connect(this, [this](SkillTile* dragged, Vec2 at) { _drag(dragged, at); });
            tile->drag_ended.connect(this, [this](SkillTile* dragged, Vec2 at) { _drop(dragged, at); });
        }
    }
}

void SkillScreen::_show_detail() {
    clear(_detail);
    const Dict& skill = SkillDefs::info(_selected);
    bool is_basic = SkillDefs::is_basic(_selected), is_passive = SkillDefs::is_passive(_selected);
    int level = _level_of(_selected), points = SkillDefs::points(_selected), gear = _bonus.whole(_selected);

    std::string tags;
    for (const Value& tag : skill.list("tags"_id))
        tags += (tags.empty() ? "" : " · ") + tag.text();
    if (skill.flag("corpse"_id))
        tags += tags.empty() ? "要一具尸体" : " · 要一具尸体";

    auto* head = _detail->add_child(new Row(8));
    auto* icon = head->add_child(new SkillTile);
    icon->filter = IGNORE;
    icon->level = -1;
    icon->learned = level > 0;
    icon->setup(SkillTile::CELL, _selected);
    icon->min_size = icon->min_size - Vec2(0, 12);
    auto* lines = head->add_child(new Column(1));
    auto* title = lines->add_child(new Row(10));
    title->add_child(UiKit::label(SkillDefs::display_name(_selected), 14, UiKit::GOLD));
    if (!tags.empty())
        title->add_child(UiKit::label("打法：" + tags, 11, UiKit::BLUE))->fit_v = END;
    std::string level_text = format("等级 %d / %d", {points, SkillDefs::MAX_LEVEL});
    if (gear > 0)
        level_text = format("等级 %d（投入 %d/%d + 装备 %d）", {level, points, SkillDefs::MAX_LEVEL, gear});
    lines->add_child(UiKit::label(is_basic ? "基础技能 · 一直会，不能升级" : level_text, 11));
    if (std::string kind = is_passive ? "被动 · 一直生效，不占键" : skill.text("cost"_id); !kind.empty())
        lines->add_child(UiKit::label(kind, 11, UiKit::DIM));

    _detail->add_child(UiKit::paragraph(skill.text("desc"_id), 12));
    if (!skill.list("grow"_id).empty())
        _show_grow_table(skill, level, points >= SkillDefs::MAX_LEVEL);

    _place_line->set_text(is_passive ? "" : _button_hint());
    _learn_button->set_visible(!is_basic);
    _learn_button->set_disabled(SkillPoints::left() <= 0 || points >= SkillDefs::MAX_LEVEL);
}

void SkillScreen::_show_grow_table(const Dict& skill, int level, bool full) {
    auto* table = _detail->add_child(new Grid(3, {14, 2}));
    table->add_child(UiKit::label(""));
    table->add_child(UiKit::label(level > 0 ? format("当前 %d 级", {level}) : "当前", 11, UiKit::DIM));
    table->add_child(UiKit::label("下一级", 11, UiKit::DIM));
    for (const Value& value : skill.list("grow"_id)) {
        List row = value.list();
        table->add_child(UiKit::label(row.get(0).text(), 11, UiKit::DIM));
        table->add_child(UiKit::label(level > 0 ? SkillDefs::grow_text(_selected, row, level) : "未学", 11));
        table->add_child(UiKit::label(full ? "已满" : SkillDefs::grow_text(_selected, row, level + 1), 11,
                                      full ? UiKit::DIM : UiKit::UP));
    }
}

std::string SkillScreen::_button_hint() const {
    int key = SkillSlots::slot_of(_selected);
    if (_level_of(_selected) <= 0)
        return "学会以后才能放到键上";
    if (SkillDefs::is_basic(_selected))
        return key == 0 ? "在攻击键上 · 别的技能拖到攻击键上就换掉它，拖走就变回来"
                        : "攻击键上放着别的技能 · 把它拖走就变回来";
    if (key == 0)
        return format("在攻击键上 · 拖到外面就取下，攻击键变回「%s」", {_basic_name()});
    return key > 0 ? format("在 %d 号键上 · 把键上的图标拖到外面就取下", {key})
                   : "按住左边的图标，拖到下面的键上（攻击键也行）";
}

std::string SkillScreen::_drag_help() const {
    return format(
        "技能键\n点键：看键上的技能\n图标拖到键上：放上去\n键上的拖出去：取下\n攻击键也能放技能\n拖走变回「%s」",
        {_basic_name()});
}

void SkillScreen::_explain(const std::string& text, Color color) {
    _help->set_text(text);
    _help->set_color(color);
}

// --- selecting and learning

void SkillScreen::_pick_page(int page) {
    _page = page;
    const std::vector<Id>& skills = SkillDefs::pages()[size_t(page)].skills;
    auto first = std::find_if_not(skills.begin(), skills.end(), SkillDefs::is_basic);
    _selected = first == skills.end() ? skills.front() : *first;
    _refresh();
}

void SkillScreen::_select(Id skill) {
    Sfx::play("ui_click"_id, -10, 0.05);
    _selected = skill;
    defer([this] { _refresh(); });  // deferred, because the tapped tile is still handling its event
}

void SkillScreen::_frame(double delta) {
    if (_until_next_point < 0)
        return;
    if (!_learn_button->held()) {
        _until_next_point = -1;
        return;
    }
    _until_next_point -= delta;
    if (_until_next_point <= 0) {
        _until_next_point += HOLD_REPEAT;
        _learn();
    }
}

void SkillScreen::_learn() {
    if (SkillDefs::is_basic(_selected))
        return;
    if (std::string why = SkillPoints::learn(_selected); !why.empty())
        return flash_error(why);
    Sfx::play("ui_click"_id, -8, 0.1);
    _refresh();
}

// --- resetting all skill points

void SkillScreen::_ask_reset() {
    if (SkillPoints::spent() == 0)
        return _reset(0);  // only shows the message that no points have been spent
    int cost = SkillPoints::reset_cost();
    if (cost == 0 || !Gg::can_show("respec"_id)) {
        std::string question =
            cost == 0 ? "第一次重置免费。" : format("花费 %s 金币重置技能点？", {UiKit::gold_text(cost)});
        UiKit::confirm(
            this, question + "\n所有技能点将退回。", [this, cost] { _reset(cost); }, "重置");
        return;
    }
    Column* box = popup("重置技能点");
    box->add_child(UiKit::label("所有技能点将退回。"));
    box->add_child(UiKit::button(format("花 %s 金币重置", {UiKit::gold_text(cost)})))
        ->pressed.connect(this, [this, box, cost] {
            close_popup(box);
            _reset(cost);
        });
    std::string offer = format("看广告 · 免费重置（今天还剩 %d 次）", {Gg::left_today("respec"_id)});
    box->add_child(UiKit::ad_button(offer))->pressed.connect(this, [this, box] {
        close_popup(box);
        Gg::watch("respec", this, [this](bool watched) {
            if (!watched)
                return flash_error("广告没看完，没有重置");
            if (SkillPoints::spent() == 0)  // while the video was loading, the player has paid gold for the reset
                return Gg::refund("respec");
            _reset(0);
        });
    });
    box->add_child(UiKit::button("取消"))->pressed.connect(this, [box] { close_popup(box); });
}

void SkillScreen::_reset(int cost) {
    if (std::string missing = SkillPoints::reset(cost); !missing.empty())
        return flash_error(missing);
    refresh_gold();
    _refresh();
}
