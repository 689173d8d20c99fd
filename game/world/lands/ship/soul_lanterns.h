#pragma once
#include "game/world/lands/ship/ship_part.h"

class LanternFlame;

// The lanterns on the beach, where the captain's soul waits. The soul can only be hurt in the light of a
// lantern, and it blows the lanterns out. The hero lights a lantern again by standing beside it for a while.
class SoulLanterns : public SolePart<SoulLanterns, ShipPart> {
public:
    bool in_light(Vec2 point) const;
    // The burning lantern nearest to `from` begins to go out. Returns its index, or -1 if all
    // are out or going out already.
    int blow(Vec2 from);
    Vec2 at(int lantern) const { return size_t(lantern) < _points.size() ? _points[size_t(lantern)] : NOWHERE; }
    void set_fog(bool on);  // in fog the lanterns light a smaller circle

    void live(double delta, Player* hero) override;
    void revived(bool at_spot) override;

protected:
    void _set_up() override;
    void _draw(Canvas& canvas) override;

private:
    struct Lantern {
        LanternFlame* flame;
        double blown = 0, relit = 0;  // s until it is out; s that the hero has been lighting it
    };
    double _shine() const;  // px that a lantern lights
    void _begin();
    void _light_all();
    void _over();
    std::vector<Lantern> _lanterns;
    std::vector<Vec2> _points;  // px: place of each lantern
    bool _fog = false;
};
