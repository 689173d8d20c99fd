#pragma once
#include "engine/tree/object.h"
#include "engine/values/value.h"
#include "game/core/game_platform.h"

#include <functional>
#include <string>
#include <vector>

// The cloud saves of an account, which the platform calls archives. Send only one request at a time. Its callback runs
// in a later frame: with the platform's answer, or with a failure after a timeout or if another account has logged in
// meanwhile.
class CloudArchives : public Object {
public:
    using Archives = std::vector<Dict>;  // see `GamePlatform::list_archives`
    using Callback = std::function<void(bool ok, const std::string& text)>;

    static std::string why_not();                  // why the cloud can't be used; empty if it can
    static Dict newest(const Archives& archives);  // empty if there is none

    std::string account;        // id of the account; set it before the first request
    bool same_account() const;  // whether this account is still logged in

    void list(std::function<void(bool ok, const Archives& archives)> then);
    void load(const Dict& archive, Callback then);  // `text` is the content of the archive in base64
    // Replaces the archive `uuid`; creates one if `uuid` is empty.
    void put(const std::string& uuid, GamePlatform::Archive archive, Callback then);
    void remove(const std::string& uuid, Callback then);
    // True if the answer to an earlier upload may still come. It would look like the answer to a later upload.
    bool expects_late_answer() const { return _late_answers > 0; }

    void step();  // call each frame

private:
    void _send_request(int success_code, double seconds, const std::function<void()>& send, Callback then);
    void _on_result(int code, const std::string& text);

    struct Request {
        int success_code = 0;  // code of a `cloud_result` for success
        double deadline = 0;   // value of Clock::ms() / 1000 at which the request times out
        bool answered = false, ok = false;
        std::string text;
        Callback then;  // null while no request is running
    } _request;
    int _late_answers = 0;  // uploads that have ended without an answer, which may still come
};
