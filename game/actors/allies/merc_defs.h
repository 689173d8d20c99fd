#pragma once
#include "engine/values/geometry.h"
#include "engine/values/random.h"
#include "game/core/stat_block.h"

// A kind of mercenary.
struct MercKind {
    Id id;
    std::string name, tag, role;
    std::vector<std::pair<std::string, std::string>> skills;  // name and description of each
    double life = 1, dmg = 1, armor = 1;                      // factors on the values from his gear
    double block = 0;  // chance to block that is added to that of his gear, percent
    double reach = 0;  // px between his body and the target's at which a melee attack hits
    // In tiles. `keep`: he backs off from enemies nearer than 70 % of that; `range`: how far he shoots.
    double keep = 0, range = 0;
    std::vector<Id> weapons;  // kinds of weapons that he can use (`WeaponArt`)
    Id start;                 // base item of the weapon that he has at first
    double art_height = 26;   // px
    Vec2 hand;
    bool shield = false;
    std::string part;  // weapon part to draw; empty: the worn weapon
    Vec2 grip;
    double idle = 0;  // degrees

    std::string texture() const { return "assets/placeholder/characters/merc_" + id.text() + ".png"; }
};

// The rules for the hero's mercenary: the kinds of mercenaries, their costs, and the gear that they can wear.
// It reads and changes the mercenary's record in the hero's save. `Merc` is his body in the world.
class MercDefs {
public:
    static const std::vector<MercKind> KINDS;  // in the order in which they are offered
    static const std::vector<Id> SLOTS;
    static const MercKind& def(Id kind);  // the first kind if `kind` is unknown
    static const std::string& name(Id kind) { return def(kind).name; }

    // The save's record with "kind", "down" and "equipped"; empty if nobody is hired.
    static Dict current();
    static bool is_down() { return current().flag("down"_id); }
    static StatBlock compute(Id kind, const Equipment& worn, int level);
    static bool uses(Id kind, Id stat);  // true if this stat has an effect on that kind of mercenary
    static int hire_cost(int level);
    static int revive_cost(int level);
    static std::string hire(Id kind);  // returns "" on success, else the reason to show
    static std::string revive();       // returns "" on success, else the reason to show
    static Id slot_for(const Item& item, const Equipment& worn);
    static bool allows(Id kind, Id slot, const Item& item);
    static ItemRef starter_weapon(Id kind, int level, Random& random);
};
