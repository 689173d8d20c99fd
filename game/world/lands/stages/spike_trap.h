#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

class Actor;

// A plate in the floor of the palace. The hero's step primes it; a little later spikes come out of it, and
// strike whoever stands there at that moment.
class SpikeTrap : public Node2D {
public:
    static constexpr double SIZE = 64;                     // px; its place is its upper left corner
    enum State : uint8_t { IDLE, PRIMED, UP, DOWN };

    SpikeTrap(Node2D* actors, Vec2 at, const std::vector<Vec2>& holes);
    double delay = 2, up_time = 2, rest = 0.5;             // s
    bool armed = true;                                     // unarmed, it isn't primed any more

    Rect plate() const { return {position(), {SIZE, SIZE}}; }
    State state() const { return _state; }
    double time() const { return _t; }                     // s in this state
    bool run(double delta, const Actor* walks);            // who may step on it; true: they come out now

protected:
    void _draw(Canvas& canvas) override;

private:
    class Row;
    void _go(State state);
    State _state = IDLE;
    double _t = 99, _clock = 0;                            // s in this state: it has rested long enough
    std::vector<Ref<Row>> _rows;                           // among the actors: one may stand before or behind them
};
