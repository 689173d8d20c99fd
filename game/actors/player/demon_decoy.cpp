#include "game/actors/player/demon_decoy.h"

#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"

DemonDecoy* DemonDecoy::setup(Player* hero, double seconds, double life_pct) {
    _left = seconds;
    _look = hero->body->texture;
    _side = hero->facing;
    level = hero->level;
    max_life = std::max(hero->max_life * life_pct / 100, 1.0);
    return this;
}

void DemonDecoy::_ready() {
    radius = 7;
    build_body(_look, 26, 14);
    layer = mask = 0;
    set_facing(_side);
    modulate = TINT;
    FxArt::flash(global_position(), "toxic"_id, 32);
    for (Actor* enemy : Combat::in_circle(global_position(), TAUNT_RANGE))
        if (Monster* monster = dynamic_cast<Monster*>(enemy); monster && Combat::awake(monster))
            monster->taunt(this, _left);
}

void DemonDecoy::_tick(double delta) {
    _left -= delta;
    if (_left <= 0 || dead)
        vanish();
}

void DemonDecoy::vanish() {
    if (std::exchange(_gone, true))
        return;
    dead = true;
    if (in_tree())
        FxAtmos::smoke(global_position(), 10, 6, 0.6, FxAtmos::HAZE["toxic"_id]);
    queue_free();
}
