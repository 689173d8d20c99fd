#pragma once
#include "engine/tree/node.h"
#include "engine/values/value.h"

#include <deque>
#include <string>

class Monster;
struct Scene;

// Shows tips: short explanations for new players. Each tip is shown once per device, when its subject first
// comes up, and only one at a time. During a fight only urgent tips are shown. An urgent tip that can't be shown
// in time is dropped; the others wait.
class Tips : public Node {
public:
    static constexpr double CHECK = 0.5;           // s between two checks of the surroundings
    static constexpr double TIP_TIME = 4;          // s
    static constexpr double CALM = 1.5;            // s without enemies before a tip that isn't urgent
    static constexpr double GAP = TIP_TIME + 0.4;  // s from one tip to the next
    static constexpr double SOON = 6;              // s within which an urgent tip must be shown
    static constexpr double CROWD_RANGE = 96;      // px
    static constexpr int CROWD_COUNT = 3;
    static constexpr double LOW_LIFE = 0.4;

    explicit Tips(Scene& scene) : _scene(scene) {}
    void event(Id tip);  // call it when the subject of a tip comes up; does nothing if the player has seen the tip
    void tick(double delta);

    static bool enabled();
    static List seen();  // ids of the tips that the player has seen, from the profile

private:
    void _look();
    void _look_at(const Monster* monster, int& crowd);
    bool _loot_in_sight() const;  // true if an item that the player may want lies near the hero
    bool _show_next();

    Scene& _scene;
    struct Waiting {
        Id tip;
        double left = 0;  // s until an urgent tip is dropped; 0: not urgent
    };
    std::deque<Waiting> _waiting;
    Id _replaceable;  // the last tip shown, which an urgent tip may replace; empty if it was urgent itself
    double _show_t = 0, _check_t = CHECK, _calm_t = 0;  // s
};
