#pragma once
#include "game/ground/carrier.h"

class Player;
class Sprite;

// A boat that crosses a canal. It waits three seconds on either side, and takes along a hero who comes near, unless he
// has just left it there.
class Ferry : public Carrier {
public:
    Ferry(Vec2 a, Vec2 b, Vec2 land_a, Vec2 land_b);  // px: where the boat lands, and where the hero steps ashore
    Vec2 seat() const override;
    // True if the ferry takes the hero along when he comes near. False from his boarding until he has walked away from
    // the landing.
    bool takes_hero() const { return _takes_hero; }

protected:
    void _ready() override;

private:
    static constexpr double DOCK = 3;          // s that the boat waits on each side
    static constexpr double SPEED = 2.4 * 32;  // px/s
    // px: greatest distance of the hero from the middle between boat and landing when he boards, and from the ferry
    // while it runs.
    static constexpr double BOARD = 0.9 * 32, RUNS_WITHIN = 24 * 32;
    void _tick(double delta) override;
    void _wait(double delta, Player* hero);
    void _cross(double delta);
    void _put_ashore(int side);

    const Vec2 _berth[2], _land[2];
    int _came = 0;  // side on which the hero last stepped ashore
    int _side = 0;  // side on which the boat waits, or to which it is moving
    bool _moving = false, _takes_hero = true;
    double _docked = 0;  // s that the boat has waited on this side
    Ref<Player> _rider;
    Sprite* _picture = nullptr;
};
