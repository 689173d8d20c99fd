#include "engine/values/text.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/follow_camera.h"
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
#include "game/world/things/town_npc.h"
#include "game/world/world.h"

#include <optional>

namespace {

constexpr int TALK_CHAIN = 4;                              // talks that follow one another without the menu
const Id MERC_NPC = "reg", RECORDER = "wend", REFORGER = "kora";
constexpr double SHOW_GATHER_TIME = 3, SHOW_WALK = 120;    // s, px/s
constexpr double SHOW_MARGIN = 40, SHOW_BELOW = 24;        // px: of the view, and from them to the hero
constexpr double BARK_NEAR = 128, BARK_NEAR_CD = 25;       // px, s
constexpr int BARK_MAX = 2;                                // bubbles at once
constexpr double CHAT_CHANCE = 0.25;
constexpr Vec2 SCREEN{640, 360};
constexpr Color FAILED{1.0, 0.7, 0.45};

const List BOARD_LINES = {"别的地方来的名字……还没送到我这儿。", "排行榜还没准备好。等等吧，到时候我刻一块大的。"};
const List MERC_REVIVE_LINES = {"我让人去抬。抬人的钱是抬人的，不是我的。", "……抬回来了。还喘气，还能打。", "册子上这个名字，今天不用划。"};

}  // namespace

const std::vector<Cell> World::LOT_FROM = {{14, 13}, {31, 13}};
const std::vector<Cell> World::GATE_FROM = {{13, 10}, {24, 10}};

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
    _wait_then([=, this] {
        open_dialog(who, role, lines, "", color, [then](const std::string&) {
            if (then)
                then();
        }, face);
    });
}

