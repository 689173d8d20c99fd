#pragma once
#include "engine/tree/node.h"
#include "engine/values/value.h"

#include <deque>
#include <string>

class Monster;
struct Scene;

// Short hints for what one meets for the first time, each shown once on this device, one at a time. Who fights
// has no eyes for them: only what helps him there comes at once, and none comes when it is too late for it.
class Tips : public Node {
public:
    static constexpr double CHECK = 0.5;            // s between two looks around
    static constexpr double TIP_TIME = 4;           // s
    static constexpr double CALM = 1.5;             // s since the last foe was near
    static constexpr double GAP = TIP_TIME + 0.4;   // s from one tip to the next
    static constexpr double SOON = 6;               // s within which a fighter needs his
    static constexpr double CROWD_RANGE = 96;       // px
    static constexpr int CROWD_COUNT = 3;
    static constexpr double LOW_LIFE = 0.4;

    explicit Tips(Scene& scene) : _scene(scene) {}
    void event(Id tip);                             // it came up; nothing when it was seen before
    void tick(double delta);

    static bool enabled();
    static List seen();                             // in the profile

private:
    void _look();
    void _look_at(const Monster* monster, int& crowd);
    bool _loot_in_sight() const;                    // something that he may want
    bool _show_next();

    Scene& _scene;
    struct Waiting {
        Id tip;
        double left = 0;                            // s until it is too late; none: it can wait
        std::string text = {};                      // as it was shown
    };
    std::deque<Waiting> _waiting;
    Waiting _shown;                                 // last, if it could have waited
    double _show_t = 0, _check_t = CHECK, _calm_t = 0;      // s
};
