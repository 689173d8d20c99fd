#include "game/actors/monsters/elites/matron.h"

#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_glow.h"
#include "game/fx/links/fx_beam.h"

static FxBeam* tie(Monster* from, Monster* to, double seconds, Color color, Color core = {1.0, 0.8, 0.75},
                   bool below = false) {
    return FxBeam::link(from, {0, -from->body_height / 2}, FxLinkEnd(to, {0, -to->body_height / 2}), seconds, color,
                        core, below);
}

void Matron::_setup() {
    Caster::_setup();
    hover = 4;
    _shield_cd = 1;
    _sacrifice_cd = 0;
}

Vec2 Matron::_think(double delta, Actor* target) {
    _shield_cd -= delta;
    _sacrifice_cd -= delta;
    if (state == "sacrifice"_id) {
        _sacrifice();
        return {};
    }
    if (aware && state == "idle"_id) {
        if (life < max_life * 0.4 && _sacrifice_cd <= 0 && _start_sacrifice())
            return {};
        if (_shield_cd <= 0)
            _shield_kin();
    }
    return Caster::_think(delta, target);
}

void Matron::_shield_kin() {
    _shield_cd = prm("shield_cd"_id, 8);
    double share = prm("shield_ratio"_id, 0.3), r = tiles("shield_range"_id, 5);
    shield_hp = max_life * share;
    Sfx::play("blood_shield"_id, -2);
    FxLib::rally(this, r, BLOOD);
    for (Monster* other : kin(r)) {
        other->shield_hp = other->max_life * share;
        // The colour is dark, because many bright beams would add up to white.
        tie(this, other, 0.35, BLOOD.darkened(0.7), BLOOD, true);
    }
}

bool Matron::_start_sacrifice() {
    _victim = nullptr;
    double least = INFINITY;
    for (Monster* other : kin(4 * TILE))
        if (!other->elite && dist_to(other) < least) {
            least = dist_to(other);
            _victim = other;
        }
    if (!_victim)
        return false;
    _sacrifice_cd = prm("sacrifice_cd"_id, 10);
    go("sacrifice"_id);
    Sfx::play("nun_whisper"_id);
    _beam = tie(_victim, this, 0.6, BLOOD);
    _victim->stun(0.7);
    return true;
}

void Matron::_reset_ai() {
    if (_beam)
        _beam->queue_free();
    Monster::_reset_ai();
}

void Matron::_sacrifice() {
    anim->pose_stretch = 2;
    bool gone = !_victim || _victim->dead;
    if (!gone && state_t < 0.6)
        return;
    anim->pose_stretch = 0;
    go("recover"_id);
    if (gone)
        return;
    _victim->revivable = false;
    _victim->take_damage({_victim->life + _victim->shield_hp + 1, false, global_position()});
    heal(max_life * prm("sacrifice_heal"_id, 0.3));
    FxLib::blood_mist(center(), 20);
    FxLib::glow(center(), 22, BLOOD)->grow = 1.8;
}
