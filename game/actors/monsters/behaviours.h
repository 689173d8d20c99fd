#pragma once
#include <string>

class Monster;

// Creates a monster of the subclass that "ai" in its record names, such as "ai/swarm" or "bosses/tusk". For an
// unknown name it logs a warning and returns a plain `Monster`, which only stands still. Use `MonsterDefs::create`,
// which calls this.
Monster* make_behaviour(const std::string& ai);
