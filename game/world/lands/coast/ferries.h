#pragma once
#include "game/ground/map_grid.h"
#include "game/world/lands/land_part.h"

// Canals that nobody can walk through, each with a boat that goes to and fro.
class Ferries : public LandPart {
public:
    void shape(MapGrid& grid) override;
    void furnish(Level& level) override;

private:
    static constexpr int WORD_GAP = 1200;               // ms between two words that a skill won't do on board
    struct Crossing {
        Vec2 a, b;                                      // px, where the boat lands
        Vec2 land_a, land_b;                            // where one steps ashore
    };
    bool _cut(MapGrid& grid, const MapLink& link);
    void _on_refused(std::string skill);
    std::vector<Crossing> _crossings;
    int64_t _said_at = -10'000;                         // ms
};
