#pragma once
#include "engine/canvas/node2d.h"
#include "engine/tree/signal.h"

class Player;
class Sprite;

// A person who was tied to a stake to drown. He survives a few floods. The hero frees him by standing still
// beside him for a second without being hit.
class BoundStake : public Node2D {
public:
    enum State : uint8_t { BOUND, FREED, DROWNED };
    BoundStake(int floods, Vec2 home);  // `home`: the freed person runs off in its direction

    State state = BOUND;
    Signal<> freed, drowned;
    void tick(double delta, const Player* hero);
    void interrupt();
    void flood();

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double HOLD = 1;              // s that the hero must stand beside the person to free him
    static constexpr double NEAR = 48, STILL = 8;  // px from the hero; px/s below which he counts as standing
    void _show(const char* picture);
    void _run_off();
    int _left;  // floods until he drowns
    Vec2 _home;
    double _held = 0;  // s that the hero has stood beside the person
    Sprite* _picture = nullptr;
};
