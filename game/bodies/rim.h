#pragma once
#include "engine/canvas/sprite.h"

class Actor;
class LightSource;
class WeaponRig;

// Keeps somebody from being lost in a throng: a thin line of light round him and all he holds,
// between two dark ones, so that it shows on snow as on black earth, and a little light about him.
// The lines are his own pictures in one colour, two and three pixels further out, behind him; a soft shade
// parts them from whoever stands close.
class Rim : public Node2D {
public:
    static constexpr Color LINE{1, 0.93, 0.6}, DARK{0.02, 0.03, 0.1};
    static constexpr double RADIUS = 60, ENERGY = 0.8;        // px

    double strength = 0;                    // 0 to 1, where it goes

    Rim(Actor* actor, WeaponRig* rig, Color line = LINE);

private:
    struct Edge {
        Sprite* of;
        Vec2 out;                           // px
        Color color;
        Sprite* line;
    };
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;

    Node2D* _hand;                          // what turns the weapon
    LightSource* _light = nullptr;
    std::vector<Edge> _edges;
    double _shown = 0;
};
