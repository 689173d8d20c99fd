#include "engine/app/driver.h"
#include "engine/app/log.h"
#include "engine/app/script.h"
#include "engine/canvas/font.h"
#include "engine/controls/widgets.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/quests/quest_defs.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/screens/dialog_box.h"
#include "game/ui/screens/waypoint_list.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/level.h"
#include "game/world/things/breakable.h"
#include "game/world/things/quest_item.h"
#include "game/world/things/quest_object.h"
#include "game/world/things/shrine.h"
#include "game/world/things/town_npc.h"
#include "game/world/world.h"
#include "tools/played.h"
#include "tools/story_state.h"

#include <cstdio>
#include <map>
#include <mutex>
#include <set>

// "crawl" goes everywhere that the story can have left a hero, and tells what leads nowhere:
//   crawl people    everybody in every town, at every step of the story: what he says and offers, and
//                   whether those are there to whom the tracker and the quests send one. `crawl people 6`
//                   takes only every sixth step.
//   crawl lands     every land: can one get at all that the story put there, and through its doors?
//   crawl menus     every button of every menu, and those behind it
// Each of them reads all that is on the screen, and the log.
namespace {

World* world = nullptr;

class Crawl {
public:
    Crawl() {
        Log::set_hook([this](Log::Level level, const std::string& text, const char*, int) {
            if (level != Log::INFO)
                fault("the log says: " + text);
        });
    }
    ~Crawl() { Log::set_hook(nullptr); }

    void fault(const std::string& what) {
        std::lock_guard lock(_lock);
        if (_faults.insert(what).second)
            std::printf("  %-28s %s\n", at.c_str(), what.c_str());
        std::fflush(stdout);
    }
    std::string report() const {
        return _faults.empty() ? "" : text::format("%d things lead nowhere", {_faults.size()});
    }
    std::string at;                                        // where he is, for the report

