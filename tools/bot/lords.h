#pragma once
#include "tools/bot/bot.h"

class StageBoss;

// The special rule of each act 7 boss: where the hero must stand at the moment, and whether he
// should attack. lords.cpp has a function for each boss.
Bot::Order lord_rule(const StageBoss& lord, const Player& hero);
Bot::Order captain_soul(const StageBoss& lord, const Player& hero);

// While the furnace boss pulls the hero in, he must attack the chains of its bellows.
Bot::Order furnace_rule(const Player& hero);
