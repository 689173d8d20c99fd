#include "tools/bot.h"

#include "engine/app/script.h"
#include "engine/tree/tree.h"
#include "game/actors/monsters/stage_boss.h"
#include "tools/lords.h"
#include "tools/played.h"

namespace {

std::string play(const Words& words, bool clumsy) {
    if (words.empty())
        return "bot MINUTES [CONDITION ...]";
    static Bot bot;
    bot.loud = true;
    bot.clumsy = clumsy;
    bot.reaction = clumsy ? 0.6 : 0.25;
    bot.rule = [] {                                        // whoever plays knows what one has to know of a lord
        World* world = played_world();
        for (Monster* monster : tree().group<Monster>("enemies"))
            if (auto* lord = dynamic_cast<StageBoss*>(monster); lord && !lord->dead && world->player)
                return lord_rule(*lord, *world->player);
        return Bot::Order(NOWHERE);
    };
    const Conditions::Function* until = words.size() > 1 ? Conditions::find(words[1]) : nullptr;
    if (words.size() > 1 && !until)
        return "no such condition: " + words[1];
    Words rest(words.begin() + std::min<long>(2, long(words.size())), words.end());
    bool done = bot.play(std::atof(words[0].c_str()) * 60, [&] { return until && (*until)(rest); });
    std::printf("%s", bot.report().c_str());
    if (!bot.trouble.empty()) {
        (*Commands::find("left"))({});
        return bot.trouble;
    }
    return done || !until ? "" : "the time is over";
}

// bot 60 state tusk done: plays for an hour at most, until that condition holds. clumsy_bot has never
// held a phone.
bool bot = Commands::add("bot", [](const Words& words) { return play(words, false); });
bool clumsy_bot = Commands::add("clumsy_bot", [](const Words& words) { return play(words, true); });

}  // namespace
