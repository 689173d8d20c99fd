#pragma once
#include "engine/values/geometry.h"
#include "engine/values/random.h"
#include "game/core/stat_block.h"

// A kind of mercenary.
struct MercKind {
    Id id;
    std::string name, tag, role;
    std::vector<std::pair<std::string, std::string>> skills;       // name, what it does
    double life = 1, dmg = 1, armor = 1;            // factors on what the gear gives
    double block = 0;                               // percent added
    double reach = 0;                               // px between the bodies
    double keep = 0, range = 0;                     // tiles
    std::vector<Id> weapons;                        // weapon arts it may hold
    Id start;                                       // the weapon it comes with
    double art_height = 26;                         // px
    Vec2 hand;
    bool shield = false;
    std::string part;                               // held in place of the worn weapon; none: that weapon
    Vec2 grip;
    double idle = 0;                                // degrees

    std::string texture() const { return "assets/placeholder/characters/merc_" + id.text() + ".png"; }
};

// The hero's hired companion, as his record keeps it: who it is, whether it lies down, what it
// costs and what it may wear. Its body is Merc.
class MercDefs {
public:
    static const std::vector<MercKind> KINDS;       // in the order in which they are offered
    static const std::vector<Id> SLOTS;
    static const MercKind& def(Id kind);            // the first when there is no such kind
    static const std::string& name(Id kind) { return def(kind).name; }

    static Dict current();                          // "kind", "down", "equipped"; empty when none is hired
    static bool is_down() { return current().flag("down"_id); }
    static StatBlock compute(Id kind, const Equipment& worn, int level);
    static bool uses(Id kind, Id stat);             // does it do anything for him?
    static int hire_cost(int level);
    static int revive_cost(int level);
    static std::string hire(Id kind);               // "" when it worked, else why not
    static std::string revive();                    // likewise
    static Id slot_for(const Item& item, const Equipment& worn);
    static bool allows(Id kind, Id slot, const Item& item);
    static ItemRef starter_weapon(Id kind, int level, Random& random);
};
