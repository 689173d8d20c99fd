#include "game/ui/hud/hud.h"

#include "engine/controls/layout.h"
#include "engine/input/input_event.h"
#include "engine/input/keys.h"
#include "game/actors/monsters/training_dummy.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/combat/combat.h"
#include "game/core/skill_slots.h"
#include "game/ui/hud/big_map.h"
#include "game/ui/hud/loot_labels.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/npc_labels.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/hud/virtual_button.h"
#include "game/ui/hud/virtual_joystick.h"
#include "game/world/things/town_npc.h"

void Hud::_input(InputEvent& event) {
    switch (event.kind) {
    case InputEvent::TOUCH_DOWN:
        if (_finger_down(event.finger, event.position, event.from_mouse))
            event.take();
        return;
    case InputEvent::KEY_DOWN: return _key_down(event);
    case InputEvent::TOUCH_MOVE:
    case InputEvent::TOUCH_UP:
    case InputEvent::TOUCH_CANCEL: break;
    default: return;
    }
    if (!_touches.contains(event.finger))
        return;
    event.take();
    if (event.kind == InputEvent::TOUCH_MOVE)
        _finger_move(event.finger, event.position);
    else if (event.kind == InputEvent::TOUCH_UP)
        _finger_up(event.finger);
    else
        _cancel_touch(event.finger);
}

bool Hud::_has_blocker(Vec2 at) const {
    return std::ranges::any_of(blockers, [at](const Control* blocker) {
        return blocker && blocker->visible_in_tree() && blocker->screen_rect().grow(Button::REACH).has(at);
    });
}

// Handles a new touch or mouse click. Returns false if other nodes may handle it as well, for example after a tap on
// the game world.
bool Hud::_finger_down(int finger, Vec2 at, bool mouse) {
    if (input_blocked || !visible)
        return false;
    _cancel_touch(finger);  // in case the release event of this finger's last touch got lost
    if (joystick->active && !_is_touched(joystick))
        joystick->touch_up();
    if (_has_blocker(at))
        return false;
    // Ignore touches that are probably meant for something else, such as the second half of a double tap whose first
    // half has closed a screen.
    if (!Layout::accept_press(nullptr, at))
        return true;
    // If no enemy is near, a tap on a skill button can also mean what lies behind it: a person in a town, and if the
    // button is empty, everything else.
    bool peaceful = _is_peaceful();
    TownNpc* person = peaceful && Land::here().town ? npc_labels->pick(at) : nullptr;
    auto is_passed_over = [&](VirtualButton* button) {
        return peaceful && _slot_of(button) >= 0 && (person || (!button->skill() && !joystick->zone_contains(at)));
    };
    for (VirtualButton* button : _buttons)
        if (button->visible() && button->hit(at) && !is_passed_over(button)) {
            _press_button(finger, button, at, at);
            return true;
        }
    if (int line = bars->quest_line_at(at); line >= 0) {
        quest_tapped.emit(line);
        return true;
    }
    if (minimap->visible() && minimap->screen_rect().has(at)) {
        toggle_big_map();
        return true;
    }
    bool stick = !joystick->active && joystick->zone_contains(at);
    // On the ring of the joystick a touch moves the hero, even if a name is shown there.
    if (!stick || !joystick->ring_contains(at)) {
        Id place;
        if (person)
            place = person->id;
        else if (peaceful)
            place = npc_labels->pick_place(at);
        if (place) {
            place_picked.emit(place);
            return true;
        }
        if (Node2D* thing = loot_labels->pick(at)) {
            loot_tapped.emit(thing);
            return true;
        }
    }
    if (stick) {
        _touches[finger] = {joystick, at};
        joystick->touch_down(at);
        return true;
    }
    if (player && world_viewport) {
        Vec2 point = world_viewport->to_world(at);
        player->lock_at(point);
        world_tapped.emit(point);
        // A mouse click usually also starts an attack toward the clicked point. In a peaceful town, it does so only if
        // a target is locked.
        if (mouse && !input_blocked && !auto_walking() &&
            (!Land::here().town || !_is_peaceful() || player->locked_target)) {
            _press_button(finger, attack_btn, world_viewport->to_screen(player->center()), at);
            return true;
        }
    }
    return false;
}

void Hud::_finger_move(int finger, Vec2 to) {
    Touch touch = _touches[finger];
    if (touch.on == joystick)
        return joystick->touch_move(to);
    auto* button = static_cast<VirtualButton*>(touch.on);
    button->drag_vec = to - touch.from;
    if (player && _slot_of(button) >= 0 && player->aim_preview)
        player->aim_preview.vec = _aim(button->drag_vec);
}

