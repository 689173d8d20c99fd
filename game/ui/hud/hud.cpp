#include "game/ui/hud/hud.h"

#include "engine/canvas/renderer.h"
#include "engine/input/keys.h"
#include "engine/tree/tree.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/core/land.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/core/skill_slots.h"
#include "game/core/tuning.h"
#include "game/defs/region_defs.h"
#include "game/trade/shop.h"
#include "game/ui/back_key.h"
#include "game/ui/hud/big_map.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/button_layout.h"
#include "game/ui/hud/cast_bar.h"
#include "game/ui/hud/dummy_meter.h"
#include "game/ui/hud/loot_labels.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/monster_labels.h"
#include "game/ui/hud/npc_labels.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/hud/virtual_button.h"
#include "game/ui/hud/virtual_joystick.h"

namespace {

const char* const KEY_HINTS[5] = {"K", "L", "U", "I", "O"};
const Id QUEST_HIDDEN_KEY = "quest_hidden";
const std::vector<Id> LAYOUT_KEYS = {"button_scale", "button_alpha", "left_hand", "joystick_follow", "button_layout"};

constexpr Vec2 BARS_AT{8, 6}, QUEST_BTN_SIZE{30, 18}, MAP_SIZE{96, 64};  // px
constexpr double EDGE = 6, MENU_GAP = 4, MENU_SIDE = 28, METER_Y = 6;
constexpr Vec2 TEXT_GAP{16, 3};     // px between a text in the upper left corner and a message beside or below it
constexpr double SLOT_SYNC = 0.25;  // time between two comparisons of the skill buttons with the hero's skills, s
// Opacity of the skill buttons in a town while no enemy is near, relative to the normal one.
constexpr double RESTING = 0.4;
constexpr Color AUTO_ON{0.62, 0.95, 0.55}, AUTO_OFF{0.6, 0.58, 0.55};

}  // namespace

const Id Hud::SLOT_ACTIONS[6] = {"attack", "skill_1", "skill_2", "skill_3", "skill_4", "skill_5"};
// clang-format off
const Hud::MenuButton Hud::MENU[4] = {
    {"技能", "N",   "skills", &Hud::skills_pressed},
    {"回城", "T",   "portal", &Hud::portal_pressed},
    {"背包", "B",   "bag",    &Hud::bag_pressed},
    {"菜单", "Esc", "menu",   &Hud::menu_pressed},
};
// clang-format on

Hud::Hud() : Layer(1) {
    _root = add_child(new Control);
    _root->filter = Control::IGNORE;
    _root->fill_parent();

    npc_labels = new NpcLabels(_covered);
    loot_labels = new LootLabels(_covered);
    monster_labels = new MonsterLabels(_covered, loot_labels);
    for (WorldLabels* plates : std::initializer_list<WorldLabels*>{npc_labels, loot_labels, monster_labels}) {
        _root->add_child(plates)->fill_parent();
    }

    bars = _root->add_child(new StatusBars);
    bars->set_position(BARS_AT);
    bars->quest_hidden = Settings::value(QUEST_HIDDEN_KEY) != 0;
    _controls = _root->add_child(new Control);
    _controls->filter = Control::IGNORE;
    _controls->fill_parent();
    joystick = _controls->add_child(new VirtualJoystick);
    joystick->fill_parent();

    // Touches are tested against the buttons in this order.
    attack_btn = _add_button("攻击", 15, "J");
    potion_btn = _add_button("药", 14);
    pickup_btn = _add_button("拾取", 11, "F");
    talk_btn = _add_button("交谈", 11, "F");
    for (int i = 0; i < 5; i++)
        skill_btns[i] = _add_button("", 17, KEY_HINTS[i]);
    for (int i = 0; i < 4; i++)
        menu_btns[i] = _add_button(MENU[i].label, 11, MENU[i].key_hint, true);
    quest_btn = _add_button("", 10, "", true);
    auto_pick_btn = _add_button("", 11, "", true);
    for (VirtualButton* button : {pickup_btn, talk_btn, quest_btn})
        button->hide();
    _update_toggles();

    minimap = _controls->add_child(new Minimap(_covered));
    minimap->hide();
    _cast_bar = _root->add_child(new CastBar);
    _cast_bar->fill_parent();
    boss_bar = _root->add_child(new BossBar);
    boss_bar->hide();
    dummy_meter = _root->add_child(new DummyMeter);
    _messages = _root->add_child(new Control);
    _messages->filter = Control::IGNORE;
    _messages->fill_parent();
    _build_messages();

    big_map = _root->add_child(new BigMap);
    big_map->fill_parent();
    big_map->hide();
    big_map->minimap = minimap;
    minimap->revealed.connect(big_map, &BigMap::update_explored);
    blockers.push_back(big_map);
    big_map->visibility_changed.connect(this, [this] {
        bars->brief = big_map->visible();
        bars->queue_redraw();
        for (Control* covered :
             std::initializer_list<Control*>{_controls, _messages, npc_labels, loot_labels, monster_labels})
            covered->set_visible(!big_map->visible());
        release_all();
        if (big_map->visible())
            BackKey::add_popup(big_map, [this] { toggle_big_map(); });
    });
    big_map->close_requested.connect(this, &Hud::toggle_big_map);
    big_map->destination_picked.connect(this, [this](Vec2 point) { walk_to(point); });
    big_map->place_picked.connect(this, [this](Id key) {
        big_map->hide();
        place_picked.emit(key);
    });

    _root->resized.connect(this, &Hud::_layout);
    Tuning::changed.connect(this, [this](Id key) {
        if (std::find(LAYOUT_KEYS.begin(), LAYOUT_KEYS.end(), key) != LAYOUT_KEYS.end())
            _layout();
    });
    tree().notice.connect(this, [this](Notice notice) {
        if (notice != Notice::CLOSE_ASKED && notice != Notice::BACK && notice != Notice::SIZE_CHANGED)
            release_all();
    });
}

