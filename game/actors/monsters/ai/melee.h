#pragma once
#include "game/actors/monsters/ai/fighter.h"

// A plain fighter. With "rise" in its record it lies buried until it notices the hero, then digs itself out.
class Melee : public Fighter {
public:
    explicit Melee(const PlainAttack& attack = {}) : Fighter(attack) {}

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;
    void _draw_overlay(Canvas& canvas) override;

private:
    void _rise();
};
