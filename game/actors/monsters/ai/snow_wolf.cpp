#include "game/actors/monsters/ai/snow_wolf.h"

#include "game/world/frost.h"

void SnowWolf::_setup() {
    Swarm::_setup();
    _side = Random::shared().chance(0.5) ? 1 : -1;
}

Vec2 SnowWolf::_think(double delta, Actor* target) {
    Frost* frost = Frost::current;
    if (!frost || !frost->wolf_night())
        return Swarm::_think(delta, target);
    Vec2 here = global_position();
    frost->mark_eyes(here + Vec2(facing * 6, -10), 3);
    if (state != "idle"_id || !aware || !target || frost->wolves_bold())
        return Swarm::_think(delta, target);
    if (Random::shared().chance(0.3 * delta))
        _side = -_side;
    Vec2 toward = here.direction_to(target->global_position());
    double ring = frost->light_radius() * Frost::LIT_K + MARGIN;
    Vec2 want = (toward.orthogonal() * (_side * 0.6) + toward * std::clamp((dist_to(target) - ring) / TILE, -1.0, 1.0)).normalized();
    if (frost->lit_by_fire(here))
        want = (want - toward).normalized();
    face(target->global_position());
    return want * (move_speed * 0.8);
}
