#pragma once
#include "game/core/saves/cloud_bundle.h"

// Texts that tell the player what changes if saves are replaced by others, such as those in the cloud by those on this
// device.
struct CloudCompare {
    static constexpr double PLAY_TOLERANCE = 60;  // s; a smaller difference in play time is ignored

    struct Diff {
        std::vector<std::string> lines;  // one for each hero, for the player
        bool loss = false;               // a hero would disappear, or lose more than PLAY_TOLERANCE
    };
    static Diff diff(const CharInfos& from, const CharInfos& to);     // what changes if `from` replaces `to`
    static std::string chest_text(const Dict& from, const Dict& to);  // what changes in the shared chest
    static int item_count(const Dict& chest);
    static double total_play(const CharInfos& chars);   // total play time, s
    static std::string play_text(double seconds);       // such as "3 小时 5 分"
    static std::string time_text(double unix_seconds);  // such as "2026-12-31 23:59", in local time
    // Returns the hero with this id; null if there is none.
    static const CharInfo* find(const CharInfos& chars, const std::string& id);
};
