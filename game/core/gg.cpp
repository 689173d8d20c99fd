#include "game/core/gg.h"

#include "engine/app/log.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/core/crash_trail.h"
#include "game/core/game_config.h"
#include "game/core/messages.h"
#include "game/core/saves/save_manager.h"
#include "game/core/video_platform.h"
#include "game/items/items.h"

#include <algorithm>

using text::format;

// clang-format off
const std::vector<Gg::Place> Gg::PLACES = {
    {"revive",         "原地复活"},
    {"boss_bonus",     "Boss 战利品多领一份", 5},
    {"altar",          "经验加成"},
    {"power",          "全属性 +10%"},
    {"gamble",         "免费赌一次", 1},
    {"alchemy",        "炼金免金币", 1},
    {"key_frag",       "钥匙碎片", 1},
    {"stash_take",     "共享仓库今天可以取东西", 1},
    {"sealed_chest",   "解开封印宝箱", 3},
    {"shop_refresh",   "商人换一批货", 2},
    {"potion_refill",  "药水补满", 3},
    {"boss_pity",      "Boss 保底进度 +1（紫、橙各 +1）", 3},
    {"respec",         "免费重置技能点", 1},
    {"salvage_double", "这次分解精华翻倍", 1},
    {"boss_power",     "这次深渊之力多拿 50%"},
};
// clang-format on

namespace {

const Id BONUS = "ess_legend";  // bonus for the fifth reward of a day
const std::string NOT_LOADED = "广告没有加载出来，", NO_REWARD = "这次没有奖励", LATER = "请稍后再试";

// Result codes of the video platform.
enum Code {
    SHOWN = 201,
    CLOSED = 202,
    REWARDED = 203,
    FAILED = 204,
    SKIPPED = 205,
    CLICKED = 206,
    DONE = 207,
    NOTHING = 200
};

// The offer in progress.
struct Flow {
    Id place;  // empty if there is no offer
    // Place of the previous offer if its video ended without a reward. If the platform still reports that the video was
    // watched, the player gets the reward later.
    Id late_place;
    bool asked = false;    // the question is open
    bool waiting = false;  // a video was requested and has no result yet
    bool showing = false;  // the video is on the screen
    bool clicked = false;  // the player has tapped the ad
    // Counts the requested videos, so that the timers of earlier videos are ignored.
    int video_number = 0;
};
Flow flow;
bool phone = false, ready = false;
bool said_no_ads = false;  // the player was told that this build has no ads

void tell(const std::string& text) { Messages::posted.emit(text, 2.2); }

const Gg::Place& find(Id place) {
    static const Gg::Place NONE;
    auto found =
        std::find_if(Gg::PLACES.begin(), Gg::PLACES.end(), [place](const Gg::Place& one) { return one.id == place; });
    return found == Gg::PLACES.end() ? NONE : *found;
}

// Returns what the profile, which all heroes share, records about today's videos. If the record is of an earlier day,
// returns a copy with the day's counts reset. The copy isn't stored, because reading mustn't change the profile.
Dict today() {
    Dict day = SaveManager::get().profile.dict("ads"_id);
    std::string date = Clock::date();
    if (day.text("date"_id) == date)
        return day;
    day = day.deep_copy();
    day["date"_id] = date;
    day["n"_id] = Dict();
    day["bonus"_id] = false;
    return day;
}

Dict today_to_change() {
    Dict day = today();
    SaveManager::get().profile["ads"_id] = day;
    return day;
}

// Number of rewards of a place that the player has earned but not received. Older profiles store the id of a single
// place instead of a number for each.
int owed(Id place) {
    Dict day = today();
    return day.id("owed"_id) == place ? 1 : day.dict("owed"_id).whole(place);
}

void set_owed(Id place, int count) {
    Dict day = today_to_change();
    if (Id one = day.id("owed"_id); !one.empty())
        day["owed"_id] = Dict{{one, 1}};
    day.open_dict("owed"_id)[place] = count;
}

std::string bonus_text() { return format("%s ×%d", {Items::material_def(BONUS)["name"_id], 1}); }

int code_of(const Value& result) {
    if (result.is_number())
        return result.whole();
    bool digits = !result.text().empty() && result.text().find_first_not_of("0123456789") == std::string::npos;
    return digits ? Value(text::to_number(result.text())).whole() : -1;
}

}  // namespace

