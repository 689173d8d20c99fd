#pragma once
#include "engine/canvas/node2d.h"
#include "engine/controls/control.h"
#include "game/world/map_grid.h"

#include <cstdint>
#include <vector>

class Actor;

// What the hero has seen of the level, and arrows to where he may want to go.
class Minimap : public Control {
public:
    bool exit_found = false;
    Vec2 next_spot = NOWHERE;              // px, the way on
    Vec2 side_spot = NOWHERE;              // the way into a side area
    bool side_arrow = false;
    std::vector<Ref<Actor>> mob_dots;
    Ref<Node2D> quest_npc;                 // whom the golden arrow points at
    void set_map(MapGrid* grid, const std::vector<uint8_t>& seen = {}, bool found = false) {
        exit_found = found;
        _seen = seen;
    }
    std::vector<uint8_t> seen_state() const { return _seen; }      // a cell each

private:
    std::vector<uint8_t> _seen;
};
