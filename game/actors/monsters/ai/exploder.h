#pragma once
#include "game/actors/monsters/ai/fighter.h"

class FxTelegraph;

// A plain fighter whose body swells when it has been killed, and bursts. The blast hurts the hero
// and, far more, every monster near it; other exploders go off in a chain.
class Exploder : public Fighter {
public:
    Exploder() : Fighter({.windup = 0.4, .cooldown = 1.5, .recover = 0.3, .damage = 0.04}) {}

    bool chained = false;                   // killed by another's blast: it bursts sooner

protected:
    void _exit() override;
    void _setup() override;
    void _on_died() override;
    void _tick_dead(double delta) override;

private:
    static constexpr int HERO_GAP_MS = 300;             // a row of blasts hurts the hero once
    void _swell(double delta);
    void _explode();
    void _blast_monsters(double r);

    double _left = -1, _total = 1;          // s until it bursts; less than 0: it doesn't swell
    Ref<FxTelegraph> _warning;
};
