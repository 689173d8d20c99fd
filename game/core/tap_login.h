#pragma once
#include "engine/tree/signal.h"

#include <cstdint>
#include <optional>
#include <string>

class GamePlatform;

// Decides whether the player may play. On a phone, the game platform checks his account, his age and the time of day,
// before and during the game. On a desktop, playing is allowed without a login. With `GameConfig::test_mode`, the player
// logs in with a test account on both, and nothing is checked.
class TapLogin {
public:
    enum Stage : uint8_t {
        START,      // before start()
        FREE,       // playing is allowed without a login
        NO_PLUGIN,  // this phone build has no game platform
        WAIT,       // the player has to log in
        LOGGING,    // the platform shows its login form
        CHECKING,   // logged in; the platform checks whether the player may play now
        OK,
        LIMITED,  // logged in, but the player may not play now; see limit_text()
        FAILED,
        LEAVING  // the platform logs the account out
    };

    static inline GamePlatform* platform = nullptr;  // set by a phone's start-up code; null on a desktop
    static inline bool on_phone = false;

    static void start(bool phone);
    static void reset();

    static Stage stage() { return _stage; }
    static bool allowed() { return _stage == OK || _stage == FREE; }
    static void request_login();
    static void switch_account();
    static std::string limit_text();  // why the player may not play now

    static constexpr double ANSWER_TIMEOUT = 120;  // s; how long we wait for the platform
    // Emitted with the new stage, which may be the same as before.
    static inline Signal<Stage> changed;
    static inline std::string account_id, nickname;  // of the latest account; the id is empty after it has logged out
    static inline int limit_code = 0;                // the platform's reason for LIMITED

private:
    static void _set_stage(Stage stage);
    static void _check_account();
    static void _on_login(int code);
    static void _on_compliance(int code);
    static inline Stage _stage = START;
    // The stage that has ended because the platform didn't answer in time. A late login or compliance result still
    // counts.
    static inline std::optional<Stage> _timed_out;
    // Counts the changes of the stage, so that the timeout of an earlier stage is ignored.
    static inline int _stage_number = 0;
    static inline double _refused_at = 0;  // when the stage became LIMITED, in unix seconds
};
