#include "game/world/people/talks.h"

#include "engine/values/text.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/quests/demon_avatars.h"
#include "game/quests/lake_souls.h"
#include "game/quests/tavern_sage.h"
#include "game/trade/facilities.h"
#include "game/ui/hud/hud.h"
#include "game/ui/screens/blackjack_screen.h"
#include "game/ui/screens/merc_screen.h"
#include "game/ui/screens/reforge_screen.h"
#include "game/world/land_images.h"
#include "game/world/level.h"
#include "game/world/people/npc_info.h"
#include "game/world/people/townsfolk.h"
#include "game/world/popups.h"
#include "game/world/scene.h"
#include "game/world/ways/descent.h"

#include <optional>

namespace {

constexpr int TALK_CHAIN = 4;  // number of talks that may follow the first one before the menu opens
const Id MERC_NPC = "reg", RECORDER = "wend", REFORGER = "kora";

const List BOARD_LINES = {"别的地方来的名字……还没送到我这儿。", "排行榜还没准备好。等等吧，到时候我刻一块大的。"};
const List MERC_REVIVE_LINES = {"我让人去抬。抬人的钱是抬人的，不是我的。", "……抬回来了。还喘气，还能打。",
                                "册子上这个名字，今天不用划。"};

DialogBox* box_of(const NpcInfo& info) {
    auto* box = new DialogBox;
    box->speaker = info.who;
    box->role = info.role;
    box->portrait_color = info.color;
    box->face = info.face;
    return box;
}

}  // namespace

struct Talks::Talk {
    std::optional<TalkResult> result;  // the talk being shown; empty during a greeting and in the menu
    int chain = 0;                     // number of talks that followed without a new choice in the menu
};

void Talks::open_npc(Id npc, Id facility) {
    NpcInfo info = NpcInfo::of(npc);
    if (DemonAvatars::has(npc))
        return _open_teller(npc, DemonAvatars::beaten(npc), info.record.text("greeting", "……"), "开战",
                            DemonAvatars::next_talk);
    if (LakeSouls::has(npc))
        return _open_teller(npc, LakeSouls::freed(npc), LakeSouls::greeting(npc), info.record.text("go", LakeSouls::GO),
                            LakeSouls::talk);
    if (npc == TavernSage::ID)
        return _open_sage();

    if (info.who.empty())
        return;
    if (npc == QuestDefs::SAIL_NPC)
        land_images::preload(Quests::sail_target());
    DialogBox* box = box_of(info);
    auto talk = std::make_shared<Talk>();
    box->menu = [=, this] { return _menu(box, npc, facility, talk); };
    box->history = [npc] {
        std::vector<List> chapters;
        for (const Dict& story : Quests::heard_stories(npc))
            chapters.push_back(story.list("lines"));
        return chapters;
    };
    if (Quests::has_quest_talk(npc, false)) {
        talk->result = Quests::talk(npc);
        box->lines = talk->result->lines;
    } else {
        box->greeting = _greeting(npc);
    }
    box->lines_shown.connect(this, [this, box, npc, facility, talk] { _finish_talk(box, npc, facility, talk); });
    box->finished.connect(this, [this] { _popups.close(); });
    _popups.open_dialog_box(box);
}

void Talks::_finish_talk(DialogBox* box, Id npc, Id facility, const std::shared_ptr<Talk>& talk) {
    std::optional<TalkResult> said = std::exchange(talk->result, std::nullopt);
    if (!said)
        return;
    Ref<DialogBox> open = box;
    talk_finished.emit(*said);
    bool guide = facility == "alchemy" && SaveManager::get().current.flag("socket_guide");
    if (said->step == "sail" || _townsfolk.is_gathering() || guide) {
        _popups.close();
        if (guide)
            facility_opened.emit(facility);
        return;
    }
    if (open && _popups.shown() == box && talk->chain < TALK_CHAIN && Quests::has_quest_talk(npc, false)) {
        TalkResult next = Quests::talk(npc);
        if (said->step == "offer" && next.step == "sail")  // first the hero must do the quest that he has just accepted
            return;
        talk->chain++;
        talk->result = next;
        box->say(next.lines);
    }
}

