#pragma once
#include "engine/canvas/node2d.h"

#include <functional>
#include <vector>

class Actor;

// All bolts of one barrage of `FireDemon`. They are moved and drawn together. `on_hit` is called when a bolt
// touches the hero or an ally; that bolt disappears.
class DemonBolts : public Node2D {
public:
    static constexpr double HEIGHT = 18;  // px above the ground
    static constexpr double HEAD = 4;     // px from the bolt's position to its tip
    static constexpr double LIFE = 7;     // s after which a bolt disappears at the latest
    static constexpr double GLOW_R = 12, HIT_R = 5;

    struct Bolt {
        Vec2 at, velocity;  // `at`: on the ground; `velocity`: px/s
        double age = 0;
    };
    std::vector<Bolt> bolts;
    Rect bounds;  // bolts disappear outside it; empty: no limit
    std::function<void(Actor* touched)> on_hit;

    // Adds a ring of bolts that fly outward; `speed`: px/s; `phase`: rad.
    void ring(Vec2 center, int count, double speed, double phase = 0);
    void close() { _closed = true; }  // call it after the last ring: the node is freed once no bolt is left
    void burst(size_t index);         // removes a bolt, with a small explosion

protected:
    void _enter() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    class Glow;
    class Shadow;
    void _frame(double delta) override;
    void _hit_targets();
    double _clock = 0;
    bool _closed = false;
    Ref<Node2D> _glow, _shadow;
};
