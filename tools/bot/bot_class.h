#pragma once
#include "engine/values/id.h"

#include <vector>

struct Item;

// How a good player plays one class: what he learns, how near he fights, and what he uses when.
struct BotClass {
    struct Use {
        enum Aim : uint8_t { NEAREST, CORPSE, AWAY };

        Id skill;
        int crowd = 1;                       // so many enemies within `near`
        bool great = true;                   // a champion or a boss counts as three
        double near = 90;                    // px
        double mana = 0;                     // the share of it (or of his rage) that he saves up first
        double life = 1;                     // only while he has no more than this share of it
        double hold = 0;                     // s that its button stays down at most; 0: a tap
        Aim aim = NEAREST;
        bool early = false;                  // between fights too
    };

    Id id;
    double range = 0;                        // px that he likes to keep between them and himself; 0: none
    std::vector<Id> arms;                    // one of these tags his weapon must have; "caster" things in the other hand too
    std::vector<Id> learn;                   // point by point; "mastery" is that of his weapon
    std::vector<Id> then;                    // after that, in turns
    std::vector<Use> uses;                   // the first that fits is done

    static const BotClass& of(Id cls);
    bool casts() const;                      // his weapon is for spells
    bool handles(const Item& item) const;    // a weapon of his kind, or no weapon
};
