#pragma once
#include "game/actors/monsters/boss.h"
#include "game/world/lands/coast/drown.h"

#include <unordered_set>

class AltarStake;
class WaterPatch;

// Boss of act 5. His arena has six platforms around a centre that always stays dry. In the first two phases he floods
// single platforms by reading names from a register. In the second phase, an undertow also drags the hero or an ally
// away from the centre, unless the victim stands beside a stake with a person bound to it (`AltarStake`). In the third
// phase, the great tide floods everything around the centre, part by part. Near the end he reads the last page of the
// register, which hits the hero unless he is in the centre.
//
// tide_lord.cpp has the fight, tide_lord_book.cpp the moves of the register and the great tide.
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
    // Tiles: radius of a platform ("pad"), and of the arena's dry centre.
    static constexpr double PAD_RADIUS = 2.6, CENTRE_RADIUS = 2.2;
    static constexpr double RING_RADII[] = {5.4, 4.2, 3.2};  // tiles: outer radius of each ring around the centre
    // px: how far he throws a lot; how near to a stake an actor is safe from the undertow.
    static constexpr double LOT_LENGTH = 8 * TILE, STAKE_SHELTER = 1.6 * TILE;

    void _set_passable(bool passes);
    void _drown_hero(double delta);
    void _drag_away(Actor* target);
    void _begin_phase(int next);
    Vec2 _choose_move(Actor* target);
    void _slap(Vec2 toward);

    // --- the register: names, lots, drowned monsters, the last page

    void _call_name(Vec2 hero);
    void _say_name(const std::string& name);
    void _throw_lot(Actor* target);
    void _give_lot(Actor* target, Vec2 toward);
    void _call_drowned(int count);
    void _throw_drowned(Vec2 at);
    void _read_last_page();
    void _hit_with_last_page();

    // --- the stakes and the water of the arena

    void _raise_stakes();
    void _sink_stakes();
    void _on_stake_opened(class Breakable* stake, Vec2 dir);
    int _stake_count() const;
    void _update_rings();
    void _begin_great_tide();
    void _clean_up();

    Vec2 _pads[PADS];  // px: centre of each platform
    // The ground that can be flooded: platforms, walkways to the platforms, rings. The outermost ring is the first one.
    std::vector<Ref<WaterPatch>> _pad_water, _way_water, _ring_water;
    std::unordered_set<Cell> _centre;
    std::vector<Ref<AltarStake>> _stakes;
    std::vector<Ref<WaterPatch>> _flood_queue;  // what the great tide still has to flood, in this order
    RefSet<Node2D> _marks;         // nodes that must disappear with the fight: names, lots, the centre's edge
    Foothold _foothold;            // decides when the hero drowns in the flood
    double _undertow_left = 0;     // s for which the undertow still drags
    Ref<Actor> _undertow_victim;   // the hero or ally whom the undertow drags
    bool _last_page_read = false;  // he has read the last page
};
