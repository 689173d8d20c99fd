#pragma once
#include "game/world/lands/ground_part.h"

class IceCrack;

// A frozen lake: feet find little hold on it, least of all where something was spilt, and whoever is
// knocked slides far. Out of its cracks the cold rises.
class IceLake : public SolePart<IceLake, GroundPart> {
public:
    bool has(Vec2 point) const;                            // there is ice underfoot
    double grip(Vec2 point) const override;
    double knock_fade(Vec2 point) const override;
    void add_slick(Vec2 at, double radius, double seconds);
    IceCrack* add_crack(Vec2 at);                          // whoever made it removes it
    bool chills(Vec2 point) const;                         // there is a crack

    void build(Level& level) override;
    void settle(Level& level, Random& affixes) override;
    void live(double delta, Player* hero) override;

private:
    struct Slick {
        Vec2 at;
        double radius, left;                               // px, s
    };
    void _open_row(Vec2 from, Random& random);
    Ref<Level> _level;
    std::vector<Ref<IceCrack>> _cracks;
    std::vector<Slick> _slicks;
    bool _told_ice = false, _told_crack = false;
};
