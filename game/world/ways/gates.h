#pragma once
#include "engine/values/id.h"

#include <string>

// Decides which regions the current hero can enter, and tells what he must do to open the others.
struct Gates {
    struct Guide {
        Id npc;
        std::string line;  // text for the player: where this person is, and what to talk about
    };
    static Id next_floor(Id region);  // next floor of a side area, echo or manor; empty if none
    static Id next_map(Id region);    // first region of the same act whose map isn't cleared
    // The person who sends the hero to this region; `npc` is empty if nobody does.
    static Guide guide_to(Id region);
    static bool is_open(Id region);  // true if the gate at the end of that region is open
    // The cleared region whose closed gate still blocks the path to this one; empty if there is none.
    static Id closed_gate_before(Id region);
    // Text that tells why the gate at the end of `region` is closed. `here`: the region in which the player
    // reads it.
    static std::string text(Id region, Id here);
    static std::string first_step(Id quest, Id here);  // text that tells what to do first to get to `quest`
    static std::string home_title(Id side);            // title of the region to which a side area belongs
};
