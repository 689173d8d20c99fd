#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

class Actor;

// Kills an actor regardless of life and armour, for example by a cannon, a falling rock or deep water. Bosses and
// statues survive. So does the hero's side while it is invulnerable or during a truce (see Combat::start_truce()).
// `word` is shown above a victim on the hero's side. `cause` is the row of data/deaths.json for the death screen.
void kill_instantly(Actor* body, Id cause, const std::string& word = "秒杀", Color color = {1, 0.45, 0.2});