void Gg::start(bool on_phone) {
    phone = on_phone;
    if (GameConfig::AD_MEDIA_ID.empty() || GameConfig::AD_SLOT.empty())
        return;
    if (!platform) {
        if (phone) {
            CrashTrail::note("广告：插件没就绪，广告放不出来");
            Log::error("广告插件没就绪：广告放不出来");
        }
        return;
    }
    platform->result.connect(nullptr, _on_result);
    platform->start(GameConfig::AD_MEDIA_ID, GameConfig::AD_MEDIA_NAME);
    tree().notice.connect(nullptr, [](Notice notice) {
        if (notice == Notice::APP_RESUMED)
            _on_resumed();
    });
    ready = true;
}

void Gg::reset() {
    if (platform)
        platform->result.disconnect_all();
    ad_finished.disconnect_all();
    question_asked.disconnect_all();
    question_closed.disconnect_all();
    flow = {.video_number = flow.video_number + 1};
    phone = ready = said_no_ads = false;
}

bool Gg::can_show(Id place) { return flow.place.empty() && !flow.showing && left_today(place) != 0; }

int Gg::left_today(Id place) {
    int daily = find(place).daily;
    return daily == 0 ? -1 : std::max(0, daily - today().dict("n"_id).whole(place));
}

int Gg::watched_today() {
    int sum = 0;
    for (const Dict::Entry& entry : today().dict("n"_id))
        sum += entry.value.whole();
    return sum;
}

std::string Gg::bonus_line() {
    int seen = watched_today();
    if (free_today())
        return "";
    std::string gift = today().flag("bonus"_id)
                           ? format("今天看满 %d 次的额外奖励已经领过了", {DAILY_BONUS_N})
                           : format("今天看了 %d/%d 次，看满 %d 次另送 %s",
                                    {std::min(seen, DAILY_BONUS_N), DAILY_BONUS_N, DAILY_BONUS_N, bonus_text()});
    return gift + format("\n看满 %d 次，今天剩下的时间免广告（已看 %d/%d）", {FREE_AFTER, seen, FREE_AFTER});
}

bool Gg::watch(Id place, Object* who, std::function<void(bool)> then) {
    if (!can_show(place))
        return false;
    ad_finished.once(who, [then = std::move(then)](Id, bool rewarded) { then(rewarded); });
    return show_ad(place);
}

bool Gg::show_ad(Id place) {
    if (!can_show(place))
        return false;
    flow.place = place;
    CrashTrail::note("放广告 " + place.text());
    if (!GameConfig::ads_enabled) {
        if (!std::exchange(said_no_ads, true))
            tell("这个版本不放广告，奖励直接给你");
        _finish(true);
        return true;
    }
    if (int due = owed(place); due > 0) {
        set_owed(place, due - 1);
        _finish(true);
        return true;
    }
    flow.asked = true;
    question_asked.emit({find(place).reward, bonus_line(), left_today(place), free_today()});
    return true;
}

void Gg::answer(bool wanted) {
    if (!std::exchange(flow.asked, false))
        return;
    question_closed.emit();
    wanted && !free_today() ? _start_video(++flow.video_number) : _finish(wanted);
}

void Gg::cancel_offer() {
    if (flow.place.empty() || flow.showing)
        return;  // a video that is on the screen isn't cancelled
    flow.asked = false;
    question_closed.emit();
    flow.waiting ? _end_video(false) : _finish(false);
}

// --- showing a video

