#pragma once
#include "game/actors/monsters/monster.h"

class FurnaceLord;
class FxChainAxe;

// One of the four chains of the boss `FurnaceLord`, which can be hit like a monster. It breaks after a few hits,
// usually no matter how strong they are. When a chain breaks, the boss stops pulling the hero towards it for a while;
// after the last one, it stops for good.
class BellowsChain : public Monster {
public:
    Ref<FurnaceLord> lord;                 // the boss
    void attach_to(FurnaceLord* furnace);  // sets `lord` and draws the chain from here to the boss

protected:
    void _setup() override;
    Vec2 _separation() override { return {}; }
    double _modify_incoming(double, Vec2) override { return max_life / prm("hits"_id, 4) + 0.01; }
    void _on_died() override;

private:
    Ref<FxChainAxe> _image;
};
