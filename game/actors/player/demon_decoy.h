#pragma once
#include "game/actors/allies/ally.h"

// The shadow that a demon hunter with the passive skill "shadow_image" leaves behind when he blinks (teleports a
// short distance). It doesn't move or fight. When it appears, most monsters near it begin to attack it instead of him.
class DemonDecoy : public Ally {
public:
    static constexpr double TAUNT_RANGE = 5 * TILE;
    static constexpr Color TINT{0.55, 1.0, 0.45, 0.55};

    // `life_pct`: its life in percent of the hero's.
    DemonDecoy* setup(Player* hero, double seconds, double life_pct);
    void vanish();

protected:
    void _ready() override;
    void _tick(double delta) override;
    void _on_died() override { vanish(); }

private:
    Texture _look;
    double _left = 2;  // s until it vanishes
    int _side = 1;
    bool _gone = false;
};
