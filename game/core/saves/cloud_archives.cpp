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

// Success; each plus 1 is failure.
enum Code { CREATED = 3013, LISTED = 3015, LOADED = 3017, DELETED = 3019, UPDATED = 3021 };

double clock_now() { return double(Clock::ms()) / 1000; }
bool is_put(int good) { return good == CREATED || good == UPDATED; }

}  // namespace

std::string CloudArchives::why_not() {
    if (!TapLogin::on_phone || GameConfig::test_mode)
        return "电脑上、测试版不连云存档";
    if (TapLogin::stage() != TapLogin::OK)
        return "没有登录 TapTap";
    return TapLogin::platform ? "" : "这个包里没有 TapTap 插件";
}

bool CloudArchives::same_account() const { return why_not().empty() && account == TapLogin::account_id; }

Dict CloudArchives::newest(const All& archives) {
    Dict best;
    for (const Dict& archive : archives)
        if (best.empty() || archive.num("modifiedTime"_id) > best.num("modifiedTime"_id))
            best = archive;
    return best;
}

void CloudArchives::list(std::function<void(bool, const All&)> then) {
    _ask(
        LISTED, TIMEOUT, [] { TapLogin::platform->list_archives(); },
        [then = std::move(then), asked = Clock::unix_time()](bool well, const std::string& text) {
            // If the phone slept meanwhile, the list is old and another device may have uploaded.
            well = well && std::fabs(Clock::unix_time() - asked) < 2 * TIMEOUT;
            json::Parsed parsed = json::parse(text);
            const Value& answer = parsed.value;
            All archives;  // in the platform's order
            for (const Value& value : answer.is_dict() ? answer.dict().list("list"_id) : answer.list())
                if (Dict archive = value.dict(); archive.text("name"_id) == NAME || archive.text("name"_id) == OLD_NAME)
                    archives.push_back(archive);
            // A damaged answer doesn't mean that the cloud is empty.
            then(well && (parsed.ok() || text.empty()), archives);
        });
}

void CloudArchives::load(const Dict& archive, Heard then) {
    _ask(
        LOADED, TIMEOUT_LONG,
        [archive] { TapLogin::platform->load_archive(archive.text("uuid"_id), archive.text("fileId"_id)); },
        std::move(then));
}

void CloudArchives::put(const std::string& uuid, GamePlatform::Archive archive, Heard then) {
    archive.name = NAME;
    if (uuid.empty())
        _ask(
            CREATED, TIMEOUT_LONG, [archive] { TapLogin::platform->create_archive(archive); }, std::move(then));
    else
        _ask(
            UPDATED, TIMEOUT_LONG, [uuid, archive] { TapLogin::platform->update_archive(uuid, archive); },
            std::move(then));
}

void CloudArchives::remove(const std::string& uuid, Heard then) {
    _ask(
        DELETED, TIMEOUT, [uuid] { TapLogin::platform->delete_archive(uuid); }, std::move(then));
}

void CloudArchives::_ask(int good, double seconds, const std::function<void()>& send, Heard then) {
    _question = {.good = good, .until = clock_now() + seconds, .then = std::move(then)};
    if (!same_account()) {
        _question.answered = true;  // as a failure, which step() reports
        return;
    }
    auto& result = TapLogin::platform->cloud_result;
    if (!result.connected_to(this))
        result.connect(this, [this](int code, std::string text) { _hear(code, text); });
    send();
}

void CloudArchives::_hear(int code, const std::string& text) {
    if (_question.then && !_question.answered && (code == _question.good || code == _question.good + 1)) {
        _question.answered = true;
        _question.well = code == _question.good;
        _question.text = text;
    } else if (is_put(code) || is_put(code - 1)) {
        _unanswered = std::max(0, _unanswered - 1);
    }
}

// Finishes the request once it is answered or has timed out, or when the player has logged out or changed the
// account.
void CloudArchives::step() {
    if (!_question.then || (!_question.answered && clock_now() <= _question.until && same_account()))
        return;
    Question over = std::exchange(_question, {});
    if (!over.answered && is_put(over.good))
        _unanswered++;
    over.then(over.well && same_account(), over.text);
}
