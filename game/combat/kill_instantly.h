#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

class Actor;

// Kills a body regardless of its armour, for example by a cannon, a falling rock or deep water. Bosses and statues
// survive it. So does the hero's side while it is invulnerable or during a truce (see `Combat`). `word` is shown above
// victims on the hero's side, and a hero who dies reads `cause` (a row of data/deaths.json).
void kill_instantly(Actor* body, Id cause, const std::string& word = "秒杀", Color color = {1, 0.45, 0.2});
