#pragma once
#include "game/actors/monsters/ai/melee.h"

// A walking corpse, frozen into a block of ice. Most hits do little damage to it until a fire has melted the ice.
class IceCoffin : public Melee {
public:
    double melt = 0;      // share of the ice that has melted, 0 to 1
    bool thawed = false;  // the ice is gone

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    double _modify_incoming(double amount, Vec2 from) override;
    void _draw_overlay(Canvas& canvas) override;

private:
    bool _in_warmth() const;
    void _open(bool loud);  // removes the ice; `loud`: with effects
    bool _warm = false;     // a fire warms it
    double _spark_at = -1;  // value of `_clock` when sparks last flew
};
