#include "game/actors/monsters/ai/snow_wolf.h"

#include "game/bodies/body_animator.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/lands/cold/wolf_night.h"

void SnowWolf::_setup() {
    Swarm::_setup();
    _side = Random::shared().chance(0.5) ? 1 : -1;
}

Vec2 SnowWolf::_think(double delta, Actor* target) {
    WolfNight* night = WolfNight::current;
    if (!night)
        return Swarm::_think(delta, target);
    Vec2 here = global_position();
    night->mark_eyes(bob->global_transform() * EYES, 3);
    if (state != "idle"_id || !aware || !target || night->wolves_dare())
        return Swarm::_think(delta, target);
    if (Random::shared().chance(0.3 * delta))
        _side = -_side;
    Vec2 toward = here.direction_to(target->global_position());
    double ring = Frost::current->light_radius() * Frost::LIT + MARGIN;
    Vec2 want = (toward.orthogonal() * (_side * 0.6) + toward * std::clamp((dist_to(target) - ring) / TILE, -1.0, 1.0))
                    .normalized();
    if (Frost::current->lit_by_fire(here))
        want = (want - toward).normalized();
    face(target->global_position());
    return want * (move_speed * 0.8);
}

void SnowWolf::_start_attack(Actor* target) {
    Swarm::_start_attack(target);
    anim->pose("crouch"_id);
}

void SnowWolf::_strike(Actor* target) {
    Swarm::_strike(target);
    if (state == "recover"_id)  // otherwise a reaction to the hit has stunned or killed the wolf
        anim->pose("charge"_id);
}
