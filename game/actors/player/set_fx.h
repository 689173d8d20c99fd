#pragma once
#include "engine/tree/object.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <cmath>
#include <string>
#include <vector>

class Actor;
class Monster;
class Player;
class Skill;
struct StatusEntry;

// What sets and unique things do beyond plain numbers. The hero asks it at fixed points of his
// formulas; for whoever wears nothing special every answer is neutral.
class SetFx : public Object {
public:
    // All factors that gear gives a hit, multiplied and then softened: unchanged up to the knee,
    // ever flatter above it, never more than the cap.
    static constexpr double SOFT_KNEE = 1.5, SOFT_MAX = 4;
    static double soften(double raw) { return soften_to(raw, SOFT_KNEE, SOFT_MAX); }
    static double soften_to(double raw, double knee, double cap) {
        double room = std::log(cap / knee);
        return raw <= knee ? raw : knee * std::exp(room * (1 - std::exp(-std::log(raw / knee) / room)));
    }

    static constexpr double GLASS_LIFE = 100;        // the life of a hero of glass
    static constexpr int UNDYING_MAX = 25, UNDYING_MOB = 2, UNDYING_BOSS = 9;      // stacks of the undying shield
    static constexpr double UNDYING_DELAY = 3, UNDYING_REGEN = 9;                  // s, stacks/s
    static constexpr double FRENZY_STEP = 0.5;       // s for each stack that "frenzy_hold" lets go
    static const std::vector<Id> BONE_SKILLS;

    explicit SetFx(Player* hero) : p(hero) {}
    Player* p;

    // --- damage dealt
    double power() const { return 1; }
    double skill_mult() const { return 1; }          // of weapon hits
    double one_shot() { return 1; }                  // may use something up: once a hit
    Vec2 crit_add() const { return {}; }             // chance, and multiplier
    void crit_result(bool crit) {}
    double reap_mult(const Actor* target) const { return 1; }
    double reap(const Actor* target, double amount, Id elem = {}) const { return amount; }
    void on_hit(Actor* target, double dealt, bool melee) {}
    void frenzy_full() {}
    void on_kill(Monster* monster) {}
    void chain_execute(Skill* execute, Actor* dead) {}
    void aftershock(Skill* leap, Vec2 at, double radius, double mult) {}
    double bastion_store() const { return 1; }
    double bastion_thorns() const { return 1; }

    // --- damage taken
    double incoming(double amount) { return amount; }
    bool ice_decoy(double amount) { return false; }
    bool lethal(double amount) { return false; }     // true: he keeps one point of life
    void on_damaged(double damage) {}
    void on_melee_hurt(Actor* attacker) {}
    void shield_hit(double absorbed) {}

    // --- what he may do, and how fast
    void tick(double delta) {}
    bool can_heal() const { return true; }
    bool can_potion() { return true; }
    double steal_mult() const { return 1; }
    bool armor_zero() const { return false; }
    double move_mult() const { return 1; }
    bool glass() const { return false; }
    bool bone_body() const { return false; }

    // --- rage and mana
    double rage_floor() const { return 0; }          // how low spending may take it
    double fury_keep(double rage) const { return 0; }
    void on_spend(double spent) {}
    double rage_gain_mult() const { return 1; }
    double harvest_mult() const { return 1; }

    // --- spells. While one is released, and around each later hit of its shots, ctx tells which
    //     it is and what its cast earned.
    static inline Id ctx_id;
    static inline double ctx_mult = 1;
    void on_cast(Skill* spell) {}
    double spell_cost(Skill* spell, double amount) { return amount; }
    bool spell_affordable(const Skill* spell, double cost) const;
    double release_mult(const Skill* spell, int64_t begin_tick) { return 1; }
    double spell_mult(const Skill* source, Actor* target, Id elem) { return 1; }
    void on_spell(Actor* target, double dealt, Id elem, bool crit, Skill* source) {}
    double speed_bonus() const { return 0; }
    int extra_jumps() const { return 0; }

    // --- the dead that serve
    void on_skill(Skill* skill) {}
    void grave_gone(Id kind) {}

    void status(std::vector<StatusEntry>& list) const {}
};
