#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "game/core/status_line.h"

#include <vector>

class LandHost;
class Level;
class MapGrid;
class Player;

// Base class of the special rules of a level: a tide, the cold, ferries, falling ash, the moving parts of a boss stage.
// A region's record asks for most land parts with a key; land_parts.cpp lists the keys. The part is created with the
// level, is drawn directly above the ground unless it sets `z`, and is kept or freed together with the level.
class LandPart : public Node2D {
public:
    LandHost* host = nullptr;  // gives access to the hero, the HUD, the monsters and the windows

    // --- building the level, in this order

    // Earlier steps take ground that later ones must avoid. The comments tell when a step comes on a generated map. The
    // ghost ship's map is drawn by hand: for her parts, `shape` and `furnish` aren't called.
    //
    // `affixes` is the random generator for the monsters that a part places. For everything else, a part creates its
    // own, such as Random(hash_of({grid.seed, "ferries"})).
    virtual void shape(MapGrid& grid) {}                   // before the ground is painted; may change the map
    virtual void build(Level& level) {}                    // after the ground is painted
    virtual void furnish(Level& level) {}                  // after chests and urns are placed
    virtual void people(Level& level, Random& affixes) {}  // after the packs and the boss are placed
    virtual void settle(Level& level, Random& affixes) {}  // last, after quest objects and the named monster

    // --- while the level is played

    virtual void run(double delta) {}                 // each tick, also under the death screen, but not in other pauses
    virtual void live(double delta, Player* hero) {}  // each tick while the hero lives; may kill him
    // Warning line under the minimap. If several parts return one, the last part's line is shown.
    virtual StatusLine line() const { return {}; }
    // Goal that the quest tracker shows instead of the map's usual goal, until the map is cleared.
    virtual std::string goal() const { return ""; }
    virtual bool keeps_clear(Vec2 at) const { return false; }  // true where the portal of a cleared map shouldn't open
    // Returns `at` or, if this part can flood `at`, a dry place near it if there is one.
    virtual Vec2 dry_spot(Vec2 at) const { return at; }
    virtual Color sky(Color ambient) const { return ambient; }  // returns the ambient light with the part's changes
    virtual void story_changed() {}                             // called by `LandHost::quest_update`
    // State of this part for crash reports, such as " 风 gust 2.1".
    virtual std::string trail() const { return ""; }

    // --- after the hero's death

    virtual double revive_wait(Vec2 at) const { return 0; }  // s until it is safe to revive at `at`
    // Text shown during `revive_wait`, such as "等风停"; empty: the usual text.
    virtual std::string wait_text() const { return ""; }
    // Position at which the hero can revive after dying at `at`, without going back to the town; NOWHERE: none.
    virtual Vec2 revive_spot(Vec2 at) const { return NOWHERE; }
    virtual std::string revive_text() const { return ""; }  // text of the button for `revive_spot`
    // Called when the hero has revived in this level. `at_spot`: true if he revived at a `revive_spot`, false if he
    // revived where he died.
    virtual void revived(bool at_spot) {}

    // Sets whether other code finds this part as `current` (see `SolePart`).
    virtual void set_current(bool on) {}

    // Creates the parts that the region's record asks for, in the order of land_parts.cpp.
    static std::vector<LandPart*> of(const Dict& region, LandHost* host);
};

// Base class of land parts that other code needs to find. `Frost::current` is the cold of the level that the hero is
// in, or null if that level has none. While a level is built, `current` is the part of the new level. A level can have
// only one part of such a class.
template <class T, class Base = LandPart>
class SolePart : public Base {
public:
    static inline Ref<T> current;
    void set_current(bool on) final {
        if (on)
            current = static_cast<T*>(this);
        else if (current == this)  // `current` may already be the part of the next level
            current = nullptr;
    }

protected:
    void _enter() override {
        Base::_enter();
        set_current(true);
    }
    void _exit() override {
        set_current(false);
        Base::_exit();
    }
};
