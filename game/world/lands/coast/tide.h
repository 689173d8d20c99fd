#pragma once
#include "engine/tree/signal.h"
#include "game/ground/map_grid.h"
#include "game/world/lands/coast/drown.h"
#include "game/world/lands/ground_part.h"

class TileLayer;

// The tide of the drowned coast. Where two blocks of the map meet, the ground is low: of twenty
// seconds the sea has it for five, and whoever stands there then is gone. Damp sand shows it at all
// times, and for three seconds one sees the water rise. On some docks planks lie there: stuck in the
// mud while it is dry, they float and carry when the water comes.
class Tide : public SolePart<Tide, GroundPart> {
public:
    static constexpr double PERIOD = 20, FLOOD = 5, WARN = 3, FIRST_DRY = 6;       // s
    enum Phase : uint8_t { DRY, WARNING, FLOODED };

    // Where two blocks meet.
    struct Link {
        std::vector<Cell> cells;
        Vec2 center;                                       // px
        bool pontoon = false;
        Cell blocks[2];
    };
    std::vector<Link> links;
    std::vector<Cell> cells;                               // all that it floods
    std::string extra;                                     // a further line for the HUD
    Signal<> warned, flooded, ebbed;

    static bool wanted(const Dict& region, const MapGrid& grid);

    static Vec2 dry(const Level& level, Vec2 at);          // there, or beside what floods

    Phase phase() const { return _phase; }
    bool has_cell(Cell cell) const { return _all.contains(cell); }
    bool drowns(Cell cell) const { return has_cell(cell) && !_pontoons.contains(cell); }       // when it is flooded
    bool wet(Cell cell) const { return _phase == FLOODED && has_cell(cell); }
    bool is_mire(Cell cell) const { return _phase != FLOODED && _pontoons.contains(cell); }
    bool delay(double seconds);                            // a bell rang; false when it is too late for that
    double until_flood() const;                            // s; 0 while it lasts
    double until_ebb() const;                              // s; 0 unless it is flooded

    void build(Level& level) override;
    void furnish(Level& level) override;
    void people(Level& level, Random& affixes) override;
    void settle(Level& level, Random& affixes) override;
    void run(double delta) override;
    void live(double delta, Player* hero) override;
    StatusLine line() const override;
    double revive_wait(Vec2 at) const override;
    bool deadly(Vec2 at) const override;

protected:
    void _enter() override;                                // where nothing floods, there is none

private:
    static constexpr int TEACH_NEAR = 4;                   // cells from the water at which the first lesson begins
    static constexpr double TEACH_RATE = 0.5;

    // tide.cpp: what it floods, its clock and its looks
    void _collect(const Dict& record);
    std::vector<uint8_t> _pick_pontoons(double share) const;
    void _paint();
    void _moisten();
    void _show();
    void _announce();
    bool _near_water(Vec2 at) const;
    Phase _phase_now() const;

    // tide_life.cpp: what it does to the hero, and who comes with it
    void _guard_walk();
    void _send_dead(const Link& link);
    std::vector<Cell> _scatter(const char* purpose, int count, double gap, bool pontoons) const;

    Foothold _foothold;
    Ref<Level> _level;
    std::unordered_set<Cell> _all;
    std::unordered_map<Cell, int> _pontoons;               // and the direction of their link
    TileLayer *_shallow = nullptr, *_deep = nullptr, *_afloat = nullptr, *_sunk = nullptr;
    double _clock = -FIRST_DRY, _rate = 1, _bell_delay = 0;        // s
    Phase _phase = DRY;
    bool _holding = false, _teaching = false;              // it waits for its first pupil
    double _mire_word = 0;                                 // s until the mud is spoken of again
    std::vector<uint8_t> _sent;                            // the links whose dead have come with this flood
};
