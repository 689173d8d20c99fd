#pragma once
#include "game/world/lands/ground_part.h"

class IceCrack;

// A frozen lake. The hero slides on the ice, and a knockback carries bodies far. He slides most on a slick, a smooth
// patch that a boss makes. Cold air rises from cracks in the ice and chills the hero.
class IceLake : public SolePart<IceLake, GroundPart> {
public:
    bool has(Vec2 point) const;  // true if there is ice at that point
    double grip(Vec2 point) const override;
    double knock_fade(Vec2 point) const override;
    void add_slick(Vec2 at, double radius, double seconds);
    IceCrack* add_crack(Vec2 at);   // the crack stays until its node is freed
    bool chills(Vec2 point) const;  // true if there is a crack at that point

    void build(Level& level) override;
    void settle(Level& level, Random& affixes) override;
    void live(double delta, Player* hero) override;

private:
    struct Slick {
        Vec2 at;
        double radius, left;  // px; s until the slick is gone
    };
    void _open_row(Vec2 from, Random& random);
    Ref<Level> _level;
    std::vector<Ref<IceCrack>> _cracks;
    std::vector<Slick> _slicks;
    bool _told_ice = false, _told_crack = false;
};
