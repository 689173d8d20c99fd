#pragma once
#include "game/actors/monsters/monster.h"

class FurnaceLord;
class FxChainAxe;

// One of the four chains that work the furnace's bellows. It breaks after a few blows, however
// strong, and the furnace loses its breath.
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
    Ref<FxChainAxe> _links;                 // as far as the furnace: along them one finds it
};
