#pragma once
#include "game/core/saves/cloud_bundle.h"

// Tells the player, in Chinese, what changes if the heroes on this device replace those in the cloud, or the other
// way round.
struct CloudCompare {
    static constexpr double PLAY_TOLERANCE = 60;  // s of play time that make no difference

    struct Diff {
        std::vector<std::string> lines;  // one for each hero
        bool loss = false;               // a hero would disappear, or lose play time
    };
    static Diff diff(const CharInfos& from, const CharInfos& to);     // what changes if `from` replaces `to`
    static std::string chest_text(const Dict& from, const Dict& to);  // what changes in the shared chest
    static int item_count(const Dict& chest);
    static double total_play(const CharInfos& chars);   // s
    static std::string play_text(double seconds);       // "3 小时 5 分"
    static std::string time_text(double unix_seconds);  // "2026-12-31 23:59", local
    static const CharInfo* find(const CharInfos& chars, const std::string& id);
};
