#include "game/world/lands/cold/shelter_window.h"

#include "game/ground/light_source.h"
#include "game/quests/quests.h"
#include "game/world/lands/cold/cold_spots.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/level.h"
#include "game/world/things/quest_object.h"

void ShelterWindow::settle(Level& level, Random&) {
    Cell spot = ColdSpots::last_house(level);
    if (spot.x < 0)
        return;
    Vec2 at = ColdSpots::foot(spot);
    LightSource::attach(QuestObject::stand(level.actors, "shelter_window", at, Quests::flag("shelter_window")),
                        {1.0, 0.6, 0.3}, 110, 0.8, 0.1, {0, -24});
}
