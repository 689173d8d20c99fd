#pragma once
#include "tools/bot/bot.h"

class StageBoss;

// Applies the special rule of a boss that has a stage of its own. Returns where the hero must stand at the moment, and
// whether he may attack. lords.cpp has a function for each of these bosses.
Bot::Order lord_rule(const StageBoss& lord, const Player& hero);
// The rule for the ghost ship's captain, in captain_soul.cpp.
Bot::Order captain_soul(const StageBoss& lord, const Player& hero);

// While the furnace boss pulls the hero in, he must attack the chains of its bellows.
Bot::Order furnace_rule(const Player& hero);
