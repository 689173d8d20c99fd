#pragma once
#include "game/actors/monsters/monster.h"

class FurnaceLord;
class FxChainAxe;

// One of the four chains of the furnace's bellows. It breaks after a fixed number of hits, however
// strong they are. Each broken chain interrupts the furnace's pull for a while; the last one ends it.
class BellowsChain : public Monster {
public:
    Ref<FurnaceLord> lord;
    void hook_to(FurnaceLord* furnace);

protected:
    void _setup() override;
    Vec2 _separation() override { return {}; }
    double _modify_incoming(double, Vec2) override { return max_life / prm("hits"_id, 4) + 0.01; }
    void _on_died() override;

private:
    Ref<FxChainAxe> _links;  // drawn up to the furnace, so that players see what the chain belongs to
};
