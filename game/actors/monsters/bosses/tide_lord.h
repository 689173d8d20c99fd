#pragma once
#include "game/actors/monsters/boss.h"
#include "game/world/lands/coast/drown.h"

#include <unordered_set>

class AltarStake;
class WaterPatch;

// Boss of act 5. The arena has six platforms around a dry centre. In the first phase he reads names from a
// register, and each name floods a platform. In the second an undertow drags the hero, from which stakes
// protect him. In the third the tide floods everything around the centre, part by part, and the last page hits
// the hero if he isn't in the centre.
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
    bool _soreness_fades_slowly() const override { return phase == 3; }

private:
    static constexpr int PADS = 6, RINGS = 3;
    static constexpr double SLAP_HALF = 0.9;
    static constexpr double PAD = 2.6, CORE = 2.2;      // tiles
    static constexpr double OUTER[] = {5.4, 4.2, 3.2};  // tiles, outer radius of each ring
    static constexpr double LOT_LENGTH = 8 * TILE, SHELTER = 1.6 * TILE;

    void _let_pass(bool passes);
    void _drown_hero(double delta);
    void _drag_out(Actor* target);
    void _begin_phase(int next);
    Vec2 _choose(Actor* target);
    void _slap(Vec2 toward);

    // functions for the register
    void _call_name(Vec2 hero);
    void _say(const std::string& name);
    void _throw_lot(Actor* target);
    void _mark(Actor* target, Vec2 toward);
    void _call_drowned(int count);
    void _throw_drowned(Vec2 at);
    void _last_page();
    void _strike_page();

    // functions for the water of the arena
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
    std::vector<Ref<WaterPatch>> _queue;  // parts of the arena that the great tide floods next
    RefSet<Node2D> _marks;                // names in the water, lots, the rim of the centre
    Foothold _foothold;                   // decides when the hero drowns
    double _undertow = 0;                 // s of undertow left
    Ref<Actor> _swept;                    // the hero or ally whom the undertow drags now
    bool _page_read = false;
};
