#pragma once
#include "game/ui/ui_kit.h"

#include <utility>

// All maps that the hero can travel to, act by act, and the difficulty at which he does.
class WaypointList : public Control {
public:
    Id current_region, focus;                                    // focus: preselected
    std::string focus_note;
    Signal<Id, int> travel;                                      // region, tier
    Signal<> closed;
    // Where to go for a quest's region: the nearest map that can be reached, and a remark.
    static std::pair<Id, std::string> quest_pick(Id region) { return {region, ""}; }
};
