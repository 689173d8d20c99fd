#include "game/actors/monsters/elites/captain.h"

#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

void Captain::_setup() {
    Melee::_setup();
    _volley_cd = 2;
}

Vec2 Captain::_think(double delta, Actor* target) {
    _volley_cd -= delta;
    if (aware && state == "idle"_id && _volley_cd <= 0)
        _order_volley();
    return Melee::_think(delta, target);
}

void Captain::_order_volley() {
    _volley_cd = prm("volley_cd"_id, 6);
    bool heard = false;
    for (Monster* archer : nearby_monsters(tiles("volley_range"_id, 7)))
        heard |= archer->order_volley();
    if (!heard)
        return;
    if (rig)
        rig->play({{0.15, -150, {}}, {0.6, -150, {}}, {0.85, rig->idle_angle, {}}});
    Sfx::play("captain_shout"_id);
    FxLib::rally(this, 2 * TILE, {0.85, 0.85, 0.7});
}

double Captain::_modify_incoming(double amount, Vec2 from) {
    bool open = state == "windup"_id || is_stunned() || (from.x - global_position().x) * facing <= 0;
    if (open)
        return amount;
    Sfx::play("shield_block"_id, -2);
    FxLib::sparks(center() + Vec2(facing * radius, 0), global_position().direction_to(from), 5);
    anim->kick(-2);
    return amount * (1 - prm("block"_id, 0.7));
}
