#pragma once
#include "game/world/lands/land_part.h"
#include "game/world/lands/ship/curse_map.h"
#include "game/world/lands/ship/ship_deeds.h"

class Boss;
class Monster;

// The decks of the ghost ship, from the cave with the beach down to the bilge with the pump. Each deck is a
// zone of the ship's map.
enum class Deck : int8_t { NONE = -1, CAVE, UPPER, GUNS, CREW, HOLD, BILGE };

// The story of the ghost ship: how far the hero has come in it, and on which deck he is. This land part is created
// before the other parts of the ship (`ShipPart`), which read its fields and connect to its signals.
class ShipCurse : public SolePart<ShipCurse> {
public:
    // The phases of the story. RIDDLES: the hero looks for three coins and returns them to their chest, which breaks
    // the curse. CAPTAIN: he fights the captain. ESCAPE: he flees from the sinking ship. SOUL: he fights the captain's
    // soul on the beach. OVER: the soul is defeated.
    enum Phase : uint8_t { RIDDLES, CAPTAIN, ESCAPE, SOUL, OVER };
    Phase phase = RIDDLES;  // never goes back
    ShipDeeds deeds;
    Deck deck = Deck::NONE;  // deck on which the hero is, or was last; NONE until he has arrived
    int monster_level = 70;  // level of the monsters and of the traps' damage
    std::shared_ptr<CurseMap> map;

    // Emitted when the hero comes to another deck, and when he arrives on the ship. Most traps then begin anew, so that
    // he sees their warnings.
    Signal<> deck_entered;
    Signal<Phase> phase_begun;   // emitted with the new phase when it has begun
    void start_phase(Phase to);  // begins a phase

    Deck deck_of(Cell cell) const;
    const CurseMap::Zone& zone(Deck deck) const { return map->zones[size_t(_zones[size_t(deck)])]; }
    std::vector<Cell> ground(Deck deck) const;  // all ground cells of that deck, including blocked ones
    // Adds a monster at the walkable position nearest to `at`. If `aware` is true, it has already noticed the hero.
    Monster* add_monster(Id kind, Vec2 at, bool aware = true);
    // Adds the boss of the current phase. The boss is a goal of the golden arrow until its death. If `last` is true,
    // its death clears the map.
    Monster* add_boss(Id kind, Vec2 at, bool last);

    void build(Level& level) override;
    void settle(Level& level, Random& affixes) override;
    void live(double delta, Player* hero) override;
    std::string goal() const override;
    std::string trail() const override;

    // --- for the ship's monsters, which use the powder kegs, the leaning deck and the lanterns in their attacks

    // True if the hero is on the deck to which the position `at` belongs.
    bool hero_on_deck_of(Vec2 at) const { return deck_of(MapGrid::cell_of(at)) == deck; }
    // These functions refer to a powder keg by its index; -1: none.
    int keg_on_line(Vec2 from, Vec2 to) const;  // the first keg that a shot from `from` to `to` would hit
    int keg_near(Vec2 at, double px) const;     // the nearest keg within `px`
    Vec2 keg_at(int keg) const;                 // position of that keg, px
    void blow_keg(int keg);                     // makes that keg explode

    void tilt(bool push);  // announces a lurch of the ship (`LeaningDeck::tilt`)
    void deck_sinks();     // announces that the sea will flood more of the upper deck

    // These functions refer to the lanterns on the beach (`SoulLanterns`) by their index.
    bool in_light(Vec2 at) const;        // true if a burning lantern lights that point
    int blow_out(Vec2 from);             // see `SoulLanterns::blow`
    Vec2 lantern_at(int lantern) const;  // position of that lantern, px
    void set_fog(bool on);               // in fog, the lanterns light smaller circles

protected:
    void _enter() override;
    void _exit() override;

private:
    void _update_skeletons() const;
    void _show_intro();
    Ref<Level> _level;
    int _zones[6] = {};  // index of each deck's zone in `map->zones`
};
