#pragma once
#include "game/actors/monsters/ai/charger.h"

// Wears a shell that takes its hits, and that grows back while it stands in the flood.
class BarnacleGuard : public Charger {
public:
    double shield = 0, shield_max = 0;

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    double _modify_incoming(double amount, Vec2 from) override;
    void _draw_overlay(Canvas& canvas) override;

private:
    bool _wet = false;
};
