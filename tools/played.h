#pragma once
#include "engine/app/commands.h"
#include "engine/values/geometry.h"

#include <functional>
#include <string>

class World;

// The world that is being played; null before a hero has entered a land.
World* played_world();

// The error message of commands that need a hero in a land.
inline constexpr const char* NO_HERO =
    "there is no hero in a land yet; create one first, for example: hero berserker 5 wilds";

// Wraps a command that needs a hero in a land. Without one it returns NO_HERO.
Commands::Function in_world(Commands::Function what);

// Calls `act` and returns the toasts that appear in the next moment, one per line.
std::string answer_to(World* world, const std::function<void()>& act);

// An invulnerable hero follows the arrows through the land and leaves by the portal at its end.
// Returns an error message if something stops him.
std::string walk_through(World* world);

// Where the mountain's rules send a careful player: behind ice before a storm, to a fire when he is
// cold, and at the end to the fire around which the last monsters sit frozen. NOWHERE if he can go
// on. `soon` is how far he moves before he can react.
Vec2 cold_errand(const World* world, Vec2 soon = {});
// Where to stand to light the fire that thaws the frozen monsters there; NOWHERE if there is none.
Vec2 fire_for(Vec2 frozen);

// Where the coast's rules send a careful player: to dry ground before a flood, or behind salt before a tidal wave.
// NOWHERE if he can go on.
Vec2 tide_errand(const World* world);
// Returns true while a tidal wave passes or is about to arrive, or a gust blows. A skill that moves the hero a step out
// of his shelter would then kill him.
bool step_would_kill(const World* world);
// Returns true if the hero mustn't walk in that direction, because a boss has flooded the ground there, or because he
// wouldn't get through the ford before the flood.
bool tide_blocks(Vec2 here, Vec2 dir);
// Whether water summoned by a boss is so near that a leap could end in it.
bool boss_water_near(Vec2 here);

// On the ghost ship: where a player who knows all tasks goes next, which may be a ladder. NOWHERE if he only has to
// fight.
Vec2 ship_errand();
// Turns the stick direction to pass a ladder that he doesn't want to climb.
Vec2 past_ladders(Vec2 here, Vec2 dir);
// Where to run while the ship sinks.
Vec2 ship_escape(const Player& hero);