void Hud::_finger_up(int finger) {
    Control* held = _touches[finger].on;
    _touches.erase(finger);
    if (held == joystick)
        return joystick->touch_up();
    auto* button = static_cast<VirtualButton*>(held);
    if (_is_touched(button)) {  // another finger still holds the button
        button->drag_vec = Vec2();
        return;
    }
    button->held = false;
    if (int slot = _slot_of(button); player && slot >= 0)
        _release_slot(slot);
    button->release_cast = false;
    button->drag_vec = Vec2();
}

// Ends a touch without using the skill of its button.
void Hud::_cancel_touch(int finger) {
    auto found = _touches.find(finger);
    if (found == _touches.end())
        return;
    Control* held = found->second.on;
    _touches.erase(found);
    if (held == joystick)
        return joystick->touch_up();
    if (_is_touched(held))
        return;
    auto* button = static_cast<VirtualButton*>(held);
    button->held = false;
    button->release_cast = false;
    button->drag_vec = Vec2();
    if (int slot = _slot_of(button); player && slot >= 0)
        _end_preview(slot);
}

// Returns true if no enemy is near: none within `AUTO_STOP_ENEMY`, and no training dummy within `DUMMY_NEAR`.
bool Hud::_is_peaceful() const {
    return player && std::ranges::none_of(Combat::enemies(), [this](const Actor* enemy) {
               double near = dynamic_cast<const TrainingDummy*>(enemy) ? DUMMY_NEAR : AUTO_STOP_ENEMY;
               return enemy->global_position().distance_to(player->position()) <= near + enemy->radius;
           });
}

bool Hud::_is_touched(const Control* control) const {
    return std::ranges::any_of(_touches, [control](auto& held) { return held.second.on == control; });
}

int Hud::_slot_of(const VirtualButton* button) const {
    for (int i = 0; i < SkillSlots::COUNT; i++)
        if (slot_btn(i) == button)
            return i;
    return -1;
}

// Presses a button for a finger or the mouse. A drag is measured from the point `from`; `at` is where the finger or
// the mouse is now.
void Hud::_press_button(int finger, VirtualButton* button, Vec2 from, Vec2 at) {
    _touches[finger] = {button, from};
    button->held = true;
    button->held_time = 0;
    button->drag_vec = at - from;
    button->release_cast = false;
    if (!player)
        return;
    if (int slot = _slot_of(button); slot >= 0)
        _press_slot(slot);
    else if (button == potion_btn)
        player->request_potion();
    else if (button == pickup_btn)
        pickup_pressed.emit();
    else if (button == talk_btn)
        talk_pressed.emit();
    else if (button == quest_btn)
        toggle_quest();
    else if (button == auto_pick_btn)
        toggle_auto_pickup();
    else
        for (int i = 0; i < 4; i++)
            if (button == menu_btns[i])
                (this->*MENU[i].pressed).emit();
}

// --- keys

bool Hud::_key_held(Id action) const { return !input_blocked && Keys::held(action); }

void Hud::_key_down(InputEvent& event) {
    if (!player || input_blocked || !visible)
        return;
    // If something covers a menu button or the minimap, its key doesn't work either. But the M key can still close the
    // big map.
    for (int i = 0; i < 4; i++)
        if (Keys::triggers(event, MENU[i].action) && !_has_blocker(menu_btns[i]->center_global())) {
            event.take();
            return (this->*MENU[i].pressed).emit();
        }
    for (int i = 0; i < SkillSlots::COUNT; i++)
        if (Keys::triggers(event, SLOT_ACTIONS[i])) {
            if (i == 0)
                _choose_attack_skill();
            if (Skill* skill = _skill_in_use(i); skill && skill->aim != Skill::HOLD)
                player->request_skill(skill->id);
        }
    if (Keys::triggers(event, "potion"_id))
        player->request_potion();
    if (event.pressed("m"_id) && (big_map->visible() || !_has_blocker(minimap->screen_rect().center())))
        toggle_big_map();
    if (event.pressed("f"_id)) {
        if (pickup_btn->visible())
            pickup_pressed.emit();
        else if (talk_btn->visible())
            talk_pressed.emit();
    }
}

// --- blocking the input while a screen or a dialogue is open

void Hud::set_blocked(bool on) {
    // Unblocking waits until the end of the frame, because the touch that closed a screen mustn't reach the HUD below
    // it.
    int gen = ++_block_count;
    if (on)
        input_blocked = true;
    else
        defer([this, gen] {
            if (gen == _block_count)
                input_blocked = false;
        });
    release_all();
}

void Hud::release_all() {
    while (!_touches.empty())
        _cancel_touch(_touches.begin()->first);
    joystick->touch_up();
    if (!player)
        return;
    player->aim_preview = {};
    player->input_move = {};  // at once, because the hero may move before the HUD's next frame
    player->input_attack = player->auto_attack = false;
    player->held.clear();
    player->held_aim.clear();
}
