#pragma once
#include "engine/tree/object.h"
#include "engine/values/value.h"
#include "game/core/game_platform.h"

#include <functional>
#include <string>
#include <vector>

// The cloud saves of one account; the platform calls them archives. Sends one request at a time, each with a
// timeout. The callback of a request always runs, in a later frame. It reports a failure if another account
// has logged in meanwhile.
class CloudArchives : public Object {
public:
    using All = std::vector<Dict>;  // each with "uuid", "fileId", "modifiedTime", "extra", "playtime"
    using Heard = std::function<void(bool well, const std::string& text)>;

    static std::string why_not();             // why the cloud isn't available; empty if it is
    static Dict newest(const All& archives);  // empty if there is none

    std::string account;        // id of the account that owns the archives
    bool same_account() const;  // whether that account is still logged in

    void list(std::function<void(bool well, const All& archives)> then);
    void load(const Dict& archive, Heard then);  // text: the archive's content in base64
    // Replaces the archive `uuid`; creates one if `uuid` is empty.
    void put(const std::string& uuid, GamePlatform::Archive archive, Heard then);
    void remove(const std::string& uuid, Heard then);
    // True after an upload has timed out: its answer may still come, and would look like the answer to a later one.
    bool in_doubt() const { return _unanswered > 0; }

    void step();  // call each frame

private:
    void _ask(int good, double seconds, const std::function<void()>& send, Heard then);
    void _hear(int code, const std::string& text);

    struct Question {
        int good = 0;      // result code for success; the next higher code is failure
        double until = 0;  // s, when the request times out
        bool answered = false, well = false;
        std::string text;
        Heard then;  // null while no request is running
    } _question;
    int _unanswered = 0;
};
