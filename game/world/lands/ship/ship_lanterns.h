#pragma once
#include "game/world/lands/ship/ship_part.h"

class LanternFlame;

// The lanterns on the hero's way through the ship. The first one burns from the beginning; he lights the others by
// coming near. Until the escape begins, he can revive at the last one that was lit.
class ShipLanterns : public SolePart<ShipLanterns, ShipPart> {
public:
    Vec2 revive_position;  // px: where the hero can revive; `Escape` and `SoulLanterns` set other positions
    Vec2 beach() const;    // px: beside the first lantern, near the place where the hero arrives

    void live(double delta, Player* hero) override;
    Vec2 revive_spot(Vec2) const override { return revive_position; }
    std::string revive_text() const override { return "在点亮的灯笼边站起来"; }
    void revived(bool at_spot) override;

protected:
    void _set_up() override;

private:
    static constexpr double LIT_R = 40;  // px within which the hero lights a lantern
    struct Lantern {
        Cell cell;
        LanternFlame* flame;
    };
    void _light(const Lantern& lantern, bool quiet);
    std::vector<Lantern> _lanterns;  // the first one is beside the hero's boat, where he arrives
};
