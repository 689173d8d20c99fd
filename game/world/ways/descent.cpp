#include "game/world/ways/descent.h"

#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/core/abyss_config.h"
#include "game/core/crash_trail.h"
#include "game/core/leaderboard.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/defs/class_defs.h"
#include "game/defs/region_defs.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/hud.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "game/world/popups.h"
#include "game/world/scene.h"

namespace {

std::string layers_text(int low, int high) {
    low = std::max(low, 0);
    return low >= high ? text::format("第 %d 层", {high}) : text::format("第 %d～%d 层", {low, high});
}

void give_skill_point() {
    Dict hero = SaveManager::get().current;
    hero["skill_points"] = hero.whole("skill_points") + Tiers::CLEAR_SKILL;
}

}  // namespace

// The story's last boss opens the next difficulty.
std::string Descent::story_done() {
    SaveManager& saves = SaveManager::get();
    std::string message;
    int tier = saves.tier();
    if (List clears = saves.current.open_list("tier_clears"); tier > 0 && !clears.has(tier)) {
        clears.add(tier);
        give_skill_point();
        _blessings.refresh_stats();
        message += text::format(" · %s首次通关：技能点 +%d、全抗 +%d%%", {Tiers::tier_name(tier), Tiers::CLEAR_SKILL, Tiers::CLEAR_RES});
    }
    if (tier >= saves.tier_open() && tier + 1 <= Tiers::ABYSS) {
        saves.current["tier_open"] = tier + 1;
        message += tier + 1 == Tiers::ABYSS ? " · 开放「深渊」和" + RegionDefs::late_acts_label() + "（在传送点选）"
                                            : " · 开放「" + Tiers::tier_name(tier + 1) + "」（在传送点选）";
    }
    saves.save_current();
    return message;
}

std::string Descent::layer_cleared(int tier, Id kind) {
    SaveManager& saves = SaveManager::get();
    Dict hero = saves.current;
    int layer = Tiers::layer(tier), top = Tiers::layer(saves.tier_open());
    std::string message, reason;
    List clears = hero.open_list("tier_clears");
    if (std::ranges::count(Tiers::ABYSS_MILESTONES, layer) && !clears.has(Tiers::MILESTONE_KEY + layer)) {
        clears.add(Tiers::MILESTONE_KEY + layer);
        give_skill_point();
        message += text::format(" · 第 %d 层首次通关：技能点 +%d、全抗 +%d%%", {layer, Tiers::CLEAR_SKILL, Tiers::CLEAR_RES});
    }

    bool power = !AbyssConfig::power_of(kind).empty();
    double variety = saves.power_variety(kind);
    int gain = 0;
    if (saves.abyss_challenge(layer)) {
        if (power)
            gain = AbyssConfig::roll(AbyssConfig::record_range());
        else
            reason = "这个 Boss 还没有力";
        // The ghost ship lies deeper than most who win her have climbed. She goes on the slate, but the layers
        // in between stay theirs to win: passed over they would never give their power.
        if (tier == saves.tier_open()) {
            hero["abyss_fail"] = -1;
            hero["abyss_chances"] = 0;
            if (layer < Tiers::ABYSS_MAX)
                hero["tier_open"] = tier + 1;
        }
        message += power ? text::format(" · 打通第 %d 层：深渊之力 +%s", {layer, AbyssConfig::pts(gain * variety)})
                         : text::format(" · 打通第 %d 层（这个 Boss 没有力）", {layer});
        if (layer >= Tiers::ABYSS_MAX)
            message += text::format(" · 第 %d 层是深渊最深的一层", {Tiers::ABYSS_MAX});
    } else if (!power) {
        message += " · 这个 Boss 没有力";
        reason = "这个 Boss 还没有力";
    } else {
        int failed = saves.abyss_fail(), chances = saves.abyss_chances();
        AbyssConfig::Range range = AbyssConfig::farm_range(failed - layer);
        if (failed < 0 || chances <= 0) {
            reason = saves.abyss_best() < Tiers::ABYSS_MAX ? text::format("先去挑战第 %d 层，打不过再回来刷深渊之力", {top})
                                                            : text::format("已经打通了最深的第 %d 层", {Tiers::ABYSS_MAX});
            message += " · " + reason;
        } else if (range.high <= 0) {
            std::string layers = layers_text(failed - AbyssConfig::farm_gaps(), failed - 1);
            reason = "这层太浅，" + layers + "才给深渊之力";
            message += " · 这层太浅，拿不到深渊之力（" + layers + "才给）";
        } else {
            gain = AbyssConfig::roll(range);
            hero["abyss_chances"] = chances - 1;
            std::string left = chances > 1 ? text::format("还能拿 %d 次", {chances - 1}) : text::format("次数用完了，再去挑战第 %d 层", {top});
            message += " · 深渊之力 +" + AbyssConfig::pts(gain * variety) + "（" + left + "）";
        }
    }
    saves.note_abyss(layer);
    if (gain > 0) {
        int seen = saves.power_recent_count(kind);
        saves.note_power_kill(kind);
        saves.add_power(gain * variety);
        show_gain(*_scene.hud, gain * variety, variety, seen);
        power_gained.emit(gain * variety);
    } else if (!reason.empty()) {
        _scene.hud->show_gain("这次没有拿到力", reason, UiKit::DIM);
    }
    _blessings.refresh_stats();
    if (saves.tier() == tier && tier + 1 <= saves.tier_open()) {
        hero["tier"] = tier + 1;
        _scene.hud->show_tip(text::format("深渊难度 +1 · 下一张图第 %d 层（传送点上能调回来）", {layer + 1}), 5);
    }
    saves.save_current();
    return message;
}

