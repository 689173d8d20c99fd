#pragma once
#include "engine/canvas/node2d.h"

class Actor;
class FxBlaze;
class LightSource;
class SoftGlow;
class Sprite;

// A bowl of fire in the unlit hall. Who stands beside a dead one for a moment lights it again, unless the
// hall forbids it just now.
class Brazier : public Node2D {
public:
    static constexpr double LIGHT = 96;         // px that a full fire reaches
    static constexpr double BESIDE = 1.4 * 32;  // px
    static constexpr double KINDLES = 1.5;      // s that he must stay there
    static constexpr Vec2 FLAME{0, -24};        // px from its foot

    bool lit = true;
    bool safe = false;                          // the one that the tide spares
    double dim = 1;                             // what the tide leaves of the others
    Vec2 drawn_to = NOWHERE;                    // somebody breathes its flame in from there

    double radius() const { return _radius; }   // of its light now, px
    double glow() const { return _glow; }
    bool lights(Vec2 at) const { return _radius > 1 && _covers(at, _radius); }
    bool shelters(Vec2 at) const { return _covers(at, LIGHT); }      // as soon as it burns well
    void light();
    void snuff();
    void forget() { _kindled = 0; }             // that somebody was about to light it

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _tick(double delta) override;
    void _frame(double delta) override;
    bool _covers(Vec2 at, double radius) const;
    bool _beside(const Actor* hero) const;
    void _rise(double delta);

    double _radius = LIGHT, _glow = 1, _flare = 0;
    double _kindled = 0, _ember = 0, _ring = 0;       // s
    Sprite* _bowl = nullptr;
    FxBlaze* _flame = nullptr;
    SoftGlow* _halo = nullptr;
    LightSource* _source = nullptr;
};
