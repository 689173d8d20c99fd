#pragma once
#include "engine/tree/node.h"
#include "engine/values/value.h"

#include <deque>
#include <string>

class Monster;
struct Scene;

// Shows tips: short explanations for new players. A tip is shown when its subject first comes up, such as the first
// elite monster, and usually never again, not even to another hero. Urgent tips help in a fight: they are shown during
// it, or dropped after a few seconds. The other tips wait until the fight is over.
class Tips : public Node {
public:
    static constexpr double CHECK = 0.5;   // s between two checks whether a tip fits the situation
    static constexpr double TIP_TIME = 4;  // s that a tip is shown
    static constexpr double CALM = 1.5;    // s without enemies until a tip that isn't urgent can be shown
    // s from the beginning of a tip until one that isn't urgent can follow
    static constexpr double GAP = TIP_TIME + 0.4;
    static constexpr double SOON = 6;          // s after which an urgent tip is dropped if it couldn't be shown
    static constexpr double CROWD_RANGE = 96;  // px from the hero within which `CROWD_COUNT` counts enemies
    static constexpr int CROWD_COUNT = 3;      // with this many enemies near him, the hero is surrounded
    static constexpr double LOW_LIFE = 0.4;    // share of the full life below which the hero should drink a potion

    explicit Tips(Scene& scene) : _scene(scene) {}
    // Call it when the subject of this tip comes up. Does nothing if the player has already seen the tip.
    void event(Id tip);
    void tick(double delta);

    static bool enabled();
    static List seen();  // ids of the tips that the player has seen; saved in the profile

private:
    void _check_situation();
    void _check_enemy(const Monster* monster, int& crowd);
    bool _loot_in_sight() const;  // true if an item that the player may want lies near the hero
    bool _show_next();

    Scene& _scene;
    struct Waiting {
        Id tip;
        double left = 0;  // s until an urgent tip is dropped; 0: not urgent
    };
    std::deque<Waiting> _waiting;
    Id _replaceable;  // the tip that was shown last; empty if it was urgent, because then no other tip may replace it
    // s until the next tip that isn't urgent; s until the next check; s since an enemy that noticed the hero was seen
    double _show_t = 0, _check_t = CHECK, _calm_t = 0;
};
