#pragma once
#include "engine/app/commands.h"
#include "engine/values/geometry.h"

#include <functional>
#include <string>

class World;

// The world that is being played; null before a hero has entered a land.
World* played_world();

// Wraps a command that needs a hero in a land. Without one it returns an error.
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

// The same for the coast: dry ground, if the hero stands where the sea is about to come.
Vec2 tide_errand(const World* world);
// Whether a wave or a gust has arrived, so that a skill that moves the hero a step would kill him.
bool one_step_kills(const World* world);
// Whether it is too late to cross the area in that direction before the flood.
bool tide_bars(Vec2 here, Vec2 dir);
// Whether water summoned by a boss is so near that a leap could end in it.
bool tide_lies_by(Vec2 here);

// On the ghost ship: the way to the next task, by her ladders, for a player who has read the
// captain's log. NOWHERE if he only has to fight.
Vec2 ship_errand();
// Turns the stick direction to pass a ladder that he doesn't want to climb.
Vec2 past_ladders(Vec2 here, Vec2 dir);
Vec2 ship_flight(const Player& hero);  // while the ship sinks
