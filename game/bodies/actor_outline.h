#pragma once
#include "engine/canvas/sprite.h"

class Actor;
class LightSource;
class WeaponRig;

// An outline that makes an actor stand out in a crowd: a thin bright line with a dark one around it, so that it
// shows on snow and on black earth, and a little light around the actor. The lines are copies of the actor's sprites in
// a single colour, moved by two and three pixels and drawn behind the actor. A soft shadow separates them from other
// bodies close by.
class ActorOutline : public Node2D {
public:
    static constexpr Color LINE{1, 0.93, 0.6}, DARK{0.02, 0.03, 0.1};
    static constexpr double RADIUS = 60, ENERGY = 0.8;  // px

    double strength = 0;  // 0 to 1; the outline fades towards it

    ActorOutline(Actor* actor, WeaponRig* rig, Color line = LINE);

private:
    struct Edge {
        Sprite* of;
        Vec2 out;  // px
        Color color;
        Sprite* line;
    };
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;

    Node2D* _hand;  // rotates the weapon
    LightSource* _light = nullptr;
    std::vector<Edge> _edges;
    double _shown = 0;
};
