#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/core/game_feel.h"
#include "game/core/music.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/quests/demon_avatars.h"
#include "game/quests/lake_souls.h"
#include "game/quests/quest_defs.h"
#include "game/trial/trial.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/screens/credits_screen.h"
#include "game/ui/screens/merchant_screen.h"
#include "game/ui/screens/waypoint_list.h"
#include "game/world/gates.h"
#include "game/world/lands/cold/shelter_room.h"
#include "game/world/level.h"
#include "game/world/things/quest_item.h"
#include "game/world/things/town_npc.h"
#include "game/world/world.h"

// Where the story meets the game: taking and finishing quests, picking up their things, endings,
// who lives where, and the lines that tell what to do next.

namespace {

// Quests after which the merchant gets new goods.
const std::vector<Id> NEW_GOODS = {"apprentice", "last_cargo", "stand_in", "lost_watchers", "gravedigger"};

List with(const List& lines, const std::string& last) {
    List all;
    for (const Value& line : lines)
        all.add(line);
    all.add(last);
    return all;
}

}  // namespace

// Every change of a quest, a flag or a quest item ends here.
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
        part->story_moved();
    _sync_unlocks();
    refresh_goal();
    saves.save_current();
}

// Gives what a quest pays, and tells what that was.
std::vector<std::string> World::_pay_quest(Id id) {
    Dict hero = SaveManager::get().current;
    Random& random = Items::rng();
    std::vector<std::string> got;
    int hero_level = hero.whole("level", 1);
    Vec2 feet = player->position() + Vec2(0, 10);

    auto give_gold = [&](int gold) {
        hero["gold"] = hero.whole("gold") + gold;
        got.push_back(UiKit::gold_text(gold) + " 金币");
    };
    auto give_exp = [&](int exp) {
        if (Progression::add_exp(hero, exp) > 0) {
            refresh_stats();
            FxArt::level_up(player);
        }
        player->exp_ratio = Progression::exp_ratio(hero);
        got.push_back(text::format("%d 经验", {exp}) + Gates::opened_by_level());
    };
    auto give_skill = [&](int points) {
        hero["skill_points"] = hero.whole("skill_points") + points;
        got.push_back(text::format("技能点 +%d", {points}));
    };
    auto give_weapon = [&](int ilvl) {
        if (ItemRef weapon = Loot::make_item(ilvl, "gamble", 0, random, 1, "weapon")) {
            drop_loot({{.type = DropEntry::ITEM, .item = weapon}}, feet);
            got.push_back("一把魔法武器");
        }
    };

    // The first steps of the story pay by their own hand.
    if (id == "tusk") {
        give_weapon(5);
        give_gold(300);
        give_exp(200);
    } else if (id == "gravedigger") {
        Items::add_material("rune_ember", 1);
        Items::add_material("rune_thunder", 1);
        got.push_back("符文「烬」「霆」");
        give_gold(300);
        give_exp(200);
    } else if (id == "notes") {
        got.push_back("炼金台全部配方解锁");
        _start_socket_guide(got);
    } else if (id == "sigil") {
        got.push_back(text::format("全抗性 +%d%%（永久）", {Quests::RES_PER_SIGIL}));
    } else if (id == "queen") {
        give_skill(1);
    }

    Dict reward = Quests::def(id).dict("reward");
    if (reward.has("gold"))
        give_gold(Progression::price(reward.num("gold"), hero_level));
    if (reward.has("exp"))
        give_exp(int(std::round(reward.num("exp") * Progression::exp_kill(hero_level))));
    if (reward.has("skill"))
        give_skill(reward.whole("skill"));
    if (reward.has("life"))
        got.push_back(text::format("生命 +%d（永久）", {reward["life"]}));
    if (reward.has("res"))
        got.push_back(text::format("全抗性 +%d%%（永久）", {reward["res"]}));
    if (reward.has("discount"))
        got.push_back(text::format("%s的商店便宜 %d%%", {reward.text("shop", "玛拉"), reward["discount"]}));
    if (reward.has("weapon"))
        give_weapon(hero.whole("level", 1));
    if (Id item = reward.id("item")) {
        Quests::add_item(item);
        got.push_back("「" + QuestDefs::ITEMS().dict(item).text("name") + "」");
    }
    if (reward.has("unique"))
        if (std::string name = _give_unique(reward.id("unique"), random); !name.empty())
            got.push_back("「" + name + "」");
    return got;
}

