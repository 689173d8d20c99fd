#pragma once
#include "tools/bot/bot.h"

class StageBoss;

// Applies the special rule of a boss that has a stage of its own. Returns where the hero must stand at the moment, and
// whether he may attack. boss_rules.cpp has a function for each of these bosses.
Bot::Order boss_rule(const StageBoss& boss, const Player& hero);
// The rule for the ghost ship's captain, in captain_soul.cpp.
Bot::Order captain_soul(const StageBoss& boss, const Player& hero);

// While the furnace boss pulls the hero in, he must attack the chains of its bellows.
Bot::Order furnace_rule(const Player& hero);
