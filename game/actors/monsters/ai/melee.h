#pragma once
#include "game/actors/monsters/ai/fighter.h"

// A plain fighter. Some lie buried until the hero comes near, and dig themselves out.
class Melee : public Fighter {
public:
    explicit Melee(const PlainBlow& blow = {}) : Fighter(blow) {}

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;
    void _draw_overlay(Canvas& canvas) override;

private:
    void _rise();
};