void World::_complete_quest(Id id, bool update) {
    if (!id || Quests::done(id))
        return;
    std::vector<std::string> got = _pay_quest(id);
    Quests::set_state(id, "done");
    Dict quest = Quests::def(id), reward = quest.dict("reward");
    if (reward.has("life") || reward.has("res") || id == "sigil")
        refresh_stats();
    if (std::ranges::count(NEW_GOODS, id))
        MerchantScreen::refresh_stock();

    std::string head = quest.text("done_toast");
    if (head.empty())
        head = (Quests::is_side(id) ? "支线完成：" : "任务完成：") + quest.text("title");
    Sfx::play("quest_done", -2, 0);
    hud->show_news(got.empty() ? head : head + " · " + text::join(got, "、"), 3.2);
    if (update)
        quest_update();
    else
        SaveManager::get().save_current();
}

// The alchemist shows how to drill a socket: with an essence, and something to drill.
void World::_start_socket_guide(std::vector<std::string>& got) {
    Dict hero = SaveManager::get().current;
    hero["socket_guide"] = true;
    Items::add_material("ess_magic", 1);
    got.push_back("魔法精华 ×1");
    for (const ItemRef& item : Items::bag_items())
        if (item->q <= 1 && item->socket_ids.empty() && Items::max_sockets(*item) > 0)
            return;
    Random& random = Items::rng();
    int ilvl = hero.whole("level", 1);
    for (int i = 0; i < 20 && !Items::bag_full(); i++) {
        ItemRef item = Items::make(Items::pick_base(ilvl, random, {}, true), 0, ilvl, random);
        if (!item || Items::max_sockets(*item) < 2)
            continue;
        Items::bag_add(item);
        got.push_back(item->name);
        return;
    }
}

std::string World::_give_unique(Id id, Random& random) {
    const Dict& unique = Items::unique(id);
    if (unique.empty())
        return "";
    int ilvl = std::max(unique.whole("req_level"), SaveManager::get().current.whole("level", 1));
    ItemRef item = Items::make(unique.id("base"), 3, ilvl, random, {.unique_id = id});
    if (!item)
        return "";
    drop_loot({{.type = DropEntry::ITEM, .item = item}}, player->position() + Vec2(0, 10));
    return unique.text("name");
}

// --- things of the story that lie about

void World::_pickup_quest_items() {
    for (Node* node : tree().group("quest_loot"_id)) {
        if (_popup)
            return;
        auto* item = dynamic_cast<QuestItem*>(node);
        if (!item || item->is_freeing() || item->distance_to(player) > QuestItem::PICK)
            continue;
        _pick_quest_item(item);
        Sfx::play("pickup", -4);
        item->queue_free();
        quest_update();
    }
}

