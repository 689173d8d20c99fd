#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"

#include <string>
#include <vector>

class Actor;

// What no armour helps against: a cannon at its mouth, a falling rock, deep water. Bosses and statues
// stand it, and whoever can't be harmed now; in a truce (see Combat) so does the hero's side. The cause
// is told to a hero who dies of it.
void doom(Actor* body, const std::string& cause, const std::string& word = "秒杀", Color color = {1, 0.45, 0.2});

std::vector<Actor*> everybody();                           // of both sides; a snapshot
std::vector<Actor*> everybody_in(Vec2 center, double r);   // who touches that circle
