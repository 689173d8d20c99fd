#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

class Actor;
class MapGrid;
class Rafts;

// Draws the effects of bodies in shallow water: the water hides their feet, rings spread from their steps,
// and the water splashes where they land after a jump.
class Wading : public Node2D {
public:
    // For the basin of `Shallows`, which is covered with water except for the rafts.
    Wading(Node2D* actors, Rafts* rafts);
    Wading(Node2D* actors, MapGrid* pools);  // for a map with shallow pools
    double level = 0;                        // level of the flood, 0 to 1

    static double above(const Actor* actor);  // px by which a body is drawn above the ground

protected:
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    struct Wader {
        Ref<Actor> who;
        Vec2 at;                               // px, in the previous frame
        double next_ring = 0, next_spray = 0;  // s until its next ring; s until its next splash
        bool aloft = false;
    };
    struct Ring {
        Vec2 at;
        double size, age = 0;  // px; s since the ring began
    };
    void _frame(double delta) override;
    static void _dry(Actor* actor);
    Wader& _known(Actor* actor);
    void _wade(Wader& wader, double delta);
    void _ring(Vec2 at, double size);

    Ref<Node2D> _actors;
    Ref<Rafts> _rafts;
    Ref<MapGrid> _pools;
    std::vector<Wader> _waders;
    std::vector<Ring> _rings;
};
