#pragma once
#include "game/world/lands/land_part.h"
#include "game/world/lands/ship/curse_map.h"
#include "game/world/lands/ship/ship_calls.h"
#include "game/world/lands/ship/ship_deeds.h"

class Boss;
class Monster;

// Her zones, from the beach down to the pump.
enum class Deck : int8_t { NONE = -1, CAVE, UPPER, GUNS, CREW, HOLD, BILGE };

// The curse of the ghost ship, and how far the hero has undone it. It is the first of her parts; the
// others (ShipPart), a concern each, ask it where he is and what he has done, and hear from it when the
// night takes another turn.
class ShipCurse : public SolePart<ShipCurse>, public ShipCalls {
public:
    using SolePart::current;

    // Riddles lead to three coins; the chest that gets them back brings out the captain; his death sinks
    // the ship, and outside the cave his soul waits.
    enum Phase : uint8_t { RIDDLES, CAPTAIN, ESCAPE, SOUL, OVER };
    Phase phase = RIDDLES;                                 // never falls
    ShipDeeds deeds;
    Deck deck = Deck::NONE;                                // on which the hero is, or was last
    int monster_level = 70;
    std::shared_ptr<CurseMap> map;

    Signal<> came;                                         // to another deck, or back aboard: what warned him there is gone
    Signal<Phase> turned;
    void turn(Phase to);

    Deck deck_of(Cell cell) const;
    const CurseMap::Zone& zone(Deck deck) const { return map->zones[size_t(_zones[size_t(deck)])]; }
    std::vector<Cell> ground(Deck deck) const;             // of that deck, also where something stands
    Monster* call(Id kind, Vec2 at, bool aware = true);    // at the nearest free spot
    Monster* call_lord(Id kind, Vec2 at, bool last);       // the ship's boss from now on; the golden arrow leads to him

    void build(Level& level) override;
    void settle(Level& level, Random& affixes) override;
    void live(double delta, Player* hero) override;
    std::string goal() const override;
    std::string trail() const override;

    // What her crew asks goes to the parts that know.
    bool hero_beside(Vec2 at) const override { return deck_of(MapGrid::cell_of(at)) == deck; }
    int keg_on_line(Vec2 from, Vec2 to) const override;
    int keg_near(Vec2 at, double px) const override;
    Vec2 keg_at(int keg) const override;
    void blow_keg(int keg) override;
    void tilt(bool north) override;
    void deck_sinks() override;
    bool in_light(Vec2 at) const override;
    int blow_out(Vec2 from) override;
    Vec2 lantern_at(int lantern) const override;
    void set_fog(bool on) override;

protected:
    void _enter() override;
    void _exit() override;

private:
    void _rule_the_dead() const;
    void _welcome();
    Ref<Level> _level;
    int _zones[6] = {};                                    // of each deck in the map's list
};
