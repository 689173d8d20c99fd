#pragma once
#include <string>

// Switches of the build. Only a phone's start-up code and tests change them.
struct GameConfig {
    static constexpr const char* VERSION = "v0.1.0";

    // Rewarded videos are available. While false, every offer of one pays its reward at once, without a video.
    static inline bool ads_enabled = false;
    static inline bool test_mode = false;  // true: a local test login, no cloud save, no leaderboards

    // Identifiers issued by the platform. While one is empty, its service is off.
    static inline std::string CHAT_GROUP_URL;  // chat group of the players
    static inline std::string LEADERBOARD_ID;
    static inline std::string AD_MEDIA_ID;
    static inline std::string AD_MEDIA_NAME;
    static inline std::string AD_SLOT;
    static constexpr int AD_ORIENTATION = 1;  // landscape
};
