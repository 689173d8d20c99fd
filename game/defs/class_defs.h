#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/value.h"
#include "game/defs/walk_style.h"

#include <optional>
#include <vector>

// One of the five classes: all that differs between them and is no skill, set or kit.
struct ClassRecord {
    struct Resource {
        std::string name;
        Color color;
        double base = 50, per_level = 3;            // points
        double regen = 0;                           // shares of the cap a second
        double decay = 0, decay_delay = 0;          // points a second, after so many seconds without a fight
        double potion = 30;                         // percent of the cap, or points
        bool pct = true;
        double start = 1;                           // share of the cap at first and after a revival
    };
    struct Pose {
        Id id;
        Vec2 hand, body;                            // px: where the weapon goes, and the shield
    };
    struct Line {
        std::string speaker, text;
    };

    Id id;
    std::string name, tag;
    Resource resource;
    std::vector<Id> weapons;                        // kinds that are its own
    bool both_hands = false;                        // all of them need both: no shield for him
    std::vector<std::pair<Id, Id>> starter;         // slot and item base
    std::string first_names, last_names;            // ten characters each
    std::vector<Pose> poses;
    bool casts = false;                             // his plain blow is a spell: what sharpens a weapon does nothing for him
    double spell_mult = 1;
    std::optional<WalkStyle> walk;
    double art_height = 26;                         // px
    Vec2 hand{8, -11};                              // of the weapon, from the feet

    std::string texture() const { return "assets/placeholder/characters/" + id.text() + ".png"; }
    std::string standee() const { return "assets/ui/standee_" + id.text() + ".png"; }      // at the fire: he looks down, at us, blinks
    static constexpr Rect STANDS{132, 0, 132, 132}, FACE{166, 10, 64, 64};      // of that picture: he looks at us
    std::string pose_texture(Id pose) const { return "assets/placeholder/characters/" + id.text() + "_" + pose.text() + ".png"; }

    // Written by the storyteller, in data/quests/heroes.json.
    std::string blurb() const, story() const, skills_hint() const;
    std::vector<Line> intro() const;
};

// The five classes, and which one the current hero is (core/saves/played_hero.cpp).
class ClassDefs {
public:
    static const Id DEFAULT;
    static const std::vector<ClassRecord> LIST;
    static const std::vector<Id>& ids();
    static bool has(Id cls);
    static Id id_of(const Dict& hero);               // a record without a known class counts as the default
    static Id id_of();                               // the current hero's

    // Without a class, or with an unknown one: the current hero's.
    static const ClassRecord& def(Id cls = {});
    static const std::string& display_name(Id cls = {}) { return def(cls).name; }
    static const std::string& resource_name(Id cls = {}) { return def(cls).resource.name; }
    static bool casts(Id cls = {}) { return def(cls).casts; }
    static const std::vector<Id>& weapons(Id cls = {}) { return def(cls).weapons; }
    static const std::vector<std::pair<Id, Id>>& starter(Id cls = {}) { return def(cls).starter; }

    static std::string random_name(Id cls);          // one that no stored hero has, if it can be
};
