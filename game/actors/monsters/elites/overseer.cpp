#include "game/actors/monsters/elites/overseer.h"

#include "game/bodies/body_animator.h"

void Overseer::_setup() {
    Swarm::_setup();
    _rally_cd = 1.5;
}

Vec2 Overseer::_think(double delta, Actor* target) {
    _rally_cd -= delta;
    if (aware && state == "idle"_id && _rally_cd <= 0) {
        _rally_cd = prm("rally_cd"_id, 8);
        anim->kick(-3, 3);
        part_swing(60);
        sound("sfx_rally"_id, 0, 0.08, "overseer_roar"_id);
        Color color = to_color(value("rally_color"_id), {1.0, 0.4, 0.15});
        double r = tiles("rally_range"_id, 5);
        rally_kin(r, prm("rally_time"_id, 5), color);
        for (Monster* other : kin(r))
            other->anim->flash(0.1, color);
    }
    return Swarm::_think(delta, target);
}
