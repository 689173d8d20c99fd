#include "game/world/lands/onlooker.h"

#include "game/defs/region_defs.h"
#include "game/quests/quests.h"
#include "game/world/level.h"
#include "game/world/things/standing_sprite.h"

void Onlooker::settle(Level& level, Random&) {
    Dict record = RegionDefs::get_def(level.region).dict("onlooker");
    if (Quests::done(record.id("until")))
        return;
    Id who = record.id("who");
    for (const MapMarker& marker : level.grid->markers)
        if (marker.type == record.id("spot")) {
            auto* figure = new StandingSprite("assets/placeholder/characters/npc_" + who.text() + ".png",
                                              MapGrid::center(marker.cell));
            figure->flip_h = record.flag("face_left");
            level.actors->add_child(figure);
            level.onlooker = who;
        }
}
