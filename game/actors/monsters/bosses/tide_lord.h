#pragma once
#include "game/actors/monsters/boss.h"
#include "game/world/lands/coast/drown.h"

#include <unordered_set>

class AltarStake;
class WaterPatch;

// The end of act 5: he reads from a register, and whom he names the sea takes. Six platforms round a
// dry heart: first a name floods one of them, then stakes hold the undertow, then the great tide comes
// for everything, and the last page for whoever isn't in the middle.
class TideLord : public Boss {
public:
    int phase = 1;
    void setup_arena(Level& level) override;
    StatusLine tide_text() const override;
    void reset_fight() override;

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _on_died() override;
    bool _endures() const override { return phase == 3; }

private:
    static constexpr int PADS = 6, RINGS = 3;
    static constexpr double SLAP_HALF = 0.9;
    static constexpr double PAD = 2.6, CORE = 2.2;                  // tiles
    static constexpr double OUTER[] = {5.4, 4.2, 3.2};              // tiles, of each ring
    static constexpr double LOT_LENGTH = 8 * TILE, SHELTER = 1.6 * TILE;

    void _let_pass(bool passes);
    void _drown_hero(double delta);
    void _drag_out(Actor* target);
    void _begin_phase(int next);
    Vec2 _choose(Actor* target);
    void _slap(Vec2 toward);

    // the register
    void _call_name(Vec2 hero);
    void _say(const std::string& name);
    void _throw_lot(Actor* target);
    void _mark(Actor* target, Vec2 toward);
    void _call_drowned(int count);
    void _throw_drowned(Vec2 at);
    void _last_page();
    void _strike_page();

    // the water
    void _raise_stakes();
    void _sink_stakes();
    void _on_stake(class Breakable* stake, Vec2 dir);
    int _standing() const;
    void _hold_rings();
    void _begin_great_tide();
    void _calm();

    Vec2 _pads[PADS];
    std::vector<Ref<WaterPatch>> _pad_water, _way_water, _ring_water;
    std::unordered_set<Cell> _core;
    std::vector<Ref<AltarStake>> _stakes;
    std::vector<Ref<WaterPatch>> _queue;                // whom the great tide takes next
    RefSet<Node2D> _marks;                              // names, straws, the dry rim
    Foothold _foothold;                                 // the hero's
    double _undertow = 0;                               // s
    Ref<Actor> _swept;                                  // whom it drags
    bool _page_read = false;
};
