#pragma once
#include "game/actors/monsters/ai/melee.h"

// Splits into copies of itself that fight beside it and do no harm. A hit on the true one ends them.
class Phantom : public Melee {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _on_damaged(double damage, const Blow& blow) override;
    void _on_died() override;

private:
    void _split();
    bool _drop_copies();                    // were there any?
    double _split_cd = 0;                   // s
    RefSet<Monster> _copies;
};

// One of the copies: it flickers, any hit ends it, and its blows are air.
class PhantomDecoy : public Melee {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    double _modify_incoming(double, Vec2) override { return max_life + 1; }
    void _strike(Actor* target) override;
};
