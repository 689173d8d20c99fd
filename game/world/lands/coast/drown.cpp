#include "game/world/lands/coast/drown.h"

#include "game/actors/player/player.h"
#include "game/fx/fx_lib.h"

#include <utility>

void drown(Player* hero, Id cause) {
    hero->set_death_cause(cause);
    FxLib::splash(hero->global_position(), 1.4);
    hero->life = 0;
    hero->die();
}

bool Foothold::lost(const Player* hero, bool dry, double delta) {
    constexpr double CLIMBS = 0.6;  // s that the hero has to climb out of the water
    constexpr double STRIDE = 12;   // px per tick: farther than the hero can walk
    bool flung = hero->position().distance_to(std::exchange(_was_at, hero->position())) > STRIDE;
    bool carried = flung || hero->stagger_left > 0 || hero->knock_speed() > 0 || !hero->on_foot();
    if (carried && (dry || _was_dry))
        _left = CLIMBS;
    else if (dry)
        _left = 0;
    else if (!carried)
        _left -= delta;
    _was_dry = dry;
    return !dry && _left <= 0;
}
