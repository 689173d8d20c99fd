#include "game/core/leaderboard.h"

#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/core/game_config.h"
#include "game/core/game_platform.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tap_login.h"
#include "game/core/tiers.h"
#include "game/defs/class_defs.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"

#include <algorithm>

namespace {

constexpr int ABYSS_BASE = 100, NIGHTMARE_BASE = 10;
constexpr int QUESTS_PER_STEP = 5, STORY_STEPS = 3;

// The score that was sent to the platform but not yet confirmed, and the id of its hero. When the answer comes, another
// hero may be loaded.
struct Pending {
    std::string hero;
    int score = 0;
};
Pending pending;
Ref<Object> asker;
std::function<void(const std::vector<Leaderboard::Entry>&, const std::string&)> answer;
GamePlatform* connected_platform = nullptr;

int story_steps(const Dict& hero) {
    Dict quests = hero.dict("progress"_id).dict("0"_id).dict("quests"_id);
    int done = 0;
    for (Id quest : QuestDefs::ORDER()) {
        if (quests.id(quest) != "done"_id)
            break;
        done++;
    }
    return std::min(done / QUESTS_PER_STEP, STORY_STEPS);
}

}  // namespace

int Leaderboard::score_of(const Dict& hero) {
    if (hero.empty())
        return 0;
    int open = hero.whole("tier_open"_id), best = hero.whole("abyss_best"_id, -1);
    if (open > Tiers::ABYSS)
        best = std::max(best, Tiers::layer(open) - 1);
    if (best >= 0)
        return ABYSS_BASE + std::min(best, Tiers::ABYSS_MAX);
    if (open < 1)
        return 1 + story_steps(hero);
    int reached = 1;
    for (const Value& clear : hero.list("tier_clears"_id))
        if (int tier = clear.whole(); tier >= 1 && tier < Tiers::ABYSS)
            reached = std::max(reached, tier + 1);
    return NIGHTMARE_BASE + std::min({open, Tiers::ABYSS, reached});
}

std::string Leaderboard::record_text(int score) {
    if (score >= ABYSS_BASE)
        return text::format("深渊 第 %d 层", {score - ABYSS_BASE});
    if (score >= NIGHTMARE_BASE + Tiers::ABYSS)
        return "噩梦 Ⅲ 通关";
    if (score > NIGHTMARE_BASE)
        return Tiers::tier_name(score - NIGHTMARE_BASE);
    return "剧情 " + RegionDefs::act_name(std::clamp(score, 1, 4) - 1);
}

std::vector<Leaderboard::Entry> Leaderboard::local_entries() {
    std::vector<Entry> entries;
    for (const Value& value : SaveManager::get().heroes_now()) {
        Dict hero = value.dict();
        entries.push_back({hero.text("name"_id), score_of(hero), 0, ClassDefs::id_of(hero)});
    }
    std::stable_sort(entries.begin(), entries.end(), [](const Entry& a, const Entry& b) { return a.score > b.score; });
    return entries;
}

// --- the platform's ranking

std::string Leaderboard::why_not() {
    if (GameConfig::LEADERBOARD_ID.empty())
        return "排行榜还没开（后台没配好）";
    if (!TapLogin::on_phone || GameConfig::test_mode)
        return "这里连不上 TapTap";
    if (TapLogin::stage() != TapLogin::OK)
        return "没有登录 TapTap";
    return TapLogin::platform ? "" : "这个包里没有 TapTap 插件";
}

bool Leaderboard::_connect() {
    if (!why_not().empty())
        return false;
    if (connected_platform != TapLogin::platform) {
        connected_platform = TapLogin::platform;
        connected_platform->board_result.connect(nullptr, _on_result);
    }
    return true;
}

void Leaderboard::reset() {
    if (connected_platform)
        connected_platform->board_result.disconnect_all();
    connected_platform = nullptr;
    pending = {};
    answer = nullptr;
}

void Leaderboard::sync() {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing() || saves.current.flag("temp"_id) || !_connect())
        return;
    Pending now{SaveManager::id_of(saves.current), score_of(saves.current)};
    if (now.score <= saves.current.whole("lb_sent"_id) || (now.hero == pending.hero && now.score == pending.score))
        return;
    pending = now;
    TapLogin::platform->submit_score(GameConfig::LEADERBOARD_ID, now.score);
}

void Leaderboard::open_official(Collection collection) {
    if (_connect())
        TapLogin::platform->open_board(GameConfig::LEADERBOARD_ID, collection);
}

void Leaderboard::fetch(Collection collection, Object* who,
                        std::function<void(const std::vector<Entry>&, const std::string&)> then) {
    if (!_connect())
        return;
    asker = who;
    answer = std::move(then);
    TapLogin::platform->load_scores(GameConfig::LEADERBOARD_ID, collection);
}

void Leaderboard::_on_result(int code, const std::string& message) {
    if (code == GamePlatform::SUBMITTED || code == GamePlatform::SUBMITTED + 1) {
        Pending sent = std::exchange(pending, {});
        SaveManager& saves = SaveManager::get();
        // If another hero is loaded now, the success isn't noted, and the score is sent again when its hero is played.
        if (code == GamePlatform::SUBMITTED && saves.playing() && SaveManager::id_of(saves.current) == sent.hero) {
            saves.current["lb_sent"_id] = std::max(sent.score, saves.current.whole("lb_sent"_id));
            saves.mark_dirty();
        }
    } else if (code == GamePlatform::FETCHED || code == GamePlatform::FETCHED + 1) {
        auto then = std::exchange(answer, nullptr);
        if (!then || !asker)
            return;
        code == GamePlatform::FETCHED ? then(parse(message), "") : then({}, "取不到排行榜");
    }
}

// Adds an entry for `value` if it is a dictionary with a "score". Otherwise searches the values in it the same way.
static void add_entries(const Value& value, std::vector<Leaderboard::Entry>& entries) {
    if (value.is_list())
        for (const Value& item : value.list())
            add_entries(item, entries);
    if (!value.is_dict())
        return;
    Dict dict = value.dict();
    if (dict.has("score"_id))
        entries.push_back({dict.text("username"_id, dict.text("name"_id, "？")),
                           dict.whole("score"_id),
                           dict.whole("rank"_id, 9999),
                           {}});
    else
        for (const Dict::Entry& entry : dict)
            add_entries(entry.value, entries);
}

std::vector<Leaderboard::Entry> Leaderboard::parse(const std::string& message) {
    std::vector<Entry> entries;
    add_entries(json::parse(message).value, entries);
    std::stable_sort(entries.begin(), entries.end(), [](const Entry& a, const Entry& b) {
        return std::pair(-a.score, a.rank) < std::pair(-b.score, b.rank);
    });
    return entries;
}
