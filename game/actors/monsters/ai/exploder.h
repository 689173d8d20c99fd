#pragma once
#include "game/actors/monsters/ai/fighter.h"

class FxTelegraph;

// A plain fighter whose body swells and explodes after its death. The blast hurts the hero, and
// does far more damage to monsters near it. Other exploders that it kills explode in turn.
class Exploder : public Fighter {
public:
    Exploder() : Fighter({.windup = 0.4, .cooldown = 1.5, .recover = 0.3, .damage = 0.04}) {}

    bool chained = false;  // killed by another exploder's blast: it explodes sooner

protected:
    void _exit() override;
    void _setup() override;
    void _on_died() override;
    void _tick_dead(double delta) override;

private:
    static constexpr int HERO_GAP_MS = 300;  // several blasts within this time hurt the hero only once
    void _swell(double delta);
    void _explode();
    void _blast_monsters(double r);

    double _left = -1, _total = 1;  // s until it explodes, below 0 if it doesn't swell; s of the whole swelling
    Ref<FxTelegraph> _warning;
};
