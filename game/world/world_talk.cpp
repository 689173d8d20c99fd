#include "engine/values/text.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/quests/demon_avatars.h"
#include "game/quests/lake_souls.h"
#include "game/quests/quest_defs.h"
#include "game/quests/tavern_sage.h"
#include "game/ui/hud/hud.h"
#include "game/ui/screens/blackjack_screen.h"
#include "game/ui/screens/dialog_box.h"
#include "game/ui/screens/merc_screen.h"
#include "game/ui/screens/page_notice.h"
#include "game/ui/screens/reforge_screen.h"
#include "game/world/descent.h"
#include "game/world/land_pictures.h"
#include "game/world/level.h"
#include "game/world/townsfolk.h"
#include "game/world/world.h"

#include <optional>

namespace {

constexpr int TALK_CHAIN = 4;                              // talks that follow one another without the menu
const Id MERC_NPC = "reg", RECORDER = "wend", REFORGER = "kora";

const List BOARD_LINES = {"别的地方来的名字……还没送到我这儿。", "排行榜还没准备好。等等吧，到时候我刻一块大的。"};
const List MERC_REVIVE_LINES = {"我让人去抬。抬人的钱是抬人的，不是我的。", "……抬回来了。还喘气，还能打。", "册子上这个名字，今天不用划。"};

}  // namespace

// --- a talk

struct World::Talk {
    std::optional<TalkResult> say;                         // what is being said, if it has consequences
    int chain = 0;
    int count = 0;                                         // of those who tell their tales in a circle
    bool asking = false;
};

DialogBox* World::_open_box(const NpcInfo& info) {
    auto* box = new DialogBox;
    box->speaker = info.who;
    box->role = info.role;
    box->portrait_color = info.color;
    box->face = info.face;
    return box;
}

// What he is told meanwhile stands in it, also what was said as it opened.
void World::_show_box(DialogBox* box) {
    hud->toast_shown.connect(box, [box](const std::string& text) {
        if (!text.empty())
            box->notice(text);
    });
    std::vector<std::string> said = hud->take_unread();
    open_popup(box);
    if (_popup != box)                                     // all was known to him, and its answer has led on at once
        return;
    for (const std::string& text : said)
        box->notice(text);
    hud->take_unread();                                    // what opening it brought stands there already
    hud->visible = false;
}

void World::open_dialog(const std::string& who, const std::string& role, const List& lines, const std::string& action,
                        Color color, Choice on_done, Id face) {
    DialogBox* box = _open_box({.who = who, .role = role, .color = color, .face = face});
    box->lines = lines;
    box->action = action;
    box->finished.connect(this, [this, on_done = std::move(on_done)](const std::string& choice) {
        close_popup();
        if (on_done)
            on_done(choice);
    });
    _show_box(box);
}

void World::speak(const std::string& who, const std::string& role, const List& lines, Color color, std::function<void()> then, Id face) {
    wait_then([=, this] {
        open_dialog(who, role, lines, "", color, [then](const std::string&) {
            if (then)
                then();
        }, face);
    });
}

void World::tell(const std::string& title, const std::string& text) {
    after_real(0.1, [=, this] {                            // he has seen by then where he is
        wait_then([=, this] {
            auto* page = new PageNotice(title, text);
            page->closed.connect(this, [this] { close_popup(); });
            open_popup(page);
        });
    });
}

void World::open_npc(Id npc, Id fid) {
    if (DemonAvatars::has(npc))
        return _open_avatar(npc);
    if (LakeSouls::has(npc))
        return _open_soul(npc);
    if (npc == TavernSage::ID)
        return _open_sage();

    NpcInfo info = NpcInfo::of(npc);
    std::string action = facility(fid, level->region).action;
    if (info.who.empty())
        return;
    if (npc == QuestDefs::SAIL_NPC)
        land_pictures::read_ahead(Quests::sail_target());
    DialogBox* box = _open_box(info);
    auto talk = std::make_shared<Talk>();
    box->menu = [this, npc, action] { return _npc_menu(npc, action); };
    box->history = [npc] {
        std::vector<List> chapters;
        for (const Dict& story : Quests::heard_stories(npc))
            chapters.push_back(story.list("lines"));
        return chapters;
    };
    if (Quests::has_quest_talk(npc, false)) {
        talk->say = Quests::talk(npc);
        box->lines = talk->say->lines;
    } else {
        box->greeting = _npc_greeting(npc);
    }
    box->chosen.connect(this, [this, box, npc, fid, talk](const std::string& choice) { _talk_chosen(box, npc, fid, talk, choice); });
    box->said.connect(this, [this, box, npc, fid, talk] { _talk_said(box, npc, fid, talk); });
    box->finished.connect(this, [this](const std::string&) { close_popup(); });
    _show_box(box);
}

void World::_talk_chosen(DialogBox* box, Id npc, Id fid, const std::shared_ptr<Talk>& talk, const std::string& choice) {
    if (choice == "交谈") {
        talk->say = Quests::talk(npc);
        talk->chain = 0;
        box->say(talk->say->lines);
    } else if (fid && choice == facility(fid, level->region).action) {
        close_popup();
        open_facility(fid);
    } else if (choice == "记录") {
        box->say(Descent::record_lines());
    } else if (choice == "排行榜") {
        box->say(BOARD_LINES);
    } else if (choice == "复活") {
        if (std::string refused = MercDefs::revive(); !refused.empty()) {
            Sfx::play("ui_error", -6);
            return box->notice(text::format("%s · 要 %s 金币", {refused, UiKit::gold_text(MercDefs::revive_cost(player->level))}));
        }
        _sync_merc();
        Sfx::play("revive", -4);
        box->say(MERC_REVIVE_LINES);
    } else if (choice == "雇佣") {
        close_popup();
        _open_screen(new MercScreen);
    } else if (choice == "洗炼") {
        close_popup();
        _open_screen(new ReforgeScreen);
    } else if (choice == "21点") {
        close_popup();
        _open_screen(new BlackjackScreen);
    }
}

