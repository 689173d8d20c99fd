#pragma once
#include <string>

// Switches of the build. Only a phone's start-up code and tests change them.
struct GameConfig {
    static constexpr const char* VERSION = "v0.1.0";

    // Whether rewarded videos are available. If not, every offer of a video pays its reward at once.
    static inline bool ads_enabled = false;
    static inline bool test_mode = false;  // true: a local test login, no cloud save, no leaderboards

    // Identifiers that the phone platform has issued. A service whose identifier is empty is off.
    static inline std::string CHAT_GROUP_URL;  // link to the players' chat group
    static inline std::string LEADERBOARD_ID;
    static inline std::string AD_MEDIA_ID;
    static inline std::string AD_MEDIA_NAME;
    static inline std::string AD_SLOT;
    static constexpr int AD_ORIENTATION = 1;  // landscape
};
