#pragma once
#include "engine/canvas/sprite.h"

class Actor;
class LightSource;
class WeaponRig;

// An outline that makes an actor easy to find in a crowd. It has a bright line, which is visible on dark ground, a dark
// line around that, which is visible on snow, and a little light. The lines are coloured copies of the actor's
// sprites, moved by up to three pixels and drawn behind the actor. A soft shadow darkens what is behind them.
class ActorOutline : public Node2D {
public:
    static constexpr Color LINE{1, 0.93, 0.6}, DARK{0.02, 0.03, 0.1};
    static constexpr double RADIUS = 60, ENERGY = 0.8;  // of its light: px, brightness

    double strength = 0;  // 0 to 1; the outline fades towards it

    ActorOutline(Actor* actor, WeaponRig* rig, Color line = LINE);

private:
    struct Edge {
        Sprite* of;  // the actor's sprite that is copied
        Vec2 out;    // px by which the copy is moved
        Color color;
        Sprite* line;  // the copy
    };
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;

    Node2D* _hand;  // the `WeaponRig`, which rotates the weapon
    LightSource* _light = nullptr;
    std::vector<Edge> _edges;
    double _shown = 0;
};