    // Reads all that is on the screen.
    void look() {
        for (const Driver::Shown& shown : Driver::texts()) {
            if (!_read.insert(shown.text).second)
                continue;
            for (uint32_t character : text::characters(shown.text))
                if (character > ' ' && !Font::has_glyph(character))
                    fault("no glyph for " + text::from_character(character) + " in: " + shown.text);
            for (const char* hole : {"%s", "%d", "%.", "%+"})
                if (shown.text.find(hole) != shown.text.npos)
                    fault("unfilled: " + shown.text);
            for (size_t i = 1; i + 1 < shown.text.size() && shown.text.size() < LETTER; i++)
                if (shown.text[i] == '_' && std::isalpha(uint8_t(shown.text[i - 1])) && std::isalpha(uint8_t(shown.text[i + 1])))
                    fault("a name of ours: " + shown.text);
        }
    }

private:
    static constexpr size_t LETTER = 200;                  // bytes: what one sends us names files
    std::mutex _lock;
    std::set<std::string> _faults;
    std::set<std::string> _read;
};

Crawl* crawl = nullptr;

void close_all() {
    for (int i = 0; i < 5 && world->popup(); i++)
        world->close_popup();
    if (auto* layer = tree().root()->find<Layer>("screens"))
        for (Node* old : layer->children_now())
            old->free_now();
    for (Node* box : world->ui->children_now())            // questions that lie over everything
        if (dynamic_cast<Control*>(box))
            box->free_now();
    world->hud->set_blocked(false);
    Driver::wait(0.04);
}

// --- people

struct Choice {
    std::string text;
    bool enabled, uncovered;
};
std::vector<Choice> buttons() {
    std::vector<Choice> found;
    for (const Driver::Shown& shown : Driver::texts())
        if (auto* button = dynamic_cast<Button*>(shown.item.get()); button && button->visible_in_tree())
            found.push_back({shown.text, !button->disabled(), !shown.place.size.x || Layout::at(shown.place.center()) == button});
    return found;
}
bool offers(const std::string& text) {
    return std::ranges::any_of(buttons(), [&](const Choice& button) { return button.text == text; });
}

// To the end of what he says; then his menu is there.
void read_on(const std::string& who) {
    auto speaks = [] { return dynamic_cast<DialogBox*>(world->popup()) && !offers("离开"); };
    for (int i = 0; i < 100 && speaks(); i++) {
        crawl->look();
        Driver::tap(Vec2(320, 310));
        Driver::wait(0.25);
    }
    crawl->look();
    if (speaks())
        crawl->fault(who + " doesn't stop talking");
}

Id workplace(Id npc, Id town) {
    for (const Facility& place : Facilities::all())
        if (World::facility(place.id, town).npc == npc)
            return place.id;
    return {};
}

// All that somebody has to say and to offer right now, choice by choice.
void talk(Id npc, const StoryState& story) {
    Id town = world->level->region;
    static std::set<std::string> tried;
    auto open = [&] {
        close_all();
        story.tell();
        if (world->level->region != town)
            world->go_to(town);
        world->open_npc(npc, workplace(npc, town));
        Driver::wait(0.04);
        read_on(npc.text());
    };
    open();
    if (!world->popup())
        return;                                            // he took the hero along, or all have come together
    auto pick = [&](const std::string& choice) {
        std::string error;
        if (!Driver::tap(choice, error))
            crawl->fault(npc.text() + ": " + error);
        Driver::wait(0.1);
        crawl->look();
    };
    std::vector<Choice> menu = buttons();
    for (const Choice& choice : menu) {
        bool his = choice.text != "离开" && choice.text != "再听一遍" && !text::begins(choice.text, "跳过");
        if (!his || !tried.insert(town.text() + npc.text() + choice.text).second)
            continue;
        open();
        pick(choice.text);
        if (dynamic_cast<DialogBox*>(world->popup()))      // some ask back
            for (const Choice& next : buttons())
                if (next.uncovered && !text::begins(next.text, "跳过") && std::ranges::none_of(menu, [&](const Choice& old) { return old.text == next.text; })) {
                    open();
                    pick(choice.text);
                    pick(next.text);
                }
    }
    close_all();
}

// All have come together to tell him something: he stays to the end.
void sit_out() {
    std::string none;
    for (int i = 0; i < 100 && world->gathering(); i++) {
        Driver::wait(0.5);
        if (world->popup() && !Driver::tap("跳过", none))
            Driver::tap("离开", none);
    }
    if (world->gathering())
        crawl->fault("a gathering that never ends");
}

void tap_lines() {
    static std::set<std::string> tapped;
    auto lines = text::split(world->hud->bars->quest_text, "\n");
    for (size_t i = 0; i < lines.size(); i++) {
        if (!tapped.insert(world->level->region.text() + lines[i]).second)
            continue;
        std::string answer = answer_to(world, [i] { world->hud->quest_tapped.emit(int(i)); });
        crawl->look();
        if (answer.empty() && !world->popup())
            crawl->fault("\"" + lines[i] + "\" gives no answer");
        if (answer.find("不在这里") != answer.npos)
            crawl->fault("\"" + lines[i] + "\" leads to somebody who isn't there");
        if (dynamic_cast<WaypointList*>(world->popup()))
            if (std::ranges::none_of(buttons(), [](const Choice& button) { return button.enabled && (button.text == "传送" || text::begins(button.text, "● ")); }))
                crawl->fault("\"" + lines[i] + "\" opens the waypoints, but none can be taken");
        if (world->popup())
            close_all();
    }
}

void people(int every) {
    std::vector<StoryState> states = StoryState::all(every);
    std::vector<std::map<Id, std::set<Id>>> there(states.size());      // town -> who one sees there
    std::set<std::string> said;
    for (const Act& act : RegionDefs::acts()) {
        bool arrived = false;
        for (size_t i = 0; i < states.size(); i++) {
            const StoryState& story = states[i];
            if (!story.reached(act))
                continue;
            story.tell();
            crawl->at = act.town.text() + " " + story.name();
            if (!arrived || world->level->region != act.town)
                world->go_to(act.town);
            arrived = true;
            world->quest_update();
            story.tell();
            world->refresh_goal();
            Driver::wait(0.52);                            // by then everybody is where he belongs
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
                    crawl->fault(npc.text() + " has nothing to say");
                if (said.insert(key).second && !moves)
                    talk(npc, story);
                sit_out();
            }
            close_all();
        }
    }
    // Those to whom the story sends one are where it says.
    for (size_t i = 0; i < states.size(); i++) {
        states[i].tell();
        crawl->at = states[i].name();
        auto seen_somewhere = [&](Id npc) { return std::ranges::any_of(there[i], [&](auto& town) { return town.second.contains(npc); }); };
        for (Id quest : Quests::open_quests()) {
            TrackerTarget target = Quests::line_target(quest, "town");
            if (!target.npc || !SaveManager::get().waypoint_active(target.town))
                continue;
            if (!Quests::state(quest)) {
                if (!seen_somewhere(target.npc))
                    crawl->fault("nobody is there to give " + quest.text() + ": " + target.npc.text());
            } else if (!there[i][target.town].contains(target.npc)) {
                crawl->fault(quest.text() + " sends one to " + target.npc.text() + " in " + target.town.text() + ", who isn't there");
            }
        }
        for (Id npc : StoryState::takers())
            if ((Quests::letter_for(npc) >= 0 || Quests::part_for(npc).first) && !seen_somewhere(npc))
                crawl->fault("nobody can bring " + npc.text() + " what he waits for");
    }
}