void World::_talk_said(DialogBox* box, Id npc, Id fid, const std::shared_ptr<Talk>& talk) {
    std::optional<TalkResult> said = std::exchange(talk->say, std::nullopt);
    if (!said)
        return;
    Ref<DialogBox> open = box;
    _after_talk(*said);
    bool guide = fid == "alchemy" && SaveManager::get().current.flag("socket_guide");
    if (said->step == "sail" || townsfolk->gathering() || guide) {
        close_popup();
        if (guide)
            open_facility(fid);
        return;
    }
    if (open && _popup == box && talk->chain < TALK_CHAIN && Quests::has_quest_talk(npc, false)) {
        TalkResult next = Quests::talk(npc);
        if (said->step == "offer" && next.step == "sail")      // what he has just taken on is to be done on this shore
            return;
        talk->chain++;
        talk->say = next;
        box->say(next.lines);
    }
}

std::vector<std::string> World::_npc_menu(Id npc, const std::string& action) const {
    std::vector<std::string> menu;
    menu.push_back(Quests::has_quest_talk(npc, false) ? "交谈 !"
                   : !Quests::news_for(npc).empty() ? std::string("交谈 ") + Quests::NEWS_MARK : "交谈");
    if (!action.empty())
        menu.push_back(action);
    if (npc == RECORDER) {
        menu.push_back("记录");
        menu.push_back("排行榜");
    }
    if (npc == REFORGER)
        menu.push_back("洗炼");
    if (action == "赌博")
        menu.push_back("21点");
    if (npc == MERC_NPC) {
        menu.push_back("雇佣");
        if (MercDefs::is_down())
            menu.push_back("复活");
    }
    if (!Quests::heard_stories(npc).empty())
        menu.push_back("往事");
    menu.push_back("离开");
    return menu;
}

std::string World::_npc_greeting(Id npc) const {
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

void World::_after_talk(const TalkResult& said) {
    if (said.step == "offer") {
        Quests::set_state(said.quest, "active");
        Sfx::play("quest_new", -3, 0);
        hud->show_news((Quests::is_side(said.quest) ? "接受支线任务：" : "接受任务：") + Quests::def(said.quest).text("title"), 2.2);
        quest_update();
        if (said.quest == "lot_day")
            townsfolk->lot_show();
        else if (said.quest == "fourth_seal" && level->region == "wangmen"_id)      // elsewhere she only asks him to come
            townsfolk->truth_show();
    } else if (said.step == "ready") {
        _complete_quest(said.quest);
    } else if (said.step == "sail") {
        defer([this] { go_to(Quests::sail_target()); });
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
        hud->show_news(text::format("%s交上了（%d/%d）", {parts[said.part].dict().text("name"), Quests::parts_given(said.chain), parts.size()}), 2.2);
        quest_update();
    }
}

// --- those of the late acts, who tell their tales in a circle

void World::_open_avatar(Id npc) {
    NpcInfo info = NpcInfo::of(npc);
    DialogBox* box = _open_box(info);
    land_pictures::read_ahead(info.record.id("region"));
    box->greeting = info.record.text("greeting", "……");
    box->menu = [] { return std::vector<std::string>{"开战", "交谈", "离开"}; };
    box->chosen.connect(this, [this, box, npc, info](const std::string& choice) {
        if (choice == "交谈")
            return box->say(DemonAvatars::next_talk(npc, _told[npc]++));
        close_popup();
        defer([this, region = info.record.id("region")] { go_to(region); });
    });
    box->finished.connect(this, [this](const std::string&) { close_popup(); });
    _show_box(box);
}

void World::_open_soul(Id npc) {
    NpcInfo info = NpcInfo::of(npc);
    DialogBox* box = _open_box(info);
    land_pictures::read_ahead(info.record.id("region"));
    std::string go = info.record.text("go", LakeSouls::GO);
    box->greeting = LakeSouls::greeting(npc);
    box->menu = [go] { return std::vector<std::string>{go, "交谈", "离开"}; };
    box->chosen.connect(this, [this, box, npc, info](const std::string& choice) {
        if (choice == "交谈")
            return box->say(LakeSouls::talk(npc, _told[npc]++));
        close_popup();
        defer([this, region = info.record.id("region")] { go_to(region); });
    });
    box->finished.connect(this, [this](const std::string&) { close_popup(); });
    _show_box(box);
}

void World::_open_sage() {
    DialogBox* box = _open_box(NpcInfo::of(TavernSage::ID));
    auto talk = std::make_shared<Talk>();
    box->greeting = TavernSage::GREETING();
    box->menu = [talk] {
        if (!talk->asking)
            return std::vector<std::string>{"交谈", TavernSage::ASK, "离开"};
        std::vector<std::string> demons = TavernSage::ORDER();
        demons.push_back(TavernSage::BACK);
        return demons;
    };
    box->chosen.connect(this, [this, box, talk](const std::string& choice) {
        if (choice == "交谈")
            return box->say(TavernSage::talk(_told[TavernSage::ID]++));
        if (choice == TavernSage::ASK || choice == TavernSage::BACK) {
            talk->asking = choice == TavernSage::ASK;
            return box->say(List{talk->asking ? "你想知道哪一个？" : "还想问什么？"}, true);
        }
        box->say(TavernSage::WEAKNESS(choice), true);
    });
    box->finished.connect(this, [this](const std::string&) { close_popup(); });
    _show_box(box);
}
