#pragma once
#include "engine/tree/signal.h"
#include "engine/values/value.h"

// What a phone's game platform offers: accounts, and the check whether somebody may play now.
// The phone's own start-up makes one and gives it to TapLogin; a desktop has none.
class GamePlatform {
public:
    virtual ~GamePlatform() = default;
    virtual bool logged_in() = 0;
    virtual void log_in(bool flag) = 0;
    virtual void log_out() = 0;
    virtual Dict account() = 0;                      // "openId" or "openid", "name" or "nickname"
    virtual void check_compliance() = 0;

    // Answers, as codes, on the main thread.
    Signal<int> login_result, compliance_result;
};
