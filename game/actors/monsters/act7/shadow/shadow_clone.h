#pragma once
#include "game/actors/monsters/monster.h"

// A copy of the shadow demon. Hits do it no damage, but the first one lights its fuse, and it explodes a moment later.
class ShadowClone : public Monster {
public:
    Ref<Monster> demon;
    bool fused = false;
    void fade();  // removes it without an explosion; does nothing if its fuse already burns

    double take_damage(Hit hit) override;

protected:
    void _setup() override;
    void _exit() override;
    Vec2 _think(double delta, Actor* target) override;
    Vec2 _separation() override { return {}; }

private:
    void _burst();
};
