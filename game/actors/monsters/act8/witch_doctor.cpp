#include "game/actors/monsters/act8/witch_doctor.h"

#include "engine/values/text.h"
#include "game/actors/monsters/act8/pirate_skeleton.h"
#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/links/fx_beam.h"

void WitchDoctor::_setup() {
    Reviver::_setup();
    _juju_cd = 2;
}

Vec2 WitchDoctor::_think(double delta, Actor* target) {
    _juju_cd -= delta;
    if (state == "juju"_id) {
        anim->pose_stretch = int(state_t * 8) % 2 ? 3 : 1;
        if (state_t >= prm("juju"_id, 1.1))
            _finish_juju();
        return {};
    }
    if (aware && target && _juju_cd <= 0 && state == "idle"_id && _begin_juju())
        return {};
    return Reviver::_think(delta, target);
}

bool WitchDoctor::_begin_juju() {
    int fallen = 0;
    _patients.clear();
    for (Monster* other : nearby_monsters(tiles("juju_range"_id, 5))) {
        if (other == this || other->is_boss())
            continue;
        auto* sailor = dynamic_cast<PirateSkeleton*>(other);
        bool down = sailor && sailor->is_down();
        fallen += down;
        if (down || (other->kind.text().starts_with("pirate_") && other->shield_hp <= 0))
            _patients.add(other);
    }
    if (!fallen && _patients.size() < 2)
        return false;
    double seconds = prm("juju"_id, 1.1);
    go("juju"_id);
    part_raise(0.2, -100);
    Sfx::play("chant"_id);
    for (Monster* other : _patients.all())
        if (_links.size() < 5)
            _links.push_back(FxBeam::link(this, hand_pos() - global_position(), FxLinkEnd(other, {0, -8}), seconds,
                                          GREEN, {0.85, 1.0, 0.85}));
    return true;
}

void WitchDoctor::_finish_juju() {
    for (Monster* other : _patients.all()) {
        if (other->dead)
            continue;
        if (auto* sailor = dynamic_cast<PirateSkeleton*>(other); sailor && sailor->is_down()) {
            sailor->reform_now();
        } else {
            other->shield_hp = other->max_life * prm("shield"_id, 0.3);
            other->anim->flash(0.2, GREEN);
        }
    }
    Sfx::play("revive"_id);
    FxLib::rally(this, 1.5 * TILE, GREEN);
    _juju_cd = prm("juju_cd"_id, 6);
    _stop_juju();
    go("recover"_id);
}

void WitchDoctor::_stop_juju() {
    for (FxBeam* link : _links)
        if (link)
            link->queue_free();
    _links.clear();
    _patients.clear();
    anim->pose_stretch = 0;
}

void WitchDoctor::_on_hurt(double damage) {
    Reviver::_on_hurt(damage);
    if (state != "juju"_id)
        return;
    _juju_cd = 1.5;
    _stop_juju();
    anim->kick(-4);
    go("recover"_id);
}

void WitchDoctor::_reset_ai() {
    _stop_juju();
    Reviver::_reset_ai();
}
