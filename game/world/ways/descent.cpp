#include "game/world/ways/descent.h"

#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/core/abyss_config.h"
#include "game/core/abyss_progress.h"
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

std::string Descent::story_done() {
    std::string news = AbyssProgress::unlock_next_tier();
    _blessings.refresh_stats();
    SaveManager::get().save_current();
    return news;
}

std::string Descent::layer_cleared(int tier, Id boss) {
    AbyssProgress::Victory victory = AbyssProgress::record_victory(tier, boss);
    if (victory.points > 0) {
        show_gain(*_scene.hud, victory.paid_points(), victory.share, victory.recent_kills);
        power_gained.emit(victory.paid_points());
    } else if (!victory.why_no_points.empty()) {
        _scene.hud->show_gain("这次没有拿到力", victory.why_no_points, UiKit::DIM);
    }
    _blessings.refresh_stats();
    if (victory.moved_deeper)
        _scene.hud->show_tip(
            text::format("深渊难度 +1 · 下一张图第 %d 层（传送点上能调回来）", {Tiers::layer(tier) + 1}), 5);
    SaveManager::get().save_current();
    return victory.news;
}

void Descent::show_gain(Hud& hud, double points, double mult, int seen, const std::string& head) {
    std::string line =
        mult < 0.999 ? text::format("最近 %d 次里打过它 %d 次，只给 %d%% · 换别的 Boss 拿得多",
                                    {AbyssConfig::variety_n(), seen, std::round(mult * 100)})
                     : text::format("没分配的 %d 点 · 属性栏「深渊之力」里自己分", {SaveManager::get().power_free()});
    hud.show_gain(head + "深渊之力 +" + AbyssConfig::pts(points), line);
    Sfx::play("level_up", -4);
}

Boss* Descent::_boss_of(const Level* where) {
    Boss* boss = where->boss;
    return boss && boss->clears_abyss_layer() ? boss : nullptr;
}

// In a region whose minimum layer is deeper than the layer that the player has chosen, no fight can be lost.
bool Descent::_loses_fight(const Level* where) {
    if (!where || where->has_mark("abyss_out") || !SaveManager::get().playing() || !Tiers::is_abyss(where->tier) ||
        where->echo || where->act < FOURTH_ACT || Tiers::eff(where->tier, where->region) != where->tier)
        return false;
    Monster* boss = _boss_of(where);
    return boss && !boss->dead && where->has_mark("boss_hit");
}

void Descent::level_left(Level* where) {
    if (!_loses_fight(where))
        return;
    where->set_mark("abyss_out");
    _lose_layer(where->tier);
}

void Descent::hero_died() {
    Level* level = _scene.level;
    if (!level || !SaveManager::get().playing())
        return;
    Monster* boss = _boss_of(level);
    if (boss && !boss->dead && _scene.hud->boss_bar->visible() && _scene.hud->boss_bar->boss == boss)
        level->set_mark("boss_hit");
    if (_loses_fight(level))
        SaveManager::get().current["abyss_dead_at"] = level->tier;
}

void Descent::apply_lost_fight() {
    if (Dict hero = SaveManager::get().current; hero.has("abyss_dead_at"))
        _lose_layer(hero.whole("abyss_dead_at"));
}

void Descent::_lose_layer(int tier) {
    _message = AbyssProgress::record_defeat(tier);
    CrashTrail::note(_message);
    SaveManager::get().save_current();
}

void Descent::warn(Id region) {
    SaveManager& saves = SaveManager::get();
    int act = RegionDefs::act_of(region), floor = RegionDefs::act_at(act).abyss_floor, best = saves.abyss_best();
    if (!saves.playing() || best >= floor)
        return;
    std::string own = best < 0 ? "你还没打通过深渊。" : text::format("你最深打通到深渊第 %d 层。", {best});
    _popups.show_page(text::format("这里的怪按深渊第 %d 层", {Tiers::layer(Tiers::eff(saves.tier(), region))}),
                      text::format("%s的怪最低按深渊第 %d 层算，%s\n\n可以进去，死了从点亮的灯笼边站起来。",
                                   {RegionDefs::act_name(act), floor, own}));
}

List Descent::record_lines() {
    SaveManager& saves = SaveManager::get();
    std::string who = "「" + saves.current.text("name") + "」";
    int best = saves.abyss_best();
    List lines;
    if (saves.tier_open() < Tiers::ABYSS) {
        lines.add(text::format("深渊还没开。在噩梦 Ⅲ 打倒永夜魔君，或者等你到了 %d 级，深渊就开了。",
                               {Tiers::ABYSS_OPEN_LEVEL}));
        lines.add(who + "，现在走到：" + Leaderboard::record_text(Leaderboard::score_of(saves.current)) + "。");
    } else {
        lines.add(best < 0 ? "石板上还没有你。……在深渊里打倒第四幕起的幕 Boss，就算过了一层。"
                           : who + text::format("，深渊第 %d 层。我刻上了。", {best}));
        int open = Tiers::layer(saves.tier_open());
        lines.add(text::format("你开到第 %d 层。", {open}) + (open < Tiers::ABYSS_MAX
                                                                  ? "深渊没有底，石板往下一直有地方刻。"
                                                                  : "深渊没有底，石板有，就刻到这一层。"));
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
        classes.push_back(ClassDefs::display_name(cls) +
                          (records.has(cls) ? text::format("：第 %d 层（%s）",
                                                           {records.dict(cls)["layer"], records.dict(cls)["name"]})
                                            : "：还没有"));
    lines.add("每一门最深的：" + text::join(classes, " · "));
    return lines;
}
