#pragma once
#include "engine/values/geometry.h"

class Actor;
class Minion;
class Player;

// Gifts of the rot mother's brood. Her babes are born from fallen minions and leave rot where they
// burst; her flesh crawls back to a berserker and makes him stronger.
class BroodGifts {
public:
    static int on_minion_died(Minion* fallen);              // the babes that were born
    static void babe_burst(Minion* babe);
    static bool on_kill(Player* hero, Actor* killed);       // true: a piece of flesh crawls to him
    static bool on_crit(Player* hero, Actor* target);
    static void absorb(Player* hero);                       // one reached him
    static int stacks();
    static double feed_mult();
    static void reset();
};
