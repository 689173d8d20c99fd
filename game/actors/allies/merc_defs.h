#pragma once
#include "engine/values/geometry.h"
#include "engine/values/random.h"
#include "game/core/stat_block.h"

// A kind of mercenary that can be hired.
struct MercKind {
    Id id;
    std::string name, tag, role;                              // texts that describe him in menus
    std::vector<std::pair<std::string, std::string>> skills;  // name and description of each
    double life = 1, dmg = 1, armor = 1;                      // factors on his stats
    double block = 0;                                         // added to the chance to block, percent
    double reach = 0;         // px between his body and the target's at which a melee attack hits
    double keep = 0;          // tiles: he backs off from a target nearer than 70 % of this distance
    double range = 0;         // tiles: he shoots at targets within this range
    std::vector<Id> weapons;  // ids of `WeaponDefs` that he can use
    Id start;                 // base item of the weapon that he has when he is hired
    double art_height = 26;   // px
    Vec2 hand;                // position of his hand, px from his feet
    bool shield = false;      // he always holds a shield
    std::string part;         // weapon that is always drawn in his hand; empty: the weapon that he wears
    Vec2 grip;                // px: point of the texture of `part` which lies in his hand
    double idle = 0;          // angle of that weapon while he doesn't attack, degrees

    std::string texture() const { return "assets/placeholder/characters/merc_" + id.text() + ".png"; }
};

// The rules for mercenaries: their kinds, costs, stats and gear. It also reads and changes the record of the hired
// mercenary in the hero's save. `Merc` is his body in the world.
class MercDefs {
public:
    static const std::vector<MercKind> KINDS;  // in the order in which they are offered
    static const std::vector<Id> SLOTS;
    static const MercKind& def(Id kind);  // returns the first one if `kind` is unknown
    static const std::string& name(Id kind) { return def(kind).name; }

    static Dict current();  // the record, with "kind", "down" and "equipped"; empty: nobody is hired
    static bool is_down() { return current().flag("down"_id); }  // true if he must be revived
    static StatBlock compute(Id kind, const Equipment& worn, int level);
    static bool uses(Id kind, Id stat);  // true if this stat has an effect on that kind of mercenary
    static int hire_cost(int level);
    static int revive_cost(int level);
    // These two charge the price and return an empty text. If it isn't possible, they only return the reason.
    static std::string hire(Id kind);
    static std::string revive();
    static Id slot_for(const Item& item, const Equipment& worn);  // slot into which he would put the item
    static bool allows(Id kind, Id slot, const Item& item);       // true if he can wear the item in that slot
    static ItemRef starter_weapon(Id kind, int level, Random& random);
};
