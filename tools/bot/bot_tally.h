#pragma once
#include "engine/values/id.h"

#include <map>
#include <string>
#include <vector>

// What the automatic player went through: where he was and for how long, what killed him, how strong he
// came to each boss, what he found and wore.
class BotTally {
public:
    // What happened on one map, over all visits.
    struct Stay {
        Id region;
        int visits = 0, kills = 0, deaths = 0, potions = 0, from_level = 0, to_level = 0;
        double time = 0;                                 // s
        double lives = 0;                                // that blows took from him and his shield, in lives
    };
    // Next to the hero for whom monsters are made.
    struct Strength {
        double hit = 0, rate = 0, life = 0, armour = 0;
        std::string text() const;                        // hit, per second, life, armour
    };
    // A boss, over all attempts.
    struct Duel {
        Id boss;
        Strength door;                                   // as he came before it first
        double time = 0;                                 // s within sight of each other
        int deaths = 0;
        double life = 0;                                 // that it had when last seen
    };
    static constexpr int QUALITIES = 5;                  // plain, magic, rare, legendary, of sets

    std::vector<Stay> stays;                             // in the order of the first visit
    std::vector<Duel> duels;
    std::map<std::string, int> killers;                  // where and what killed him, and how often
    int found[QUALITIES] = {}, worn[QUALITIES] = {}, sold = 0;
    int level = 0, gold = 0;                             // now

    Stay& at(Id region, int level_now);
    Duel& with(Id boss, const Strength& now);
    void died(Id region, const std::string& cause, Id move);      // the boss's, if there was one
    Stay all() const;

    std::string maps() const;                            // a line for each map, and for each boss
    std::string row(const std::string& title) const;
};