void Hud::_enter() { _layout(); }

VirtualButton* Hud::_add_button(const std::string& label, double size, const std::string& key, bool square) {
    auto* button = _controls->add_child(new VirtualButton);
    button->label = label;
    button->label_size = int(size);
    if (!key.empty())
        _key_letters.push_back({button, key});
    button->square = square;
    _buttons.push_back(button);
    return button;
}

void Hud::bind(Player* hero, View* view) {
    player = hero;
    world_viewport = view;
    bars->player = minimap->player = _cast_bar->player = hero;
    minimap->world_viewport = loot_labels->world_viewport = monster_labels->world_viewport =
        npc_labels->world_viewport = _cast_bar->world_viewport = view;
    _refresh_slots();
}

void Hud::set_map(MapGrid* grid, const std::vector<uint8_t>& seen, bool exit_found) {
    minimap->set_map(grid, seen, exit_found);
    minimap->set_visible(grid != nullptr);
    big_map->hide();
    stop_auto_walk();
    _news.leave_level();
    _loot_time = 0;  // the loot of a fallen boss was in the previous level
    _lines_low = false;
}

void Hud::show_boss(const std::string& name, Actor* boss) {
    boss_bar->boss_name = name;
    boss_bar->boss = boss;
    boss_bar->set_visible(!name.empty());
    bars->companion_y = name.empty() ? 0 : StatusBars::BOSS_DROP;
}

void Hud::toggle_big_map() {
    if (!minimap->grid)
        return;
    big_map->title = RegionDefs::title(minimap->grid->region);
    big_map->set_visible(!big_map->visible());
    Sfx::play(big_map->visible() ? "ui_open"_id : "ui_close"_id, -8, 0.04);
}

// --- layout

