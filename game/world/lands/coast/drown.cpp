#include "game/world/lands/coast/drown.h"

#include "game/actors/player/player.h"
#include "game/fx/fx_lib.h"

void drown(Player* hero, const char* cause) {
    hero->death_cause = cause;
    FxLib::splash(hero->global_position(), 1.4);
    hero->life = 0;
    hero->die();
}
