#pragma once
#include "engine/app/script.h"
#include "engine/values/geometry.h"

#include <functional>
#include <string>

class World;

// The world that is played right now, however the hero came into it; none before that.
World* played_world();

// For a command that needs a hero in the land: without one it says so.
Commands::Function in_world(Commands::Function what);

// Does something, and gives what the screen says to it in the next moment, a line each.
std::string answer_to(World* world, const std::function<void()>& act);

// Somebody whom nothing harms goes through the land as its arrows lead him, and out by the portal at
// its end. Gives what stopped him.
std::string walk_through(World* world);

// Where the mountain sends anybody who looks at the screen: behind ice before a storm, to a fire when he
// is cold, and at the end to the one round which the last of a map sit frozen. NOWHERE: on his way.
// `soon`: how far he will have gone by the time his hands obey.
Vec2 cold_errand(const World* world, Vec2 soon = {});
// Where one stands to light the fire that thaws whoever sits in the ice there; NOWHERE: there is none.
Vec2 fire_for(Vec2 frozen);

// The same for the coast: ground that stays dry, when the hero stands where the sea is about to come.
Vec2 tide_errand(const World* world);
// The wave or the gust is there: whom a skill carries a step away is lost.
bool one_step_kills(const World* world);
// One waits here: it is too late to cross what lies that way.
bool tide_bars(Vec2 here, Vec2 dir);
// Water that a boss has called stands or rises so near that a leap may end in it.
bool tide_lies_by(Vec2 here);

// Aboard the ghost ship: where the first line sends whoever has read the captain's log, by her ladders.
// NOWHERE: he only has to fight.
Vec2 ship_errand();
// The stick that brings him past a ladder on which he doesn't mean to climb.
Vec2 past_ladders(Vec2 here, Vec2 dir);
Vec2 ship_flight(const Player& hero);                      // while she sinks
