#pragma once
#include "game/actors/monsters/monster.h"

#include <map>

class BonePile;

// Whose damage it was, and how much of the whole.
struct DamageShareRow {
    std::string name;
    double dmg = 0, pct = 0;                // pct from 0 to 1
};

// The post in every town on which a player measures what he deals. It can't die or be moved, and
// keeps an account of each hit by who dealt it; the heaps of bones before it are for corpse skills.
class TrainingDummy : public Monster {
public:
    static constexpr double IDLE = 5;                   // s without a hit: the next one opens a new fight
    static constexpr double LIFE = 1e12;
    static inline Ref<TrainingDummy> current;           // the one in this level

    std::map<std::string, double> rows;                 // damage by source, as Blow::src
    double total = 0;

    double take_damage(Blow blow) override;
    void knockback(Vec2, double) override {}
    void yank(Vec2, double) override {}
    void launch(double) override {}

    void record(const std::string& source, double damage);
    void forget();
    double seconds() const { return std::max(_last - _start, 1.0); }
    double dps() const { return total / seconds(); }
    bool engaged() const { return total > 0 && _now() - _last <= IDLE; }
    bool hero_strikes() const { return _now() - _by_hero <= IDLE; }      // his companions stop with him
    std::vector<DamageShareRow> breakdown() const;      // the largest first
    static std::string source_name(const std::string& source);
    static double life_for_pct(const Actor* target);    // what a share of its life is taken from

protected:
    void _enter() override;
    void _exit() override;
    void _setup() override;
    void _tick(double delta) override;
    void _on_damaged(double, const Blow&) override {}

private:
    static constexpr double CORPSE_REFILL = 2, CORPSE_EVERY = 0.25;     // s
    static double _now();                               // s; runs on in pause: whoever changes his gear there measures anew
    static int _hero_level(int otherwise);
    void _tend_piles();

    double _start = 0, _last = -1e6, _by_hero = -1e6;   // s
    double _piles_in = 0;
    struct Heap {
        Ref<BonePile> pile;
        double refill = 0;                              // s
    };
    Heap _heaps[3];
};
