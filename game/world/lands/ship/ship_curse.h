#pragma once
#include "game/world/lands/land_part.h"
#include "game/world/lands/ship/curse_map.h"
#include "game/world/lands/ship/ship_deeds.h"

class Boss;
class Monster;

// The decks of the ghost ship, from the cave with the beach down to the bilge with the pump. Each deck is a
// zone of the ship's map.
enum class Deck : int8_t { NONE = -1, CAVE, UPPER, GUNS, CREW, HOLD, BILGE };

// The curse of the ghost ship, and how far the hero has undone it. This is the first of the ship's parts. The
// others (`ShipPart`) ask it where the hero is and what he has done, and its signals tell them when the phase
// changes.
class ShipCurse : public SolePart<ShipCurse> {
public:
    // The phases of the story on the ship. RIDDLES: the hero looks for three coins and returns them to their
    // chest. CAPTAIN: he fights the captain. ESCAPE: the ship sinks. SOUL: he fights the captain's soul on
    // the beach.
    enum Phase : uint8_t { RIDDLES, CAPTAIN, ESCAPE, SOUL, OVER };
    Phase phase = RIDDLES;  // only advances
    ShipDeeds deeds;
    Deck deck = Deck::NONE;  // deck on which the hero is, or was last
    int monster_level = 70;
    std::shared_ptr<CurseMap> map;

    // Emitted when the hero comes to another deck or back to the ship. Parts then cancel attacks that they
    // had announced.
    Signal<> came;
    Signal<Phase> turned;  // emitted when the phase has changed
    void turn(Phase to);   // starts a phase

    Deck deck_of(Cell cell) const;
    const CurseMap::Zone& zone(Deck deck) const { return map->zones[size_t(_zones[size_t(deck)])]; }
    std::vector<Cell> ground(Deck deck) const;           // all ground cells of that deck, including blocked ones
    Monster* call(Id kind, Vec2 at, bool aware = true);  // adds a monster at the nearest free spot
    Monster* call_lord(Id kind, Vec2 at, bool last);     // adds the ship's boss; the golden arrow points at him

    void build(Level& level) override;
    void settle(Level& level, Random& affixes) override;
    void live(double delta, Player* hero) override;
    std::string goal() const override;
    std::string trail() const override;

    // --- for the monsters of the ship, which use her powder kegs, her deck and her lanterns in their attacks

    bool hero_beside(Vec2 at) const { return deck_of(MapGrid::cell_of(at)) == deck; }  // the hero is on the same deck
    // These functions refer to a powder keg by its index; -1: none.
    int keg_on_line(Vec2 from, Vec2 to) const;  // the first keg on that line
    int keg_near(Vec2 at, double px) const;
    Vec2 keg_at(int keg) const;
    void blow_keg(int keg);

    void tilt(bool north);  // tilts the deck; `north`: bodies slide that way
    void deck_sinks();

    // These functions refer to a lantern on the beach by its index.
    bool in_light(Vec2 at) const;
    // The nearest burning lantern begins to go out. Returns its index, or -1 if all are out or going out already.
    int blow_out(Vec2 from);
    Vec2 lantern_at(int lantern) const;
    void set_fog(bool on);  // in fog the lanterns light a smaller circle

protected:
    void _enter() override;
    void _exit() override;

private:
    void _rule_the_dead() const;
    void _welcome();
    Ref<Level> _level;
    int _zones[6] = {};  // index of each deck's zone in `map->zones`
};
