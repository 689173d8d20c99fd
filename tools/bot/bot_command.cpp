#include "tools/bot/bot.h"

#include "engine/app/commands.h"
#include "engine/tree/tree.h"
#include "game/actors/monsters/stage_boss.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/world/lands/ship/ship_curse.h"
#include "game/world/ways/gates.h"
#include "tools/bot/boss_rules.h"
#include "tools/played.h"

namespace {

Bot& player(bool clumsy) {
    static Bot bot;
    bot.loud = true;
    bot.clumsy = clumsy;
    bot.reaction = clumsy ? 0.6 : 0.25;
    bot.rule = [] {  // he knows the special rule of each boss
        World* world = played_world();
        if (ShipCurse::current && ShipCurse::current->phase == ShipCurse::ESCAPE)
            return Bot::Order(ship_escape(*world->player), false);
        for (Monster* monster : tree().group<Monster>("enemies"))
            if (auto* boss = dynamic_cast<StageBoss*>(monster); boss && !boss->dead && world->player)
                return boss_rule(*boss, *world->player);
        return furnace_rule(*world->player);
    };
    return bot;
}

// Plays for at most so many minutes, or until the condition holds.
std::string play(Bot& bot, const Words& words) {
    if (words.empty())
        return "usage: bot MINUTES [CONDITION ...]";
    const Conditions::Function* until = words.size() > 1 ? Conditions::find(words[1]) : nullptr;
    if (words.size() > 1 && !until)
        return "no such condition: " + words[1];
    bool done = bot.play(words.number(0) * 60, [&] { return until && (*until)(words.from(2)); });
    if (!bot.trouble.empty()) {
        Commands::run("left");
        return bot.trouble;
    }
    return done || !until ? "" : "the time ran out before the condition was true";
}

std::string with_maps(const Words& words, bool clumsy) {
    Bot& bot = player(clumsy);
    std::string error = play(bot, words);
    std::printf("%s", bot.tally.maps().c_str());
    return error;
}

// `bot 60 state tusk done` plays for at most an hour, or until that condition holds. `clumsy_bot`
// plays like somebody who has never held a phone.
bool bot = Commands::add("bot", [](const Words& words) { return with_maps(words, false); });
bool clumsy_bot = Commands::add("clumsy_bot", [](const Words& words) { return with_maps(words, true); });

// `plan 2 40 gate_inside`: while no story leads him, he plays at that difficulty (99: the highest that is open), on
// starred maps until he has reached that level, then in these places. `plan climb gate_front old_field`: he goes
// down the abyss, and hunts in these places after a boss was too strong. `plan` alone: he waits for the story.
bool plan = Commands::add("plan", [](const Words& words) -> std::string {
    Bot::Plan& plan = player(false).plan;
    plan = {};
    if (words.size() > 1 && words[0] == "climb")
        plan = {.places = {words.begin() + 1, words.end()}, .climbs = true};
    else if (words.size() > 2)
        plan = {int(words.number(0)), int(words.number(1)), {words.begin() + 2, words.end()}};
    return "";
});
bool won = Conditions::add("tier_won",
                           [](const Words& words) { return SaveManager::get().tier_cleared(int(words.number(0))); });
bool layers = Conditions::add(
    "layers", [](const Words& words) { return SaveManager::get().abyss_best() + 1 >= words.number(0); });
bool all_won = Conditions::add("all_won", [](const Words& words) { return !Gates::next_map(words[0]); });

// `chapter "act 1" 90 state queen done` plays like `bot`, then prints a row for the table of tools/road.
std::string with_row(const Words& words, bool clumsy) {
    if (words.size() < 2)
        return "usage: chapter TITLE MINUTES [CONDITION ...]";
    Bot& bot = player(clumsy);
    std::string error = play(bot, {words.begin() + 1, words.end()});
    std::printf("%s\n", bot.tally.maps().c_str());
    std::string title =
        words[0] + (bot.plan.climbs ? " " + std::to_string(Tiers::layer(SaveManager::get().tier_open())) : "");
    std::string rows = bot.tally.row(title);
    for (size_t from = 0, to; (to = rows.find('\n', from)) != std::string::npos; from = to + 1)
        std::printf("road| %s\n", rows.substr(from, to - from).c_str());
    bot.tally = {};
    return error;
}
bool chapter = Commands::add("chapter", [](const Words& words) { return with_row(words, false); });
bool clumsy_chapter = Commands::add("clumsy_chapter", [](const Words& words) { return with_row(words, true); });

}  // namespace
