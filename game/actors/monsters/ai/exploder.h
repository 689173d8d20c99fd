#pragma once
#include "game/actors/monsters/ai/fighter.h"

class FxTelegraph;

// A plain fighter whose dead body swells and then explodes. The explosion can hurt the hero, and usually does far more
// damage to monsters. Other exploders that it kills explode in turn.
class Exploder : public Fighter {
public:
    Exploder() : Fighter({.windup = 0.4, .cooldown = 1.5, .recover = 0.3, .damage = 0.04}) {}

    bool chained = false;  // another exploder has killed it: it then swells for a shorter time

protected:
    void _exit() override;
    void _setup() override;
    void _on_died() override;
    void _tick_dead(double delta) override;

private:
    static constexpr int HERO_GAP_MS = 300;  // explosions within this time hurt the hero only once
    void _swell(double delta);
    void _explode();
    void _blast_monsters(double r);

    double _left = -1;  // s until it explodes; below 0 while it isn't swelling
    double _total = 1;  // s for which it swells
    Ref<FxTelegraph> _warning;
};
