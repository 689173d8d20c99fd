#include "game/core/saves/cloud_archives.h"

#include "engine/tree/clock.h"
#include "engine/values/json.h"
#include "game/core/game_config.h"
#include "game/core/tap_login.h"

#include <algorithm>
#include <cmath>

namespace {

const std::string NAME = "yongyemojun", OLD_NAME = "永夜魔君";
constexpr double TIMEOUT = 10, TIMEOUT_LONG = 30;  // s

double clock_now() { return double(Clock::ms()) / 1000; }
bool is_upload(int success_code) {
    return success_code == GamePlatform::CREATED || success_code == GamePlatform::UPDATED;
}

}  // namespace

std::string CloudArchives::why_not() {
    if (!TapLogin::on_phone || GameConfig::test_mode)
        return "电脑上、测试版不连云存档";
    if (TapLogin::stage() != TapLogin::OK)
        return "没有登录 TapTap";
    return TapLogin::platform ? "" : "这个包里没有 TapTap 插件";
}

bool CloudArchives::same_account() const { return why_not().empty() && account == TapLogin::account_id; }

Dict CloudArchives::newest(const Archives& archives) {
    Dict best;
    for (const Dict& archive : archives)
        if (best.empty() || archive.num("modifiedTime"_id) > best.num("modifiedTime"_id))
            best = archive;
    return best;
}

void CloudArchives::list(std::function<void(bool, const Archives&)> then) {
    _send_request(
        GamePlatform::LISTED, TIMEOUT, [] { TapLogin::platform->list_archives(); },
        [then = std::move(then), asked = Clock::unix_time()](bool ok, const std::string& text) {
            // If the phone was asleep meanwhile, the list is old, and another device may have uploaded since.
            ok = ok && std::fabs(Clock::unix_time() - asked) < 2 * TIMEOUT;
            json::Parsed parsed = json::parse(text);
            const Value& answer = parsed.value;
            Archives archives;
            for (const Value& value : answer.is_dict() ? answer.dict().list("list"_id) : answer.list())
                if (Dict archive = value.dict(); archive.text("name"_id) == NAME || archive.text("name"_id) == OLD_NAME)
                    archives.push_back(archive);
            // An answer that can't be read is a failure. It doesn't mean that the cloud is empty.
            then(ok && (parsed.ok() || text.empty()), archives);
        });
}

void CloudArchives::load(const Dict& archive, Callback then) {
    _send_request(
        GamePlatform::LOADED, TIMEOUT_LONG,
        [archive] { TapLogin::platform->load_archive(archive.text("uuid"_id), archive.text("fileId"_id)); },
        std::move(then));
}

void CloudArchives::put(const std::string& uuid, GamePlatform::Archive archive, Callback then) {
    archive.name = NAME;
    if (uuid.empty())
        _send_request(
            GamePlatform::CREATED, TIMEOUT_LONG, [archive] { TapLogin::platform->create_archive(archive); },
            std::move(then));
    else
        _send_request(
            GamePlatform::UPDATED, TIMEOUT_LONG, [uuid, archive] { TapLogin::platform->update_archive(uuid, archive); },
            std::move(then));
}

void CloudArchives::remove(const std::string& uuid, Callback then) {
    _send_request(
        GamePlatform::DELETED, TIMEOUT, [uuid] { TapLogin::platform->delete_archive(uuid); }, std::move(then));
}

void CloudArchives::_send_request(int success_code, double seconds, const std::function<void()>& send, Callback then) {
    _request = {.success_code = success_code, .deadline = clock_now() + seconds, .then = std::move(then)};
    if (!same_account()) {
        _request.answered = true;  // with a failure, which step() reports
        return;
    }
    auto& result = TapLogin::platform->cloud_result;
    if (!result.connected_to(this))
        result.connect(this, [this](int code, std::string text) { _on_result(code, text); });
    send();
}

void CloudArchives::_on_result(int code, const std::string& text) {
    if (_request.then && !_request.answered && (code == _request.success_code || code == _request.success_code + 1)) {
        _request.answered = true;
        _request.ok = code == _request.success_code;
        _request.text = text;
    } else if (is_upload(code) || is_upload(code - 1)) {
        _late_answers = std::max(0, _late_answers - 1);
    }
}

// Ends the request when it has been answered, has timed out, or the account has changed.
void CloudArchives::step() {
    if (!_request.then || (!_request.answered && clock_now() <= _request.deadline && same_account()))
        return;
    Request over = std::exchange(_request, {});
    if (!over.answered && is_upload(over.success_code))
        _late_answers++;
    over.then(over.ok && same_account(), over.text);
}
