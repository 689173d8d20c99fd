#pragma once
#include "tools/bot/bot.h"

class StageBoss;

// What one has to know of each lord: where the hero must stand at this moment, and whether he should strike.
// A row for each in lords.cpp.
Bot::Order lord_rule(const StageBoss& lord, const Player& hero);
Bot::Order captain_soul(const StageBoss& lord, const Player& hero);

// While the furnace draws him in, he goes for the chains of its bellows.
Bot::Order furnace_rule(const Player& hero);
