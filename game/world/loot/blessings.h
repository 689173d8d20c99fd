#pragma once
#include "engine/tree/node.h"

struct Scene;

// Computes the hero's stats from his gear and his blessings, and ends blessings when their time is over. Blessings are
// temporary bonuses from shrines and from the altar in town.
class Blessings : public Node {
public:
    // --- the altar's two blessings, which are rewards for watching videos

    static constexpr double ALTAR_TIME = 900, POWER_TIME = 900;  // s that the first and the second blessing last
    static constexpr double ALTAR_EXP = 2;                       // factor for experience, by the first blessing
    static constexpr double ALTAR_MF = 50;                       // percent added to magic find, by the first blessing
    // Factor for damage, life, armor and positive resistances, by the second blessing. Resistances keep their cap.
    static constexpr double POWER_MULT = 1.1;
    static double altar_left();  // s that the first blessing will last
    static double power_left();  // s that the second blessing will last

    static bool can_gain_exp();  // false once the hero has reached the highest level

    explicit Blessings(Scene& scene) : _scene(scene) {}
    Signal<> refreshed;                    // emitted when the hero's stats have been computed again
    void refresh_stats();                  // call it after every change of gear, level or blessings
    double blessed_exp(double exp) const;  // returns the experience `exp`, increased by the blessings
    void tick(double delta);               // uses the shrines that the hero reaches, and ends blessings

    struct ShrineBuff {
        Id kind;
        double left = 0;  // s that the blessing will last
    };
    ShrineBuff shrine_buff;  // the blessing of the shrine that the hero has used last

private:
    Scene& _scene;
};