void Hud::_layout() {
    Vec2 screen = Renderer::get().base_size();
    double scale = Tuning::f("button_scale"_id), alpha = Tuning::f("button_alpha"_id), menu = MENU_SIDE * scale;
    auto place = [screen](auto* control, Id id) {
        control->place(ButtonLayout::center(id, screen), ButtonLayout::radius(id));
    };
    place(attack_btn, "attack");
    place(potion_btn, "potion");
    place(pickup_btn, "pickup");
    place(talk_btn, "talk");
    for (int i = 0; i < 5; i++)
        place(skill_btns[i], SLOT_ACTIONS[i + 1]);
    place(joystick, "stick");
    joystick->follow = Tuning::b("joystick_follow"_id);
    joystick->mirrored = joystick->home.x > screen.x / 2;
    joystick->alpha = alpha;
    for (VirtualButton* button : _buttons)
        button->alpha = alpha;

    for (int i = 0; i < 4; i++) {
        menu_btns[i]->set_position({screen.x - EDGE - (menu + MENU_GAP) * (4 - i) + MENU_GAP, EDGE});
        menu_btns[i]->set_size({menu, menu});
        menu_btns[i]->label_size = std::min(11, int(menu - 4) / 2);
    }
    quest_btn->set_position(BARS_AT + Vec2(0, StatusBars::QUEST_Y - 13));
    quest_btn->set_size(QUEST_BTN_SIZE * scale);
    quest_btn->label_size = std::min(10, int(quest_btn->size().y * 0.56));
    bars->quest_x = quest_btn->size().x + 5;
    minimap->set_position({screen.x - EDGE - MAP_SIZE.x, 2 * EDGE + menu});
    minimap->set_size(MAP_SIZE);
    Rect auto_pick = ButtonLayout::auto_pick_rect(screen);
    auto_pick_btn->set_position(auto_pick.position);
    auto_pick_btn->set_size(auto_pick.size);

    // The boss's life bar and the damage meter are centred, unless the panel to their left or right is in the way.
    double right = auto_pick.position.x - EDGE;
    auto top = [&](double most, double y) {
        double width = std::min(most, right - BOSS_LEFT);
        double x = std::round((screen.x - width) / 2);
        return Rect(std::max(BOSS_LEFT, std::min(x, right - width)), y, width, 0);
    };
    Rect boss = top(BossBar::W, 8), meter = top(DummyMeter::W, METER_Y);
    boss_bar->set_position(boss.position);
    boss_bar->set_width(boss.size.x);
    dummy_meter->set_position(meter.position);
    dummy_meter->width = meter.size.x;
}

// Begins a new list of the areas that the HUD covers. Messages and the tip are added later, when they are placed.
void Hud::_enter_covered_areas() {
    using enum CoveredAreas::Content;
    _covered.clear();
    _covered.minimap_left = minimap->position().x;
    Rect status{0, 0, BOSS_LEFT, BARS_AT.y + StatusBars::BUFF_Y + 18};
    Rect menu = auto_pick_btn->rect().merge(menu_btns[3]->rect());
    for (Rect panel : {status, menu.grow(2), minimap->rect().grow(2)})
        _covered.add(panel, ALL_IN_WORLD);
    auto enter = [this](Control* shown) {
        if (shown && shown->visible())
            _covered.add(shown->rect(), MESSAGES | ALL_IN_WORLD);
    };
    enter(boss_bar);
    enter(dummy_meter);
    for (Rect area : bars->covered_areas()) {
        _covered.add(area, ALL_IN_WORLD);
        _covered.add({area.position, area.size + TEXT_GAP}, MESSAGES);
        status = status.merge(area);
    }
    _covered.add(status, NAMES);  // includes the gaps between the status panel, the companions and the quest tracker
    enter(_tide);

    // Names of loot, and the arrows at the edge of the screen, may cover the outer parts of the round touch controls.
    // Other names may usually cover only their rims.
    Rect stick(joystick->home, Vec2());
    _covered.add(stick.grow(joystick->base_radius * 0.7), LOOT);
    _covered.add(stick.grow(joystick->base_radius * 0.9), NAMES);
    for (VirtualButton* button : _buttons) {
        if (!button->visible())
            continue;
        _covered.add_button(button->rect());
        if (button->square)
            continue;
        Rect middle(button->rect().center(), Vec2());
        _covered.add(middle.grow(button->radius * 0.5), LOOT);
        if (button->skill() || !button->label->empty())
            _covered.add(middle.grow(button->radius * 0.85), NAMES);
    }
}

// --- every frame

