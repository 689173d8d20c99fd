#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

class Actor;
class MapGrid;
class Rafts;

// Whoever stands in shallow water: it hides his feet, rings run from his steps, and it splashes where he lands.
class Wading : public Node2D {
public:
    Wading(Node2D* actors, Rafts* rafts);                  // in a basin: everybody
    Wading(Node2D* actors, MapGrid* pools);                // in the pools of a land
    double level = 0;                                      // of a flood, 0 to 1

    static double above(const Actor* actor);               // px that one sees it over the ground

protected:
    void _exit() override;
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
