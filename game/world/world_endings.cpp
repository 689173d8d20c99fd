#include "engine/tree/tree.h"
#include "game/core/game_feel.h"
#include "game/core/music.h"
#include "game/core/saves/save_manager.h"
#include "game/quests/quest_defs.h"
#include "game/ui/hud/hud.h"
#include "game/ui/screens/credits_screen.h"
#include "game/world/land_pictures.h"
#include "game/world/lands/cold/shelter_room.h"
#include "game/world/lands/onlooker.h"
#include "game/world/level.h"
#include "game/world/world.h"

// How the acts end. Each ending waits until nothing else has the player's ear, and until the hero stands.

static List with(const List& lines, const std::string& last) {
    List all;
    for (const Value& line : lines)
        all.add(line);
    all.add(last);
    return all;
}

// An act's end is owed until it has been told: whoever travels on, falls or leaves the game in that
// moment hears it later.
static const Id GATHERING = "gathering";       // the town's part of the last one
static Id owed() { return SaveManager::get().playing() ? SaveManager::get().progress().id("ending_due") : Id(); }

// By which the hero's record remembers it; the first one ends with its quest.
static Id mark_of(Id boss) { return boss == "tide_lord"_id ? "act5_ending"_id : boss == "vasily"_id ? "act6_ending"_id : Id(); }

static void told() {
    Dict progress = SaveManager::get().progress();
    if (Id mark = mark_of(owed()))
        progress[mark] = true;
    progress.erase("ending_due");
    SaveManager::get().save_current();
}

void World::_owe_ending(Id boss, double seconds) {
    if (boss && !(mark_of(boss) && SaveManager::get().progress().flag(mark_of(boss)))) {
        SaveManager::get().progress()["ending_due"] = boss;
        SaveManager::get().save_current();
    }
    if (owed())
        after_real(seconds, [this] { _wait_then([this] { _tell_ending(owed()); }); });
}

void World::_tell_ending(Id boss) {
    if (boss == "night_lord"_id)
        _ending();
    else if (boss == GATHERING)
        _ending_town();
    else if (boss == "tide_lord"_id)
        _act5_ending();
    else if (boss == "vasily"_id)
        _act6_ending();
}

void World::_ending() {
    land_pictures::read_ahead("wangmen");
    List lines = with(with(QuestDefs::ENDING_IN(), Quests::flag("bell_cast") ? QuestDefs::ENDING_BELL() : QuestDefs::ENDING_SONG()),
                      QuestDefs::ENDING_WALK());
    GameFeel::flash({0.9, 0.85, 1.0}, 0.4);
    open_dialog("门里", "", lines, "", {0.12, 0.08, 0.2}, [this](const std::string&) {
        SaveManager::get().progress()["ending_due"] = GATHERING;
        defer([this] { go_to("wangmen"); });
    });
}

void World::_ending_town() {
    if (level && level->region == "wangmen" && _show_spots.empty())
        _town_show(QuestDefs::TRUTH_SPOTS(), QuestDefs::ENDING_TOWN(), GATE_FROM, [this] {
            told();
            _credits();
        });
}

void World::_credits() {
    auto* credits = new CreditsScreen;
    credits->lines = {"永夜魔君", "", "洛温的歌", ""};
    for (const std::string& line : Quests::song_lines())
        credits->lines.push_back(line);
    for (const char* line : {"", "", "感谢游玩"})
        credits->lines.push_back(line);
    credits->finished.connect(this, [this] {
        close_popup();
        Music::play(_region_music());
    });
    open_popup(credits);
    hud->visible = false;
    Music::play("ending");
}

void World::_act5_ending() {
    land_pictures::read_ahead("roofs");
    Dict last = QuestDefs::LAST_WORDS().dict("tide_lord");
    open_dialog(last.text("who"), last.text("role"), last.list("lines"), "", QuestDefs::color(last["color"]), [this](const std::string&) {
        GameFeel::flash({0.85, 0.92, 1.0}, 0.4);
        List lines = with(QuestDefs::ACT5_ENDING(), Quests::flag("boat_done") ? QuestDefs::ACT5_ENDING_BOAT() : QuestDefs::ACT5_ENDING_STAY());
        open_dialog("退潮", "", lines, "", {0.18, 0.26, 0.34}, [this](const std::string&) {
            told();
            defer([this] { go_to("roofs"); });
        });
    }, last.id("face"));
}

void World::_act6_ending() {
    land_pictures::read_ahead("hearth");
    Dict last = QuestDefs::LAST_WORDS().dict("vasily");
    List words = last.list("lines");
    auto* shelter = level->part<ShelterRoom>();
    if (auto* grisha = level->part<Onlooker>(); grisha && grisha->here())
        words = with(words, QuestDefs::VASILY_LAST_GRISHA());
    open_dialog(last.text("who"), last.text("role"), words, "", QuestDefs::color(last["color"]), [this, shelter = Ref<ShelterRoom>(shelter)](const std::string&) {
        if (shelter)
            shelter->thaw();
        after_real(1.4, [this] {
            List lines = with(QuestDefs::ACT6_ENDING(), Quests::flag("signposts_done") ? QuestDefs::ACT6_ENDING_SIGNS() : QuestDefs::ACT6_ENDING_STAY());
            open_dialog("天亮", "", lines, "", {0.3, 0.28, 0.3}, [this](const std::string&) {
                told();
                defer([this] { go_to("hearth"); });
            });
        });
    }, last.id("face"));
}
