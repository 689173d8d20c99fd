#pragma once
#include "game/actors/monsters/ai/melee.h"

// A monster that looks like a chest. When the hero or an ally comes close, it bites and begins to fight.
class Mimic : public Melee {
public:
    bool dormant = true;  // it still looks like a chest
    bool targetable() const override { return !dormant && Melee::targetable(); }

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _update_awareness(Player* hero) override;

private:
    static constexpr double BITE_RADIUS = 0.9 * TILE;  // px: radius of the circle that its first bite hits
    void _wake(Actor* target);
    void _bite();
    Vec2 _bite_at;
};