void Gg::_start_video(int video_number) {
    flow.waiting = true;
    flow.clicked = false;
    flow.late_place = {};
    if (!ready)
        return phone ? _end_video(false, NOT_LOADED + NO_REWARD + "，" + LATER) : _end_video(true);
    tree().root()->after_real(LOAD_TIMEOUT, [video_number] {
        if (video_number == flow.video_number && flow.waiting && !flow.showing)
            _give_up(NOT_LOADED + LATER);
    });
    platform->show_video(GameConfig::AD_SLOT, GameConfig::AD_ORIENTATION);
}

// Called when the game is resumed. If a video was on the screen, its result must arrive within END_TIMEOUT.
void Gg::_on_resumed() {
    if (flow.showing)
        tree().root()->after_real(END_TIMEOUT, [video_number = flow.video_number] {
            if (video_number != flow.video_number || !flow.showing)
                return;
            flow.showing = false;
            _give_up("广告没有回音，" + NO_REWARD);
        });
}

void Gg::_give_up(const std::string& toast) { _end_video(flow.clicked, flow.clicked ? "" : toast); }

void Gg::_on_watched() {
    if (flow.waiting)
        return _end_video(true);
    if (Id place = std::exchange(flow.late_place, Id()); !place.empty())
        _owe_reward(place);
}

void Gg::refund(Id place) {
    Dict counts = today_to_change().open_dict("n"_id);
    counts[place] = std::max(0, counts.whole(place) - 1);
    _owe_reward(place);
}

// Remembers that the player has earned a reward without receiving it. The next offer of this place then pays without a
// video.
void Gg::_owe_reward(Id place) {
    set_owed(place, owed(place) + 1);
    SaveManager::get().save_profile();
    tell(format("广告来晚了，也算看过：下次「%s」直接领", {find(place).reward}));
}

// Handles a result of the platform. If the player has tapped the ad, the video counts as watched, even if he then
// closed or skipped it.
void Gg::_on_result(const Value& result) {
    int code = code_of(result);
    if (code == SHOWN || code == CLOSED || code == FAILED)
        flow.showing = code == SHOWN;
    switch (code) {
    case NOTHING:
    case SHOWN: return;
    case CLICKED: flow.clicked = true; return;
    case REWARDED:
    case DONE: return _on_watched();
    case CLOSED: return flow.clicked ? _on_watched() : _end_video(false, "广告没有看完，" + NO_REWARD);
    case SKIPPED: return flow.clicked ? _on_watched() : _end_video(false, "跳过了广告，" + NO_REWARD);
    case FAILED: return _end_video(false, NOT_LOADED + NO_REWARD + "，" + LATER);
    default: return _end_video(false, flow.showing ? "" : NOT_LOADED + LATER);
    }
}

void Gg::_end_video(bool rewarded, const std::string& toast) {
    if (!std::exchange(flow.waiting, false))
        return;  // the video has ended already, or none was requested
    if (!rewarded)
        flow.late_place = flow.place;  // the platform may still report that the video was watched
    if (!toast.empty())
        tell(toast);
    _finish(rewarded);
}

void Gg::_finish(bool rewarded) {
    Id place = std::exchange(flow.place, Id());
    if (place.empty())
        return;
    CrashTrail::note(format("广告回来 %s %s", {place, rewarded ? "看完" : "没看完"}));
    if (rewarded && !(ad_finished.connected() && SaveManager::get().playing())) {
        _owe_reward(place);  // nobody can take the reward now
        rewarded = false;
    }
    if (rewarded) {
        Dict counts = today_to_change().open_dict("n"_id);
        counts[place] = counts.whole(place) + 1;
        _give_bonus();
        SaveManager::get().save_current();
    }
    ad_finished.emit(place, rewarded);
}

void Gg::_give_bonus() {
    Dict day = today_to_change();
    if (day.flag("bonus"_id) || !SaveManager::get().playing() || watched_today() < DAILY_BONUS_N)
        return;
    day["bonus"_id] = true;
    Items::add_material(BONUS, 1);
    tell(format("今天看满 %d 次广告，另送 %s", {DAILY_BONUS_N, bonus_text()}));
}
