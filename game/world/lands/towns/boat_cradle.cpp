#include "game/world/lands/towns/boat_cradle.h"

#include "engine/values/text.h"
#include "game/quests/quests.h"
#include "game/world/level.h"
#include "game/world/things/standing_sprite.h"

static constexpr Cell BESIDE_HIM{4, -1};
static constexpr int PICTURES = 4;  // number of images, from the first part to the whole boat

static std::string cradle_picture(int pieces) {
    return text::format("assets/quest/boat_cradle_%d.png", {std::clamp(pieces, 1, PICTURES)});
}

void BoatCradle::build(Level& level) {
    for (const MapMarker& marker : level.grid->markers)
        if (marker.type == "Npc"_id && marker.arg == "lu")
            _boat = level.actors->add_child(
                new StandingSprite(cradle_picture(1), MapGrid::center(marker.cell + BESIDE_HIM) + Vec2(0, 9)));
    story_changed();
}

void BoatCradle::story_changed() {
    int pieces = Quests::parts_given("boat");
    if (!_boat)
        return;
    _boat->set_visible(pieces > 0);
    _boat->set_image(cradle_picture(pieces));
}
