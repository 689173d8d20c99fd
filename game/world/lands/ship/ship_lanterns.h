#pragma once
#include "game/world/lands/ship/ship_part.h"

class LanternFlame;

// The lanterns along the route through the ship. A lantern that the hero passes stays lit. After dying, he
// revives at the last one that he lit.
class ShipLanterns : public SolePart<ShipLanterns, ShipPart> {
public:
    Vec2 refuge;         // px: where the hero revives; other parts may change it
    Vec2 beach() const;  // px: beside the lantern at the hero's boat

    void live(double delta, Player* hero) override;
    Vec2 revive_spot(Vec2) const override { return refuge; }
    std::string revive_text() const override { return "在点亮的灯笼边站起来"; }
    void revived(bool at_spot) override;

protected:
    void _set_up() override;

private:
    static constexpr double LIT_R = 40;  // px
    struct Lantern {
        Cell cell;
        LanternFlame* flame;
    };
    void _light(const Lantern& lantern, bool quiet);
    std::vector<Lantern> _lanterns;  // the one at the boat first
};
