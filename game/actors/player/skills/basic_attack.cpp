#include "game/actors/player/skills/basic_attack.h"

#include "game/actors/player/class_kit.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {
constexpr double RAGE_GAIN = 8;
constexpr double KNOCK = 6, TWO_HANDED_LIFT = 40;  // how enemies are thrown: px back; px/s up, by two-handed weapons
}  // namespace

double BasicAttack::interval() const { return player->weapon.interval / std::max(player->attack_speed_factor(), 0.1); }
void BasicAttack::hit_gain() { player->gain_resource(RAGE_GAIN); }
Vec2 BasicAttack::_direction() const { return aim_direction(_aim, player->weapon.reach); }

AimShape BasicAttack::aim_shape(SkillAim aim) const {
    Vec2 drag = drag_dir(aim);
    return drag == Vec2() ? AimShape() : shape_cone(drag, player->weapon.reach, HALF_ANGLE);
}

void BasicAttack::_begin(SkillAim aim) {
    _interval = interval();
    _aim = aim;
    _dir = _direction();
    player->set_facing(_dir.x);
    player->rig->play(
        {{_interval * WINDUP, player->weapon.two_handed ? -165.0 : -150.0, {-2, -1}}, {_interval * HIT, 40, {2, 1}}});
    player->anim->pose_lean = -1;
    player->anim->pose_stretch = 1;
    player->set_pose("windup"_id);
}

void BasicAttack::_update(double) {
    if (time_reaches(_interval * hit_at())) {
        recovering = true;
        player->anim->pose_lean = player->anim->pose_stretch = 0;
        player->anim->kick(2, -1);
        player->set_pose("strike"_id, 0.14);
        _dir = _direction();  // meanwhile a fast enemy may have run to the hero's other side
        player->set_facing(_dir.x);
        _strike();
    }
    if (time >= _interval)
        finish();
}

void BasicAttack::_strike() {
    std::vector<Actor*> struck = cleave(1);
    if (struck.empty())
        return;
    hit_gain();
    player->kit->on_swing(struck, 1, _dir);
}

std::vector<Actor*> BasicAttack::cleave(double mult, bool down) {
    bool heavy = player->weapon.two_handed, raging = player->enraged();
    Vec2 here = player->global_position();
    Sfx::play(heavy ? "swing_heavy"_id : "swing_light"_id, 0, 0.12);
    FxArt::slash(player->center(), _dir, heavy, raging ? "rage"_id : "phys"_id, down);
    std::vector<Actor*> targets = Combat::in_cone(here, _dir, player->weapon.reach, HALF_ANGLE);
    Combat::smash_cone(here, _dir, player->weapon.reach, HALF_ANGLE);
    if (targets.empty())
        return targets;
    for (Actor* target : targets) {
        if (target->dead)
            continue;
        Vec2 away = here.direction_to(target->global_position());
        player->deal_damage(target, mult, KNOCK, away, heavy ? TWO_HANDED_LIFT : 0);
        FxArt::melee_hit(target, away, heavy, raging ? "rage"_id : "phys"_id);
    }
    GameFeel::hit_stop(stop_frames(heavy));
    GameFeel::kick(_dir, heavy ? 3 : 2);
    if (heavy)
        GameFeel::shake(0.2);
    return targets;
}

std::unique_ptr<Skill> make_basic_attack(Player* player, Id id) { return std::make_unique<BasicAttack>(player, id); }
