#include "game/ui/hud/hud.h"

#include "game/actors/player/demon_kit.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/settings.h"
#include "game/ui/hud/virtual_button.h"

Vec2 Hud::_aim(Vec2 drag) const { return player->skill_aim((drag / AIM_DRAG_MAX).limit_length()); }

// Returns the skill that a button uses at the moment. For the attack button this can be the basic attack, if the skill
// on the button can't be used.
Skill* Hud::_skill_in_use(int slot) const {
    return slot == 0 && _attack_skill ? _attack_skill.get() : slot_skill(slot);
}

void Hud::_choose_attack_skill() {
    Skill* own = slot_skill(0);
    _attack_skill = !own || own == player->basic || own->can_use() ? own : player->basic;
}

void Hud::_update_attack_skill() {
    Skill* own = slot_skill(0);
    if (!attack_btn->is_down() || !own || own == player->basic)
        _attack_skill = nullptr;
    else if (!_attack_skill)
        _choose_attack_skill();
    else if (attack_btn->release_cast)
        return;
    else if (own->free_cast() && own->aim == Skill::TAP)
        _choose_attack_skill();
    else if ((own->aim == Skill::TAP || own->aim == Skill::HOLD) && !own->active && !own->can_use())
        _attack_skill = player->basic;  // the held button then keeps the basic attack
}

void Hud::_press_slot(int slot) {
    if (slot == 0)
        _choose_attack_skill();
    Skill* skill = _skill_in_use(slot);
    if (!skill || skill->aim == Skill::HOLD)
        return;
    if (skill->aim != Skill::TAP)
        player->aim_preview = {skill->id, {}};
    else if (skill->is_self_centered() || (skill->aims_by_drag() && !skill->free_cast()))
        slot_btn(slot)->release_cast = true;
    else if (skill != player->basic || dynamic_cast<Spell*>(skill))
        player->request_skill(skill->id);
}

void Hud::_hold_slot(int slot) {
    if (slot == 0)
        _update_attack_skill();
    VirtualButton* button = slot_btn(slot);
    Skill* skill = _skill_in_use(slot);
    if (!skill || !button->is_down())
        return;
    Id id = skill->id;
    Vec2 drag = button->drag_vec;
    AimPreviewState& preview = player->aim_preview;
    auto show_if = [&](bool far_enough) {
        if (far_enough)
            preview = {id, _aim(drag)};
        else if (preview.skill == id)
            preview = {};
    };
    if (button->held && button->release_cast && !button->key_held) {
        if (skill->aims_by_drag())
            show_if(drag.length() >= AIM_DEADZONE);
        else if (button->held_time >= LONG_PRESS && preview.skill != id)
            preview = {id, {}};
        return;
    }
    player->held.push_back(id);
    bool dragged = drag.length() >= HOLD_DEADZONE;
    if (dragged)
        player->held_aim[id] = _aim(drag);
    if (skill->aim == Skill::TAP &&
        (skill == player->basic ? Settings::on("attack_preview"_id) : skill->aims_by_drag()))
        show_if(dragged);
}

void Hud::_release_slot(int slot) {
    VirtualButton* button = slot_btn(slot);
    Skill* skill = _skill_in_use(slot);
    if (!skill)
        return;
    bool dragged = button->drag_vec->length() >= AIM_DEADZONE;
    bool pointed = skill->aim == Skill::POINT || skill->aim == Skill::DIRECTION;
    // Some skills are used while their button is held. If the tap was shorter than a frame, that hasn't happened yet.
    bool missed = button->held_time == 0 && (skill->aim == Skill::HOLD || skill == player->basic);
    if (pointed || button->release_cast || missed) {
        bool aimed = dragged && (pointed || skill == player->basic || skill->aims_by_drag());
        player->request_skill(skill->id, aimed ? SkillAim(_aim(button->drag_vec)) : SkillAim());
    }
    if (pointed)
        player->aim_preview = {};
    _end_preview(slot);
}

void Hud::_end_preview(int slot) {
    Id shown = player->aim_preview.skill;
    for (Skill* skill : {slot_skill(slot), _skill_in_use(slot)})
        if (skill && skill->id == shown)
            player->aim_preview = {};
}

// --- automatic attacks

// Returns true if the hero should attack by himself. This requires that he has been idle for a while and an enemy is in
// reach.
bool Hud::_should_auto_attack(double delta, bool manual) {
    Skill* basic = player->basic;
    if (manual || auto_walking() || player->dead || player->has_requests() ||
        (player->action && player->action != basic)) {
        _idle = 0;
        return false;
    }
    _idle += delta;
    if (_idle < AUTO_IDLE || !Settings::on("auto_attack"_id) || !basic || !basic->can_use())
        return false;
    return Combat::awake(player->target_within(auto_range(basic, player)));
}

double Hud::auto_range(const Skill* skill, const Player* hero) {
    constexpr double FORM_REACH = 1.6;  // reach of the demon form's claws, relative to the weapon's
    if (double range = skill->range_px())
        return range;
    if (skill->shoots() || dynamic_cast<const Spell*>(skill))
        if (AimShape shape = skill->aim_shape(Vec2(1, 0)); shape.kind == AimShape::LANE)
            return shape.len;
    double reach = hero->weapon.reach;
    return (hero->demon && hero->demon->form_on() ? reach * FORM_REACH : reach) - 4;
}
