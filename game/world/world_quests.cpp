#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/defs/quest_defs.h"
#include "game/fx/fx_art.h"
#include "game/quests/quest_reward.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/land_part.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "game/world/loot/spoils.h"
#include "game/world/people/townsfolk.h"
#include "game/world/story/tracker.h"
#include "game/world/world.h"

// Taking and completing quests.

// Completes the quests that can be completed without a talk, and updates what depends on the story. Call it after
// changing a quest, a flag or a quest item.
void World::quest_update() {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing() || !level)
        return;
    for (size_t i = QuestDefs::ORDER().size() + QuestDefs::SIDES().size(); i > 0; i--) {
        Quests::auto_accept();
        std::vector<Id> ready = Quests::auto_completable();
        if (ready.empty())
            break;
        _complete_quest(ready[0], false);
    }
    for (const Ref<LandPart>& part : level->parts)
        part->story_changed();
    _sync_unlocks();
    refresh_goal();
    saves.save_current();
}

void World::_complete_quest(Id id, bool update) {
    if (!id || Quests::done(id))
        return;
    Quests::set_state(id, "done");
    Dict quest = Quests::def(id);
    QuestReward reward = QuestReward::give(quest.dict("reward"));
    spoils->drop_gifts(reward.gear);
    blessings->refresh_stats();
    if (reward.levels > 0)
        FxArt::level_up(player);

    std::string head = quest.text("done_toast");
    if (head.empty())
        head = (Quests::is_side(id) ? "支线完成：" : "任务完成：") + quest.text("title");
    Sfx::play("quest_done", -2, 0);
    hud->show_news(reward.texts.empty() ? head : head + " · " + text::join(reward.texts, "、"), 3.2);
    if (update)
        quest_update();
    else
        SaveManager::get().save_current();
}

void World::refresh_goal() { tracker->refresh(); }

void World::_after_talk(const TalkResult& said) {
    if (said.step == "offer") {
        Quests::set_state(said.quest, "active");
        Sfx::play("quest_new", -3, 0);
        hud->show_news((Quests::is_side(said.quest) ? "接受支线任务：" : "接受任务：") +
                           Quests::def(said.quest).text("title"),
                       2.2);
        quest_update();
        townsfolk->start_due_gathering();
    } else if (said.step == "ready") {
        _complete_quest(said.quest);
    } else if (said.step == "sail") {
        _go_later(Quests::sail_target());
    } else if (said.step == "letter") {
        Quests::deliver_letter(said.letter);
        Sfx::play("quest_done", -4, 0);
        hud->show_news(text::format("信送到了（%d/%d）", {Quests::letters_sent(), QuestDefs::LETTERS().size()}), 2.2);
        quest_update();
    } else if (said.step == "news") {
        Quests::mark_heard(said.npc, said.news);
    } else if (said.step == "part") {
        List parts = QuestDefs::PART_CHAINS().dict(said.chain).list("list");
        Quests::deliver_part(said.chain, said.part);
        Sfx::play("quest_done", -4, 0);
        hud->show_news(text::format("%s交上了（%d/%d）", {parts[said.part].dict().text("name"),
                                                          Quests::parts_given(said.chain), parts.size()}),
                       2.2);
        quest_update();
    }
}
