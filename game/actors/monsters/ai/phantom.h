#pragma once
#include "game/actors/monsters/ai/melee.h"

// A monster that splits into copies of itself. The copies fight beside it but do no damage. A hit on the
// original removes them.
class Phantom : public Melee {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _on_damaged(double damage, const Hit& hit) override;
    void _on_died() override;

private:
    void _split();
    bool _drop_copies();   // removes its copies; returns true if there were any
    double _split_cd = 0;  // s
    RefSet<Monster> _copies;
};

// A copy made by `Phantom`. It flickers, usually dies of the first hit, and its own attacks do no damage.
class PhantomDecoy : public Melee {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    double _modify_incoming(double, Vec2) override { return max_life + 1; }
    void _strike(Actor* target) override;
};
