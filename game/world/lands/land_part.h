#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "game/core/status_line.h"

#include <vector>

class Level;
class MapGrid;
class Player;

// Something that a land has beside its ground and its monsters: a tide, the cold, ferries, falling
// ash. A region asks for it by a key of its record. It is made with the level, lives on it and is
// parked with it. The steps come in this order; each takes the ground before the next.
class LandPart : public Node2D {
public:
    virtual void shape(MapGrid& grid) {}                       // before the ground is painted: canals, huts
    virtual void build(Level& level) {}                        // on the painted ground
    virtual void furnish(Level& level) {}                      // among chests and urns
    virtual void people(Level& level, Random& affixes) {}      // once the packs stand there

    virtual void live(double delta, Player* hero) {}           // each tick while the hero lives
    virtual double revive_wait(Vec2 at) const { return 0; }    // s until one may stand up there
    virtual StatusLine line() const { return {}; }             // under the minimap

    static std::vector<LandPart*> of(const Dict& region);      // what its record asks for, in their order
};
