#include "engine/app/commands.h"
#include "game/world/story/endings.h"
#include "game/world/world.h"
#include "tools/played.h"

// `ending` makes the people of the town gather as after the last fight; the credits follow. The
// hero must be in the town at the gate (`wangmen`).
static bool ending = Commands::add("ending", [](const Words&) -> std::string {
    World* world = played_world();
    if (!world)
        return NO_HERO;
    world->endings->show_town_ending();
    return "";
});
