#pragma once
#include "game/world/lands/ship/ship_part.h"

class LanternFlame;

// Out on the beach waits the captain's soul. It can only be hurt where a lantern burns, and it blows them
// out; whoever stands beside one for a while lights it again.
class SoulLanterns : public ShipPart {
public:
    bool in_light(Vec2 point) const;
    int blow(Vec2 from);                                   // at the nearest that burns; which one, -1: none
    Vec2 at(int lantern) const { return size_t(lantern) < _points.size() ? _points[size_t(lantern)] : NOWHERE; }
    void set_fog(bool on);                                 // they shine less far

    void live(double delta, Player* hero) override;
    void revived(bool at_spot) override;

protected:
    void _set_up() override;
    void _draw(Canvas& canvas) override;

private:
    struct Lantern {
        LanternFlame* flame;
        double blown = 0, relit = 0;                       // s until it is out; s that the hero has tended it
    };
    double _shine() const;                                 // px
    void _begin();
    void _light_all();
    void _over();
    std::vector<Lantern> _lanterns;
    std::vector<Vec2> _points;                             // of each
    bool _fog = false;
};
