#pragma once
#include "game/world/lands/ship/ship_part.h"

class LanternFlame;

// The lanterns on the beach, where the hero fights the captain's soul. The soul can be hurt in the light of a lantern,
// but usually not in the dark, and it blows the lanterns out. The hero lights a lantern again by standing beside it for
// 1.5 s.
class SoulLanterns : public SolePart<SoulLanterns, ShipPart> {
public:
    bool in_light(Vec2 point) const;
    // Chooses the lantern nearest to `from` that burns and isn't going out yet, and makes it go out after a short time.
    // Returns its index, or -1 if there is none.
    int blow(Vec2 from);
    // Returns the position of a lantern, or NOWHERE if there is none with this index.
    Vec2 at(int lantern) const { return size_t(lantern) < _points.size() ? _points[size_t(lantern)] : NOWHERE; }
    void set_fog(bool on);  // in fog, the lanterns light smaller circles

    void live(double delta, Player* hero) override;
    void revived(bool at_spot) override;

protected:
    void _set_up() override;
    void _draw(Canvas& canvas) override;

private:
    struct Lantern {
        LanternFlame* flame;
        double blown = 0, relit = 0;  // s until it goes out (0: it doesn't); s that the hero has stood beside it
    };
    double _radius() const;  // px: radius of the circle that a lantern lights
    void _begin();
    void _light_all();
    void _soul_died();
    std::vector<Lantern> _lanterns;
    std::vector<Vec2> _points;  // px: position of each lantern
    bool _fog = false;
};
