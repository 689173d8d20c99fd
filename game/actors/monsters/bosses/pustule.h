#pragma once
#include "game/actors/monsters/monster.h"

class RotMother;

// A boil on the body of the boss `RotMother`, which can be hit like a monster. When it bursts, the boss loses a part of
// her life, and a moment later an explosion follows at the same place.
class Pustule : public Monster {
public:
    Ref<RotMother> mother;
    Vec2 offset;        // px from the boss's feet
    double height = 0;  // px above the ground

    void knockback(Vec2, double) override {}
    void yank(Vec2, double) override {}
    void launch(double) override {}

protected:
    void _setup() override;
    void _after_move(double delta) override;
    Vec2 _separation() override { return {}; }
    void _update_awareness(Player* hero) override;
    void _on_died() override;
};