void World::_pick_quest_item(QuestItem* item) {
    Id kind = item->kind;
    auto start = [](Id quest, bool sound = true) {
        if (Quests::state(quest))
            return;
        Quests::set_state(quest, "active");
        if (sound)
            Sfx::play("quest_new", -3);
    };
    auto read = [this](const std::string& who, const std::string& role, const List& lines, Color color) { open_dialog(who, role, lines, "", color); };

    if (kind == "sigil") {
        Dict items = Quests::items(), got = items.open_dict("sigil_got");
        Id from = item->mark("region").id();
        Quests::add_item("sigil");
        got[from] = got.whole(from) + 1;
        hud->show_news(text::format("圣徽碎片 %d/%d", {Quests::item_count("sigil"), Quests::SIGIL_NEED}), 2.2);
    } else if (kind == "diary") {
        int page = item->mark("page").whole();
        Quests::add_page(page);
        start("diary");
        int held = 0, all = QuestDefs::PAGES().size();
        for (int i = 0; i < all; i++)
            held += Quests::has_page(i);
        hud->show_news(text::format("塞拉菲娜的日记 %d/%d", {held, all}), 2.4);
        read("塞拉菲娜的日记", text::format("第 %d 页", {page + 1}), QuestDefs::PAGES()[page].dict().list("lines"), {0.7, 0.15, 0.2});
    } else if (kind == "letter") {
        int i = item->mark("letter").whole();
        Dict letter = QuestDefs::LETTERS()[i].dict();
        Quests::add_letter(i);
        start("letters");
        hud->show_news("未寄出的信 · 收信人：" + Quests::npc_name(letter.id("to")), 2.4);
        read("未寄出的信", letter.text("title"), letter.list("read"), {0.5, 0.45, 0.35});
    } else if (kind == "bottle") {
        std::string region = item->mark("region").text();
        Quests::add_item("bottle");
        Quests::set_flag("bottle_" + region);
        hud->show_news(text::format("瓶子里的信 %d/3", {Quests::item_count("bottle")}), 2.2);
        read("瓶子里的信", "", QuestDefs::BOTTLES().list(region), {0.3, 0.45, 0.4});
    } else if (kind == "keeper_log") {
        Quests::add_item("keeper_log");
        read("守塔人的日志", "", QuestDefs::KEEPER_LOG(), {0.35, 0.32, 0.26});
    } else if (item->has_mark("chain")) {
        Id chain = item->mark("chain").id();
        int i = item->mark("part").whole();
        Dict all = QuestDefs::PART_CHAINS().dict(chain), part = all.list("list")[i].dict();
        Quests::add_part(chain, i);
        start(chain);
        hud->show_news("找到了" + part.text("name") + " · 交给" + Quests::npc_name(all.id("to", QuestDefs::BELLOWS_TO)), 2.4);
        read(all.text("who"), part.text("name"), part.list("read"), QuestDefs::color(all["color"]));
    } else if (kind == "relic") {
        Dict hero = SaveManager::get().current;
        int i = item->mark("relic").whole();
        List relics = hero.open_list("relics");
        if (!relics.has(i))
            relics.add(i);
        start("relic", false);
        refresh_stats();
        Dict chain = Quests::class_chain(), piece = chain.list("pieces")[i].dict();
        if (piece.empty())
            return;
        hud->show_news(text::format("找到了%s「%s」 %d/%d · 永久加成",
                                     {chain.text("item"), piece.text("name"), relics.size(), QuestDefs::CHAIN_PIECES}), 3);
        read(chain.text("who"), chain.text("role"), piece.list("lines"), QuestDefs::color(chain["color"]));
        if (relics.size() >= QuestDefs::CHAIN_PIECES && chain.has("final") && !hero.flag("relic_final")) {
            hero["relic_final"] = true;
            _give_unique(chain.id("final"), _loot_random);
        }
    } else {
        Quests::add_item(kind);
        Dict known = QuestDefs::ITEMS().dict(kind);
        std::string name = known.text("name");
        if (!name.empty())
            hud->show_news("得到了「" + name + "」", 2.2);
        if (known.has("read"))
            read(name, "", known.list("read"), {0.36, 0.34, 0.3});
    }
}

// --- endings. Each waits until nothing else has the player's ear, and until the hero stands.

bool World::_busy() const { return _popup || !player || player->dead; }

