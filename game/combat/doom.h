#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>
#include <vector>

class Actor;

// Kills a body regardless of its armour, for example by a cannon, a falling rock or deep water. Bosses and statues
// survive it. So does the hero's side while it is invulnerable or during a truce (see `Combat`). `word` is shown above
// victims on the hero's side, and a hero who dies reads `cause` (a row of data/deaths.json).
void doom(Actor* body, Id cause, const std::string& word = "秒杀", Color color = {1, 0.45, 0.2});

std::vector<Actor*> everybody();                          // all living actors of both sides, as a copy
std::vector<Actor*> everybody_in(Vec2 center, double r);  // those that touch the circle
