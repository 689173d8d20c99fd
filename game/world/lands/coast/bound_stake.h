#pragma once
#include "engine/canvas/node2d.h"
#include "engine/tree/signal.h"

class Player;
class Sprite;

// A person who was tied to a stake to drown, and who survives a few floods. The hero frees this person by standing
// still beside the stake for a second without being hit.
class BoundStake : public Node2D {
public:
    enum State : uint8_t { BOUND, FREED, DROWNED };
    // The person drowns in flood number `floods`. When freed, the person runs off towards `home`.
    BoundStake(int floods, Vec2 home);

    State state = BOUND;
    Signal<> freed, drowned;
    void tick(double delta, const Player* hero);
    void interrupt();  // call it when the hero is hit: he must begin to free the person anew
    void flood();

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double HOLD = 1;  // s that the hero must stand beside the stake
    // px within which the hero is beside the stake; px/s below which he stands still.
    static constexpr double NEAR = 48, STILL = 8;
    void _show(const char* picture);
    void _run_off();
    int _left;  // number of floods until the person drowns
    Vec2 _home;
    double _held = 0;  // s that the hero has stood beside the stake
    Sprite* _picture = nullptr;
};
