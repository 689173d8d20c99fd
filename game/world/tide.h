#pragma once
#include "engine/canvas/node2d.h"
#include "game/world/map/map_grid.h"

// The tide of the drowned coast. None: dry land.
class Tide : public Node2D {
public:
    static inline Ref<Tide> current;
    virtual bool has_cell(Cell cell) const { return false; }       // it floods that one
    virtual bool wet(Cell cell) const { return false; }            // it is flooded now
    virtual double revive_wait(Cell cell) const { return 0; }      // s until one may stand up there
};
