#include "tools/crawl/crawler.h"

#include "engine/app/driver.h"
#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/quest_defs.h"
#include "game/quests/quests.h"
#include "game/ui/screens/dialog_box.h"
#include "game/world/level.h"
#include "game/world/people/talks.h"
#include "game/world/people/townsfolk.h"
#include "game/world/popups.h"
#include "game/world/things/town_npc.h"
#include "game/world/world.h"
#include "tools/story_state.h"

#include <map>

// Checks what people say and offer, and that the people to whom the story sends the hero are there.
namespace {

World* world = nullptr;
Crawl* crawl = nullptr;

// Reads to the end of what a person says; then the menu appears.
void read_on(const std::string& who) {
    auto speaks = [] { return dynamic_cast<DialogBox*>(world->popups->shown()) && !crawl->offers("离开"); };
    for (int i = 0; i < 100 && speaks(); i++) {
        crawl->check_texts();
        Driver::tap(Vec2(320, 310));
        Driver::wait(0.25);
    }
    crawl->check_texts();
    if (speaks())
        crawl->fault("the dialogue with " + who + " never ends");
}

Id workplace(Id npc, Id town) {
    for (const Facility& place : Facilities::all())
        if (Facilities::facility(place.id, town).npc == npc)
            return place.id;
    return {};
}

// Goes through everything that a person says and offers at the moment, option by option.
void talk(Id npc, const StoryState& story) {
    Id town = world->level->region;
    static std::set<std::string> tried;
    auto open = [&] {
        crawl->close_all();
        story.apply();
        if (world->level->region != town)
            world->go_to(town);
        world->talks->open_npc(npc, workplace(npc, town));
        Driver::wait(0.04);
        read_on(npc.text());
    };
    open();
    if (!world->popups->shown())
        return;  // the hero was taken somewhere, or a gathering began
    auto pick = [&](const std::string& choice) {
        std::string error;
        if (!Driver::tap(choice, error))
            crawl->fault(npc.text() + ": " + error);
        Driver::wait(0.1);
        crawl->check_texts();
    };
    std::vector<Crawl::Choice> menu = crawl->buttons();
    for (const Crawl::Choice& choice : menu) {
        bool his = choice.text != "离开" && choice.text != "再听一遍" && !choice.text.starts_with("跳过");
        if (!his || !tried.insert(town.text() + npc.text() + choice.text).second)
            continue;
        open();
        pick(choice.text);
        if (dynamic_cast<DialogBox*>(world->popups->shown()))  // some options ask a question
            for (const Crawl::Choice& next : crawl->buttons())
                if (next.uncovered && !next.text.starts_with("跳过") &&
                    std::ranges::none_of(menu, [&](const Crawl::Choice& old) { return old.text == next.text; })) {
                    open();
                    pick(choice.text);
                    pick(next.text);
                }
    }
    crawl->close_all();
}

// Stays until the end of a gathering, where the people of the town speak to the hero together.
void sit_out() {
    std::string none;
    for (int i = 0; i < 100 && world->townsfolk->is_gathering(); i++) {
        Driver::wait(0.5);
        if (world->popups->shown() && !Driver::tap("跳过", none))
            Driver::tap("离开", none);
    }
    if (world->townsfolk->is_gathering())
        crawl->fault("the gathering of the townspeople never ends");
}

}  // namespace

void Crawl::people(int every) {
    crawl = this;
    ::world = world;
    std::vector<StoryState> states = StoryState::all(every);
    // For each state of the story: town → people who are visible there.
    std::vector<std::map<Id, std::set<Id>>> there(states.size());
    std::set<std::string> said;
    for (const Act& act : RegionDefs::acts()) {
        bool arrived = false;
        for (size_t i = 0; i < states.size(); i++) {
            const StoryState& story = states[i];
            if (!story.reached(act))
                continue;
            story.apply();
            at = act.town.text() + " " + story.name();
            if (!arrived || world->level->region != act.town)
                world->go_to(act.town);
            arrived = true;
            world->quest_update();
            story.apply();
            world->refresh_goal();
            Driver::wait(0.52);  // by then everybody is in place
            tap_lines();
            std::vector<Id> here;
            for (auto& [id, npc] : world->level->npcs)
                if (npc && npc->visible())
                    here.push_back(id);
            there[i][act.town].insert(here.begin(), here.end());
            for (Id npc : here) {
                TalkResult next = Quests::talk(npc);
                bool moves = next.step == "sail"_id || next.quest == "lot_day"_id || next.quest == "fourth_seal"_id;
                std::string key = npc.text();
                for (const Value& line : next.lines)
                    key += line.text();
                if (next.lines.empty() && QuestDefs::TOWNSFOLK().has(npc))
                    fault(npc.text() + " has nothing to say");
                if (said.insert(key).second && !moves)
                    talk(npc, story);
                sit_out();
            }
            close_all();
        }
    }
    // People to whom the story sends the hero must be where it says.
    for (size_t i = 0; i < states.size(); i++) {
        states[i].apply();
        at = states[i].name();
        auto seen_somewhere = [&](Id npc) {
            return std::ranges::any_of(there[i], [&](auto& town) { return town.second.contains(npc); });
        };
        for (Id quest : Quests::open_quests()) {
            TrackerTarget target = Quests::line_target(quest, "town");
            if (!target.npc || !SaveManager::get().waypoint_active(target.town))
                continue;
            if (!Quests::state(quest)) {
                if (!seen_somewhere(target.npc))
                    fault("the quest " + quest.text() + " can't be accepted, because " + target.npc.text() +
                          " is in no town");
            } else if (!there[i][target.town].contains(target.npc)) {
                fault("the quest " + quest.text() + " sends the hero to " + target.npc.text() + " in " +
                      target.town.text() + ", who isn't there");
            }
        }
        for (Id npc : StoryState::collectors())
            if ((Quests::letter_for(npc) >= 0 || Quests::part_for(npc).first) && !seen_somewhere(npc))
                fault(npc.text() + " is in no town, although the hero has something to deliver there");
    }
}
