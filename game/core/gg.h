#pragma once
#include "engine/tree/signal.h"
#include "engine/values/id.h"

// Rewarded videos. Every offer asks first whether its place can show one now.
class Gg {
public:
    static bool can_show(Id place) { return false; }
    static int left_today(Id place) { return 0; }                // -1: no limit
    static bool show_ad(Id place) { return false; }              // ends with ad_finished
    static inline Signal<Id, bool> ad_finished;                  // the place, and whether it was watched to its end
};
