#pragma once
#include "engine/values/id.h"

#include <string>

// What is open to this hero, and what he should do first where something isn't.
struct Gates {
    struct Guide {
        Id npc;
        std::string line;                                      // where he is, and what to tell him
    };
    static Id next_floor(Id region);                           // none: the way ends here
    static Id next_map(Id region);                             // of the region's act, the first that isn't cleared
    static Guide guide_to(Id region);                          // who sends the hero there from a late town; none: he walks
    static bool passed(Id region);                             // the gate behind that map
    static Id shut_before(Id region);                          // the cleared map whose gate still bars the way there; none: it is open
    static std::string text(Id region, Id here);               // on a gate that is shut, for somebody who stands here
    static std::string first_do(Id quest, Id here);            // the step of the story that leads to a quest
    static std::string home_title(Id side);                    // of the map beside which a side area lies
};
