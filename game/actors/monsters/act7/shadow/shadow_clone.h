#pragma once
#include "game/actors/monsters/monster.h"

// A copy of the shadow demon. Hits do it no damage; the first one lights its fuse, and then it explodes.
class ShadowClone : public Monster {
public:
    Ref<Monster> demon;
    bool fused = false;
    void fade();  // removes it without an explosion

    double take_damage(Hit hit) override;

protected:
    void _setup() override;
    void _exit() override;
    Vec2 _think(double delta, Actor* target) override;
    Vec2 _separation() override { return {}; }

private:
    void _burst();
};
