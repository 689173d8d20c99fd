#include "game/core/abyss_progress.h"

#include "engine/values/text.h"
#include "game/core/abyss_config.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/defs/region_defs.h"

#include <algorithm>

namespace {

std::string layers_text(int low, int high) {
    low = std::max(low, 0);
    return low >= high ? text::format("第 %d 层", {high}) : text::format("第 %d～%d 层", {low, high});
}

// Gives the hero a skill point and resistances when he has completed a nightmare or a milestone layer. `key` is the
// tier, or the number of the layer + `Tiers::MILESTONE_KEY`. Returns a text about the reward; "" if he got it before.
std::string reward_first_clear(int key, const std::string& what) {
    Dict hero = SaveManager::get().current;
    List clears = hero.open_list("tier_clears");
    if (clears.has(key))
        return "";
    clears.add(key);
    hero["skill_points"] = hero.whole("skill_points") + Tiers::CLEAR_SKILL;
    return text::format(" · %s首次通关：技能点 +%d、全抗 +%d%%", {what, Tiers::CLEAR_SKILL, Tiers::CLEAR_RES});
}

// Pays points for a victory that counts as progress, if the boss has a power, and usually opens the next layer.
void reward_new_layer(AbyssProgress::Victory& victory, int tier, bool has_power) {
    Dict hero = SaveManager::get().current;
    int layer = Tiers::layer(tier);
    if (has_power)
        victory.points = AbyssConfig::roll(AbyssConfig::record_range());
    else
        victory.why_no_points = "这个 Boss 还没有力";
    // The ghost ship lies on a deep layer that heroes can reach without winning the layers before it. Beating its boss
    // there is recorded, but opens no new layer: the hero would skip the layers in between and never get their points.
    if (tier == SaveManager::get().tier_open()) {
        hero["abyss_fail"] = -1;
        hero["abyss_chances"] = 0;
        if (layer < Tiers::ABYSS_MAX)
            hero["tier_open"] = tier + 1;
    }
    victory.news +=
        has_power ? text::format(" · 打通第 %d 层：深渊之力 +%s", {layer, AbyssConfig::pts(victory.paid_points())})
                  : text::format(" · 打通第 %d 层（这个 Boss 没有力）", {layer});
    if (layer >= Tiers::ABYSS_MAX)
        victory.news += text::format(" · 第 %d 层是深渊最深的一层", {Tiers::ABYSS_MAX});
}

// Pays points for another victory on a layer if the hero has earned that by a defeat; see `AbyssConfig`.
void reward_repeated_win(AbyssProgress::Victory& victory, int layer) {
    SaveManager& saves = SaveManager::get();
    int failed = saves.abyss_fail(), chances = saves.abyss_chances(), top = Tiers::layer(saves.tier_open());
    AbyssConfig::Range range = AbyssConfig::farm_range(failed - layer);
    if (failed < 0 || chances <= 0) {
        victory.why_no_points = saves.abyss_best() < Tiers::ABYSS_MAX
                                    ? text::format("先去挑战第 %d 层，打不过再回来刷深渊之力", {top})
                                    : text::format("已经打通了最深的第 %d 层", {Tiers::ABYSS_MAX});
        victory.news += " · " + victory.why_no_points;
    } else if (range.high <= 0) {
        std::string layers = layers_text(failed - AbyssConfig::farm_gaps(), failed - 1);
        victory.why_no_points = "这层太浅，" + layers + "才给深渊之力";
        victory.news += " · 这层太浅，拿不到深渊之力（" + layers + "才给）";
    } else {
        victory.points = AbyssConfig::roll(range);
        saves.current["abyss_chances"] = chances - 1;
        std::string left = chances > 1 ? text::format("还能拿 %d 次", {chances - 1})
                                       : text::format("次数用完了，再去挑战第 %d 层", {top});
        victory.news += " · 深渊之力 +" + AbyssConfig::pts(victory.paid_points()) + "（" + left + "）";
    }
}

}  // namespace

std::string AbyssProgress::unlock_next_tier() {
    SaveManager& saves = SaveManager::get();
    int tier = saves.tier();
    std::string news = tier > 0 ? reward_first_clear(tier, Tiers::tier_name(tier)) : "";
    if (tier >= saves.tier_open() && tier + 1 <= Tiers::ABYSS) {
        saves.current["tier_open"] = tier + 1;
        news += tier + 1 == Tiers::ABYSS ? " · 开放「深渊」和" + RegionDefs::late_acts_label() + "（在传送点选）"
                                         : " · 开放「" + Tiers::tier_name(tier + 1) + "」（在传送点选）";
    }
    return news;
}

AbyssProgress::Victory AbyssProgress::record_victory(int tier, Id boss) {
    SaveManager& saves = SaveManager::get();
    int layer = Tiers::layer(tier);
    saves.current.erase("abyss_dead_at");  // if the hero died together with the boss, it isn't a defeat
    Victory victory{.recent_kills = saves.power_recent_count(boss), .share = saves.power_variety(boss)};
    if (std::ranges::count(Tiers::ABYSS_MILESTONES, layer))
        victory.news = reward_first_clear(Tiers::MILESTONE_KEY + layer, text::format("第 %d 层", {layer}));
    bool has_power = !AbyssConfig::power_of(boss).empty();
    if (saves.abyss_challenge(layer)) {
        reward_new_layer(victory, tier, has_power);
    } else if (has_power) {
        reward_repeated_win(victory, layer);
    } else {
        victory.news += " · 这个 Boss 没有力";
        victory.why_no_points = "这个 Boss 还没有力";
    }
    saves.note_abyss(layer);
    if (victory.points > 0) {
        saves.note_power_kill(boss);
        saves.add_power(victory.paid_points());
    }
    victory.moved_deeper = saves.tier() == tier && tier + 1 <= saves.tier_open();
    if (victory.moved_deeper)
        saves.current["tier"] = tier + 1;
    return victory;
}

std::string AbyssProgress::record_defeat(int tier) {
    SaveManager& saves = SaveManager::get();
    Dict hero = saves.current;
    int layer = Tiers::layer(tier);
    hero.erase("abyss_dead_at");
    std::string news = text::format("深渊第 %d 层挑战失败", {layer});
    if (saves.abyss_challenge(layer)) {
        int chances = AbyssConfig::chances();
        hero["abyss_fail"] = layer;
        hero["abyss_chances"] = chances;
        if (layer > 0 && chances > 0)
            news += text::format(" · %s打倒 Boss 能拿它的力（%d 次）",
                                 {layers_text(layer - AbyssConfig::farm_gaps(), layer - 1), chances});
    }
    if (tier > Tiers::ABYSS) {
        hero["tier"] = tier - 1;
        news += text::format(" · 自动调到第 %d 层", {layer - 1});
    }
    return news;
}

std::string AbyssProgress::open_by_level() {
    if (!SaveManager::get().level_open_abyss())
        return "";
    return text::format(" · 到了 %d 级：开放「深渊」和%s（在传送点选）",
                        {Tiers::ABYSS_OPEN_LEVEL, RegionDefs::late_acts_label()});
}
