#include "engine/app/driver.h"
#include "engine/app/commands.h"
#include "engine/values/text.h"
#include "game/actors/monsters/stage_boss.h"
#include "game/actors/player/player.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/defs/skill_defs.h"
#include "game/items/items.h"
#include "game/trade/shop.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "tools/bot/bot.h"
#include "tools/bot/boss_rules.h"
#include "tools/outfit.h"
#include "tools/played.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <map>

// `duel tusk [CLASS] [QUALITY]`: a hero with the level and gear of that place stands before the
// boss and attacks, without dodging or potions. Prints how long it took, what it cost him, and
// which moves the boss used. `duel all` fights every boss.
// `duel tusk berserker 2 dodge` plays well instead, and follows the special rule of the boss. `duel
// fire_demon berserker 2 ignorant` plays as well, but doesn't know the rule. A number after that
// saves a screenshot every so many seconds in build/pictures/duel, and prints each loss of life.
// `strength [CLASS] [QUALITY]` prints his damage and life relative to the reference hero, level by level.
namespace {

constexpr double MOST = 180;  // s

std::string word(const Words& words, size_t i, const char* fallback) { return i < words.size() ? words[i] : fallback; }

// Creates a hero with items of that quality in every slot, and skill points spent as a good player would.
std::string arrive(const std::string& cls, int level, Id region, const std::string& quality) {
    if (std::string error = Commands::run("hero", {cls, std::to_string(level), region.text()}); !error.empty())
        return error;
    Commands::run("gear", {quality});
    World* world = played_world();
    const BotClass& plan = BotClass::of(cls);
    Dict hero = SaveManager::get().current, skills = hero.open_dict("skills"_id);
    for (size_t i = 0; i < size_t(level); i++) {
        Id skill = i < plan.learn.size() ? plan.learn[i] : plan.then[(i - plan.learn.size()) % plan.then.size()];
        if (skill == "mastery"_id)
            skill = "m_" + world->player->weapon_kind().text();
        skills[skill] = std::min(skills.whole(skill) + 1, SkillDefs::MAX_LEVEL);
    }
    hero["skill_points"_id] = hero["gold"_id] = 0;
    world->blessings->refresh_stats();
    world->player->life = world->player->max_life;
    return "";
}

double strength(const Player* hero) {
    return outfit::strength(BotClass::of(ClassDefs::id_of()), *hero->stats, hero->level);
}

void report(const Player& hero, const Boss* enemy, double time, double hurt, bool picture) {
    std::string trail = enemy ? enemy->trail() : "";
    if (hurt > 0.04 * hero.max_life)
        std::printf("%5.1f s  %s: %.0f%% lost, %.0f%% left\n", time, trail.c_str(), 100 * hurt / hero.max_life,
                    100 * hero.life / hero.max_life);
    if (!picture)
        return;
    std::filesystem::path folder = std::filesystem::absolute("build/pictures/duel");
    std::filesystem::create_directories(folder);
    Driver::save_screenshot(folder / text::format("%s_%05.1f.png", {enemy ? enemy->kind.text() : "", time}));
}

std::string fight(Id boss, const std::string& cls, const std::string& quality, const std::string& how,
                  double film = 0) {
    bool dodges = !how.empty();
    Id region;
    for (auto& [id, record] : RegionDefs::regions())
        if ((record.dict().id("boss"_id) == boss && !record.dict().flag("echo"_id)) ||
            record.dict().id("stage_boss"_id) == boss)
            region = id;
    if (!region)
        return "no boss has the id " + boss.text();
    if (std::string error = arrive(cls, RegionDefs::level_range(region, 0).max, region, quality); !error.empty())
        return error;
    Ref<Player> hero = played_world()->player;
    Ref<Boss> enemy = played_world()->level->boss;
    if (!enemy)
        return "the boss " + boss.text() + " isn't in its land";
    if (!dodges)
        Shop::add_potions(-Shop::POTION_MAX);
    else if (dynamic_cast<StageBoss*>(enemy.get()))
        Shop::add_potions(Shop::POTION_MAX);  // players always enter these fights with potions
    Commands::run("put", {"boss"});

    Bot bot;
    bot.clumsy = !dodges;
    if (auto* stage_boss = dynamic_cast<StageBoss*>(enemy.get()); stage_boss && how == "dodge")
        bot.rule = [stage_boss = Ref<StageBoss>(stage_boss), hero] {
            return stage_boss && hero ? boss_rule(*stage_boss, *hero) : Bot::Order(NOWHERE);
        };
    else if (enemy->kind == "furnace_lord"_id && how == "dodge")
        bot.rule = [hero] { return hero ? furnace_rule(*hero) : Bot::Order(NOWHERE); };
    double time = 0, lost = 0, life = hero->life, left = 1, lowest = 1;
    auto struck = std::make_shared<double>(0.01);  // sum of the damage numbers shown, as a share of the boss's life
    enemy->damaged.connect(hero->add_child(new Node),
                           [struck, life = enemy->max_life](double damage) { *struck += damage / life; });
    std::map<std::string, double> moves;  // share of the hero's life that each move cost
    bool over = bot.play(MOST, [&] {
        time += 0.1;
        double hurt = std::max(life - hero->life, 0.0);
        lost += hurt;
        life = hero->life;
        lowest = std::min(lowest, life / hero->max_life);
        if (film > 0)
            report(*hero, enemy.get(), time, hurt, std::fmod(time + 1e-6, film) < 0.1);
        if (enemy && !enemy->dead) {
            left = enemy->life / enemy->max_life;
            if (enemy->state != "idle"_id && enemy->state != "stunned"_id)
                moves[enemy->state.text()] += hurt / hero->max_life;
        }
        return hero->dead || !enemy || enemy->dead;
    });
    std::string seen, end = hero->dead ? "he died when the boss had " + std::to_string(int(left * 100)) + "% left,"
                            : over     ? "won"
                                       : "out of time";
    for (auto& [move, cost] : moves)
        seen += " " + move + (cost > 0.005 ? " " + std::to_string(int(100 * cost + 0.5)) + "%" : "");
    std::printf("%-14s %-10s strength %.2f: %s after %.0f s, %.0f%% of his life lost, at least %.0f%% left, hits do "
                "%.0f%% of the shown damage; moves:%s%s\n",
                boss.c_str(), cls.c_str(), strength(hero), end.c_str(), time, 100 * lost / hero->max_life, lowest * 100,
                100 * (1 - (enemy && !enemy->dead ? left : 0)) / *struck, seen.c_str(), hero->death_cause.c_str());
    std::fflush(stdout);
    return "";
}

bool duel = Commands::add("duel", [](const Words& words) -> std::string {
    if (words.empty())
        return "usage: duel BOSS|all [CLASS] [QUALITY|found] [dodge|ignorant] [SECONDS]";
    std::string cls = word(words, 1, "berserker"), quality = word(words, 2, "2");
    if (words[0] != "all")
        return fight(words[0], cls, quality, word(words, 3, ""), words.number(4));
    for (auto& [id, record] : RegionDefs::regions())
        if (Id boss = record.dict().id("boss"_id); boss && !record.dict().flag("echo"_id))
            if (std::string error = fight(boss, cls, quality, word(words, 3, "")); !error.empty())
                std::printf("%s\n", error.c_str());
    return "";
});

bool strengths = Commands::add("strength", [](const Words& words) -> std::string {
    std::string cls = word(words, 0, "berserker");
    std::printf("%-10s", cls.c_str());
    for (int level : {5, 8, 14, 17, 20, 26, 33, 42, 52, 62, 70}) {
        if (std::string error = arrive(cls, level, "town"_id, word(words, 1, "2")); !error.empty())
            return error;
        const StatBlock& stats = *played_world()->player->stats;
        std::printf("  %d: %.2f %.2f", level, strength(played_world()->player),
                    stats.life / Progression::ref_life(level));
    }
    std::printf("\n");
    return "";
});

}  // namespace
