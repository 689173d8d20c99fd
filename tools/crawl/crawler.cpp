#include "tools/crawl/crawler.h"

#include "engine/canvas/layer.h"
#include "engine/app/driver.h"
#include "engine/app/log.h"
#include "engine/canvas/font.h"
#include "engine/controls/layout.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/screens/waypoint_list.h"
#include "game/world/level.h"
#include "game/world/popups.h"
#include "game/world/world.h"
#include "tools/played.h"

#include <cstdio>

// `crawl` visits everything that the story can reach and reports what leads nowhere:
//   crawl people    talks to every person in every town at every step of the story, and checks that
//                   the people to whom quests and the tracker send the hero are there. `crawl people 6`
//                   takes only every sixth step.
//   crawl lands     checks in every land that all doors and quest objects can be reached
//   crawl menus     presses every button of every menu, and the buttons behind it
// Each of them also reads all texts on the screen, and the log.
static bool command = Commands::add("crawl", [](const Words& words) -> std::string {
    World* world = played_world();
    if (!world)
        return NO_HERO;
    if (!words.empty() && words[0] != "people" && words[0] != "lands" && words[0] != "menus")
        return "usage: crawl [people [EVERY] | lands | menus]";
    Crawl crawl(world);
    auto wanted = [&](const char* what) { return words.empty() || words[0] == what; };
    if (wanted("people"))
        crawl.people(std::max(1, int(words.number(1))));
    if (wanted("lands"))
        crawl.lands();
    if (wanted("menus"))
        crawl.menus();
    return crawl.report();
});

Crawl::Crawl(World* world) : world(world) {
    Log::set_hook([this](Log::Level level, const std::string& text, const char*, int) {
        if (level != Log::INFO)
            fault("warning in the log: " + text);
    });
}

Crawl::~Crawl() { Log::set_hook(nullptr); }

std::string Crawl::report() const {
    return _faults.empty() ? "" : text::format("%d faults, listed above", {_faults.size()});
}

void Crawl::fault(const std::string& what) {
    std::lock_guard lock(_lock);
    if (_faults.insert(what).second)
        std::printf("  %-28s %s\n", at.c_str(), what.c_str());
    std::fflush(stdout);
}

void Crawl::check_texts() {
    for (const Driver::ShownText& shown : Driver::texts()) {
        if (!_read.insert(shown.text).second)
            continue;
        for (uint32_t character : text::characters(shown.text))
            if (character > ' ' && !Font::has_glyph(character))
                fault("no glyph for " + text::from_character(character) + " in: " + shown.text);
        for (const char* hole : {"%s", "%d", "%.", "%+"})
            if (shown.text.find(hole) != shown.text.npos)
                fault("a placeholder is still in the text: " + shown.text);
        for (size_t i = 1; i + 1 < shown.text.size() && shown.text.size() < LETTER; i++)
            if (shown.text[i] == '_' && std::isalpha(uint8_t(shown.text[i - 1])) &&
                std::isalpha(uint8_t(shown.text[i + 1])))
                fault("an internal id is shown: " + shown.text);
    }
}

void Crawl::close_all() {
    for (int i = 0; i < 5 && world->popups->shown(); i++)
        world->popups->close();
    if (auto* layer = tree().root()->find<Layer>("screens"))
        for (Node* old : layer->children_copy())
            old->free_now();
    for (Node* box : world->popups->children_copy())  // questions are shown above all screens
        if (dynamic_cast<Control*>(box))
            box->free_now();
    world->hud->set_blocked(false);
    Driver::wait(0.04);
}

std::vector<Crawl::Choice> Crawl::buttons() const {
    std::vector<Choice> found;
    for (const Driver::ShownText& shown : Driver::texts())
        if (auto* button = dynamic_cast<Button*>(shown.item.get()); button && button->visible_in_tree())
            found.push_back({shown.text, !button->disabled(),
                             !shown.place.size.x || Layout::control_at(shown.place.center()) == button});
    return found;
}

bool Crawl::offers(const std::string& text) const {
    return std::ranges::any_of(buttons(), [&](const Choice& button) { return button.text == text; });
}

void Crawl::tap_lines() {
    auto lines = text::split(world->hud->bars->quest_text, "\n");
    for (size_t i = 0; i < lines.size(); i++) {
        if (!_tapped.insert(world->level->region.text() + lines[i]).second)
            continue;
        std::string answer = answer_to(world, [this, i] { world->hud->quest_tapped.emit(int(i)); });
        check_texts();
        if (answer.empty() && !world->popups->shown())
            fault("tapping the tracker's line \"" + lines[i] + "\" does nothing");
        if (answer.find("不在这里") != answer.npos)
            fault("the tracker's line \"" + lines[i] + "\" names a person who isn't here");
        if (dynamic_cast<WaypointList*>(world->popups->shown()))
            if (std::ranges::none_of(buttons(), [](const Choice& button) {
                    return button.enabled && (button.text == "传送" || button.text.starts_with("● "));
                }))
                fault("the tracker's line \"" + lines[i] +
                      "\" opens the waypoint list, but the hero can't travel from there");
        if (world->popups->shown())
            close_all();
    }
}
