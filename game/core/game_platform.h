#pragma once
#include "engine/tree/signal.h"
#include "engine/values/value.h"

#include <string>

// What a phone's game platform offers: accounts, the check whether somebody may play now, a place
// in the cloud for saves, and rankings. The phone's own start-up makes one and gives it to TapLogin;
// a desktop has none.
class GamePlatform {
public:
    virtual ~GamePlatform() = default;
    virtual bool logged_in() = 0;
    virtual void log_in(bool flag) = 0;
    virtual void log_out() = 0;
    virtual Dict account() = 0;                      // "openId" or "openid", "name" or "nickname"
    virtual void check_compliance() = 0;

    // What lies in the cloud for the account. Each is answered by one cloud_result.
    struct Archive {
        std::string name, summary, extra;            // extra: whatever the game wants to find again in the list
        int playtime = 0;                            // s
        std::string file, cover;                     // absolute paths
    };
    virtual void list_archives() = 0;                                              // 3015, 3016: "list" of "name", "uuid", "fileId", "modifiedTime", "extra", "playtime", "summary"
    virtual void load_archive(const std::string& uuid, const std::string& file) = 0;      // 3017, 3018: base64
    virtual void create_archive(const Archive& archive) = 0;                       // 3013, 3014: its uuid
    virtual void update_archive(const std::string& uuid, const Archive& archive) = 0;     // 3021, 3022
    virtual void delete_archive(const std::string& uuid) = 0;                      // 3019, 3020
    virtual std::string cache_folder() { return ""; }                              // absolute; where it copies what is sent

    // Rankings, by the id that the platform gave to a board. Collection 0 is everybody, 1 are friends.
    virtual void submit_score(const std::string& board, int score) = 0;            // 1009, 1010
    virtual void load_scores(const std::string& board, int collection) = 0;        // 1011, 1012: JSON
    virtual void open_board(const std::string& board, int collection) = 0;         // the platform's own view

    // Answers, as codes, on the main thread.
    Signal<int> login_result, compliance_result;
    Signal<int, std::string> cloud_result, board_result;
};
