#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "game/core/slow_clock.h"

#include <string>
#include <vector>

// A stone that blesses whoever touches it first, for two minutes. The stone itself belongs to the
// land; this is the light round it.
class Shrine : public Node2D {
public:
    static constexpr double RADIUS = 30;            // px, to touch it
    static constexpr double DURATION = 120;         // s

    struct Kind {
        Id id;
        std::string name, short_;                   // on the HUD, one character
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
