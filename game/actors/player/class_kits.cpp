#include "game/actors/player/demon_kit.h"
#include "game/actors/player/masteries.h"
#include "game/actors/player/player.h"
#include "game/actors/player/ranger_kit.h"
#include "game/defs/class_defs.h"

std::unique_ptr<ClassKit> ClassKit::make(Player* hero) {
    if (hero->cdef->id == "demon"_id)
        return std::make_unique<DemonKit>(hero);
    if (hero->cdef->id == "ranger"_id)
        return std::make_unique<RangerKit>(hero);
    return std::make_unique<Masteries>(hero);
}
