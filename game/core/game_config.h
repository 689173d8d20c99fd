#pragma once
#include <string>

// Switches of the build, which a phone's start-up code sets.
struct GameConfig {
    static constexpr const char* VERSION = "v0.1.0";

    // Whether rewarded videos are available. If not, the player gets the reward without a video.
    static inline bool ads_enabled = false;
    // True for builds with a test login, which don't use the cloud saves and rankings of the phone platform.
    static inline bool test_mode = false;

    // Links, ids and names that the phone platform has issued. A service is off while its link or id is empty.
    static inline std::string CHAT_GROUP_URL;  // link to the players' chat group
    static inline std::string LEADERBOARD_ID;
    static inline std::string AD_MEDIA_ID;
    static inline std::string AD_MEDIA_NAME;
    static inline std::string AD_SLOT;
    static constexpr int AD_ORIENTATION = 1;  // landscape
};
