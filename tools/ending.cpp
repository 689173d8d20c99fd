#include "engine/app/script.h"
#include "game/world/world.h"
#include "tools/played.h"

// "ending" lets the town gather as after the last fight; the credits follow. The hero stands in
// the town of the gate.
struct WorldPeek {
    static void gather(World* world) { world->_ending_town(); }
};

static bool ending = Commands::add("ending", [](const Words&) -> std::string {
    World* world = played_world();
    if (!world)
        return "ending, in the land";
    WorldPeek::gather(world);
    return "";
});
