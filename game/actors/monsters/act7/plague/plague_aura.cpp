#include "game/actors/monsters/act7/plague/plague_aura.h"

#include "game/actors/monsters/act7/plague/plague_cloud.h"
#include "game/combat/combat.h"
#include "game/combat/kill_instantly.h"
#include "game/core/crash_trail.h"
#include "game/core/game_feel.h"
#include "game/fx/chance.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/looks/plague_colors.h"
#include "game/fx/prim_draw.h"
#include "game/world/lands/stages/plague_land.h"

using namespace plague_colors;

static constexpr double AURA_FADES = 0.8;  // s that the spreading green front takes to fade after `time`
static const Id AURA_CAUSE = "plague";

static void haze(double level) {
    if (PlagueLand::current)
        PlagueLand::current->haze(level);
}

void PlagueAura::_exit() { haze(0); }

void PlagueAura::_tick(double delta) {
    _age += delta;
    queue_redraw();
    if (!spreading())
        return;
    double on = _age - warn;
    if (on >= time + AURA_FADES)
        return queue_free();
    if (on >= time)
        return haze(0);
    haze(1);
    _radius = std::min(_radius + speed * delta, reach);
    if (Actor* hero = Combat::player; hero && !hero->dead && !_reached_hero && distance_to(hero) <= _radius)
        _reach_hero();
    _mote -= delta;
    if (_mote > 0 || !Combat::player)
        return;
    _mote = 0.08;
    for (int i = 0; i < 4; i++)
        if (Vec2 at = Combat::player->global_position() + Vec2(chance::from(-320, 320), chance::from(-180, 180));
            at.distance_to(global_position()) < _radius)
            FxAtmos::motes(at, 10, 2, "toxic"_id, 0.1, 40);
}

void PlagueAura::_reach_hero() {
    _reached_hero = true;
    Actor* hero = Combat::player;
    if (PlagueCloud::sheltered(hero))
        return Combat::damage_text(hero->global_position() - Vec2(0, hero->body_height + 10), "躲过了", GREEN_HI);
    if (hero->invulnerable)
        return;
    GameFeel::vignette(GREEN, 0.6);
    GameFeel::flash(GREEN, 0.35);
    FxLib::glow(hero->center(), 36, GREEN);
    CrashTrail::note("被瘟疫爆发毒死");
    kill_instantly(hero, AURA_CAUSE);
}

void PlagueAura::_draw(Canvas& canvas) {
    constexpr Vec2 FLAT{1, 0.6};
    if (!spreading()) {
        double near = _age / warn, beat = 0.5 + 0.5 * std::sin(_age * lerp(6, 16, near)), r = lerp(30, 70, near);
        PrimDraw::disc(canvas, {}, r, Color(GREEN, 0.1 + 0.14 * beat), FLAT);
        for (int i = 0; i < 3; i++)
            PrimDraw::arc(canvas, {}, r - 9 * i, 0, TAU, 41, Color(i ? GREEN : GREEN_HI, (0.4 + 0.5 * beat) / (1 + i)),
                          2, FLAT);
        return;
    }
    double a = 1 - std::clamp((_age - warn - time) / AURA_FADES, 0.0, 1.0);
    PrimDraw::disc(canvas, {}, _radius, Color(GREEN, 0.07 * a), {1, 1}, 72);
    PrimDraw::disc(canvas, {}, std::min(_radius, 140.0), Color(GREEN, 0.16 * a), FLAT);
    struct Band {
        // Distance from the front to the band, px; width, px; opacity.
        double behind, width, alpha;
    };
    constexpr Band BANDS[] = {{14, 24, 0.25}, {5, 12, 0.5}, {0, 4, 0.95}};
    for (const Band& band : BANDS)
        if (_radius < reach && _radius > band.behind)
            PrimDraw::arc(canvas, {}, _radius - band.behind, 0, TAU, 97,
                          Color(band.behind > 0 ? GREEN : GREEN_HI, band.alpha * a), band.width);
}