void Descent::show_gain(Hud& hud, double points, double mult, int seen, const std::string& head) {
    std::string line = mult < 0.999 ? text::format("最近 %d 次里打过它 %d 次，只给 %d%% · 换别的 Boss 拿得多",
                                                   {AbyssConfig::variety_n(), seen, std::round(mult * 100)})
                                    : text::format("没分配的 %d 点 · 属性栏「深渊之力」里自己分", {SaveManager::get().power_free()});
    hud.show_gain(head + "深渊之力 +" + AbyssConfig::pts(points), line);
    Sfx::play("level_up", -4);
}

Boss* Descent::_boss_of(const Level* where) {
    Boss* boss = where->boss;
    return boss && boss->great() ? boss : nullptr;
}

bool Descent::_counts(const Level* where) {
    if (!where || where->has_mark("abyss_out") || !SaveManager::get().playing() || !Tiers::is_abyss(where->tier) ||
        RegionDefs::is_echo(where->region) || RegionDefs::act_of(where->region) < FOURTH_ACT)
        return false;
    Monster* boss = _boss_of(where);
    return boss && !boss->dead && where->has_mark("boss_hit");
}

void Descent::leave(Level* where) {
    if (!_counts(where))
        return;
    where->set_mark("abyss_out");
    _fail_at(where->tier);
}

void Descent::hero_died() {
    Level* level = _scene.level;
    if (!level || !SaveManager::get().playing())
        return;
    Monster* boss = _boss_of(level);
    if (boss && !boss->dead && _scene.hud->boss_bar->visible() && _scene.hud->boss_bar->boss == boss)
        level->set_mark("boss_hit");
    if (_counts(level))
        SaveManager::get().current["abyss_dead_at"] = level->tier;
}

void Descent::settle() {
    if (Dict hero = SaveManager::get().current; hero.has("abyss_dead_at"))
        _fail_at(hero.whole("abyss_dead_at"));
}

void Descent::_fail_at(int tier) {
    SaveManager& saves = SaveManager::get();
    Dict hero = saves.current;
    int layer = Tiers::layer(tier);
    hero.erase("abyss_dead_at");
    _note = text::format("深渊第 %d 层挑战失败", {layer});
    if (saves.abyss_challenge(layer)) {
        int chances = AbyssConfig::chances();
        hero["abyss_fail"] = layer;
        hero["abyss_chances"] = chances;
        if (layer > 0 && chances > 0)
            _note += text::format(" · %s打倒 Boss 能拿它的力（%d 次）", {layers_text(layer - AbyssConfig::farm_gaps(), layer - 1), chances});
    }
    if (tier > Tiers::ABYSS) {
        hero["tier"] = tier - 1;
        _note += text::format(" · 自动调到第 %d 层", {layer - 1});
    }
    CrashTrail::note(_note);
    saves.save_current();
}

void Descent::warn(Id region) {
    SaveManager& saves = SaveManager::get();
    int act = RegionDefs::act_of(region), floor = RegionDefs::act_at(act).abyss_floor, best = saves.abyss_best();
    if (!saves.playing() || best >= floor)
        return;
    std::string own = best < 0 ? "你还没打通过深渊。" : text::format("你最深打通到深渊第 %d 层。", {best});
    _popups.tell(text::format("这里的怪按深渊第 %d 层", {Tiers::layer(Tiers::eff(saves.tier(), region))}),
                 text::format("%s的怪最低按深渊第 %d 层算，%s\n\n可以进去，死了从点亮的灯笼边站起来。", {RegionDefs::act_name(act), floor, own}));
}

List Descent::record_lines() {
    SaveManager& saves = SaveManager::get();
    std::string who = "「" + saves.current.text("name") + "」";
    int best = saves.abyss_best();
    List lines;
    if (saves.tier_open() < Tiers::ABYSS) {
        lines.add(text::format("深渊还没开。在噩梦 Ⅲ 打倒永夜魔君，或者等你到了 %d 级，深渊就开了。", {Tiers::ABYSS_OPEN_LEVEL}));
        lines.add(who + "，现在走到：" + Leaderboard::record_text(Leaderboard::score_of(saves.current)) + "。");
    } else {
        lines.add(best < 0 ? "石板上还没有你。……在深渊里打倒第四幕、第五幕的幕 Boss，就算过了一层。" : who + text::format("，深渊第 %d 层。我刻上了。", {best}));
        lines.add(text::format("你开到第 %d 层。深渊没有底，石板往下一直有地方刻。", {std::max(Tiers::layer(saves.tier_open()), 0)}));
        std::vector<std::string> powers;
        for (Id kind : AbyssConfig::power_kinds())
            if (int points = saves.boss_power(kind); points > 0)
                powers.push_back(text::format("%s %d 点", {AbyssConfig::power_of(kind).name, points}));
        if (!powers.empty())
            lines.add("你的深渊之力：" + text::join(powers, "、") + "。");
        if (saves.power_free() > 0)
            lines.add(text::format("还有 %d 点没分。", {saves.power_free()}));
    }
    std::vector<std::string> classes;
    Dict records = saves.abyss_records();
    for (Id cls : ClassDefs::ids())
        classes.push_back(ClassDefs::display_name(cls) + (records.has(cls)
            ? text::format("：第 %d 层（%s）", {records.dict(cls)["layer"], records.dict(cls)["name"]}) : "：还没有"));
    lines.add("每一门最深的：" + text::join(classes, " · "));
    return lines;
}
