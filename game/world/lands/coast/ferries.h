#pragma once
#include "game/ground/map_grid.h"
#include "game/world/lands/land_part.h"

// Turns some fords into canals that can't be crossed on foot, each with a ferry.
class Ferries : public LandPart {
public:
    void shape(MapGrid& grid) override;
    void furnish(Level& level) override;

private:
    // ms: shortest time between two messages that a skill can't be used on a ferry.
    static constexpr int MESSAGE_GAP = 1200;
    struct Crossing {
        Vec2 a, b;            // px: where the boat lands on both sides
        Vec2 land_a, land_b;  // px: where the hero steps ashore
    };
    bool _dig_canal(MapGrid& grid, const MapLink& link);
    void _on_refused(std::string skill);
    std::vector<Crossing> _crossings;
    int64_t _message_at = -10'000;  // ms: time of the last such message
};
