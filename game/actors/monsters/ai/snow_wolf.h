#pragma once
#include "game/actors/monsters/ai/swarm.h"

// A wolf that hunts in a pack. During a `WolfNight` it circles outside the hero's light, where only its eyes are
// visible, until `WolfNight::wolves_dare` returns true.
class SnowWolf : public Swarm {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _start_attack(Actor* target) override;
    void _strike(Actor* target) override;

private:
    static constexpr double MARGIN = 22;  // px from the edge of the hero's light at which the wolf tries to stay
    static constexpr Vec2 EYES{17, -18};  // px from its feet
    int _side = 1;                        // direction in which it circles: 1 or -1
};
