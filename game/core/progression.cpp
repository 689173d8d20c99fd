#include "game/core/progression.h"

#include <algorithm>
#include <cmath>
#include <iterator>

namespace {

constexpr double REF_HIT_1 = 8, REF_HIT_GROWTH = 1.05;
constexpr double REF_LIFE_1 = 150, REF_LIFE_PER_LEVEL = 15;
constexpr double REF_ARMOR_PER_LEVEL = 12.5;
constexpr double GOLD_PILE = 5.5;         // coins in a price unit at level 1
constexpr double HITS_PER_MONSTER = 1.2;  // ref_hit() times this is the life of an ordinary monster
// Factors on the life and damage of monsters for each level above MAX_LEVEL.
constexpr double HIGH_LIFE_GROWTH = 1.04, HIGH_DMG_GROWTH = 1.03;
constexpr double GAP_STEP = 1.06;  // factor on the damage for each level of the gap above GAP_FREE
// A hero who is at least EXP_GAP levels above a monster gets only this share of its experience.
constexpr double EXP_GAP_FACTOR = 0.2;
constexpr int EXP_GAP = 5;
constexpr double SPELL_PER_WHITE = 1.3 * 1.025 / (0.7 / 0.42 * 1.1);
constexpr double ARMOR_CAP = 0.75;

struct Point {
    int level;
    double value;
};
constexpr Point KILLS_PER_LEVEL[] = {
    {1, 12},   {5, 25},   {9, 50},   {12, 150}, {15, 240}, {18, 270},  {22, 280},
    {26, 300}, {30, 340}, {40, 400}, {50, 650}, {60, 950}, {69, 1300},
};
constexpr Point NAKED_RATIO[] = {
    {1, 0.704}, {15, 0.629}, {30, 0.568}, {35, 0.489}, {45, 0.45}, {50, 0.388}, {62, 0.335},
};

struct Rank {
    const char* id;
    double exp;
};
constexpr Rank RANKS[] = {{"normal", 1}, {"champion", 3}, {"elite", 5}, {"boss", 20}, {"act_boss", 30}};

int above_first(int level) { return std::max(level, 1) - 1; }

}  // namespace

double Progression::ref_hit(int level) { return REF_HIT_1 * std::pow(REF_HIT_GROWTH, above_first(level)); }
double Progression::ref_life(int level) { return REF_LIFE_1 + REF_LIFE_PER_LEVEL * above_first(level); }
double Progression::ref_armor(int level) { return REF_ARMOR_PER_LEVEL * std::max(level, 1); }
double Progression::player_base_life(int level) { return 100 + 10.0 * above_first(level); }

double Progression::naked_ratio(int level) {
    double ratio = NAKED_RATIO[0].value;
    for (const Point& step : NAKED_RATIO)
        if (step.level <= level)
            ratio = step.value;
    return ratio;
}

double Progression::white_avg(int level) { return naked_ratio(level) * ref_hit(level); }
double Progression::spell_base(int level) { return white_avg(level) * SPELL_PER_WHITE; }

double Progression::unit(Id kind, int level) {
    if (kind == "hit"_id)
        return ref_hit(level) / 100;
    if (kind == "life"_id)
        return player_base_life(level) / 100;
    return kind == "armor"_id ? ref_armor(level) / 100 : 1;
}

double Progression::monster_life(int level) {
    double life = HITS_PER_MONSTER * ref_hit(std::min(level, MAX_LEVEL));
    return level > MAX_LEVEL ? life * std::pow(HIGH_LIFE_GROWTH, level - MAX_LEVEL) : life;
}

double Progression::monster_hit(double ratio, int attacker_level, int victim_level) {
    double amount = ratio * ref_life(attacker_level);
    if (attacker_level > MAX_LEVEL)
        amount *= std::pow(HIGH_DMG_GROWTH, attacker_level - MAX_LEVEL);
    return amount * gap_mult(attacker_level, victim_level);
}

int Progression::level_gap(int attacker_level, int victim_level) {
    return std::min(attacker_level, MAX_LEVEL) - victim_level;
}

double Progression::gap_mult(int attacker_level, int victim_level) {
    int over = level_gap(attacker_level, victim_level) - GAP_FREE;
    return over > 0 ? std::pow(GAP_STEP, over) : 1;
}

double Progression::armor_reduction(double armor, int attacker_level) {
    if (armor <= 0)
        return 0;
    return std::min(armor / (armor + 50.0 * std::max(attacker_level, 1)), ARMOR_CAP);
}

double Progression::exp_kill(int level) { return 5 + 1.5 * above_first(level); }

double Progression::kills_per_level(int level) {
    for (size_t i = 1; i < std::size(KILLS_PER_LEVEL); i++) {
        const Point &from = KILLS_PER_LEVEL[i - 1], &to = KILLS_PER_LEVEL[i];
        if (level <= to.level) {
            double t = std::max(0.0, double(level - from.level) / (to.level - from.level));
            return from.value + (to.value - from.value) * t;
        }
    }
    return std::rbegin(KILLS_PER_LEVEL)->value;
}

int Progression::exp_to_next(int level) { return int(std::round(kills_per_level(level) * exp_kill(level))); }

int Progression::monster_exp(int monster_level, int player_level, Id rank) {
    double exp = exp_kill(monster_level);
    for (const Rank& row : RANKS)
        if (rank == row.id)
            exp *= row.exp;
    if (player_level - monster_level >= EXP_GAP)
        exp *= EXP_GAP_FACTOR;
    return std::max(1, int(std::round(exp)));
}

int Progression::add_exp(Dict hero, int amount) {
    int level = hero.whole("level"_id, 1), ups = 0;
    if (level >= MAX_LEVEL)
        return 0;
    int64_t exp = int64_t(hero.whole("exp"_id)) + amount;
    while (level < MAX_LEVEL && exp >= exp_to_next(level)) {
        exp -= exp_to_next(level);
        level++;
        ups++;
    }
    hero["level"_id] = level;
    hero["exp"_id] = level == MAX_LEVEL ? 0 : int(exp);
    hero["skill_points"_id] = hero.whole("skill_points"_id) + ups;
    return ups;
}

double Progression::exp_ratio(const Dict& hero) {
    int level = hero.whole("level"_id, 1);
    return level >= MAX_LEVEL ? 1 : std::clamp(hero.num("exp"_id) / exp_to_next(level), 0.0, 1.0);
}

double Progression::gold_unit(int level) { return GOLD_PILE * std::pow(REF_HIT_GROWTH, above_first(level)); }
int Progression::price(double units, int level) {
    return std::max(1, Value(std::round(units * gold_unit(level))).whole());
}
