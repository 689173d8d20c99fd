#pragma once
#include "game/actors/monsters/monster.h"
#include "game/combat/combat.h"
#include "game/ground/map_grid.h"

// The arena that most fight tests use: open ground with a wall around it and both effect layers. Time only passes
// when the test says so, random numbers repeat, and nothing is drawn. The whole game is reset before and after.
//
//     Arena arena;
//     Monster* wolf = arena.monster("wolf", arena.middle());
//     wolf->take_damage({10});
//     arena.run(0.5);
class Arena {
public:
    explicit Arena(int cells = 24, uint64_t seed = 1);
    ~Arena();

    Land land;  // rules of the land in which the fight takes place
    MapGrid& map;
    Node2D* actors = nullptr;  // y-sorted, between the two effect layers

    Vec2 middle() const { return map.size_px() / 2; }
    template <class T>
    T* place(T* node, Vec2 at) {
        node->set_position(at);
        return actors->add_child(node);
    }
    Monster* monster(Id kind, Vec2 at, int level = 1);

    static void step(int frames = 1);  // each frame runs one tick and one frame step
    static void run(double seconds);
    static void draw();  // runs every _draw, without graphics
    template <class T>
    static std::vector<T*> effects() {  // all effects of a kind, on both layers
        std::vector<T*> found;
        for (Node2D* layer : {Combat::fx_ground.get(), Combat::fx_air.get()})
            for (Node* node : layer->children())
                if (auto* effect = dynamic_cast<T*>(node); effect && !effect->is_freeing())
                    found.push_back(effect);
        return found;
    }
};
