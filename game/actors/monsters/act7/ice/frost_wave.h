#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;
class IceSpire;

// A wave of cold that gathers around `IceDemon` and then spreads in all directions. It hits nobody twice. A pillar of
// ice shelters the area behind it, as seen from the demon. While the wave gathers, the sheltered areas are marked on
// the ice.
class FrostWave : public Node2D {
public:
    double charge = 1.6;  // s until the wave begins to spread
    double speed = 360;   // px/s
    std::vector<Ref<IceSpire>> spires;
    std::function<void(Actor* reached, bool sheltered)> on_reach;

    double age() const { return _age; }  // s since the wave began to gather
    bool spreads() const { return _age >= charge; }
    // Returns true if one of `spires` shelters the point; always false before the wave spreads.
    bool sheltered(Vec2 point) const;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double FAR = 1100;  // px from the demon at which the wave ends
    static constexpr double HALF = 15;   // px; half the width of a sheltered area at its pillar; it widens behind it
    struct Shelter {                     // the sheltered area behind a pillar, as seen from the demon
        double angle, half, distance;    // direction and half the width, rad; distance of the pillar, px
        Ref<IceSpire> of;
    };
    void _tick(double delta) override;
    void _reach();
    std::vector<Shelter> _find_shelters() const;  // areas sheltered by the pillars that stand now
    // The sheltered areas at the moment when the wave began to spread; kept because the wave destroys the pillars.
    std::vector<Shelter> _shelters;
    RefSet<Actor> _reached;
    double _age = 0, _radius = 0;
};
