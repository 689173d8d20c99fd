#pragma once
#include "game/actors/monsters/monster.h"

// A cage of bones that holds the hero in place. On the ghost ship it is a cargo net. The cage can be hit like a
// monster. It breaks after a few hits, usually no matter how strong they are, or after a few seconds.
class BoneCage : public Monster {
protected:
    void _setup() override;
    void _exit() override;
    void _after_move(double delta) override;
    Vec2 _separation() override { return {}; }
    double _modify_incoming(double amount, Vec2 from) override { return _damage_per_hit(); }
    void _on_died() override;

private:
    static constexpr double LIFETIME = 6;  // s after which the cage breaks by itself
    double _damage_per_hit() const { return max_life / prm("hits"_id, 3) + 0.01; }
    void _release_hero();
    double _age = 0;
    bool _holds_hero = false;
};
