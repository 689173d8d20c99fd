#pragma once
#include "game/world/lands/ground_part.h"

// A lighthouse's beam that turns over a dark floor, and lamps along the way. Only who stands in the
// light is seen, and he is the weaker for it.
class Beacon : public SolePart<Beacon, GroundPart> {
public:
    bool lit(Vec2 point) const;
    Vec2 origin() const { return _origin; }
    Light light(Vec2 point) const override { return lit(point) ? LIT : DARK; }
    Vec2 light_from() const override { return _origin; }

    void build(Level& level) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double TURN = 9;                   // s
    static constexpr double HALF = 24 * PI / 180;
    static constexpr Vec2 LENS_LIGHT{50, 92};           // px in its picture
    static constexpr double LAMP = 2.6 * 32, FOOT = 24; // px that are always lit
    void _frame(double delta) override;
    void _fan(Canvas& canvas, double half, Color color) const;
    Vec2 _origin;
    double _reach = 0, _angle = 0;                      // px, rad
    std::vector<Vec2> _lamps;
};
