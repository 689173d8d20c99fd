#pragma once
#include "game/actors/monsters/bosses/hall_boss.h"

// Boss of act 3: a furnace that can't walk. At half of its life its door opens, and it pulls the hero and his allies
// towards the fire until all chains of its bellows (`BellowsChain`) are broken.
class FurnaceLord : public HallBoss {
public:
    int phase = 1;        // 2 when its door has opened
    void chain_broken();  // called by each `BellowsChain` that breaks
    bool sucking() const override { return phase == 2 && _unbroken_chains > 0 && is_ready("breath"_id); }

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    bool _is_unstoppable() const override { return state == "open"_id; }
    double _pace(Id move) const override { return phase == 2 && move != "breath"_id ? 1.3 : 1; }

private:
    static constexpr double OPEN = 2.5;                                         // s
    static constexpr Vec2 CHAINS[] = {{-10, 3}, {10, 3}, {-10, 12}, {10, 12}};  // positions, in tiles from the boss

    void _pour(Actor* target);
    void _mark(Actor* target);
    void _burn(Vec2 spot);
    void _open_door();

    int _unbroken_chains = 0;
};
