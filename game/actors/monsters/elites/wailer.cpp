#include "game/actors/monsters/elites/wailer.h"

#include "game/bodies/body_animator.h"

void Wailer::_setup() {
    Reviver::_setup();
    _rally_cd = 2;
}

Vec2 Wailer::_think(double delta, Actor* target) {
    _rally_cd -= delta;
    if (aware && state == "idle"_id && _rally_cd <= 0) {
        _rally_cd = prm("rally_cd"_id, 7);
        anim->kick(-2, 2);
        sound("sfx_rally"_id, -4, 0.08, "zealot_shriek"_id);
        rally_kin(tiles("rally_range"_id, 5), prm("rally_time"_id, 4),
                  to_color(value("rally_color"_id), {0.75, 0.85, 0.9}));
    }
    return Reviver::_think(delta, target);
}
