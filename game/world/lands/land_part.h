#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "game/core/status_line.h"

#include <vector>

class LandHost;
class Level;
class MapGrid;
class Player;

// Something that a land has beside its ground and its monsters: a tide, the cold, ferries, falling
// ash, what moves on a stage. A region asks for it by a key of its record (land_parts.cpp). It is made
// with the level, lives on it right above the ground, and is parked with it.
class LandPart : public Node2D {
public:
    LandHost* host = nullptr;                                  // the game around it

    // --- building the level, in this order; each takes the ground before the next
    virtual void shape(MapGrid& grid) {}                       // before the ground is painted: canals, huts
    virtual void build(Level& level) {}                        // on the painted ground
    virtual void furnish(Level& level) {}                      // among chests and urns
    virtual void people(Level& level, Random& affixes) {}      // once the packs and the boss stand there
    virtual void settle(Level& level, Random& affixes) {}      // last: the story's things and the named one have their places

    // --- while it is played
    virtual void run(double delta) {}                          // each tick, also while the hero lies dead
    virtual void live(double delta, Player* hero) {}           // then, each tick while he lives; it may kill him
    virtual StatusLine line() const { return {}; }                   // under the minimap; the last part that has one wins
    virtual std::string goal() const { return ""; }                  // what there is to do here, instead of a way to its end
    virtual bool keeps_clear(Vec2 at) const { return false; }        // no portal opens there
    virtual Color sky(Color ambient) const { return ambient; }       // what it makes of the region's light
    virtual void story_moved() {}                              // a quest, a flag or a thing of the story has changed
    virtual std::string trail() const { return ""; }           // what the crash trail should know: " 风 gust 2.1"

    // --- when he has fallen
    virtual double revive_wait(Vec2 at) const { return 0; }    // s until one may stand up there; asked anew all the time
    virtual std::string wait_text() const { return ""; }       // "等风停"; empty: as the death screen has it
    virtual Vec2 revive_spot(Vec2 at) const { return NOWHERE; }       // where one gets up after a fall there; NOWHERE: in the town
    virtual std::string revive_text() const { return ""; }     // on the button that leads to it
    virtual void revived(bool at_spot) {}                      // there, or where he fell

    static std::vector<LandPart*> of(const Dict& region, LandHost* host);      // what its record asks for, in their order
};

// One that everybody may ask, wherever he is: `Frost::current` is that of the level in play, or none.
template <class T, class Base = LandPart>
class SolePart : public Base {
public:
    static inline Ref<T> current;

protected:
    void _enter() override {
        Base::_enter();
        current = static_cast<T*>(this);
    }
    void _exit() override {
        if (current.get() == this)              // the next level may be there already
            current = nullptr;
        Base::_exit();
    }
};
