#pragma once
#include "engine/canvas/node2d.h"

// One light of the light map, riding on whatever carries it: the hero, a fire, a drop. It draws
// nothing by itself. Its owner may change it at any time, hide it, or free it with its parent.
class LightSource : public Node2D {
public:
    Color color{1, 0.75, 0.45};
    double radius = 96;          // px, horizontally
    double energy = 1;           // 0 switches it off
    double flicker = 0;          // how deep, 0 is steady
    bool tells = false;          // a rule hangs on how far it shines: who has turned the lights off sees it, too

    LightSource();
    static LightSource* attach(Node* parent, Color color, double radius, double energy = 1, double flicker = 0, Vec2 offset = {});

    struct Sample {
        double radius, energy;
    };
    Sample sample(double seconds) const;      // as it flickers at that moment

private:
    double _phase;
};