void World::_wait_then(std::function<void()> what) {
    if (_busy())
        return after_real(0.5, [this, what] { _wait_then(what); });
    what();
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
    Dict last = QuestDefs::LAST_WORDS().dict("vasily");
    List words = last.list("lines");
    auto* shelter = level->part<ShelterRoom>();
    if (shelter && shelter->somebody_came_along())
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

// --- who lives where

bool World::_npc_shown(Id npc, Id town) const {
    struct Waits {
        Id npc, region;                                    // there, as long as that fight isn't over
    };
    static const std::vector<Waits> WAIT = {{"mira", "tide_altar"}, {"grisha", "shelter"}};
    if (_stash && _stash->boss && !_stash->boss->dead)
        for (const Waits& one : WAIT)
            if (one.npc == npc && one.region == _stash->region)
                return false;
    if (npc == QuestDefs::SAIL_NPC && !Quests::sail_target()) {
        struct Left {
            Id town, main, side;                           // once both are done he has no business there
        };
        static const std::vector<Left> LEFT = {{"town", "queen", "bell"}, {"duanqiao", "bone_king", "burnt_annals"}, {"xuantie", "furnace_lord", "obsidian_song"}};
        for (const Left& left : LEFT)
            if (left.town == town && Quests::done(left.main) && Quests::done(left.side))
                return false;
    }
    if (Dict folk = QuestDefs::GATE_FOLK(); folk.has(npc)) {
        bool arrived = Quests::stage() >= folk.whole(npc) && (npc != "jim"_id || Quests::flag("bellows_done"));
        if (town == "wangmen"_id) {
            if (!arrived)
                return false;
        } else if (arrived && npc != QuestDefs::SAIL_NPC && SaveManager::get().playing() &&
                   SaveManager::get().waypoint_active("wangmen") && !Quests::has_quest_talk(npc, false)) {
            return false;                                  // he lives at the gate now
        }
    }
    Dict record = NpcInfo::of(npc).record, away = record.dict("away");
    return Quests::cond(record.dict("show_if")) && (away.empty() || !Quests::cond(away));
}

World::NpcHome World::_npc_home(Id npc, Id town, const MapGrid* grid) const {
    if (auto spot = _show_spots.find(npc); spot != _show_spots.end() && _show_town == town)
        return {spot->second, true, true};
    NpcHome home;
    for (const Value& entry : QuestDefs::NPC_HOMES().list(npc))
        if (List row = entry.list(); Quests::cond(row[0].dict()) && (!row[3].id() || row[3].id() == town))
            home = {QuestDefs::cell(row[1]), row[2].flag(), true};
    if (home.any && grid && !grid->walkable(home.cell))
        home.any = false;
    return home;
}

// --- the tracker: up to three lines, each with a place to which a tap leads

std::string World::quest_text(Id region) {
    if (Trial::active) {
        _quest_tap_targets.clear();
        return "试炼场 · 背包里点装备可以「编辑」 · 菜单里出去";
    }
    std::vector<TrackerEntry> lines;
    if (std::string goal = _map_goal(region); !goal.empty())
        lines.push_back({goal, {}});
    bool side = RegionDefs::is_side(region);
    if (side)
        lines.push_back({(RegionDefs::get_def(region).has("back") ? "支线：尽头有大宝箱 · 入口的出口回「" : "支线：这层打完，传送门通往下一层 · 入口的出口回「") +
                             Gates::home_title(region) + "」", {}});
    std::vector<TrackerEntry> story = Quests::tracker_entries(region);
    if (side && !story.empty() && (text::begins(story[0].text, "当前目标") || (story.size() > 1 && !text::begins(story[0].text, "· "))))
        story.erase(story.begin());                        // there is room for one, and that is about this place
    lines.insert(lines.end(), story.begin(), story.end());

    auto insert = [&](const std::string& line, TrackerTarget target) {
        lines.insert(lines.begin() + (lines.empty() ? 0 : 1), {line, target});
    };
    bool here = level && region == level->region;
    if (Id beside = here ? _side_of(region) : Id(); beside && !SaveManager::get().side_done(region))
        insert("支线「" + RegionDefs::title(beside) + "」：洞口是小地图上的青点，尽头有大宝箱", {.region = beside});
    if (RegionDefs::is_town(region)) {                     // the late acts are fought on any tier
        Id next = Gates::next_map(region);
        if (Id avatar = next ? DemonAvatars::of_region(next) : Id())
            insert("篝火边的" + NpcInfo::of(avatar).who + "：开战，去「" + RegionDefs::title(next) + "」", {.npc = avatar, .town = region});
        else if (Id soul = next ? LakeSouls::of_region(next) : Id())
            insert("沙洲尽头的" + NpcInfo::of(soul).who + "：" + NpcInfo::of(soul).record.text("go", LakeSouls::GO) + "，去「" + RegionDefs::title(next) + "」",
                   {.npc = soul, .town = region});
        else if (SaveManager::get().tier() == 0 && SaveManager::get().waypoint_active(next))       // the gate would tell him what to do first
            insert("走城门，前往「" + RegionDefs::title(next) + "」", {.region = next});
    }

    lines.resize(std::min<size_t>(lines.size(), 3));
    std::vector<std::string> texts;
    std::vector<TrackerTarget> targets;
    for (const TrackerEntry& line : lines) {
        texts.push_back(line.text);
        targets.push_back(line.target);
    }
    std::string all = text::join(texts, "\n");
    if (here) {
        _quest_tap_text = all;
        _quest_tap_targets = targets;
    }
    return all;
}

void World::_on_quest_tapped(int line) {
    if (!level || _popup || hud->bars->quest_text != _quest_tap_text || line < 0 || line >= int(_quest_tap_targets.size()))
        return;
    TrackerTarget target = _quest_tap_targets[size_t(line)];
    Sfx::play("ui_click", -10, 0.04);
    if (target.npc) {
        std::string who = Quests::npc_name(target.npc);
        TownNpc* npc = level->npc(target.npc);
        bool here = npc && npc->visible();
        if (!here && level->region != target.town)
            return _quest_waypoints(target.town, "回「" + RegionDefs::title(target.town) + "」找" + who);
        if (!here)
            return hud->show_toast(who + "不在这里", 2.2);
        hud->minimap->quest_npc = npc;
        return hud->show_toast("跟着屏幕边的金色箭头找" + who, 2.4);
    }
    Id to = target.region;
    if (!to || to == level->region)
        return hud->show_toast(_here_hint(), 2.4);
    std::string title = "「" + RegionDefs::title(to) + "」";
    if (!RegionDefs::is_side(to))
        return _quest_waypoints(to, "任务要去" + title);
    Id home = RegionDefs::side_home(to);
    if (RegionDefs::is_side(level->region) && RegionDefs::side_home(level->region) == home)
        return hud->show_toast(title + "就在这条支线里：打完这层，走传送门往下", 2.6);
    if (home == level->region && hud->minimap->side_spot.finite()) {
        hud->minimap->side_arrow = true;
        return hud->show_toast(title + "的洞口在这张图里：跟着青色箭头走", 2.6);
    }
    _quest_waypoints(home, title + "的洞口在「" + RegionDefs::title(home) + "」里");
}

// Somebody in this town; or the gate, behind which lies whatever isn't cleared yet; or else the
// waypoint. Out in the land the first line is about the land itself, which has arrows of its own.
Vec2 World::_goal_spot() const {
    if (hud->bars->quest_text != _quest_tap_text || _quest_tap_targets.empty() || !_show_spots.empty())
        return NOWHERE;
    TrackerTarget target = _quest_tap_targets[0];
    if (TownNpc* npc = target.npc ? level->npc(target.npc) : nullptr; npc && npc->visible())
        return npc->position();
    Id to = target.npc ? target.town : target.region;
    if (!to || to == level->region || !RegionDefs::is_town(level->region))
        return NOWHERE;
    if (RegionDefs::is_side(to))
        to = RegionDefs::side_home(to);
    SaveManager& saves = SaveManager::get();
    bool gate = saves.tier() == 0 && !RegionDefs::is_town(to) && RegionDefs::act_of(to) == RegionDefs::act_of(level->region) && !saves.map_cleared(to);
    return gate ? level->grid->exit_pos : level->grid->waypoint_pos;
}

std::string World::_here_hint() const {
    if (hud->minimap->quest_target().finite())
        return "就在这张图里：跟着屏幕边的金色箭头走";
    if (tree().first_in_group("quest_loot"))
        return "就在这张图里：跟着屏幕边的粉色箭头走";
    return RegionDefs::is_town(level->region) ? "就在这座城里" : "就在这张图里：跟着屏幕边的绿色箭头往前走";
}

void World::_quest_waypoints(Id region, const std::string& why) {
    auto [pick, note] = WaypointList::quest_pick(region);
    if (!pick || pick == level->region)                    // no waypoint brings him nearer
        return hud->show_toast(why + " · " + note, 2.8);
    if (Id gate = pick == region ? Id() : Gates::shut_before(region))      // walking on wouldn't help
        return hud->show_toast(why + " · " + Gates::text(gate, level->region), 3.4);
    open_waypoints(pick, note.empty() ? why : why + " · " + note);
}
