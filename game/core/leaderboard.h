#pragma once
#include "engine/values/value.h"

#include <string>

// The public list of how far heroes came.
class Leaderboard {
public:
    static void sync() {}                                        // tells the hero's score when it grew
    static int score_of(const Dict& hero) { return 0; }
    static std::string record_text(int score) { return ""; }
};
