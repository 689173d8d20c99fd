#pragma once
#include "game/world/lands/ground_part.h"

class BasinWater;
class FloodEdge;
class Rafts;
class Wading;

// The basin in which `WaterLord` fights. Its water is shallow until the boss calls a flood. While the basin is full,
// the hero can drown wherever there is no raft.
class Shallows : public SolePart<Shallows, GroundPart> {
public:
    struct Flood {
        double warn = 1.5, rise = 4.5, hold = 6, fall = 2.5;  // s: length of each phase
        double drift = 38;                                    // px/s of the rafts
    };
    void flood(const Flood& flood);
    void stop_flood();  // ends the flood at once
    bool flooding() const { return _phase != CALM; }
    double level() const { return _level; }  // water level, 0 to 1
    const Rafts* rafts() const { return _rafts; }

    void build(Level& level) override;
    void run(double delta) override;
    void live(double delta, Player* hero) override;
    // While the basin is full, or will be in a moment: s until the water begins to fall.
    double revive_wait(Vec2 at) const override;
    bool deadly(Vec2 at) const override;

private:
    enum Phase : uint8_t { CALM, WARN, RISE, FULL, FALL };
    void _go(Phase phase);
    void _set_level(double level);
    void _rumble(double delta, double power);
    void _drown(Player* hero);

    Phase _phase = CALM;
    Flood _flood;
    double _t = 0, _level = 0, _next_rumble = 0;  // s in this phase; water level, 0 to 1; s until the next rumble
    int64_t _drowned_at = -1000;                  // ms: time at which the hero last drowned
    BasinWater* _water = nullptr;
    FloodEdge* _edge = nullptr;
    Rafts* _rafts = nullptr;
    Wading* _wading = nullptr;
};
