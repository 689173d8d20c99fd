#include "game/world/story/endings.h"

#include "game/core/game_feel.h"
#include "game/core/land.h"
#include "game/core/music.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/quest_defs.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/ui/screens/credits_screen.h"
#include "game/world/land_music.h"
#include "game/world/land_images.h"
#include "game/world/lands/cold/shelter_room.h"
#include "game/world/lands/onlooker.h"
#include "game/world/level.h"
#include "game/world/people/townsfolk.h"
#include "game/world/popups.h"
#include "game/world/scene.h"

namespace {

constexpr double THAW = 1.4;  // s that the thawed shelter is shown before the next scene

// The hero's record has the id of the boss whose ending is due, under "ending_due". This value means that only the
// second part of act 4's ending is due: the gathering in town.
const Id GATHERING = "gathering";
const Id GATHERING_POSTPONED = "town_waits";  // flag: the gathering comes after another act's ending

List with(const List& lines, const std::string& last) {
    List all;
    for (const Value& line : lines)
        all.add(line);
    all.add(last);
    return all;
}

Id due_ending() { return SaveManager::get().playing() ? SaveManager::get().progress().id("ending_due") : Id(); }

// Returns the flag that records that the player has seen the ending of this boss's act. Act 4 has no such flag, because
// its ending completes a quest.
Id flag_of(Id boss) {
    if (boss == "tide_lord"_id)
        return "act5_ending"_id;
    return boss == "vasily"_id ? "act6_ending"_id : Id();
}

void mark_shown() {
    Dict progress = SaveManager::get().progress();
    if (Id mark = flag_of(due_ending()))
        progress[mark] = true;
    if (progress.erase(GATHERING_POSTPONED))
        progress["ending_due"] = GATHERING;
    else
        progress.erase("ending_due");
    SaveManager::get().save_current();
}

}  // namespace

void Endings::boss_died(Id boss, double seconds) {
    if (!(flag_of(boss) && SaveManager::get().progress().flag(flag_of(boss)))) {
        if (due_ending() == GATHERING)
            SaveManager::get().progress()[GATHERING_POSTPONED] = true;
        SaveManager::get().progress()["ending_due"] = boss;
        SaveManager::get().save_current();
    }
    show_due(seconds);
}

void Endings::show_due(double seconds) {
    if (due_ending())
        after_real(seconds, [this, n = ++_attempts] {
            _popups.when_free([this, n] {
                if (n != _attempts)
                    return;
                if (Land::here().boss_fight)  // the hero already fights another boss, so the ending waits
                    return show_due();
                _show(due_ending());
            });
        });
}

void Endings::_show(Id boss) {
    if (boss == "night_lord"_id)
        _act4_ending();
    else if (boss == GATHERING)
        show_town_ending();
    else if (boss == "tide_lord"_id)
        _act5_ending();
    else if (boss == "vasily"_id)
        _act6_ending();
}

void Endings::_act4_ending() {
    land_images::preload("wangmen");
    List lines = with(
        with(QuestDefs::ENDING_IN(), Quests::flag("bell_cast") ? QuestDefs::ENDING_BELL() : QuestDefs::ENDING_SONG()),
        QuestDefs::ENDING_WALK());
    GameFeel::flash({0.9, 0.85, 1.0}, 0.4);
    _popups.open_dialog("门里", "", lines, {0.12, 0.08, 0.2}, [this] {
        SaveManager::get().progress()["ending_due"] = GATHERING;
        travel_requested.emit("wangmen");
    });
}

void Endings::show_town_ending() {
    if (_scene.level && _scene.level->region == "wangmen" && !_townsfolk.is_gathering())
        _townsfolk.start_ending_gathering([this] {
            mark_shown();
            _credits();
        });
}

void Endings::_credits() {
    auto* credits = new CreditsScreen;
    credits->lines = {"永夜魔君", "", "洛温的歌", ""};
    for (const std::string& line : Quests::song_lines())
        credits->lines.push_back(line);
    for (const char* line : {"", "", "感谢游玩"})
        credits->lines.push_back(line);
    credits->finished.connect(this, [this] {
        _popups.close();
        Music::play(land_music(_scene.level->region));
    });
    _popups.open(credits);
    _scene.hud->visible = false;
    Music::play("ending");
}

void Endings::_act5_ending() {
    land_images::preload("roofs");
    Dict last = QuestDefs::LAST_WORDS().dict("tide_lord");
    _popups.open_dialog(
        last.text("who"), last.text("role"), last.list("lines"), QuestDefs::color(last["color"]),
        [this] {
            GameFeel::flash({0.85, 0.92, 1.0}, 0.4);
            List lines = with(QuestDefs::ACT5_ENDING(), Quests::flag("boat_done") ? QuestDefs::ACT5_ENDING_BOAT()
                                                                                  : QuestDefs::ACT5_ENDING_STAY());
            _popups.open_dialog("退潮", "", lines, {0.18, 0.26, 0.34}, [this] {
                mark_shown();
                travel_requested.emit("roofs");
            });
        },
        last.id("face"));
}

void Endings::_act6_ending() {
    land_images::preload("hearth");
    Dict last = QuestDefs::LAST_WORDS().dict("vasily");
    List words = last.list("lines");
    Ref<ShelterRoom> shelter = ShelterRoom::current;
    if (_scene.level->onlooker)  // Grisha has watched the fight
        words = with(words, QuestDefs::VASILY_LAST_GRISHA());
    _popups.open_dialog(
        last.text("who"), last.text("role"), words, QuestDefs::color(last["color"]),
        [this, shelter] {
            if (!shelter)  // null if the hero isn't in the shelter any more
                return _act6_dawn();
            shelter->thaw();
            after_real(THAW, [this] { _popups.when_free([this] { _act6_dawn(); }); });
        },
        last.id("face"));
}

void Endings::_act6_dawn() {
    List lines = with(QuestDefs::ACT6_ENDING(),
                      Quests::flag("signposts_done") ? QuestDefs::ACT6_ENDING_SIGNS() : QuestDefs::ACT6_ENDING_STAY());
    _popups.open_dialog("天亮", "", lines, {0.3, 0.28, 0.3}, [this] {
        mark_shown();
        travel_requested.emit("hearth");
    });
}
