#pragma once
#include "engine/canvas/node2d.h"

class Actor;
class FxBlaze;
class LightSource;
class SoftGlow;
class Sprite;

// A bowl of fire in `ShadowHall`. If its fire is out, the hero lights it by standing beside it for a moment,
// unless `ShadowHall::may_light` is false. The dark tide is a skill of `ShadowDemon` that shrinks the light
// of all braziers but one.
class Brazier : public Node2D {
public:
    static constexpr double LIGHT = 96;                 // px: radius of a full fire's light
    static constexpr double LIGHTING_RANGE = 1.4 * 32;  // px from the brazier within which the hero lights it
    static constexpr double LIGHTING_TIME = 1.5;        // s for which he must stay within that distance
    static constexpr Vec2 FLAME{0, -24};                // position of the flame, px from its foot

    bool lit = true;
    bool safe = false;        // the dark tide doesn't shrink the light of this brazier
    double dim = 1;           // share of its light that the dark tide has left, 0 to 1
    Vec2 drawn_to = NOWHERE;  // px: mouth of a monster that swallows the flame; NOWHERE: none

    double radius() const { return _radius; }  // px: current radius of the light
    double glow() const { return _glow; }      // strength of the light, 0 to 1
    bool lights(Vec2 at) const { return _radius > 1 && _covers(at, _radius); }
    bool shelters(Vec2 at) const { return _covers(at, LIGHT); }  // true if a full fire here would light that point
    void light();
    void snuff();  // puts the fire out
    void cancel_lighting() { _lighting_time = 0; }

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _tick(double delta) override;
    void _frame(double delta) override;
    bool _covers(Vec2 at, double radius) const;
    bool _hero_lights_it(const Actor* hero) const;
    void _add_embers(double delta);

    double _radius = LIGHT, _glow = 1, _flare = 0;
    // s that the hero has stood beside it; s until the next ember; s until the next ring.
    double _lighting_time = 0, _ember = 0, _ring = 0;
    Sprite* _bowl = nullptr;
    FxBlaze* _flame = nullptr;
    SoftGlow* _halo = nullptr;
    LightSource* _source = nullptr;
};
