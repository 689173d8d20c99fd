#pragma once
#include <string>

class Monster;

// Creates an object of the `Monster` subclass that the "ai" of a monster's record names, such as "ai/swarm"
// or "bosses/tusk". For an unknown name it logs a warning and returns a plain `Monster`, which only stands
// still.
Monster* make_behaviour(const std::string& ai);
