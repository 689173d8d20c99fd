#include "game/actors/monsters/act7/plague/plague_cloud.h"

#include "engine/tree/tree.h"
#include "game/combat/combat.h"
#include "game/combat/toll.h"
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

static constexpr double FLAT = 1.6, GROWS = 0.5, THIN = 0.3, FADES = 0.8;      // width against height; s
static constexpr const char* CAUSE = "被瘟疫云毒死";

void PlagueCloud::_enter() {
    add_to_group("plague_clouds"_id);
    for (int i = 0; i < PUFFS; i++)
        _puffs[i] = {TAU * i / PUFFS + from(-0.3, 0.3), i ? from(0.25, 0.6) : 0, from(0.45, 0.65), chance::angle()};
    _glow = DemonFx::glow(this, 1.3 * radius, 0, 0.08, {}, GREEN);
    _glow->squash = 0.5;
    FxLib::glow(global_position() - Vec2(0, 6), 0.8 * radius, GREEN);
    Sfx::play("bubble"_id);
}

double PlagueCloud::_thick() const {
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
    return std::ranges::any_of(tree().group<PlagueCloud>("plague_clouds"_id), [body](PlagueCloud* cloud) { return cloud->covers(body); });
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
        _touch(delta);
    }
    _glow->strength = 0.35 * _thick();
    if ((_spore -= delta) <= 0 && _thick() > 0.3) {
        _spore = 0.12;
        FxAtmos::motes(global_position() + on_ground(chance::angle()) * (radius * from(0, 0.7)), 4, 2, "toxic"_id, 0.1, 22);
    }
    queue_redraw();
}

void PlagueCloud::_touch(double delta) {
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
    Toll::seep(hero, share, CAUSE, NUMBER);
}

void PlagueCloud::_draw(Canvas& canvas) {
    double a = _thick(), r = radius * lerp(0.6, 1.0, std::min(_age / GROWS, 1.0));
    Vec2 flat(1, 1 / FLAT);
    PrimDraw::disc(canvas, {}, 1.05 * r, Color(GREEN_DARK, 0.5 * a), flat);
    struct Layer {
        double size, up, alpha;                 // of the puff; px
        Color color;
    };
    const Layer layers[] = {{1, 0, 0.42, GREEN_DARK}, {0.82, 3, 0.3, GREEN * 0.55}, {0.5, 6, 0.28, GREEN}};
    for (const Layer& layer : layers)
        for (const Puff& puff : _puffs) {
            Vec2 at = on_ground(puff.angle + 0.25 * _age, 1 / FLAT) * (puff.distance * r) - Vec2(0, layer.up);
            double breath = 1 + 0.08 * std::sin(2.2 * _age + puff.phase);
            PrimDraw::disc(canvas, at.round(), puff.size * r * layer.size * breath, Color(layer.color, layer.alpha * a), {1, 0.7}, 20);
        }
    if (!held || _fading >= 0)
        return;
    bool safe = covers(Combat::player);
    double beat = 0.5 + 0.5 * std::sin(10 * _age);
    PrimDraw::arc(canvas, {}, radius + 2, 0, TAU, 41, safe ? FxTelegraph::REACHED : Color(FxTelegraph::REFUGE, 0.5 + 0.5 * beat), 2, flat);
}
