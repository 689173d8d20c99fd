#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/value.h"
#include "game/defs/walk_style.h"

#include <optional>
#include <vector>

// One of the five classes, with all that differs between them except skills, item sets and the rules in `ClassKit`.
struct ClassRecord {
    struct Resource {
        std::string name;
        Color color;
        double base = 50, per_level = 3;    // points
        double regen = 0;                   // share of the maximum per second
        double decay = 0, decay_delay = 0;  // points per second, and seconds without a fight before it begins
        double potion = 30;                 // percent of the maximum if `pct`, otherwise points
        bool pct = true;
        double start = 1;  // share of the maximum at the start and after a revival
    };
    struct Pose {
        Id id;
        Vec2 hand, body;  // px by which the weapon and the shield are moved
    };
    struct Line {
        std::string speaker, text;
    };

    Id id;
    std::string name, tag;  // tag: how the class fights, such as 近战 · 怒气
    Resource resource;
    std::vector<Id> weapons;                 // kinds of weapons that belong to the class
    bool both_hands = false;                 // all its weapons need both hands, so it can't hold a shield
    std::vector<std::pair<Id, Id>> starter;  // slot and item base
    std::string first_names, last_names;     // ten characters each; a name combines one from each
    std::vector<Pose> poses;
    bool casts = false;  // the basic attack is a spell, so weapon damage doesn't help it
    double spell_mult = 1;
    std::optional<WalkStyle> walk;
    double art_height = 26;  // px
    Vec2 hand{8, -11};       // px, position of the hand with the weapon, relative to the feet

    std::string texture() const { return "assets/placeholder/characters/" + id.text() + ".png"; }
    // The hero at the campfire in three frames: looking down, looking at the player, blinking.
    std::string standee() const { return "assets/ui/standee_" + id.text() + ".png"; }
    // Parts of the standee: the frame in which the hero looks at the player, and his face.
    static constexpr Rect STANDS{132, 0, 132, 132}, FACE{166, 10, 64, 64};
    std::string pose_texture(Id pose) const {
        return "assets/placeholder/characters/" + id.text() + "_" + pose.text() + ".png";
    }

    // Texts from data/quests/heroes.json.
    std::string blurb() const, story() const, skills_hint() const;
    std::vector<Line> intro() const;
};

// The five classes. Functions that need the current hero's record are in core/saves/played_hero.cpp.
class ClassDefs {
public:
    static const Id DEFAULT;
    static const std::vector<ClassRecord> LIST;
    static const std::vector<Id>& ids();
    static bool has(Id cls);
    static Id id_of(const Dict& hero);  // the default class if the record has none or an unknown one
    static Id id_of();                  // of the current hero

    // If the class is left out or unknown, these functions take the current hero's.
    static const ClassRecord& def(Id cls = {});
    static const std::string& display_name(Id cls = {}) { return def(cls).name; }
    static const std::string& resource_name(Id cls = {}) { return def(cls).resource.name; }
    static bool casts(Id cls = {}) { return def(cls).casts; }
    static const std::vector<Id>& weapons(Id cls = {}) { return def(cls).weapons; }
    static const std::vector<std::pair<Id, Id>>& starter(Id cls = {}) { return def(cls).starter; }

    static std::string random_name(Id cls);  // a name that no saved hero has, if possible
};
