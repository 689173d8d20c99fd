#include "game/combat/soul_orb.h"

#include "engine/canvas/sprite.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/looks/demon_fx.h"
#include "game/fx/looks/plague_colors.h"

using chance::from;
using namespace plague_colors;

void SoulOrb::_enter() {
    z = 2;
    _halo = DemonFx::glow(this, 30, 0.5, 0.1, _skull_offset(), GREEN);
    _skull_sprite = add_child(new Sprite("assets/placeholder/monsters/act7/plague_skull.png"));
    _skull_sprite->set_position(_skull_offset());
    _core = DemonFx::glow(this, 12, 0.6, 0, _skull_offset(), GREEN_HI);
    _light = DemonFx::light(global_position(), 72, 0.9, 0, FxLight::FOLLOW, GREEN);
    _light->flicker = 0.1;
    _light->follow = this;
    FxArt::bits(global_position() + _skull_offset(), "toxic"_id, "spark"_id, 10, {40, 110}, {0.2, 0.4});
    FxLib::glow(global_position() + _skull_offset(), 26, GREEN);
}

void SoulOrb::_exit() {
    if (_light)
        _light->stop();
}

void SoulOrb::cancel() {
    if (is_freeing())
        return;
    FxArt::bits(global_position() + _skull_offset(), "toxic"_id, "spark"_id, 8, {30, 80}, {0.2, 0.4});
    FxAtmos::motes(global_position(), 10, 6, "spirit"_id, 0.4, 30, HEIGHT);
    FxAtmos::mist(global_position(), 12, 2, FxAtmos::HAZE["toxic"_id]);
    Sfx::play("bubble"_id);
    queue_free();
}

void SoulOrb::_steer(double delta) {
    if (hunts && (!target || target->dead || !target->targetable()))
        target = Combat::nearest(global_position(), seek_r);
    if (!target || target->dead || distance_to(target) <= 1)
        return;
    double off = dir.angle_to(target->global_position() - global_position());
    dir = dir.rotated(std::clamp(off, -turn * delta, turn * delta));
}

Actor* SoulOrb::_touched_body() const {
    auto touches = [this](Actor* body) { return body && !body->dead && distance_to(body) <= hit_r + body->radius; };
    if (hunts) {
        std::vector<Actor*> near = Combat::in_circle(global_position(), hit_r);
        return near.empty() ? nullptr : near[0];
    }
    if (_armed && touches(home))
        return home;
    return touches(target) ? target.get() : nullptr;
}

void SoulOrb::_frame(double delta) {
    if (delta <= 0 || is_freeing())
        return;
    _age += delta;
    if (_age >= life)
        return cancel();
    _steer(delta);
    set_position(position() + dir * (speed * delta));
    _armed = _armed || !home || home->dead || distance_to(home) > arm_r;
    if (Actor* body = _touched_body())
        return _hit(body);

    // px/s at which `lift` shrinks; px by which the skull floats up and down.
    constexpr double SINKS = 120, FLOATS = 2;
    lift = std::max(lift - SINKS * delta, 0.0);
    Vec2 skull = _skull_offset() + Vec2(0, std::round(FLOATS * std::sin(3.4 * _age)));
    _skull_sprite->set_position(skull.round());
    _skull_sprite->flip_h = dir.x < 0;
    _halo->set_position(skull);
    _core->set_position(skull);
    _halo->strength = 0.49 + 0.08 * std::sin(5 * _age);
    _trail -= delta;
    if (_trail <= 0) {
        _trail = 0.05;
        FxAtmos::make(global_position(), true)
            .add(FxAtmos::DOT, -dir * 6 + Vec2(from(-4, 4), from(-2, 2)), -dir * 12, from(0.5, 0.9),
                 chance::of(0.3) ? 2 : 1, 1, FxAtmos::MOTE["toxic"_id], 0, HEIGHT + lift + from(-5, 5), from(4, 14));
    }
}

void SoulOrb::_hit(Actor* body) {
    Vec2 at = global_position();
    auto& tell = body == home ? on_hit_home : on_hit_target;
    if (tell)
        tell(body, at);
    FxArt::explode(at, 1.4 * 32, "toxic"_id);
    FxArt::chunks(at - Vec2(0, 10), "bone"_id, 7, {40, 110}, {80, 150});
    Sfx::play("soul_orb_hit"_id);
    GameFeel::shake(0.4);
    queue_free();
}
