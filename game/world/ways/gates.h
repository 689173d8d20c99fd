#pragma once
#include "engine/values/id.h"

#include <string>

// Knows the gates between regions. Some regions have a closed gate at their end, which opens through a quest. This
// class tells where the current hero can go next, and what he must do to open a gate.
struct Gates {
    struct Guide {
        Id npc;            // a person who sends the hero to a region
        std::string line;  // text for the player: where this person is, and what to talk about
    };
    // Returns the next floor if the region is a floor of a side area, an echo or the manor. Empty if there is none.
    static Id next_floor(Id region);
    static Id next_map(Id region);  // first region of the same act whose map isn't cleared; empty if all are
    // The person who sends the hero to this region; `npc` is empty if nobody does.
    static Guide guide_to(Id region);
    static bool is_open(Id region);  // true if the gate at the end of the region is open, or if there is none
    // The cleared region whose gate is still closed and blocks the path to `region`; empty if there is none.
    static Id closed_gate_before(Id region);
    // Tells why the gate at the end of `region` is closed, and what to do. `here`: the region that the hero is in.
    static std::string text(Id region, Id here);
    static std::string first_step(Id quest, Id here);  // tells what the hero must do first to get on with `quest`
    static std::string home_title(Id side);            // title of the region from which the side area is entered
};
