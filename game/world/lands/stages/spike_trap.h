#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

class Actor;

// A trap in the floor of `BonePalace`: a plate with spikes below it. When the hero steps on the plate while the
// trap is armed, the spikes come out after `delay`. This class does no damage: `BonePalace` kills a
// hero who stands on the plate, and `FallenKing` hurts his allies there.
class SpikeTrap : public Node2D {
public:
    static constexpr double SIZE = 64;  // px; the node's position is its upper left corner
    enum State : uint8_t { IDLE, PRIMED, UP, DOWN };

    // `actors`: the node that holds the bodies; `holes`: positions of the spikes on the plate, row by row.
    SpikeTrap(Node2D* actors, Vec2 at, const std::vector<Vec2>& holes);
    // s: from the hero's step until the spikes come out; that they stay up; after they sink, until the trap works again.
    double delay = 2, up_time = 2, rest = 0.5;
    bool armed = true;  // false: steps don't prime it, and a primed trap goes back to IDLE

    Rect plate() const { return {position(), {SIZE, SIZE}}; }
    State state() const { return _state; }
    double time() const { return _t; }  // s in this state
    // Call it each tick. `walks`: the hero, or null if he isn't on foot. Returns true when the spikes come out.
    bool run(double delta, const Actor* walks);

protected:
    void _draw(Canvas& canvas) override;

private:
    class Row;
    void _go(State state);
    State _state = IDLE;
    double _t = 99, _clock = 0;  // s in this state (at first long enough to be ready); s since the trap was built
    // Rows of spikes. Their parent is the node that holds the bodies, so a body can be in front of a row or behind it.
    std::vector<Ref<Row>> _rows;
};
