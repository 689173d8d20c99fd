#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/core/leaderboard.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/defs/quest_defs.h"
#include "game/items/items.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/world/boss_fight.h"
#include "game/world/level.h"
#include "game/world/loot/offers.h"
#include "game/world/loot/spoils.h"
#include "game/world/people/population.h"
#include "game/world/popups.h"
#include "game/world/story/endings.h"
#include "game/world/story/quest_finds.h"
#include "game/world/things/echo_gate.h"
#include "game/world/ways/descent.h"
#include "game/world/world.h"

// What follows from a kill, in this order: the map's progress, the hero's reward, the story.

namespace {

constexpr double LAST_WORDS_AFTER = 1.6, ENDING_AFTER = 3;  // s from a boss's death to the scene that follows

std::string name_of(const Monster* monster) { return monster->def.text("name"); }

// Adds `kind` to a list in the hero's record. Returns false if it was already there.
bool remember(Id list, Id kind) {
    List kinds = SaveManager::get().progress().open_list(list);
    if (kinds.has(kind))
        return false;
    kinds.add(kind);
    return true;
}

}  // namespace

void World::_on_monster_died(Actor* actor) {
    auto* monster = dynamic_cast<Monster*>(actor);
    if (!monster)
        return;
    if (level) {
        population->count_death(monster);
        if (level->mobs.has(monster)) {
            level->mobs.remove(monster);
            _on_mob_died(monster);
        }
    }
    if (player)
        player->on_monster_died(monster);
    SaveManager& saves = SaveManager::get();
    if (!saves.playing() || monster->flag("no_reward") || monster->has_mark("paid"))
        return;
    monster->set_mark("paid");  // a monster raised from the dead gives no second reward
    Dict stats = saves.current.open_dict("stats");
    stats["kills"] = stats.whole("kills") + 1;
    spoils->reward_kill(monster);
    if (Spoils::tier_of(monster) == "elite")
        offers->elite_died(monster);
    if (level && Tiers::tells_story(level->region))
        quest_finds->monster_died(monster);
}

// --- bosses

void World::_on_boss_died(Actor* actor) {
    boss_fight->end();
    hud->keep_loot_visible(actor->position());
    SaveManager& saves = SaveManager::get();
    auto* boss = dynamic_cast<Boss*>(actor);
    if (!saves.playing() || !boss)
        return;
    offers->boss_died(boss);
    if (boss->echo)
        return _echo_boss_died(boss);
    Id kind = boss->kind, region = level->region;
    bool first = remember("boss_kills", kind) && Tiers::tells_story(region);
    bool staged = RegionDefs::is_stage(region) || RegionDefs::is_curse(region), last = boss->flag("act_boss");
    int act = RegionDefs::act_of(region),
        tier = RegionDefs::is_curse(region) ? Tiers::eff(level->tier, region) : level->tier;
    bool abyss = boss->clears_abyss_layer() && Tiers::is_abyss(tier);
    std::string message = last ? name_of(boss) + "倒下了" : "击败了" + name_of(boss);
    if (last && first)
        message += " · " + RegionDefs::act_name(act) + "完成";
    if (abyss && act >= Descent::FOURTH_ACT)
        message += descent->layer_cleared(tier, kind);
    else if (kind == RegionDefs::LAST_ACT_BOSS)
        message += descent->story_done();
    else if (!last)
        message += staged ? " · 传送门已打开，点它回长夜酒馆" : " · 传送门已打开";
    if (boss->clears_abyss_layer())
        Leaderboard::sync();
    if (last || abyss)
        hud->show_news(message, abyss ? 4 : 3);
    else
        hud->show_news_here(message, staged ? 2.8 : 2.6);  // the message is about this level's exit portal
    if (staged)
        saves.save_current();
    else
        _continue_story(kind);
}

void World::_continue_story(Id kind) {
    struct Ending {
        Id boss, quest;  // the ending is due only until this quest is done
        double after;    // s from the boss's death to the ending
    };
    // clang-format off
    static const std::vector<Ending> ENDINGS = {
        {"night_lord", "walk_in",  ENDING_AFTER},
        {"tide_lord",  "ebb",      LAST_WORDS_AFTER},
        {"vasily",     "the_dawn", LAST_WORDS_AFTER},
    };
    // clang-format on
    auto ending = std::ranges::find_if(
        ENDINGS, [kind](const Ending& ending) { return ending.boss == kind && !Quests::done(ending.quest); });
    Dict words = QuestDefs::LAST_WORDS().dict(kind);
    Id quest = words.id("quest");
    bool due = quest && !Quests::done(quest);
    quest_update();  // this may complete the quests that were checked above
    if (due && (words.flag("always") || !Quests::done(quest)))
        _last_words(words);
    if (ending != ENDINGS.end())
        endings->boss_died(kind, ending->after);
}

// Shows a boss's last words after a moment. They are skipped if a popup is open by then. But if the hero is dead, they
// are shown after he has revived.
void World::_last_words(const Dict& words) {
    List lines = words.list("lines").deep_copy();
    if (Id what = words.id("echo_if");
        what && (Quests::done(what) || Quests::flag(what) || Quests::objective_met(what)))
        lines.insert(lines.size() - 1, words["echo"]);
    after_real(LAST_WORDS_AFTER, [this, words, lines] {
        if (!popups->shown() || player->dead)
            popups->open_dialog_when_free(words.text("who"), words.text("role"), lines,
                                          QuestDefs::color(words["color"]), nullptr, words.id("face"));
    });
}

void World::_echo_boss_died(Boss* boss) {
    bool first = remember("echo_kills", boss->kind);
    Id heart = EchoGate::door_of_boss(boss->kind).heart;
    int n = boss->mark("hearts").whole();
    if (heart && n == 0 && (first || Items::material_count(heart) == 0))
        n = 1;
    std::string message = boss->title() + "碎了";
    if (heart && n > 0) {
        Items::add_material(heart, n);
        Sfx::play("pickup", -4);
        message +=
            " · " + Items::material_def(heart).text("name") + (n > 1 ? text::format(" ×%d", {n}) : "") + " 放进背包了";
    }
    hud->show_news(message, 3);
    SaveManager::get().save_current();
}

void World::_check_new_monsters() {
    Dict profile = SaveManager::get().profile;
    // The hints about new monsters wait while another message is shown.
    if (profile.empty() || in_intro_fight || hud->has_message())
        return;
    List seen = profile.open_list("seen_monsters");
    for (Actor* enemy : Combat::enemies()) {
        auto* monster = dynamic_cast<Monster*>(enemy);
        if (!monster || !monster->aware || !monster->on_screen() || monster->has_mark("unique"_id) ||
            seen.has(monster->kind))
            continue;
        seen.add(monster->kind);
        SaveManager::get().mark_dirty();
        if (std::string hint = monster->def.text("hint"); !hint.empty())
            return hud->show_toast(name_of(monster) + "：" + hint + Monster::elem_hint(monster->def), 2);
    }
}
