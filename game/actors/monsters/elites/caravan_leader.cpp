#include "game/actors/monsters/elites/caravan_leader.h"

#include "game/actors/monsters/ai/charger.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/fx/fx_lib.h"

void CaravanLeader::_setup() {
    Melee::_setup();
    _horn_cd = 2.5;
}

Vec2 CaravanLeader::_think(double delta, Actor* target) {
    _horn_cd -= delta;
    if (state == "horn"_id) {
        anim->pose_stretch = int(state_t * 8) % 2 ? 0 : 1;
        if (state_t >= 0.5)
            go("horn_recover"_id);
        return {};
    }
    if (state == "horn_recover"_id) {
        if (state_t >= 0.8)
            _reset_ai();
        return {};
    }
    bool fights = state == "idle"_id && aware && target;
    if (fights && _horn_cd <= 0 && on_screen() && _living_mules() < int(prm("horn_cap"_id, 6))) {
        _blow_horn(target);
        return {};
    }
    if (!fights || in_reach(target, tiles("reach"_id, 0.6)))
        return Melee::_think(delta, target);
    _cd -= delta;
    return keep_distance(target, tiles("keep_near"_id, 3), tiles("keep_far"_id, 6));
}

int CaravanLeader::_living_mules() {
    for (Monster* mule : _mules.all())
        if (mule->dead)
            _mules.remove(mule);
    return _mules.size();
}

void CaravanLeader::_blow_horn(Actor* target) {
    _horn_cd = prm("horn_cd"_id, 8) * between(0.9, 1.15);
    go("horn"_id);
    anim->pose("raise"_id);
    Vec2 there = target->global_position();
    face(there);
    anim->kick(-2, 2);
    sound("sfx_horn"_id, -1, 0.08, "caravan_horn"_id);
    FxLib::rally(this, tiles("horn_range"_id, 3), {1.0, 0.85, 0.55});
    GameFeel::shake(0.15);
    Vec2 dir = global_position().direction_to(there), side = dir.orthogonal();
    int count = int(prm("horn_count"_id, 3));
    for (int i = 0; i < count; i++) {
        Vec2 lane = side * ((i - (count - 1) / 2.0) * tiles("horn_gap"_id, 2));
        auto* mule = dynamic_cast<Charger*>(
            summon(def.id("horn_kind"_id, "pack_mule"_id), global_position() - dir * TILE + lane));
        if (!mule)
            continue;
        mule->announce_long_charge(dir, mule->global_position().distance_to(there + lane) / TILE,
                                   prm("horn_warn"_id, 1.2));
        _mules.add(mule);
    }
}
