#include "engine/app/script.h"
#include "game/actors/player/player.h"
#include "game/world/act8/curse_ground.h"
#include "game/world/act8/ship_curse.h"
#include "game/world/level.h"
#include "game/world/world.h"
#include "tools/played.h"

// The ghost ship: `aboard K` stands the hero beside that mark of her map (`aboard N 2`: the third), and
// `deeds rope cage` lets him have done that on an earlier visit: `go act8_ship` shows it.
namespace {

bool aboard = Commands::add("aboard", [](const Words& words) -> std::string {
    World* world = played_world();
    if (!world || !world->level || !world->level->drawn)
        return "he isn't on the ship: go act8_ship";
    const CurseMap& map = *world->level->drawn->map;
    size_t which = words.size() > 1 ? size_t(std::atoi(words[1].c_str())) : 0;
    if (words.empty() || map.all(words[0][0]).size() <= which)
        return "her map has no such mark";
    world->player->set_position(MapGrid::center(map.landing(map.all(words[0][0])[which])));
    return "";
});

bool deeds = Commands::add("deeds", [](const Words& words) -> std::string {
    ShipDeeds done;
    for (const std::string& word : words)
        if (word == "pages")
            for (int page : {0, 1, 2})
                done.add("pages", page);
        else if (word == "coins")
            for (Id coin : {"pot", "hold", "cannon"})
                done.add("coins", coin);
        else
            done.note(word);
    return "";
});

}  // namespace
