#pragma once
#include "game/world/lands/ground_part.h"

// A lighthouse whose beam turns over a dark land, and lamps along the route. In the dark, monsters are only shadows
// with glowing eyes, and the hero can't aim at them. In the light they are slower and take more damage.
class Beacon : public SolePart<Beacon, GroundPart> {
public:
    bool lit(Vec2 point) const;
    Vec2 origin() const { return _origin; }
    Light light(Vec2 point) const override { return lit(point) ? LIT : DARK; }
    Vec2 light_origin() const override { return _origin; }

    void build(Level& level) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double TURN = 9;              // s per turn
    static constexpr double HALF = 24 * PI / 180;  // rad: half the angle of the beam
    static constexpr Vec2 LENS_LIGHT{50, 92};      // px: point of the lens's image from which the beam starts
    // px: radius that is always lit around a lamp, and around the lighthouse.
    static constexpr double LAMP = 2.6 * 32, FOOT = 24;
    void _frame(double delta) override;
    void _fan(Canvas& canvas, double half, Color color) const;
    Vec2 _origin;
    double _reach = 0, _angle = 0;  // px: length of the beam; rad: its direction
    std::vector<Vec2> _lamps;
};