// Builds the menu of a dialogue. `offer` adds an option if its first argument is true.
std::vector<DialogBox::Option> Talks::_menu(DialogBox* box, Id npc, Id facility, const std::shared_ptr<Talk>& talk) {
    std::vector<DialogBox::Option> menu;
    auto offer = [&](bool there, DialogBox::Option option) {
        if (there)
            menu.push_back(std::move(option));
    };
    constexpr bool STAYS = DialogBox::STAYS;
    bool quest = Quests::has_quest_talk(npc, false), news = !Quests::news_for(npc).empty();
    std::string work = Facilities::facility(facility, _scene.level->region).action;
    std::string talk_text = news ? std::string("交谈 ") + Quests::NEWS_MARK : "交谈";
    offer(true, {quest ? "交谈 !" : talk_text,
                 [=] {
                     talk->result = Quests::talk(npc);
                     talk->chain = 0;
                     box->say(talk->result->lines);
                 },
                 STAYS});
    offer(!work.empty(), {work, [=, this] { facility_opened.emit(facility); }});
    offer(npc == RECORDER, {"记录", [=] { box->say(Descent::record_lines()); }, STAYS});
    offer(npc == RECORDER, {"排行榜", [=] { box->say(BOARD_LINES); }, STAYS});
    offer(npc == REFORGER, {"洗炼", [this] { _popups.open_screen(new ReforgeScreen); }});
    offer(facility == "gamble", {"21点", [this] { _popups.open_screen(new BlackjackScreen); }});
    offer(npc == MERC_NPC, {"雇佣", [this] { _popups.open_screen(new MercScreen); }});
    offer(npc == MERC_NPC && MercDefs::is_down(), {"复活", [=, this] { _revive(box); }, STAYS});
    return menu;
}

void Talks::_revive(DialogBox* box) {
    if (std::string refused = MercDefs::revive(); !refused.empty()) {
        Sfx::play("ui_error", -6);
        return box->notice(
            text::format("%s · 要 %s 金币", {refused, UiKit::gold_text(MercDefs::revive_cost(_scene.player->level))}));
    }
    merc_revived.emit();
    Sfx::play("revive", -4);
    box->say(MERC_REVIVE_LINES);
}

std::string Talks::_greeting(Id npc) const {
    SaveManager& saves = SaveManager::get();
    if (npc == MERC_NPC && MercDefs::is_down())
        return "你的人倒在外头了。要抬回来，说一声。";
    if (npc == RECORDER && saves.tier_open() < Tiers::ABYSS)
        return "深渊还没开。……排行榜上的名字，我先替你看着。";
    if (npc == RECORDER)
        return saves.abyss_best() >= 0 ? text::format("深渊第 %d 层。……石板上记着。", {saves.abyss_best()})
                                       : "下去了几层，回来告诉我。我刻上去。";
    List lines = Quests::barks(npc);
    if (!lines.empty())
        return lines[Random::shared().whole(0, lines.size() - 1)].text();
    lines = Quests::idle(npc);
    return lines.empty() ? "……" : lines[0].text();
}

// --- people of the late acts: each has several tales, and tells the next one whenever the player asks

void Talks::_open_teller(Id npc, bool won, const std::string& greeting, const std::string& go, List (*tale)(Id, int)) {
    NpcInfo info = NpcInfo::of(npc);
    DialogBox* box = box_of(info);
    Id region = info.record.id("region");
    land_images::preload(region);
    box->greeting = greeting;
    auto leave = [=, this] {
        if (RegionDefs::regions().has(region))
            return travel_requested.emit(region);
        _scene.hud->show_toast(DemonAvatars::has(npc) ? "这一战还没做好" : "这一关还没做好", 2.6, {1.0, 0.7, 0.45});
    };
    box->menu = [=, this, told = won ? region : npc] {
        return std::vector<DialogBox::Option>{
            {go, leave}, {"交谈", [=, this] { box->say(tale(npc, _told[told]++)); }, DialogBox::STAYS}};
    };
    box->finished.connect(this, [this] { _popups.close(); });
    _popups.open_dialog_box(box);
}

void Talks::_open_sage() {
    DialogBox* box = box_of(NpcInfo::of(TavernSage::ID));
    box->greeting = TavernSage::GREETING();
    box->menu = [this, box, asking = std::make_shared<bool>()] {
        std::vector<DialogBox::Option> menu;
        auto answers = [&](const std::string& word, std::function<void()> what) {
            menu.push_back({word, std::move(what), DialogBox::STAYS});
        };
        auto ask = [box, asking](bool about_demons) {
            *asking = about_demons;
            box->say({about_demons ? "你想知道哪一个？" : "还想问什么？"}, true);
        };
        box->leaves = !*asking;
        if (*asking) {
            for (const std::string& demon : TavernSage::ORDER())
                answers(demon, [box, demon] { box->say(TavernSage::WEAKNESS(demon), true); });
            answers("返回", [ask] { ask(false); });
        } else {
            answers("交谈", [this, box] { box->say(TavernSage::talk(_told[TavernSage::ID]++)); });
            answers("恶魔的弱点", [ask] { ask(true); });
        }
        return menu;
    };
    box->finished.connect(this, [this] { _popups.close(); });
    _popups.open_dialog_box(box);
}