// --- lands

// Whether the hero can walk so near to it.
bool within_reach(Vec2 thing, double range) {
    const MapGrid& grid = *world->level->grid;
    constexpr double BODY = 7;                             // px that he keeps from walls
    Cell middle = MapGrid::cell_of(thing);
    for (int y = -2; y <= 2; y++)
        for (int x = -2; x <= 2; x++) {
            Cell cell = middle + Cell{x, y};
            Vec2 spot = thing.clamp(MapGrid::center(cell) - Vec2(1, 1) * (16 - BODY), MapGrid::center(cell) + Vec2(1, 1) * (16 - BODY));
            if (grid.walkable(cell) && spot.distance_to(thing) < range &&
                (cell == MapGrid::cell_of(grid.start) || !grid.find_path(grid.start, MapGrid::center(cell)).empty()))
                return true;
        }
    return false;
}

void walk_round() {
    const MapGrid& grid = *world->level->grid;
    auto check = [](const std::string& what, Vec2 at, double range) {
        if (at.finite() && !within_reach(at, range))
            crawl->fault("one can't get at " + what + text::format(" (%d %d)", {at.x, at.y}));
    };
    auto free_standing = [&](const std::string& what, Vec2 at, double range) {
        check(what, at, range);
        bool house = Frost::current && std::ranges::count(Frost::current->houses, at);
        if (!house && !grid.walkable_at(at))
            crawl->fault("something stands on " + what + text::format(" (%d %d)", {at.x, at.y}));
    };
    for (Node* node : world->level->actors->children_now())
        if (auto* object = dynamic_cast<QuestObject*>(node); object && !object->used)
            free_standing(object->kind.text(), object->position(), QuestObject::RANGE);
    for (Node* node : world->level->loot->children_now())
        if (auto* item = dynamic_cast<QuestItem*>(node))
            free_standing(item->kind.text(), item->position(), QuestItem::PICK);
    for (Node* node : world->level->actors->children_now())
        if (auto* chest = dynamic_cast<Breakable*>(node))
            check(chest->kind.text(), chest->position(), 48);
    for (Monster* foe : world->level->mobs.all())
        check(foe->kind.text(), foe->position(), 60);
    for (const auto& [block, at] : grid.doors)
        check("a part of the way", at, 60);
    for (Shrine* shrine : world->level->shrines)
        check("a shrine", shrine->position(), World::TALK_RANGE);
    check("the waypoint", grid.waypoint_pos, World::TALK_RANGE);
    check("the way into the side area", grid.side_pos, World::TALK_RANGE);
    check("the way back", grid.back_pos, World::TALK_RANGE);
    check("the boss", grid.boss_pos, World::TALK_RANGE);
    if (RegionDefs::is_town(world->level->region))
        check("the gate", grid.exit_pos, World::TALK_RANGE);
    if (Frost::current)
        for (Campfire* fire : Frost::current->fires)
            check("a fire", fire->position(), Campfire::REACH);
    for (auto& [id, npc] : world->level->npcs)
        if (npc)
            check(id.text(), npc->position(), World::TALK_RANGE);
}