void Hud::_frame(double delta) {
    // The boss's status icons stay to the right of the hero's. The damage meter stays below the hero's status icons and
    // companions if they reach that far to the right.
    boss_bar->icons_min_x = bars->statuses_end() + MENU_GAP - boss_bar->position().x;
    Vec2 meter = dummy_meter->position();
    dummy_meter->set_position({meter.x, std::max(METER_Y, bars->lower_end(meter.x) + 4)});
    bars->quest_width = (dummy_meter->visible() ? meter.x : minimap->position().x) - BARS_AT.x - bars->quest_x - 8;
    _update_messages(delta);
    _cast_bar->set_visible(cast_progress >= 0);
    if (cast_progress >= 0) {
        _cast_bar->progress = cast_progress;
        _cast_bar->queue_redraw();
    }
    quest_btn->set_visible(!bars->quest_text.empty());
    for (auto& [button, letter] : _key_letters)
        button->key_hint = Keys::used_last() ? letter : "";
    _update_toggles();
    if (!player)
        return;

    Vec2 keys = input_blocked ? Vec2() : Keys::vector("move_left"_id, "move_right"_id, "move_up"_id, "move_down"_id);
    joystick->keyboard_vec = keys;
    Vec2 manual = joystick->active ? joystick->value : keys;
    if (manual != Vec2())
        stop_auto_walk();
    player->input_move = manual != Vec2() ? manual : _walk.step(delta);

    _sync_slots(delta);
    player->held.clear();
    player->held_aim.clear();
    bool any_down = false, at_peace = Land::here().town && _is_peaceful();
    for (int i = 0; i < SkillSlots::COUNT; i++) {
        VirtualButton* button = slot_btn(i);
        Skill* skill = slot_skill(i);
        button->key_held = _key_held(SLOT_ACTIONS[i]);
        button->count = skill ? skill->badge() : -1;
        button->lit = skill && skill->lit();
        button->modulate = Color(WHITE, at_peace && !button->is_down() ? RESTING : 1);
        any_down |= button->is_down();
        _hold_slot(i);
    }
    player->auto_attack = player->held.empty() && _should_auto_attack(delta, any_down || manual != Vec2());
    if (player->auto_attack)
        player->held.push_back(player->basic->id);
    player->input_attack = attack_btn->is_down();

    potion_btn->key_held = _key_held("potion"_id);
    potion_btn->count = Shop::potions();
    potion_btn->cooldown_left = player->potion_cd;
    potion_btn->cooldown_total = Player::POTION_COOLDOWN;
}

// --- the skills on the buttons

Skill* Hud::slot_skill(int slot) const { return player ? player->skill(SkillSlots::at(slot)) : nullptr; }

void Hud::_sync_slots(double delta) {
    _sync_wait -= delta;
    bool changed = false;
    if (_sync_wait <= 0) {
        _sync_wait = SLOT_SYNC;
        changed = SkillSlots::sync([this](Id id) {
            Skill* skill = player->skill(id);
            return skill ? skill->level() : 0;
        });
    }
    for (int i = 0; i < SkillSlots::COUNT && !changed; i++)
        changed = SkillSlots::at(i) != _slots[i] || slot_btn(i)->skill() != slot_skill(i);
    if (changed)
        _refresh_slots();
}

void Hud::_refresh_slots() {
    if (!player)
        return;
    for (int i = 0; i < SkillSlots::COUNT; i++) {
        VirtualButton* button = slot_btn(i);
        Skill* skill = slot_skill(i);
        bool basic = skill && skill == player->basic;
        _slots[i] = SkillSlots::at(i);
        button->set_skill(skill);
        if (skill)
            button->label = basic ? skill->display_name : skill->short_name;
        else
            button->label = "";
        button->label_size = basic ? 15 : 17;
        button->glow_when_affordable = skill && skill->glow_ready;
    }
}

// --- the buttons that switch the quest tracker and automatic pickup

void Hud::_update_toggles() {
    bool picks = Settings::auto_pickup_on();
    quest_btn->label = bars->quest_hidden ? "任务" : "隐藏";
    auto_pick_btn->label = picks ? "自动拾取：开" : "自动拾取：关";
    auto_pick_btn->label_color = picks ? AUTO_ON : AUTO_OFF;
}

void Hud::toggle_quest() {
    bars->quest_hidden = !bars->quest_hidden;
    Settings::values.set(QUEST_HIDDEN_KEY, bars->quest_hidden ? 1 : 0);
    Settings::save_all();
    Sfx::play("ui_click"_id, -10, 0.04);
    _update_toggles();
}

void Hud::toggle_auto_pickup() {
    bool picks = !Settings::auto_pickup_on();
    Settings::set_on("auto_pickup"_id, picks);
    _update_toggles();
    Sfx::play("ui_click"_id, -10, 0.04);
    show_toast(picks ? "走到装备旁边会自动捡起" : "装备改成手动捡：点名字或按「拾取」", 2);
}
