#pragma once
#include "engine/values/id.h"

#include <map>
#include <string>
#include <vector>

// Statistics of the automatic player: where he was and for how long, what killed him, how strong he
// was when he came to each boss, and what he found and wore.
class BotTally {
public:
    // Totals for one map, over all visits.
    struct Stay {
        Id region;
        int visits = 0, kills = 0, deaths = 0, potions = 0, from_level = 0, to_level = 0;
        double time = 0;   // s
        double lives = 0;  // damage taken by him and his shield, in units of his life
    };
    // The hero relative to the reference hero for whom monsters are balanced.
    struct Strength {
        double hit = 0, rate = 0, life = 0, armour = 0;
        std::string text() const;  // damage per hit, damage per second, life, armour
    };
    // Totals for one boss, over all attempts.
    struct Duel {
        Id boss;
        Strength door;    // when he first came to its door
        double time = 0;  // s during which the hero saw the boss
        int deaths = 0;
        double life = 0;  // life of the boss when the hero last saw it
    };
    static constexpr int QUALITIES = 5;  // plain, magic, rare, unique, set piece

    std::vector<Stay> stays;  // in the order of the first visits
    std::vector<Duel> duels;
    std::map<std::string, int> killers;  // "REGION CAUSE" → number of deaths
    int found[QUALITIES] = {}, worn[QUALITIES] = {}, sold = 0;
    int level = 0, gold = 0;  // the hero's present level and gold

    Stay& at(Id region, int level_now);
    Duel& with(Id boss, const Strength& now);
    void died(Id region, const std::string& cause, Id move);  // `move`: the attack of the boss, if there was one
    Stay all() const;

    std::string maps() const;  // one line for each map and each boss
    std::string row(const std::string& title) const;
};
