#include "tools/crawl/crawler.h"

#include "engine/app/driver.h"
#include "game/defs/quest_defs.h"
#include "game/world/world.h"
#include "tools/story_state.h"

// Presses every button of every menu, and the buttons behind it.
namespace {

Crawl* crawl = nullptr;

using Open = std::function<void()>;

void press_all(const std::string& name, const Open& open) {
    crawl->at = name;
    auto fresh = [&] {
        crawl->close_all();
        open();
        Driver::wait(0.1);
    };
    auto press = [](const std::string& label) {
        std::string error;
        if (crawl->offers(label) && !Driver::tap(label, error))
            crawl->fault(error);
        Driver::wait(0.1);
        crawl->check_texts();
    };
    fresh();
    crawl->check_texts();
    std::set<std::string> first;
    for (const Crawl::Choice& button : crawl->buttons())
        if (button.enabled)
            first.insert(button.text);
    if (first.empty())
        crawl->fault("no button can be pressed, not even to close this screen");
    for (const std::string& label : first) {
        fresh();
        press(label);
        std::set<std::string> behind;
        for (const Crawl::Choice& button : crawl->buttons())
            if (button.enabled && button.uncovered && !first.contains(button.text))
                behind.insert(button.text);
        crawl->at = name + " / " + label;
        int most = 12;
        for (const std::string& next : behind) {
            if (!most--)
                break;
            fresh();
            press(label);
            press(next);
        }
        crawl->at = name;
    }
    crawl->close_all();
}

}  // namespace

void Crawl::menus() {
    crawl = this;
    StoryState(int(QuestDefs::ORDER().size()), StoryState::TAKEN).apply();
    world->go_to("town");
    for (const char* name : {"settings", "inventory", "merchant", "stash", "alchemy", "gamble", "cards", "reforge",
                             "codex", "echo_gate", "cloud", "leaderboard", "mercenary", "waypoints", "skills"})
        press_all(name, [name] { Commands::run("screen", {name}); });
    press_all("pause", [this] { world->open_pause(); });
    press_all("bag", [this] { world->open_inventory(); });
    press_all("travel", [this] { world->open_waypoints(); });
}