void door(const std::string& what, Vec2 at, Id to) {
    if (!at.finite())
        return;
    Ref<Level> from = world->level;
    world->player->set_position(world->level->grid->nearest_walkable(at + Vec2(0, 20)));
    world->hud->world_tapped.emit(at);
    if (!Driver::wait_until([from] { return world->level != from.get(); }, 3))
        return crawl->fault(what + " doesn't open");
    if (world->level->region != to)
        crawl->fault(what + " leads to " + world->level->region.text() + " instead of " + to.text());
}

void lands() {
    for (int pass = 0; pass < 2; pass++)                   // some things are there only once others were found
        for (const auto& [region, entry] : RegionDefs::regions()) {
            const Dict& record = RegionDefs::get_def(region);
            if (RegionDefs::is_curse(region) || (pass && region != "old_tomb_2"_id && region != "bell_tower_3"_id))
                continue;
            crawl->at = region.text();
            StoryState(pass ? 3 : 0, StoryState::TAKEN).tell();
            if (pass)
                Quests::add_item("ledger"), Quests::set_flag("bell");
            world->go_to(region);
            world->player->invulnerable = true;
            if (world->level->region != region) {
                crawl->fault("one can't go there");
                continue;
            }
            Driver::wait(0.1);
            crawl->look();
            tap_lines();
            walk_round();
            if (Id side = record.id("side"_id)) {
                door("the way into the side area", world->level->grid->side_pos, side);
                door("the way back", world->level->grid->back_pos, region);
            }
            if (!RegionDefs::is_town(region))
                if (std::string stuck = walk_through(world); !stuck.empty())
                    crawl->fault(stuck);
        }
}

// --- menus

using Open = std::function<void()>;

void press_all(const std::string& name, const Open& open) {
    crawl->at = name;
    auto fresh = [&] {
        close_all();
        open();
        Driver::wait(0.1);
    };
    auto press = [](const std::string& label) {
        std::string error;
        if (offers(label) && !Driver::tap(label, error))
            crawl->fault(error);
        Driver::wait(0.1);
        crawl->look();
    };
    fresh();
    crawl->look();
    std::set<std::string> first;
    for (const Choice& button : buttons())
        if (button.enabled)
            first.insert(button.text);
    if (first.empty())
        crawl->fault("no way out");
    for (const std::string& label : first) {
        fresh();
        press(label);
        std::set<std::string> behind;
        for (const Choice& button : buttons())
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
    close_all();
}

void menus() {
    StoryState(int(QuestDefs::ORDER().size()), StoryState::TAKEN).tell();
    world->go_to("town");
    for (const char* name : {"settings", "inventory", "merchant", "stash", "alchemy", "gamble", "cards", "reforge", "codex", "echo_gate",
                             "cloud", "leaderboard", "mercenary", "waypoints", "skills"})
        press_all(name, [name] { (*Commands::find("screen"))({name}); });
    press_all("pause", [] { world->open_pause(); });
    press_all("bag", [] { world->open_inventory(); });
    press_all("travel", [] { world->open_waypoints(); });
}

bool command = Commands::add("crawl", [](const Words& words) -> std::string {
    world = played_world();
    if (!world)
        return "crawl, in the land";
    Crawl here;
    crawl = &here;
    auto wanted = [&](const char* what) { return words.empty() || words[0] == what; };
    if (wanted("people"))
        people(words.size() > 1 ? std::max(1, std::atoi(words[1].c_str())) : 1);
    if (wanted("lands"))
        lands();
    if (wanted("menus"))
        menus();
    crawl = nullptr;
    return here.report();
});

}  // namespace
