#pragma once
#include "engine/canvas/node2d.h"
#include "engine/tree/signal.h"

#include <vector>

// A walled room with one door, drawn on the ground.
class Cabin : public Node2D {
public:
    struct Ground {
        std::vector<Cell> walls, inside;
        Cell door{-1, -1};
    };
    explicit Cabin(Ground ground, const std::string& atlas = "assets/tiles/shared/cabin.png");

    const Ground ground;
    bool ambush = false;                // monsters wait for the hero to come to the door
    Signal<Cabin*> opened;              // emitted once when the hero comes to the door of a cabin with an ambush
    void light_lamp(Cell beside_door);  // adds a lamp beside the door, and marks it on the minimap

protected:
    void _ready() override;

private:
    static constexpr double NEAR = 2.2 * 32;  // px from the door at which the hero starts the ambush
    // Size of the floor's pattern in tiles of 16 px. In the atlas it is below the row of the walls.
    static constexpr Cell FLOOR{6, 4};
    enum Piece : uint8_t { SIDE_ON_TOP = 1, SIDE_ON_LEFT, CORNER, SILL, INNER };
    void _frame(double delta) override;
    void _lay_floor(class TileLayer* layer, Cell at);
    void _lay_wall(class TileLayer* layer, Cell cell, Cell low, Cell high);
    std::string _atlas;
};
