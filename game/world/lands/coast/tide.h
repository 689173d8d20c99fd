#pragma once
#include "engine/tree/signal.h"
#include "game/ground/map_grid.h"
#include "game/world/lands/coast/drown.h"
#include "game/world/lands/ground_part.h"

class TileLayer;

// The tide of the drowned coast. The sea usually floods the fords between the blocks of the map for five seconds in
// every twenty, and bells can delay it. The water rises visibly for three seconds before the flood. Some fords have
// pontoons, which are stuck in mud while the ford is dry. During a flood they float, and the hero can walk on them. The
// other fords are marked by damp sand, and the hero drowns if he stands there during a flood.
class Tide : public SolePart<Tide, GroundPart> {
public:
    // s: from flood to flood; length of a flood; length of the warning; extra dry time at the beginning.
    static constexpr double PERIOD = 20, FLOOD = 5, WARN = 3, FIRST_DRY = 6;
    enum Phase : uint8_t { DRY, WARNING, FLOODED };

    // The low ground between two neighbouring blocks.
    struct Link {
        std::vector<Cell> cells;
        Vec2 center;  // px
        bool pontoon = false;
        Cell blocks[2];
    };
    std::vector<Link> links;
    std::vector<Cell> cells;  // all cells that the tide floods
    std::string extra;        // text that another land part adds below this part's status line
    Signal<> warned, flooded, ebbed;

    static bool wanted(const Dict& region, const MapGrid& grid);

    Phase phase() const { return _phase; }
    bool has_cell(Cell cell) const { return _all.contains(cell); }
    // True if the hero drowns on that cell during a flood.
    bool drowns(Cell cell) const { return has_cell(cell) && !_pontoons.contains(cell); }
    bool wet(Cell cell) const { return _phase == FLOODED && has_cell(cell); }
    // True if a pontoon lies in mud on that cell.
    bool is_mire(Cell cell) const { return _phase != FLOODED && _pontoons.contains(cell); }
    // Postpones the next flood. Returns false during a flood, or if the tide waits for its tutorial.
    bool delay(double seconds);
    double until_flood() const;  // s; 0 during a flood
    double until_ebb() const;    // s; 0 while the ground isn't flooded

    void build(Level& level) override;
    void furnish(Level& level) override;
    void people(Level& level, Random& affixes) override;
    void settle(Level& level, Random& affixes) override;
    void run(double delta) override;
    void live(double delta, Player* hero) override;
    StatusLine line() const override;
    double revive_wait(Vec2 at) const override;
    Vec2 dry_spot(Vec2 at) const override;
    bool deadly(Vec2 at) const override;

private:
    static constexpr int TUTORIAL_NEAR = 4;       // cells from the water at which the tutorial begins
    static constexpr double TUTORIAL_RATE = 0.5;  // factor on the tide's speed until the first flood of the tutorial

    // --- tide.cpp: the flooded ground, timing and drawing

    void _collect_cells(const Dict& record);
    std::vector<uint8_t> _pick_pontoons(double share) const;
    void _paint();
    void _paint_damp_sand();
    void _show_water();
    void _announce();
    bool _near_water(Vec2 at) const;
    Phase _phase_now() const;

    // --- tide_life.cpp: what the tide does to the hero; its monsters and chests

    void _stop_walk_at_water();
    void _send_dead(const Link& link);
    std::vector<Cell> _scatter(const char* purpose, int count, double gap, bool pontoons) const;

    // --- state

    Foothold _foothold;
    Ref<Level> _level;
    std::unordered_set<Cell> _all;
    // Cells with pontoons, each with the direction of its link (see `MapLink`).
    std::unordered_map<Cell, int> _pontoons;
    TileLayer *_shallow = nullptr, *_deep = nullptr, *_afloat = nullptr, *_sunk = nullptr;
    double _clock = -FIRST_DRY;  // s since the last flood ended, less what bells have delayed the next one
    double _rate = 1;            // speed of `_clock`
    double _bell_delay = 0;      // s by which bells have postponed the next flood
    Phase _phase = DRY;
    bool _waits_for_tutorial = false;  // the tide waits until the hero comes near the water, where its tutorial begins
    bool _in_tutorial = false;         // the tutorial is under way, until the end of the first flood
    double _mud_message_in = 0;        // s until the message about the mud may be repeated
    // For each link: 1 if its drowned monsters have already come during this flood.
    std::vector<uint8_t> _dead_came;
};
