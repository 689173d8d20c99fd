#include "engine/app/commands.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/world/lands/cold/blizzard.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/level.h"
#include "game/world/world.h"
#include "tools/played.h"

// For the mountains: `fire 2` places the hero beside the third fire, `cold 0.2` sets his remaining
// warmth (0 to 1), `storm` starts the next storm, `lee` places him behind the nearest ice that shelters from the storm.
Vec2 cold_errand(const World* world, Vec2 soon) {
    Frost* frost = Frost::current;
    Blizzard* storm = Blizzard::current;
    Player* hero = world->player;
    Level* level = world->level;
    if (!frost || !storm || !hero)
        return NOWHERE;
    Vec2 here = hero->position() + soon;
    auto nearest = [&](auto&& fits) {
        Vec2 best = NOWHERE;
        for (Campfire* fire : frost->fires)
            if (fire && fits(fire) && (!best.finite() || fire->stand().distance_to(here) < best.distance_to(here)))
                best = fire->stand();
        return best;
    };
    if (!storm->off && storm->state() != Blizzard::CALM) {
        static Vec2
            ice;  // the shelter to which he runs; kept between calls, or he would turn to each one that he passes
        if (storm->reaches(ice) || ice.distance_to(here) > 300)
            ice = storm->shelter_near(here);
        Vec2 fire = nearest([](Campfire* fire) { return fire->owned; });
        if (frost->by_fire() || !storm->reaches(hero->position()))
            return here;  // he reacts with a delay, and so stops well inside the shelter
        return !fire.finite() || (ice.finite() && ice.distance_to(here) < fire.distance_to(here)) ? ice : fire;
    }
    // During a boss fight he also lights the campfires in the arena that no enemies guard.
    const Boss* boss = level->boss;
    bool fights = boss && boss->aware && !boss->dead;
    auto his = [boss](Campfire* fire) {
        return fire->enemies.all().empty() && fire->position().distance_to(boss->arena_center) < boss->arena_radius;
    };
    if (Vec2 unlit = nearest([&](Campfire* fire) { return !fire->lit && (fire->quiet || (fights && his(fire))); });
        unlit.finite())
        return unlit;
    // A boss recovers if the hero leaves it to warm up.
    if (frost->warmth < (frost->by_fire() ? 0.9 : fights ? 0.1 : 0.35))
        return nearest([](Campfire* fire) { return fire->doused <= 0; });
    bool all_frozen = !level->cleared && !level->mobs.empty() && level->route_i + 1 >= int(level->grid->route.size()) &&
                      std::ranges::all_of(level->mobs.all(), [](Monster* monster) { return monster->statue; });
    if (all_frozen)
        return nearest([&](Campfire* fire) {
            return !fire->lit &&
                   std::ranges::any_of(fire->enemies.all(), [&](Monster* enemy) { return level->mobs.has(enemy); });
        });
    return NOWHERE;
}

Vec2 fire_for(Vec2 frozen) {
    constexpr double BESIDE = 200;  // px
    Vec2 best = NOWHERE;
    if (Frost::current)
        for (Campfire* fire : Frost::current->fires)
            if (fire && !fire->owned &&
                fire->stand().distance_to(frozen) < std::min<double>(BESIDE, best.distance_to(frozen)))
                best = fire->stand();
    return best;
}

namespace {

const bool fire = Commands::add("fire", [](const Words& words) -> std::string {
    size_t i = size_t(words.number(0));
    if (!Frost::current || i >= Frost::current->fires.size())
        return "there is no campfire with this number here; the first is 0";
    World* world = played_world();
    world->player->set_position(world->level->grid->nearest_walkable(Frost::current->fires[i]->stand() + Vec2(0, 14)));
    return "";
});

const bool cold = Commands::add("cold", [](const Words& words) -> std::string {
    if (!Frost::current)
        return "this land has no cold";
    Frost::current->warmth = words.number(0);
    return "";
});

const bool storm = Commands::add("storm", [](const Words&) -> std::string {
    if (!Blizzard::current)
        return "this land has no storms";
    Blizzard::current->rest(0);
    return "";
});

const bool lee = Commands::add("lee", [](const Words&) -> std::string {
    World* world = played_world();
    Vec2 spot = Blizzard::current ? Blizzard::current->shelter_near(world->player->position()) : NOWHERE;
    if (!spot.finite())
        return "there is no shelter from a storm here";
    world->player->set_position(spot);
    return "";
});

const bool calm = Conditions::add(
    "calm", [](const Words&) { return !Blizzard::current || Blizzard::current->state() == Blizzard::CALM; });

}  // namespace
