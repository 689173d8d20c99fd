#pragma once
#include "engine/canvas/node2d.h"
#include "engine/tree/signal.h"

class Player;
class Sprite;

// Somebody whom they have tied to a stake for the sea. He stands a few more floods; who stays with
// him for a second, and isn't hit, sets him free.
class BoundStake : public Node2D {
public:
    enum State : uint8_t { BOUND, FREED, DROWNED };
    BoundStake(int floods, Vec2 home);                  // towards which he runs

    State state = BOUND;
    Signal<> freed, drowned;
    void tick(double delta, const Player* hero);
    void interrupt();
    void flood();

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double HOLD = 1;                   // s
    static constexpr double NEAR = 48, STILL = 8;       // px, px/s
    void _show(const char* picture);
    void _run_off();
    int _left;                                          // floods
    Vec2 _home;
    double _held = 0;                                   // s
    Sprite* _picture = nullptr;
};
