#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/value.h"
#include "game/defs/walk_style.h"

#include <optional>
#include <vector>

// One of the five classes of heroes. Its skills are in `SkillDefs`, and its special rules are in a subclass of
// `ClassKit`.
struct ClassRecord {
    // What skills consume: rage or mana.
    struct Resource {
        std::string name;
        Color color;
        double base = 50, per_level = 3;    // maximum at level 1; what each further level adds to it
        double regen = 0;                   // share of the maximum that the hero regains per second
        double decay = 0, decay_delay = 0;  // points lost per second; s after a fight until this loss begins
        double potion = 30;                 // what a potion restores: percent of the maximum if `pct`, otherwise points
        bool pct = true;
        double start = 1;  // share of the maximum that the hero has when he enters the game or is revived
    };
    // An image of the body for some moments, such as "windup".
    struct Pose {
        Id id;
        Vec2 hand, body;  // px by which the weapon and the shield are moved to fit the image
    };
    struct Line {
        std::string speaker, text;
    };

    Id id;
    std::string name, tag;  // tag: how it fights, such as 近战 · 怒气 (melee, rage)
    Resource resource;
    std::vector<Id> weapons;                 // its own kinds of weapons, orbs and skulls; the demon hunter has none
    bool both_hands = false;                 // its own weapons need both hands, so it has no shield
    std::vector<std::pair<Id, Id>> starter;  // the gear of a new hero: slot and base item
    std::string first_names, last_names;     // ten characters each; a random name has one of each
    std::vector<Pose> poses;
    bool casts = false;             // its basic attack is a spell
    double spell_mult = 1;          // factor on the damage of its spells
    std::optional<WalkStyle> walk;  // empty: the default way of walking
    double art_height = 26;         // px, from the soles to the top of the head
    Vec2 hand{8, -11};              // px from the feet, position of the hand with the weapon

    std::string texture() const { return "assets/placeholder/characters/" + id.text() + ".png"; }
    // Image of the hero at the campfire, with three frames: he looks down, looks at the player, blinks.
    std::string standee() const { return "assets/ui/standee_" + id.text() + ".png"; }
    // Parts of that image: the frame in which he looks at the player, and his face in it.
    static constexpr Rect STANDS{132, 0, 132, 132}, FACE{166, 10, 64, 64};
    std::string pose_texture(Id pose) const {
        return "assets/placeholder/characters/" + id.text() + "_" + pose.text() + ".png";
    }

    // Texts from data/quests/heroes.json.
    std::string blurb() const, story() const, skills_hint() const;
    std::vector<Line> intro() const;
};

// The five classes. Functions that need the current hero's record are defined in core/saves/played_hero.cpp.
class ClassDefs {
public:
    static const Id DEFAULT;  // for heroes without a valid class
    static const std::vector<ClassRecord> LIST;
    static const std::vector<Id>& ids();
    static bool has(Id cls);
    static Id id_of(const Dict& hero);  // class of a saved hero; `DEFAULT` if the record has none or an unknown one
    static Id id_of();                  // class of the current hero

    // If the class is left out or unknown, these functions use the class of the current hero.
    static const ClassRecord& def(Id cls = {});
    static const std::string& display_name(Id cls = {}) { return def(cls).name; }
    static const std::string& resource_name(Id cls = {}) { return def(cls).resource.name; }
    static bool casts(Id cls = {}) { return def(cls).casts; }
    static const std::vector<Id>& weapons(Id cls = {}) { return def(cls).weapons; }
    static const std::vector<std::pair<Id, Id>>& starter(Id cls = {}) { return def(cls).starter; }

    static std::string random_name(Id cls);  // usually a name that no saved hero has
};
