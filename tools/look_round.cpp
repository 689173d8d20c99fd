#include "engine/app/driver.h"
#include "engine/app/commands.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/allies/merc.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/music.h"
#include "game/defs/region_defs.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/status_bars.h"
#include "game/world/land_music.h"
#include "game/world/lands/cold/blizzard.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "game/world/popups.h"
#include "game/world/story/tracker.h"
#include "game/world/things/town_portal.h"
#include "game/world/world.h"
#include "tools/played.h"
#include "tools/witness.h"

#include <algorithm>
#include <cmath>
#include <vector>

// `look_round` checks rules that must hold wherever a hero can move freely, whatever was played
// before. It fails with the first rule that is broken.
namespace {

template <class T>
int count(Node* in) {
    int found = dynamic_cast<T*>(in) && !in->is_freeing();
    for (Node* child : in->children())
        found += count<T>(child);
    return found;
}

bool fights_boss(const Level& level) { return level.boss && !level.boss->dead && level.boss->player_in_arena(); }

// Returns true if `T::current` is this level's own part, or null if the level has none.
template <class T>
bool finds_own(const Level& level) {
    for (LandPart* part : level.parts)
        if (auto* own = dynamic_cast<T*>(part))
            return T::current == own;
    return !T::current;
}

std::vector<double> strength(const Player& hero) {
    return {hero.max_life,          hero.stats->dmg_min,    hero.stats->dmg_max, hero.stats->armor,
            hero.stats->magic_find, hero.stats->move_speed, hero.resource_cap()};
}

struct Rule {
    const char* broken;
    bool (*holds)(World& world, Level& level, Player& hero);
};

const std::vector<Rule> RULES = {
    // --- the hero can play on
    {"the game is paused or slowed down",
     [](World&, Level&, Player&) { return !tree().paused && tree().time_scale() == 1 && !GameFeel::frozen; }},
    {"the HUD is hidden or doesn't react to touches",
     [](World& world, Level&, Player&) { return world.hud->visible && !world.hud->input_blocked; }},
    {"the hero is invisible", [](World&, Level&, Player& hero) { return hero.visible() && hero.modulate.a > 0.9; }},
    {"the hero isn't in the current level, or an old level still exists",
     [](World& world, Level& level, Player& hero) {
         return hero.parent() == level.actors && count<Level>(&world) == 1;
     }},
    {"the hero stands in a wall or isn't on the ground",
     [](World&, Level& level, Player& hero) {
         return hero.riding || (hero.on_foot() && level.grid->walkable_at(hero.position()));
     }},
    {"the hero is still invulnerable", [](World&, Level&, Player& hero) { return !hero.invulnerable; }},

    // --- nobody is missing, and nobody exists twice
    {"the mercenary is missing, or exists twice",
     [](World&, Level&, Player&) {
         Dict contract = MercDefs::current();
         return std::ranges::count_if(Combat::allies, [](const auto& ally) {
                    return dynamic_cast<Merc*>(&*ally) && !ally->dead;
                }) == (!contract.empty() && !contract.flag("down"));
     }},

    // --- the HUD and his stats are up to date
    {"the boss's life bar is hidden in a boss fight, or visible without one",
     [](World& world, Level& level, Player&) { return world.hud->boss_bar->visible() == fights_boss(level); }},
    {"the quest tracker shows an old text",
     [](World& world, Level&, Player&) {
         std::string told = world.hud->bars->quest_text;
         world.tracker->refresh();
         return told == world.hud->bars->quest_text;
     }},
    {"the hero's stats don't match his gear and skills",
     [](World& world, Level&, Player& hero) {
         std::vector<double> was = strength(hero);
         world.blessings->refresh_stats();
         return std::ranges::equal(was, strength(hero), [](double a, double b) { return std::abs(a - b) < 0.01; });
     }},

    // --- only the special rules of this land are active
    {"the frost, storm or tide of another land is active",
     [](World&, Level& level, Player&) {
         return finds_own<Frost>(level) && finds_own<Blizzard>(level) && finds_own<Tide>(level);
     }},
    {"the music of another land plays",
     [](World&, Level& level, Player&) {
         Id plays = Music::current();
         bool fought = level.boss && !level.boss->dead;  // it may have died a moment ago
         if (!fought && !level.town)  // a town that the hero entered by a portal keeps the music of the land he left
             Music::play(land_music(level.region));
         return Music::current() == plays;
     }},

    // --- the way out is open
    {"a cleared land has no portal, or there is one before the land is cleared",
     [](World&, Level& level, Player&) {
         return level.town || (RegionDefs::is_side(level.region) && !RegionDefs::get_def(level.region).has("next")) ||
                level.cleared == bool(level.clear_portal);
     }},
};

}  // namespace

static const bool known = Commands::add(
    "look_round", in_world([](const Words&) -> std::string {
        for (int i = 0; i < 120 && tree().time_scale() != 1; i++)
            Driver::wait(1 / 60.0);  // a strong hit stops the game for a moment, and an enraged boss slows it down
        World& world = *played_world();
        if (world.popups->busy())
            return "";  // he can't move freely at the moment
        for (const Rule& rule : RULES)
            if (!rule.holds(world, *world.level, *world.player))
                return text::format("%s, in %s", {rule.broken, world.level->region.text()});
        return Witness::trouble();
    }));
