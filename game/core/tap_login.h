#pragma once
#include "engine/tree/signal.h"
#include "engine/values/id.h"

#include <string>

class GamePlatform;

// Decides whether the player may play. On a phone the game platform checks the account, the player's age and
// the time of day, also during the game. Everywhere else playing is always allowed.
class TapLogin {
public:
    // Stages of the login. The texts are shown to the player.
    static inline const Id START = "初始化", FREE = "免登录", NO_PLUGIN = "插件不可用", WAIT = "等待登录",
                           LOGGING = "登录中", CHECKING = "认证中", OK = "已通过", LIMITED = "受限",
                           FAILED = "认证失败", LEAVING = "退出认证";

    static inline GamePlatform* platform = nullptr;  // set by the phone's start-up code; null on desktop
    static inline bool on_phone = false;

    static void start(bool phone);
    static void reset();

    static Id stage() { return _stage; }
    static bool allowed() { return _stage == OK || _stage == FREE; }
    static void request_login();
    static void switch_account();
    static std::string limit_text();  // why the player may not play now

    static constexpr double ANSWER_TIMEOUT = 120;  // s to wait for an answer of the platform
    // Emitted whenever the stage is set, even if it is the same as before.
    static inline Signal<Id> changed;
    static inline std::string account_id, nickname;  // empty while nobody is logged in
    static inline int limit_code = 0;

private:
    static void _set_stage(Id stage);
    static void _check();
    static void _on_login(int code);
    static void _on_compliance(int code);
    static inline Id _stage = START;
    static inline Id _given_up;  // stage that timed out; a late answer to it still counts
    // Counts changes of the stage, so that earlier timeouts are ignored.
    static inline int _turn = 0;
    static inline double _refused_at = 0;  // unix seconds
};
