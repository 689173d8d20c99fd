#pragma once
#include "game/actors/monsters/monster.h"

// One of three, and not the real one. No blow harms it: the first one lights its fuse.
class ShadowClone : public Monster {
public:
    Ref<Monster> demon;
    bool fused = false;
    void fade();                                // nothing bursts

    double take_damage(Blow blow) override;

protected:
    void _setup() override;
    void _exit() override;
    Vec2 _think(double delta, Actor* target) override;
    Vec2 _separation() override { return {}; }

private:
    void _burst();
};