void World::tell(const std::string& title, const std::string& text) {
    after_real(0.1, [=, this] {                            // he has seen by then where he is
        _wait_then([=, this] {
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
    if (said->step == "sail" || !_show_spots.empty() || guide) {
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
            _town_show(QuestDefs::LOT_SPOTS(), QuestDefs::LOT_DAY(), LOT_FROM, nullptr);
        else if (said.quest == "fourth_seal" && level->region == "wangmen"_id)      // elsewhere she only asks him to come
            _truth_show();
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
            return box->say(DemonAvatars::talk(npc, _told[npc]++));
        close_popup();
        if (Id region = info.record.id("region"); RegionDefs::regions().has(region))
            defer([this, region] { go_to(region); });
        else if (avatar_fight.connected())
            avatar_fight.emit(info.record.id("boss"));
        else
            hud->show_toast("这一战还没做好", 2.6, FAILED);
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
        if (Id region = info.record.id("region"); RegionDefs::regions().has(region))
            defer([this, region] { go_to(region); });
        else
            hud->show_toast("这一关还没做好", 2.6, FAILED);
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

// --- gatherings: everybody comes to his place, then they speak in turn

Rect World::_seen_rect() const { return {camera->screen_center() - SCREEN / 2, SCREEN}; }

void World::_town_show(const Spots& spots, const List& lines, const std::vector<Cell>& from, std::function<void()> on_end) {
    _show_spots = spots;
    _show_lines = lines;
    _show_town = level->region;
    _show_end = std::move(on_end);
    Rect seen = _seen_rect();
    int middle = (from[0].x + from[1].x) / 2;
    for (auto& [id, npc] : level->npcs) {
        auto spot = spots.find(id);
        if (!npc || !npc->visible() || spot == spots.end())
            continue;
        if (!seen.has(npc->position()))
            npc->set_position(MapGrid::center(from[spot->second.x < middle ? 0 : 1]));
        npc->walk_speed = SHOW_WALK;
        npc->move_home(MapGrid::center(spot->second), true);
    }
    hud->show_toast("大家都围了过来", 2.4);
    defer([this] { _join_show(); });
    after_real(SHOW_GATHER_TIME, [this] { _show_line(0); });
}

// Where the hero can't see them, he walks over too.
void World::_join_show() {
    if (_show_spots.empty() || !level || level->region != _show_town)
        return;
    Rect circle;
    for (auto& [id, cell] : _show_spots) {
        Rect spot(MapGrid::center(cell), Vec2());
        circle = circle.size == Vec2() && circle.position == Vec2() ? spot : circle.merge(spot);
    }
    Rect seen = _seen_rect().grow(-SHOW_MARGIN);
    if (!seen.has(circle.position) || !seen.has(circle.end()))
        hud->walk_to(level->grid->nearest_walkable({circle.center().x, circle.end().y + SHOW_BELOW}));
}

void World::_show_line(int i) {
    if (!level || level->region != _show_town) {           // he has left in the middle: it comes again
        _show_end = nullptr;
        return _show_finish();
    }
    if (i >= _show_lines.size())
        return _show_finish();
    if (_busy() || hud->auto_walking())
        return after_real(0.5, [this, i] { _show_line(i); });
    Dict entry = _show_lines[i].dict();
    if (Id sound = entry.id("sfx"))
        Sfx::play(sound, -2, 0);
    NpcInfo info = NpcInfo::of(entry.id("npc"));
    open_dialog(info.who, info.role, entry.list("lines"), "", info.color, [this, i](const std::string&) { _show_line(i + 1); }, info.face);
}

void World::_show_finish() {
    Spots spots = std::exchange(_show_spots, {});
    if (level && level->region == _show_town)
        for (auto& [id, npc] : level->npcs)
            if (npc && spots.contains(id)) {
                npc->walk_speed = TownNpc::RUN_SPEED;
                npc->move_home(npc->base_home, false);
            }
    auto then = std::exchange(_show_end, nullptr);
    quest_update();
    if (then)
        then();
}

void World::_truth_show() {
    _town_show(QuestDefs::TRUTH_SPOTS(), QuestDefs::TRUTH_DAY(), GATE_FROM, [this] {
        Quests::set_flag("truth");
        quest_update();
    });
}

// --- a town that lives

void World::_tick_town_npcs() {
    if (!RegionDefs::is_town(level->region))
        return;
    for (auto& [id, npc] : level->npcs) {
        if (!npc)
            continue;
        if (bool shown = _npc_shown(id, level->region); shown != npc->visible())
            npc->set_visible(shown);
        NpcHome home = _npc_home(id, level->region, level->grid.get());
        if (home.any && npc->home != MapGrid::center(home.cell))
            npc->move_home(MapGrid::center(home.cell), home.still);
    }
}

void World::_tick_barks(double delta) {
    if (!Combat::town || _popup || in_intro_fight())
        return;
    Rect seen = _seen_rect();
    int bubbles = 0;
    std::vector<TownNpc*> silent;
    for (auto& [id, cooldown] : _bark_near)
        cooldown -= delta;
    for (auto& [id, npc] : level->npcs) {
        if (!npc || !npc->visible())
            continue;
        if (npc->bubble_left > 0)
            bubbles++;
        else if (seen.has(npc->position()))
            silent.push_back(npc);
    }
    if (bubbles >= BARK_MAX || silent.empty())
        return;
    for (TownNpc* npc : silent) {
        double& cooldown = _bark_near[npc->id];
        if (cooldown > 0 || npc->distance_to(player) >= BARK_NEAR)
            continue;
        cooldown = BARK_NEAR_CD;
        if (_bark(npc))
            return;
    }
    _bark_t -= delta;
    if (_bark_t > 0)
        return;
    Random& random = Random::shared();
    _bark_t = random.range(8, 15);
    if (!random.chance(CHAT_CHANCE) || !_chat())
        _bark(random.pick(silent));
}

bool World::_bark(TownNpc* npc) {
    List lines = Quests::barks(npc->id);
    if (lines.empty())
        return false;
    int i = Random::shared().whole(0, lines.size() - 1);
    if (lines[i].text() == npc->last_bark)
        i = (i + 1) % lines.size();
    npc->say(lines[i].text());
    return true;
}

bool World::_chat() {
    auto free = [this](Id id) {
        TownNpc* npc = level->npc(id);
        return npc && npc->visible() && npc->bubble_left <= 0 ? npc : nullptr;
    };
    std::vector<List> chats;
    for (const Value& entry : QuestDefs::CHATS())
        if (List chat = entry.list(); free(chat[1].id()) && free(chat[3].id()) && Quests::cond(chat[0].dict()))
            chats.push_back(chat);
    if (chats.empty())
        return false;
    List chat = Random::shared().pick(chats);
    free(chat[1].id())->say(chat[2].text());
    TownNpc* other = free(chat[3].id());
    other->after(1, [other, reply = chat[4].text()] { other->say(reply); });
    return true;
}
