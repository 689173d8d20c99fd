#pragma once
#include "game/actors/monsters/bosses/hall_boss.h"

// Boss of act 3: a furnace that can't walk. At half of its life its door opens, and it begins to pull the hero and his
// allies towards the fire. Each broken chain of its bellows (`BellowsChain`) interrupts the pull, the last for good.
class FurnaceLord : public HallBoss {
public:
    int phase = 1;        // 2 from the moment when its door opens
    void chain_broken();  // called when a `BellowsChain` breaks while the boss lives
    bool sucking() const override { return phase == 2 && _unbroken_chains > 0 && is_ready("breath"_id); }

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    bool _is_unstoppable() const override { return state == "open"_id; }
    double _pace(Id move) const override { return phase == 2 && move != "breath"_id ? 1.3 : 1; }

private:
    static constexpr double OPEN = 2.5;  // s that its door takes to open
    // Positions of the chains, in tiles from `home`.
    static constexpr Vec2 CHAINS[] = {{-10, 3}, {10, 3}, {-10, 12}, {10, 12}};

    void _pour(Actor* target);
    void _mark(Actor* target);
    void _burn(Vec2 spot);
    void _open_door();

    int _unbroken_chains = 0;
};
