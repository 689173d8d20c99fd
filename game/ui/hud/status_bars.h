#pragma once
#include "engine/controls/control.h"
#include "game/actors/status_entry.h"

#include <string>
#include <vector>

class Actor;

// The hero's bars, what works on him, his companions, and the lines that say what to do next.
class StatusBars : public Control {
public:
    std::string quest_text;                // up to three lines
    Ref<Actor> merc;
    std::vector<StatusEntry> buffs;        // those that the world grants
};
