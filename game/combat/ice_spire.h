#pragma once
#include "engine/canvas/sprite.h"

#include <functional>

class Actor;
class LightSource;

// A pillar of ice that falls from the sky. It does no damage itself: its creator does that in `on_land`. After that it
// blocks the way of the hero's side until shatter() is called. A `brief` pillar doesn't block, but shatters by itself.
//
// Add it to the node that holds the actors, not to an effect layer: then an actor behind it is drawn behind it.
class IceSpire : public Node2D {
public:
    static constexpr double BLOCK_R = 9;  // px, radius of the obstacle; a `brief` pillar is none

    double fall = 1;     // s until it lands
    double radius = 28;  // px, radius of the warning on the ground; passed to `on_land`
    bool brief = false;  // has no warning, and shatters 0.2 s after it has landed
    Ref<Actor> follow;   // an actor above which it stays while it falls
    std::function<void(Vec2 at, double radius)> on_land;

    bool landed = false, cracked = false;
    void crack();                  // after it has landed: sets `cracked` and shows the cracks
    void shatter(Vec2 push = {});  // after it has landed; `push`: direction in which its mist drifts

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;  // the shadow; `_pillar` shows the ice

private:
    void _tick(double delta) override;
    void _land();
    Sprite* _pillar = nullptr;
    double _age = 0, _glint_in = 0;  // s
};
