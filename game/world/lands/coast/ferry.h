#pragma once
#include "game/ground/carrier.h"

class Player;
class Sprite;

// A boat across a canal. It waits three seconds on either side; whoever comes up to it then goes along.
class Ferry : public Carrier {
public:
    Ferry(Vec2 a, Vec2 b, Vec2 land_a, Vec2 land_b);    // where it lies, and where one steps ashore
    Vec2 seat() const override;
    bool takes_him() const { return _left_it; }         // who has just come ashore must first walk away

protected:
    void _ready() override;

private:
    static constexpr double DOCK = 3;                   // s
    static constexpr double SPEED = 2.4 * 32;           // px/s
    static constexpr double BOARD = 0.9 * 32, RUNS_WITHIN = 24 * 32;    // px
    void _tick(double delta) override;
    void _wait(double delta, Player* hero);
    void _cross(double delta);
    void _ashore(int side);

    const Vec2 _berth[2], _land[2];
    int _came = 0;                                      // where he last stepped ashore
    int _side = 0;                                      // where it lies or is heading
    bool _moving = false, _left_it = true;
    double _docked = 0;                                 // s
    Ref<Player> _rider;
    Sprite* _picture = nullptr;
};
