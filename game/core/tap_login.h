#pragma once
#include "engine/tree/signal.h"
#include "engine/values/id.h"

#include <string>

class GamePlatform;

// Whether the player may play. On a phone the game platform decides it by account, age and hour,
// also in the middle of a game; everywhere else he may.
class TapLogin {
public:
    // The stages, named as the player reads them.
    static inline const Id START = "初始化", FREE = "免登录", NO_PLUGIN = "插件不可用", WAIT = "等待登录", LOGGING = "登录中",
                           CHECKING = "认证中", OK = "已通过", LIMITED = "受限", FAILED = "认证失败", LEAVING = "退出认证";

    static inline GamePlatform* platform = nullptr;  // a phone's start-up sets it
    static inline bool on_phone = false;

    static void start(bool phone);
    static void reset();

    static Id stage() { return _stage; }
    static bool allowed() { return _stage == OK || _stage == FREE; }
    static void request_login();
    static void switch_account();
    static std::string limit_text();                 // why he may not play now

    static constexpr double PATIENCE = 120;          // s that the platform has for an answer
    static inline Signal<Id> changed;                // at every verdict, also when the stage stays
    static inline std::string account_id, nickname;  // empty: nobody is logged in
    static inline int limit_code = 0;

private:
    static void _set_stage(Id stage);
    static void _check();
    static void _on_login(int code);
    static void _on_compliance(int code);
    static inline Id _stage = START;
    static inline Id _given_up;                      // the stage whose answer may still come
    static inline int _turn = 0;                     // of the stages
    static inline double _refused_at = 0;            // unix seconds
};
