#pragma once
#include "engine/canvas/sprite.h"

#include <functional>

class Actor;
class LightSource;

// A pillar of ice that falls from the sky. It does no damage itself: `on_land` is called where it
// lands. Afterwards it stands there and blocks the way of the hero's side, unless it is `brief`. Add it to
// the node that holds the bodies, so that they are drawn in front of it or behind it, depending on where they stand.
class IceSpire : public Node2D {
public:
    static constexpr double BLOCK_R = 9;  // px, radius of the area that it blocks

    double fall = 1;     // s
    double radius = 28;  // px, radius of the area that it hits
    bool brief = false;  // breaks as soon as it has landed
    Ref<Actor> follow;   // moves with this actor until it lands
    std::function<void(Vec2 at, double radius)> on_land;

    bool landed = false, cracked = false;
    void crack();
    void shatter(Vec2 push = {});  // `push`: away from what breaks it

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;  // draws its shadow

private:
    void _tick(double delta) override;
    void _land();
    Sprite* _pillar = nullptr;
    double _age = 0, _glint_in = 0;  // s
};
