#pragma once
#include "engine/tree/node.h"

struct Scene;

// What gear, shrines and the altar make of the hero, and how long their blessings last.
class Blessings : public Node {
public:
    // The altar's: for a watched video.
    static constexpr double ALTAR_TIME = 900, POWER_TIME = 900;      // s
    static constexpr double ALTAR_EXP = 2, ALTAR_MF = 50;            // times the experience, magic find
    static constexpr double POWER_MULT = 1.1;                        // of damage, life, armor and resistances
    static double altar_left();                      // s
    static double power_left();
    static bool learns();                            // on the last level nobody does any more

    explicit Blessings(Scene& scene) : _scene(scene) {}
    Signal<> refreshed;                              // his stats are new
    void refresh_stats();                            // after every change of gear, level or blessings
    double blessed_exp(double exp) const;            // what a kill teaches him with their help
    void tick(double delta);                         // shrines that he reaches, and the time that runs out

    struct ShrineBuff {
        Id kind;
        double left = 0;                             // s
    };
    ShrineBuff shrine_buff;

private:
    Scene& _scene;
};
