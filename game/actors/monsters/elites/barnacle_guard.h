#pragma once
#include "game/actors/monsters/ai/charger.h"

// An elite with a shell that absorbs damage. The shell grows back while the elite stands in the water of the tide.
class BarnacleGuard : public Charger {
public:
    double shield = 0, shield_max = 0;  // damage that the shell absorbs, now and at most

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    double _modify_incoming(double amount, Vec2 from) override;
    void _draw_overlay(Canvas& canvas) override;

private:
    bool _wet = false;  // the elite stands in the water
};
