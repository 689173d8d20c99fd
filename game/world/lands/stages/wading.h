#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

class Actor;
class Rafts;

// Everybody in the basin stands in water: it hides their feet, rings run from their steps, and it splashes
// where they land.
class Wading : public Node2D {
public:
    Wading(Node2D* actors, Rafts* rafts) : _actors(actors), _rafts(rafts) {}
    double level = 0;                                      // of a flood, 0 to 1

    static double above(const Actor* actor);               // px that one sees it over the ground
    static void dry(Actor* actor);                         // it leaves the basin

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Wader {
        Ref<Actor> who;
        Vec2 at;                                           // a frame ago
        double next_ring = 0, next_spray = 0;              // s
        bool aloft = false;
    };
    struct Ring {
        Vec2 at;
        double size, age = 0;                              // px, s
    };
    void _frame(double delta) override;
    Wader& _known(Actor* actor);
    void _wade(Wader& wader, double delta);
    void _ring(Vec2 at, double size);

    Ref<Node2D> _actors;
    Ref<Rafts> _rafts;
    std::vector<Wader> _waders;
    std::vector<Ring> _rings;
};
