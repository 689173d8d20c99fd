#pragma once
#include "engine/tree/signal.h"
#include "engine/values/value.h"

#include <string>

// Interface to a phone's game platform: accounts, the check whether the player may play now, cloud saves and
// rankings. A phone's start-up code creates the implementation and stores it in `TapLogin::platform`. Desktop builds
// have no platform.
class GamePlatform {
public:
    virtual ~GamePlatform() = default;
    virtual bool logged_in() = 0;
    virtual void log_in(bool flag) = 0;  // answered by `login_result`; the game always passes true
    virtual void log_out() = 0;
    virtual Dict account() = 0;           // has the id as "openId" or "openid", and the name as "name" or "nickname"
    virtual void check_compliance() = 0;  // asks whether the player may play now; answered by `compliance_result`

    // --- cloud saves of the account, which the platform calls archives
    //
    // The platform answers these calls by a `cloud_result` with one of these codes. After a failure, the code is higher
    // by 1.

    enum CloudCode { CREATED = 3013, LISTED = 3015, LOADED = 3017, DELETED = 3019, UPDATED = 3021 };
    struct Archive {
        std::string name, summary;
        std::string extra;        // any text; the platform returns it when it lists the archives
        int playtime = 0;         // s
        std::string file, cover;  // absolute paths
    };
    // The answer has a "list" of records with "name", "uuid", "fileId", "modifiedTime", "extra", "playtime" and
    // "summary".
    virtual void list_archives() = 0;
    virtual void load_archive(const std::string& uuid, const std::string& file) = 0;  // answers with the file in base64
    virtual void create_archive(const Archive& archive) = 0;                          // answers with the new uuid
    virtual void update_archive(const std::string& uuid, const Archive& archive) = 0;
    virtual void delete_archive(const std::string& uuid) = 0;
    // Absolute path of the folder into which the platform copies the files that it uploads; "" if there is none.
    virtual std::string cache_folder() { return ""; }

    // --- rankings
    //
    // `board` is the platform's id for a ranking. Collection 0 contains all players, collection 1 only friends. The
    // first two calls are answered by a `board_result` with one of these codes; after a failure, it is higher by 1.

    enum BoardCode { SUBMITTED = 1009, FETCHED = 1011 };
    virtual void submit_score(const std::string& board, int score) = 0;
    virtual void load_scores(const std::string& board, int collection) = 0;  // answers with the entries as JSON
    virtual void open_board(const std::string& board, int collection) = 0;   // opens the platform's own screen

    // The answers to the calls above: a code, and for some a text. They are emitted on the main thread.
    Signal<int> login_result, compliance_result;
    Signal<int, std::string> cloud_result, board_result;
};
