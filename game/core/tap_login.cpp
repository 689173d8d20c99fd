#include "game/core/tap_login.h"

#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "game/core/game_config.h"
#include "game/core/game_platform.h"

#include <cmath>

namespace {
// Result codes of the platform.
constexpr int LOGGED_IN = 1001;
constexpr int PASSED = 500, LOGGED_OUT = 1000, SWITCH_ACCOUNT = 1001, STOPPED = 9002;
constexpr int WRONG_HOUR = 1030, TIME_IS_UP = 1050, TOO_YOUNG = 1100;

// s after a refusal during which resuming the game starts no new check. Closing the platform's own window also resumes
// the game, and the check would open that window again.
constexpr double RECHECK_AFTER = 60;
}  // namespace

void TapLogin::start(bool phone) {
    on_phone = phone;
    if (GameConfig::test_mode)
        return _set_stage(WAIT);
    if (!on_phone)
        return _set_stage(FREE);
    if (!platform)
        return _set_stage(NO_PLUGIN);
    platform->login_result.connect(nullptr, _on_login);
    platform->compliance_result.connect(nullptr, _on_compliance);
    tree().notice.connect(nullptr, [](Notice notice) {
        if (notice == Notice::APP_RESUMED && _stage == LIMITED &&
            std::fabs(Clock::unix_time() - _refused_at) > RECHECK_AFTER)
            _check_account();  // the player may be allowed to play by now
    });
    if (platform->logged_in())
        _check_account();
    else
        _set_stage(WAIT);
}

void TapLogin::reset() {
    _stage_number++;
    if (platform) {
        platform->login_result.disconnect_all();
        platform->compliance_result.disconnect_all();
    }
    changed = {};
    on_phone = false;
    _stage = START;
    _timed_out = {};
    account_id.clear();
    nickname.clear();
    limit_code = 0;
}

// The title screen has no login button while we wait for the platform. So if no answer comes, the stage changes to one
// with a button.
void TapLogin::_set_stage(Stage stage) {
    _stage = stage;
    _timed_out = {};
    int stage_number = ++_stage_number;
    if (stage == LOGGING || stage == CHECKING || stage == LEAVING)
        tree().root()->after_real(ANSWER_TIMEOUT, [stage_number, stage] {
            if (stage_number != _stage_number)
                return;
            _set_stage(stage == LEAVING ? WAIT : FAILED);
            // The answer may still come, because some players take long to type their name and ID number.
            _timed_out = stage;
        });
    changed.emit(stage);
}

void TapLogin::request_login() {
    if (_stage != WAIT && _stage != FAILED)
        return;
    if (GameConfig::test_mode) {
        account_id = "test";
        nickname = "测试账号";
        return _set_stage(OK);
    }
    if (platform->logged_in())
        return _check_account();
    _set_stage(LOGGING);
    platform->log_in(true);
}

void TapLogin::switch_account() {
    if (!GameConfig::test_mode && (!platform || account_id.empty()))
        return;
    account_id.clear();
    nickname.clear();
    if (GameConfig::test_mode)
        return _set_stage(WAIT);
    _set_stage(LEAVING);
    platform->log_out();
}

std::string TapLogin::limit_text() {
    switch (limit_code) {
    case WRONG_HOUR: return "现在不是可以玩游戏的时段";
    case TIME_IS_UP: return "今天的游戏时间已经用完了";
    case TOO_YOUNG: return "当前账号的年龄不能进入游戏";
    }
    return "暂时不能进入游戏";
}

void TapLogin::_check_account() {
    Dict account = platform->account();
    account_id = account.text("openId"_id, account.text("openid"_id));
    if (account_id.empty()) {
        platform->log_out();
        return _set_stage(WAIT);
    }
    nickname = account.text("name"_id, account.text("nickname"_id));
    _set_stage(CHECKING);
    platform->check_compliance();
}

void TapLogin::_on_login(int code) {
    if (_stage != LOGGING && _timed_out != LOGGING)
        return;
    if (code == LOGGED_IN)
        _check_account();
    else
        _set_stage(WAIT);
}

void TapLogin::_on_compliance(int code) {
    if (_stage == LEAVING) {
        if (code == LOGGED_OUT)
            _set_stage(WAIT);
        return;
    }
    if (account_id.empty())
        return;
    switch (code) {
    case PASSED:
        if (_stage == CHECKING || _stage == LIMITED || _timed_out == CHECKING)
            _set_stage(OK);
        break;
    case LOGGED_OUT:
        account_id.clear();
        _set_stage(WAIT);
        platform->log_out();
        break;
    case SWITCH_ACCOUNT: switch_account(); break;
    case WRONG_HOUR:
    case TIME_IS_UP:
    case TOO_YOUNG:
        limit_code = code;
        _refused_at = Clock::unix_time();
        _set_stage(LIMITED);
        break;
    case STOPPED: _set_stage(WAIT); break;
    default:
        if (_stage == CHECKING)
            _set_stage(FAILED);
    }
}
