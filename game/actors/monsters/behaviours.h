#pragma once
#include <string>

class Monster;

// The class that a record's "ai" names ("ai/swarm", "bosses/tusk"). An unknown name gives a
// body that only stands there, and a line in the log.
Monster* make_behaviour(const std::string& ai);
