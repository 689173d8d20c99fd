#pragma once
#include <string>

// Switches of the build. Tests may turn them; nothing else does.
struct GameConfig {
    static constexpr const char* VERSION = "v0.1.0";

    static inline bool ads_enabled = false;     // a phone's start-up turns it on; without, every offer pays out at once
    static inline bool test_mode = false;       // true: a local test login, no cloud save, no leaderboards

    // Identifiers that the platform hands out; while empty, the service stays off.
    static inline std::string CHAT_GROUP_URL;   // where players meet
    static inline std::string LEADERBOARD_ID;
    static inline std::string AD_MEDIA_ID;
    static inline std::string AD_MEDIA_NAME;
    static inline std::string AD_SLOT;
    static constexpr int AD_ORIENTATION = 1;    // landscape
};
