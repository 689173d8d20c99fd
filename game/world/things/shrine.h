#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "game/core/slow_clock.h"

#include <string>
#include <vector>

// A shrine that gives the hero a blessing for two minutes when he touches it. It works once. Its stone belongs to the
// map. This node draws the light around the stone.
class Shrine : public Node2D {
public:
    static constexpr double RADIUS = 30;     // px from the shrine within which the hero touches it
    static constexpr double DURATION = 120;  // s that the blessing lasts

    struct Kind {
        Id id;
        std::string name, letter;  // letter: one character, for the HUD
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
