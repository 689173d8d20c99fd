#include "game/world/lands/stages/shallows.h"

#include "engine/canvas/tile_layer.h"
#include "engine/tree/clock.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/combat/kill_instantly.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/looks/water_fx.h"
#include "game/world/lands/stages/basin_water.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/lands/stages/flood_edge.h"
#include "game/world/lands/stages/rafts.h"
#include "game/world/lands/stages/wading.h"
#include "game/world/lands/stages/waterfall.h"
#include "game/world/level.h"

static constexpr double REACH = 2.5;  // s: rough time that the hero needs to get to a raft
static const Id FLOOD_CAUSE = "flood";

void Shallows::build(Level& level) {
    BossStage* stage = level.stage;
    _water = stage->add_child(new BasinWater(stage->under), 0);
    _edge = stage->add_after(new FloodEdge(stage->shore.points), stage->ground);
    Texture fall = Texture::load(stage->folder + "fall.png");
    double phase = 0;
    for (const Value& one : stage->map.list("falls"_id)) {
        const List of = one.list();
        stage->add_after(new Waterfall(fall, of[2].num(), phase), stage->ground)
            ->set_position({of[0].num(), of[1].num()});
        phase += 1.7;
    }
    _rafts = new Rafts(stage);
    _wading = add_child(new Wading(level.actors, _rafts));
    add_child(_rafts);
}

void Shallows::flood(const Flood& flood) {
    _flood = flood;
    _rafts->speed = flood.drift;
    _rafts->choose_goals();
    _go(WARN);
}

void Shallows::stop_flood() {
    _go(CALM);
    _set_level(0);
    _rafts->stop();
}

void Shallows::_go(Phase phase) {
    _phase = phase;
    _t = 0;
    _rafts->rim_glow = Rafts::NO_GLOW;
    if (phase == WARN || phase == RISE)
        _rafts->rim_glow = Rafts::PULSES;
    else if (phase == FULL)
        _rafts->rim_glow = Rafts::PULSES_FAST;
}

void Shallows::_set_level(double level) {
    _level = _edge->level = _rafts->level = _wading->level = level;
    _water->set_flood(level);
}

void Shallows::run(double delta) {
    _t += delta;
    if (_phase == WARN && _t >= _flood.warn) {
        _go(RISE);
        Sfx::play("water_intro"_id);
    } else if (_phase == RISE) {
        double k = std::min(_t / std::max(_flood.rise, 0.01), 1.0);
        _set_level(1 - (1 - k) * (1 - k));
        _rumble(delta, 0.05 + 0.2 * k);
        _rafts->drift(delta, 0.35 + 0.65 * k);
        if (k >= 1) {
            _go(FULL);
            Sfx::play("wave_charge"_id);
        }
    } else if (_phase == FULL) {
        _rumble(delta, 0.12);
        _rafts->drift(delta, 1);
        if (_t >= _flood.hold) {
            _go(FALL);
            Sfx::play("water_burst"_id, -6);
        }
    } else if (_phase == FALL) {
        double k = std::min(_t / std::max(_flood.fall, 0.01), 1.0);
        _set_level(1 - k);
        _rafts->drift(delta, 1 - k);
        if (k >= 1)
            stop_flood();
    }
}

void Shallows::_rumble(double delta, double power) {
    constexpr double EVERY = 0.6;  // s between two rumbles
    if ((_next_rumble -= delta) > 0)
        return;
    _next_rumble = EVERY;
    GameFeel::shake(power);
    GameFeel::vignette(WaterFx::MID, 0.15 + power);
}

void Shallows::live(double, Player* hero) {
    if (_phase == FULL && !hero->invulnerable && hero->on_foot() && !_rafts->under(hero->position()))
        _drown(hero);
}

void Shallows::_drown(Player* hero) {
    constexpr int GAP = 1000;  // ms: shortest time between two drownings
    if (Clock::ms() < _drowned_at + GAP)
        return;
    _drowned_at = Clock::ms();
    Vec2 here = hero->position();
    WaterFx::splash(here, 44, 12, 1.3);
    Sfx::play("water_burst"_id, 0, 0.05);
    GameFeel::shake(0.5);
    kill_instantly(hero, FLOOD_CAUSE, "淹死", {0.75, 0.95, 1});
}

bool Shallows::deadly(Vec2 at) const {
    return ((_phase == FULL || (_phase == RISE && _flood.rise - _t < REACH)) && !_rafts->under(at)) ||
           SolePart::deadly(at);
}

double Shallows::revive_wait(Vec2) const {
    if (_phase == RISE && _flood.rise - _t < REACH)
        return _flood.rise - _t + _flood.hold;
    return _phase == FULL ? std::max(_flood.hold - _t, 0.0) : 0;
}
