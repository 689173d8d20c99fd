#pragma once
#include "game/actors/monsters/monster.h"

#include <map>

class BonePile;

// A line of the training dummy's damage report.
struct DamageShareRow {
    std::string name;  // of the skill, item or ally that did the damage
    double dmg = 0;
    double pct = 0;  // share of the total damage, 0 to 1
};

// The training dummy in a town, on which players measure their damage. It can't die or be moved. It adds up the
// damage by source, and `DummyMeter` shows the result. The bone piles in front of it count as corpses, for skills
// that need one.
class TrainingDummy : public Monster {
public:
    static constexpr double IDLE = 5;  // s; a hit after a longer pause starts a new measurement
    static constexpr double LIFE = 1e12;
    static inline Ref<TrainingDummy> current;  // the dummy in the current level, or null

    std::map<std::string, double> damage_by_source;  // in this measurement; the keys are those of `Hit::src`
    double total = 0;

    double take_damage(Hit hit) override;
    void knockback(Vec2, double) override {}
    void yank(Vec2, double) override {}
    void launch(double) override {}

    void record(const std::string& source, double damage);
    void start_measurement();
    double seconds() const { return std::max(_last - _start, 1.0); }
    double dps() const { return total / seconds(); }
    bool is_measuring() const { return total > 0 && _now() - _last <= IDLE; }
    // True if the hero himself has hit the dummy within the last IDLE seconds. Otherwise his allies don't attack it.
    bool hero_attacks() const { return _now() - _by_hero <= IDLE; }
    std::vector<DamageShareRow> breakdown() const;              // the report; the largest damage comes first
    static std::string source_name(const std::string& source);  // text for a key of `damage_by_source`
    // For skills that deal a percentage of their target's life: returns that life. For the dummy, it is the life of a
    // normal monster.
    static double life_for_pct(const Actor* target);

protected:
    void _enter() override;
    void _exit() override;
    void _setup() override;
    void _tick(double delta) override;
    void _on_damaged(double, const Hit&) override {}

private:
    static constexpr double CORPSE_REFILL = 2;    // s until a used bone pile is replaced
    static constexpr double CORPSE_EVERY = 0.25;  // s between two calls of `_refill_piles`
    // Time in s. It also runs while the game is paused, so that a new measurement begins after the player has changed
    // his gear.
    static double _now();
    static int _hero_level(int otherwise);
    void _refill_piles();

    double _start = 0, _last = -1e6, _by_hero = -1e6;  // s
    double _refill_in = 0;                             // s until the next call of `_refill_piles`
    struct Pile {
        Ref<BonePile> pile;
        double refill = 0;  // s until the pile is replaced after its use
    };
    Pile _piles[3];
};
