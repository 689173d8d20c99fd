#pragma once
#include "engine/canvas/node2d.h"

// A light that moves with its parent, such as the hero or a fire. It draws nothing itself; `Lighting` draws
// all of them. Its owner may change or hide it at any time.
class LightSource : public Node2D {
public:
    Color color{1, 0.75, 0.45};
    double radius = 96;  // px, horizontally
    double energy = 1;   // 0 switches it off
    double flicker = 0;  // depth of the flicker; 0: steady
    // True if the light is drawn even when the player has switched the lights off, because a rule of the game depends on
    // how far it shines.
    bool always_drawn = false;

    LightSource();
    static LightSource* attach(Node* parent, Color color, double radius, double energy = 1, double flicker = 0,
                               Vec2 offset = {});

    struct Sample {
        double radius, energy;
    };
    Sample sample(double seconds) const;  // with the flicker at that moment

private:
    double _phase;
};
