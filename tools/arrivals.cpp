#include "engine/app/driver.h"
#include "engine/app/commands.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/world/level.h"
#include "game/world/world.h"
#include "tools/played.h"

#include <cstdio>

// `arrivals` lets a hero of suitable level arrive on every map and stand still for ten seconds, and reports
// where he is hurt. `arrivals mage act5` does so with a mage, on the maps whose id begins with "act5".
namespace {

constexpr double LOOKS = 10;  // s

// Returns what hurt him, or "" if nothing did.
std::string stand_still(World* world) {
    Player* hero = world->player;
    for (double time = 0; time < LOOKS; time += 0.1) {
        Driver::wait(0.1);
        if (hero->life >= hero->max_life)
            continue;
        std::string who = hero->death_cause;
        for (Actor* enemy : Combat::in_circle(hero->position(), 400))
            who += " " + static_cast<Monster*>(enemy)->kind.text();
        char line[60];
        std::snprintf(line, sizeof line, "hurt after %.1f s:", time);
        return line + who;
    }
    return "";
}

bool arrivals = Commands::add("arrivals", [](const Words& words) -> std::string {
    std::string cls = words.empty() ? "berserker" : words[0], only = words[1];
    int maps = 0, quiet = 0;
    for (auto& [region, record] : RegionDefs::regions()) {
        LevelRange range = RegionDefs::level_range(region, 0);
        if (RegionDefs::is_town(region) || range.empty() || !region.text().starts_with(only))
            continue;
        if (!Commands::run("hero", {cls, std::to_string(range.min), region.text()}).empty())
            continue;  // nobody can travel there yet
        Commands::run("gear", {"1"});
        World* world = played_world();
        world->player->life = world->player->max_life;
        std::string trouble = stand_still(world);
        maps++;
        quiet += trouble.empty();
        if (!trouble.empty())
            std::printf("%-20s %s\n", region.c_str(), trouble.c_str());
        std::fflush(stdout);
    }
    std::printf("on %d of %d maps the hero isn't hurt after his arrival\n", quiet, maps);
    return "";
});

}  // namespace
