#pragma once
#include "engine/tree/node.h"

struct Scene;

// Computes the hero's stats from his gear and his blessings, and ends blessings when their time is over.
// Blessings are temporary bonuses from shrines and from the altar in town.
class Blessings : public Node {
public:
    // The altar's blessings. Each costs a rewarded video.
    static constexpr double ALTAR_TIME = 900, POWER_TIME = 900;  // s
    static constexpr double ALTAR_EXP = 2, ALTAR_MF = 50;        // factor for experience; points of magic find
    static constexpr double POWER_MULT = 1.1;                    // factor for damage, life, armor and resistances
    static double altar_left();                                  // s
    static double power_left();
    // True until the hero has reached the highest level: then experience is useless.
    static bool can_gain_exp();

    explicit Blessings(Scene& scene) : _scene(scene) {}
    Signal<> refreshed;                    // the hero's stats have been computed again
    void refresh_stats();                  // call it after every change of gear, level or blessings
    double blessed_exp(double exp) const;  // the experience `exp`, increased by the blessings
    void tick(double delta);               // uses shrines that the hero reaches; counts blessings down

    struct ShrineBuff {
        Id kind;
        double left = 0;  // s
    };
    ShrineBuff shrine_buff;  // the blessing of the last shrine

private:
    Scene& _scene;
};
