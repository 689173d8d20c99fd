#pragma once
#include "engine/values/id.h"

#include <vector>

struct Item;

// How a good player plays a class: what he learns, at which distance he fights, and when he uses which skill.
struct BotClass {
    // When he uses a skill.
    struct Use {
        enum Aim : uint8_t { NEAREST, CORPSE, AWAY };

        Id skill;
        int crowd = 1;      // minimum number of enemies within `near`
        bool great = true;  // champions and bosses count as three
        double near = 90;   // px
        double mana = 0;    // share of his mana or rage that he saves before using it
        double life = 1;    // the skill is only used while his life is at most this share
        double hold = 0;    // s that the button is held at most; 0: a tap
        Aim aim = NEAREST;
        bool early = false;  // the skill is also used between fights
    };

    Id id;
    double range = 0;  // px: distance he keeps from enemies; 0: none
    // His weapon must have one of these tags. Only heroes with "caster" use other items that are made for casters.
    std::vector<Id> arms;
    std::vector<Id> learn;  // skills that get his first points, one each; "mastery" is the mastery of his weapon
    std::vector<Id> then;   // skills that get all later points, in turn
    std::vector<Use> uses;  // the first rule that applies is used

    static const BotClass& of(Id cls);
    bool casts() const;                    // true if he fights with spells
    bool handles(const Item& item) const;  // false for a weapon or second-hand item that doesn't suit his way to fight
};
