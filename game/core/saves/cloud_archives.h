#pragma once
#include "engine/tree/object.h"
#include "engine/values/value.h"
#include "game/core/game_platform.h"

#include <functional>
#include <string>
#include <vector>

// The copies of this game that lie in the cloud of an account. The platform is asked one thing at a
// time and has so many seconds; who asked always hears whether it went well, in a later frame. It
// never does once somebody else is logged in.
class CloudArchives : public Object {
public:
    using All = std::vector<Dict>;                   // each with "uuid", "fileId", "modifiedTime", "extra", "playtime"
    using Heard = std::function<void(bool well, const std::string& text)>;

    static std::string why_not();                    // why there is no cloud; empty when there is one
    static Dict newest(const All& archives);         // empty: there is none

    std::string account;                             // whose cloud this is
    bool same_account() const;                       // he is still logged in

    void list(std::function<void(bool well, const All& archives)> then);
    void load(const Dict& archive, Heard then);      // text: what it holds, in base64
    void put(const std::string& uuid, GamePlatform::Archive archive, Heard then);      // in the place of that one; no uuid: a new one
    void remove(const std::string& uuid, Heard then);
    // Somebody gave up on an answer that may still come, and would be taken for a later one's.
    bool in_doubt() const { return _unanswered > 0; }

    void step();                                     // each frame

private:
    void _ask(int good, double seconds, const std::function<void()>& send, Heard then);
    void _hear(int code, const std::string& text);

    struct Question {
        int good = 0;                                // the answer's code when it went well; the next one: it didn't
        double until = 0;                            // s
        bool answered = false, well = false;
        std::string text;
        Heard then;                                  // none: nothing is asked
    } _question;
    int _unanswered = 0;
};
