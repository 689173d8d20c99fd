#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;
class IceSpire;

// The cold that gathers round the ice demon and then leaves her in all directions. It reaches everybody
// once; whoever stands behind a pillar of ice, as she sees it, is sheltered. While it gathers one sees on
// the ice where that is.
class FrostWave : public Node2D {
public:
    double charge = 1.6;                        // s until it leaves
    double speed = 360;                         // px/s
    std::vector<Ref<IceSpire>> spires;
    std::function<void(Actor* reached, bool sheltered)> on_reach;

    double age() const { return _age; }         // s
    bool spreads() const { return _age >= charge; }
    bool sheltered(Vec2 point) const;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double FAR = 1100;         // px
    static constexpr double HALF = 15;          // px to each side of a pillar
    struct Shade {
        double angle, half, distance;           // rad, rad, px
        Ref<IceSpire> of;
    };
    void _tick(double delta) override;
    void _reach();
    std::vector<Shade> _look() const;           // at the pillars that stand
    std::vector<Shade> _shades;                 // those of the moment when it left: they outlast their pillars
    RefSet<Actor> _reached;
    double _age = 0, _radius = 0;
};
