#include "game/actors/monsters/bosses/face_decoy.h"

#include "game/actors/monsters/bosses/thousand_face.h"
#include "game/combat/delayed_blast.h"
#include "game/fx/fx_lib.h"
#include "game/fx/links/fx_beam.h"

void FaceDecoy::_setup() {
    PhantomDecoy::_setup();
    _life_left = prm("life_time"_id, 9);
    _bolt_in = ECHO_BOLT / 2;
    _expired = false;
}

Vec2 FaceDecoy::_think(double delta, Actor* target) {
    _life_left -= delta;
    if (_life_left <= 0) {
        _expired = true;
        die();
        return {};
    }
    if (lord && lord->echo && !lord->dead && target) {
        _bolt_in -= delta;
        if (_bolt_in <= 0 && on_screen()) {
            _bolt_in = ECHO_BOLT;
            shoot("spark"_id, global_position().direction_to(target->global_position()), 6, 9, 0.06);
        }
    }
    return PhantomDecoy::_think(delta, target);
}

void FaceDecoy::vanish() {
    FxLib::void_puff(center(), 6);
    queue_free();
}

void FaceDecoy::_on_died() {
    if (!_expired && lord && lord->echo && !lord->dead)
        _heal_boss();
    else
        _burst();
    PhantomDecoy::_on_died();
}

void FaceDecoy::_heal_boss() {
    lord->heal(lord->max_life * Boss::ECHO_DECOY_HEAL);
    FxBeam::link(this, center() - global_position(), lord.get(), 0.4, {0.6, 0.4, 1.0}, {0.92, 0.85, 1.0});
    FxLib::glow(lord->center(), 26, {0.6, 0.4, 1.0});
    Combat::damage_text(lord->global_position() - Vec2(0, lord->body_height + 10), "打错了", {0.75, 0.6, 1.0});
}

void FaceDecoy::_burst() {
    auto* blast = new DelayedBlast;
    blast->radius = tiles("blast_radius"_id, 1.8);
    blast->delay = prm("blast_delay"_id, 0.5);
    blast->damage_ratio = prm("blast_damage"_id, 0.14) * damage_mult;
    blast->level = level;
    blast->elem = "light";
    Combat::add_ground(blast, global_position());
}
