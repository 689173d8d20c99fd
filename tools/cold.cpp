#include "engine/app/script.h"
#include "game/actors/player/player.h"
#include "game/world/lands/cold/blizzard.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/level.h"
#include "game/world/world.h"
#include "tools/played.h"

// The mountain: `fire 2` stands the hero beside its third fire, `cold 0.2` leaves him that much of his
// warmth, `storm` sends the next one now, `lee` walks him behind the nearest ice.
namespace {

double number(const Words& words, double fallback) { return words.empty() ? fallback : std::atof(words[0].c_str()); }

const bool fire = Commands::add("fire", [](const Words& words) -> std::string {
    size_t i = size_t(number(words, 0));
    if (!Frost::current || i >= Frost::current->fires.size())
        return "there is no such fire";
    World* world = played_world();
    world->player->set_position(world->level->grid->nearest_walkable(Frost::current->fires[i]->stand() + Vec2(0, 14)));
    return "";
});

const bool cold = Commands::add("cold", [](const Words& words) -> std::string {
    if (!Frost::current)
        return "it isn't cold here";
    Frost::current->warmth = number(words, 0);
    return "";
});

const bool storm = Commands::add("storm", [](const Words&) -> std::string {
    if (!Blizzard::current)
        return "there are no storms here";
    Blizzard::current->rest(0);
    return "";
});

const bool lee = Commands::add("lee", [](const Words&) -> std::string {
    World* world = played_world();
    Vec2 spot = Blizzard::current ? Blizzard::current->shelter_near(world->player->position()) : NOWHERE;
    if (!spot.finite())
        return "there is no shelter";
    world->player->set_position(spot);
    return "";
});

const bool calm = Conditions::add("calm", [](const Words&) { return !Blizzard::current || Blizzard::current->state() == Blizzard::CALM; });

}  // namespace
