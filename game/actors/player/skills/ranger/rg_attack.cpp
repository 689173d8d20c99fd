#include "game/actors/player/skills/ranger/rg_attack.h"

#include "game/actors/player/player.h"
#include "game/actors/player/ranger_kit.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/defs/skill_defs.h"
#include "game/fx/fx_art.h"

bool RangerAttack::shoots() const { return player->ranger && player->ranger->has_bow(); }
double RangerAttack::_range() const { return SkillDefs::value("rg_attack"_id, "range"_id, 1); }
double RangerAttack::range_px() const { return shoots() ? _range() * TILE : 0; }
double RangerAttack::move_mult() const { return shoots() ? GameFeel::attack_move_ranged : BasicAttack::move_mult(); }

AimShape RangerAttack::aim_shape(SkillAim aim) const {
    if (!shoots())
        return BasicAttack::aim_shape(aim);
    Vec2 drag = drag_dir(aim);
    return drag == Vec2() ? AimShape() : shape_lane({drag}, _range() * TILE, 6);
}

void RangerAttack::_begin(SkillAim aim) {
    BasicAttack::_begin(aim);
    if (shoots())
        player->rig->play({{_interval * DRAW, -15, {-3, 0}}, {_interval * RELEASE, -15, {2, 0}}});
}

Vec2 RangerAttack::_direction() const {
    return shoots() ? aim_direction(_aim, _range() * TILE, RangerKit::ARROW_SPEED * TILE) : BasicAttack::_direction();
}
void RangerAttack::_strike() { shoots() ? _shoot() : BasicAttack::_strike(); }

void RangerAttack::hit_gain() {
    double more = player->ranger ? player->ranger->pv("focus_mind"_id, "mana"_id) : 0;
    player->gain_resource(player->mana_points(SkillDefs::value("rg_attack"_id, "mana"_id, 1)) * (1 + more / 100));
}

void RangerAttack::_shoot() {
    player->ranger->shoot_sound(-4);
    player->anim->kick(-2);  // the recoil of the bow
    FxArt::bits(player->center() + _dir * 12, "phys"_id, "spark"_id, 4, {80, 170}, {0.08, 0.16}, 0, 0.5, _dir.angle());
    auto gained = std::make_shared<bool>(false);
    player->ranger->arrow(_dir, _range(), [self = Ref<RangerAttack>(this), gained, dir = _dir](Actor* enemy, Vec2) {
        if (!self)
            return;
        Player* hero = self->player;
        hero->ranger->hit(enemy, 1, 4, dir);
        FxArt::melee_hit(enemy, dir, false, "phys"_id, true);
        hero->ranger->hit_sound();
        if (!std::exchange(*gained, true))
            self->hit_gain();
    });
}

std::unique_ptr<Skill> make_rg_attack(Player* player, Id id) { return std::make_unique<RangerAttack>(player, id); }
