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
    using Archives = std::vector<Dict>;  // each with "uuid", "fileId", "modifiedTime", "extra", "playtime"
    using Callback = std::function<void(bool well, const std::string& text)>;

    static std::string why_not();                  // why the cloud isn't available; empty if it is
    static Dict newest(const Archives& archives);  // empty if there is none

    std::string account;        // id of the account that owns the archives
    bool same_account() const;  // whether that account is still logged in

    void list(std::function<void(bool well, const Archives& archives)> then);
    void load(const Dict& archive, Callback then);  // text: the archive's content in base64
    // Replaces the archive `uuid`; creates one if `uuid` is empty.
    void put(const std::string& uuid, GamePlatform::Archive archive, Callback then);
    void remove(const std::string& uuid, Callback then);
    // True after an upload has timed out: its answer may still come, and would look like the answer to a later one.
    bool expects_late_answer() const { return _late_answers > 0; }

    void step();  // call each frame

private:
    void _send_request(int success_code, double seconds, const std::function<void()>& send, Callback then);
    void _on_result(int code, const std::string& text);

    struct Request {
        int success_code = 0;  // result code for success; the next higher code is failure
        double deadline = 0;   // s, when the request times out
        bool answered = false, well = false;
        std::string text;
        Callback then;  // null while no request is running
    } _request;
    int _late_answers = 0;
};
