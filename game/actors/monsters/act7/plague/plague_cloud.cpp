#include "game/actors/monsters/act7/plague/plague_cloud.h"

#include "engine/tree/tree.h"
#include "game/combat/combat.h"
#include "game/combat/true_damage.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/looks/demon_fx.h"
#include "game/fx/looks/plague_colors.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/fx/prim_draw.h"

using chance::from;
using namespace plague_colors;

// `FLAT`: width of a cloud divided by its height. `GROWS`: s until a new cloud has its full size. `THIN`: s in which a
// new cloud doesn't cover anybody yet. `FADES`: s that a cloud takes to fade at the end.
static constexpr double FLAT = 1.6, GROWS = 0.5, THIN = 0.3, FADES = 0.8;
static const Id CAUSE = "plague_cloud";

void PlagueCloud::_enter() {
    add_to_group("plague_clouds"_id);
    _phase = from(0, 4);
    _glow = DemonFx::glow(this, 1.3 * radius, 0, 0.08, {}, GREEN);
    _glow->squash = 0.5;
    FxLib::glow(global_position() - Vec2(0, 6), 0.8 * radius, GREEN);
    Sfx::play("bubble"_id);
}

double PlagueCloud::_opacity() const {
    return std::min(_age / GROWS, 1.0) * (_fading < 0 ? 1 : 1 - std::min(_fading / FADES, 1.0));
}

void PlagueCloud::dismiss() {
    if (_fading < 0)
        _fading = 0;
}

void PlagueCloud::release(double more) {
    held = false;
    life = _age + more;
}

bool PlagueCloud::covers(const Actor* body) const {
    if (!body || gone() || _age < THIN)
        return false;
    Vec2 off = body->global_position() - global_position();
    return Vec2(off.x, FLAT * off.y).length() <= radius + body->radius;
}

bool PlagueCloud::sheltered(const Actor* body) {
    return std::ranges::any_of(tree().group<PlagueCloud>("plague_clouds"_id),
                               [body](PlagueCloud* cloud) { return cloud->covers(body); });
}

void PlagueCloud::_tick(double delta) {
    _age += delta;
    if (_fading >= 0) {
        _fading += delta;
        if (_fading >= FADES)
            return queue_free();
    } else if (life > 0 && _age >= life && !held) {
        dismiss();
    } else {
        _hurt_hero(delta);
    }
    _glow->strength = 0.35 * _opacity();
    _spore -= delta;
    if (_spore <= 0 && _opacity() > 0.3) {
        _spore = 0.12;
        FxAtmos::motes(global_position() + on_ground(chance::angle()) * (radius * from(0, 0.7)), 4, 2, "toxic"_id, 0.1,
                       22);
    }
    queue_redraw();
}

void PlagueCloud::_hurt_hero(double delta) {
    Actor* hero = Combat::player;
    if (!hero || hero->dead || !covers(hero)) {
        _next = 0;
        return;
    }
    hero->apply_slow(slow, 0.2);
    if ((_next -= delta) > 0)
        return;
    _next = tick;
    FxLib::glow(hero->center(), 12, GREEN);
    TrueDamage::drain(hero, share, CAUSE, NUMBER);
}

void PlagueCloud::_draw(Canvas& canvas) {
    // In px of the texture: size of a frame, row that is drawn at the position of the cloud, radius of the painted
    // cloud.
    static constexpr double WIDE = 84, HIGH = 58, FOOT = 32, PAINTED = 35;
    double size = radius / PAINTED * lerp(0.6, 1.0, std::min(_age / GROWS, 1.0));
    Vec2 flat(1, 1 / FLAT);
    canvas.region(Texture::load("assets/fx/plague_air_84x58_4.png"),
                  Rect((Vec2(-WIDE / 2, -FOOT) * size).round(), (Vec2(WIDE, HIGH) * size).round()),
                  Rect(WIDE * (int(3 * _age + _phase) % 4), 0, WIDE, HIGH), Color(WHITE, _opacity()));
    if (!held || _fading >= 0)
        return;
    bool safe = covers(Combat::player);
    double beat = 0.5 + 0.5 * std::sin(10 * _age);
    PrimDraw::arc(canvas, {}, radius + 2, 0, TAU, 41,
                  safe ? FxTelegraph::REACHED : Color(FxTelegraph::REFUGE, 0.5 + 0.5 * beat), 2, flat);
}
