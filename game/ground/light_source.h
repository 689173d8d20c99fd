#pragma once
#include "engine/canvas/node2d.h"

// A light that moves with its parent, such as the hero or a fire. `Lighting` draws it. The parent may change the
// fields or hide the light at any time.
class LightSource : public Node2D {
public:
    Color color{1, 0.75, 0.45};
    double radius = 96;  // px, horizontally; vertically it is 3/4 of that
    double energy = 1;   // brightness; 0: off
    double flicker = 0;  // 0 to 1: share by which the brightness changes; the radius changes by half of that
    // True: it is drawn even if the player has switched lighting off in the settings. This is for lights whose radius
    // matters in the game, such as the warmth of a fire.
    bool always_drawn = false;

    LightSource();
    static LightSource* attach(Node* parent, Color color, double radius, double energy = 1, double flicker = 0,
                               Vec2 offset = {});

    struct Sample {
        double radius, energy;
    };
    Sample sample(double seconds) const;  // radius and brightness at this time, with the flicker

private:
    double _phase;
};
