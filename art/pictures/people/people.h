#pragma once

#include "art/bodies/outfit.h"
#include "art/painter/bake.h"

// Townspeople as they stand in the streets; data/quests/people says who they are. Each has one
// thing that makes the outline distinctive, and one patch of colour.

namespace painter {

// A person's look. `behind`, `trunk` and `front` paint further things, as in `dressed`.
struct Person {
    const char* id;
    Build build;
    Outfit outfit;
    const char* head;                       // rows of letters
    std::vector<std::string_view> ramps;    // ramps for the letters of the head
    double chin = 1.6;
    Pose pose{.hand = {6.6, -9}, .other = {-6.6, -9}};
    Extra behind = {}, trunk = {}, front = {};
};

constexpr Build GROWN{.height = 25, .shoulder = 4.3, .waist = 3.1, .hip = 3.3, .arm = 1.4, .leg = 1.55, .legs = 0.36,
                      .trunk = 0.31, .head_x = 0.8};
constexpr Build STOUT{.height = 25, .shoulder = 5, .waist = 4.6, .hip = 4.4, .arm = 1.6, .leg = 1.7, .legs = 0.33,
                      .trunk = 0.34, .head_x = 0.8};
constexpr Build THIN{.height = 26, .shoulder = 3.8, .waist = 2.6, .hip = 2.9, .arm = 1.25, .leg = 1.4, .legs = 0.38,
                     .trunk = 0.3, .head_x = 0.8};
constexpr Build CHILD{.height = 18, .shoulder = 3, .waist = 2.6, .hip = 2.7, .arm = 1.15, .leg = 1.3, .legs = 0.3,
                      .trunk = 0.3, .head_x = 0.6};

constexpr int PERSON = 32;                  // px, width and height

// Adds two images for each person: from the front, and from behind when walking away.
inline void add_people(const std::vector<Person>& people) {
    for (const Person& p : people) {
        add_picture(text("assets/placeholder/characters/npc_{}.png", p.id), PERSON, PERSON, [&p] {
            return Picture(dressed(PERSON, PERSON, p.build, p.pose, p.outfit, grid(p.head, p.ramps), p.chin, p.behind,
                                   p.trunk, p.front));
        });
        add_picture(text("assets/placeholder/characters/npc_{}_back.png", p.id), PERSON, PERSON, [&p] {
            return Picture(dressed(PERSON, PERSON, p.build, p.pose, worn_behind(p.outfit),
                                   nape(grid(p.head, p.ramps), p.ramps[0]), p.chin, p.front, {}, p.behind));
        });
    }
}

}
