#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "game/core/slow_clock.h"

#include <string>
#include <vector>

// A shrine gives the hero a blessing for two minutes when he touches it. It works once. The stone is a prop
// of the map; this node draws the light around it.
class Shrine : public Node2D {
public:
    static constexpr double RADIUS = 30;     // px from the hero within which he touches it
    static constexpr double DURATION = 120;  // s

    struct Kind {
        Id id;
        std::string name, short_;  // short_: one character, for the HUD
        Color color;
        std::string desc;
    };
    static const std::vector<Kind> KINDS;
    static const Kind& kind(Id id);
    static const Kind& roll(Random& random) { return random.pick(KINDS); }

    bool used = false;
    void use();

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    SlowClock _clock;
};
