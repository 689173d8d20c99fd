#pragma once
#include "engine/tree/signal.h"
#include "engine/values/value.h"

#include <string>

// Interface to a phone's game platform: accounts, the check whether the player may play now, cloud saves and
// rankings. The phone's start-up code creates the implementation and hands it to `TapLogin`; desktop builds
// have none.
class GamePlatform {
public:
    virtual ~GamePlatform() = default;
    virtual bool logged_in() = 0;
    virtual void log_in(bool flag) = 0;  // the flag is for the platform; the game always passes true
    virtual void log_out() = 0;
    virtual Dict account() = 0;           // "openId" or "openid", "name" or "nickname"
    virtual void check_compliance() = 0;  // may the player play now? answered by `compliance_result`

    // Cloud saves of the account. Each call is answered by one `cloud_result`; the numbers behind a call are
    // its codes for success and failure.
    struct Archive {
        // extra: text that the platform returns unchanged when it lists the archives.
        std::string name, summary, extra;
        int playtime = 0;         // s
        std::string file, cover;  // absolute paths
    };
    // 3015, 3016. The answer's "list" holds "name", "uuid", "fileId", "modifiedTime", "extra", "playtime" and
    // "summary".
    virtual void list_archives() = 0;
    virtual void load_archive(const std::string& uuid, const std::string& file) = 0;  // 3017, 3018; answers with base64
    virtual void create_archive(const Archive& archive) = 0;  // 3013, 3014; answers with the uuid
    virtual void update_archive(const std::string& uuid, const Archive& archive) = 0;  // 3021, 3022
    virtual void delete_archive(const std::string& uuid) = 0;                          // 3019, 3020
    // Absolute path of the folder into which the platform copies uploads.
    virtual std::string cache_folder() { return ""; }

    // Rankings. `board` is the id that the platform gave to a ranking. Collection 0 contains all players, 1
    // only friends.
    virtual void submit_score(const std::string& board, int score) = 0;      // 1009, 1010
    virtual void load_scores(const std::string& board, int collection) = 0;  // 1011, 1012; answers with JSON
    virtual void open_board(const std::string& board, int collection) = 0;   // opens the platform's own screen

    // Result codes of the calls above, emitted on the main thread.
    Signal<int> login_result, compliance_result;
    Signal<int, std::string> cloud_result, board_result;
};
