#pragma once
#include "game/core/saves/cloud_bundle.h"

// What it would mean to put one side's heroes in the place of the other's, in the player's words.
struct CloudCompare {
    static constexpr double SLACK = 60;              // s of play that make no difference

    struct Diff {
        std::vector<std::string> lines;              // one for each hero
        bool loss = false;                           // somebody would be gone, or have played less
    };
    static Diff diff(const CharInfos& from, const CharInfos& to);      // `to` becomes `from`
    static std::string chest_text(const Dict& from, const Dict& to);   // the same for the shared chest
    static int things_in(const Dict& chest);
    static double total_play(const CharInfos& chars);                  // s
    static std::string play_text(double seconds);                      // "3 小时 5 分"
    static std::string time_text(double unix_seconds);                 // "2026-12-31 23:59", local
    static const CharInfo* find(const CharInfos& chars, const std::string& id);
};
