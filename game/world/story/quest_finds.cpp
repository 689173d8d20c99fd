#include "game/world/story/quest_finds.h"

#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/land.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/defs/quest_defs.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "game/world/loot/spoils.h"
#include "game/world/popups.h"
#include "game/world/scene.h"
#include "game/world/story/quest_things.h"
#include "game/world/things/quest_item.h"

void QuestFinds::tick() {
    _pickup_quest_items();
    _check_quest_objects();
}

void QuestFinds::_drop_quest_item(Id kind, Vec2 at) {
    QuestThings::put_item(_scene.level, kind, _scene.level->grid->nearest_walkable(at), _scene.player);
    if (std::string toast = QuestDefs::ITEMS().dict(kind).text("toast"); !toast.empty())
        _scene.hud->show_toast(toast, 2.4);
}

// --- quest items that monsters drop

void QuestFinds::monster_died(Monster* monster) {
    struct Find {
        Id kind, item, quest;  // the monster doesn't drop the item any more once this quest is done
        Vec2 at = {0, 12};
    };
    static const std::vector<Find> FINDS = {
        {"gravedigger", "keys", "gravedigger"},
        {"drown_hook", "ferry_bell", ""},
        {"iron_jaw", "sluice_key", ""},
        {"burn_throat", "cable_hook", ""},
        {"anvil_boss", "furnace_key", ""},
        {"thousand_face", "watcher_badge", ""},
        {"kamen", "caravan_ledger", "the_ledger", {0, 14}},
        {"tide_caller", "bell_clapper", "late_bell"},
    };
    Vec2 at = monster->position();
    auto drop = [&](const Find& find) {
        if (Quests::item_count(find.item) == 0 && !(find.quest && Quests::done(find.quest)))
            _drop_quest_item(find.item, at + find.at);
    };
    for (const Find& find : FINDS)
        if (find.kind == monster->kind)
            drop(find);
    const MapGrid& grid = *_scene.level->grid;
    if (monster->has_mark("unique")) {
        if (_scene.level->region == "frozen_mill"_id)
            drop({monster->kind, "kiln_fire", "embers"});
        if (_scene.level->region == "inner_city"_id && !Quests::flag("last_guard")) {
            Quests::set_flag("last_guard");
            _scene.hud->show_news("「最后的卫兵」倒下了：他到最后都没有松开那杆枪", 2.6);
            story_changed.emit();
        }
        if (int piece = Quests::chain_piece_for(_scene.level->region); piece >= 0)
            QuestThings::put_item(_scene.level, "relic", grid.nearest_walkable(at + Vec2(-12, 8)), _scene.player)
                ->set_mark("relic", piece);
    }
    if (monster->has_mark("sigil"))
        QuestThings::put_item(_scene.level, "sigil", grid.nearest_walkable(at), _scene.player)
            ->set_mark("region", monster->mark("sigil"));
}

// --- quest items on the ground

void QuestFinds::_pickup_quest_items() {
    if (Land::here().boss_fight)  // many quest items open a text, which would interrupt the fight
        return;
    for (Node* node : tree().group("quest_loot"_id)) {
        if (_popups.shown())
            return;
        auto* item = dynamic_cast<QuestItem*>(node);
        if (!item || item->is_freeing() || item->distance_to(_scene.player) > QuestItem::PICK)
            continue;
        _pick_quest_item(item);
        Sfx::play("pickup", -4);
        item->queue_free();
        story_changed.emit();
    }
}

// Starts a quest that begins when the hero finds the first of its items.
static void start_quest(Id quest, bool sound = true) {
    if (Quests::state(quest))
        return;
    Quests::set_state(quest, "active");
    if (sound)
        Sfx::play("quest_new", -3);
}

void QuestFinds::_show_text(const std::string& who, const std::string& role, const List& lines, Color color) {
    _popups.open_dialog(who, role, lines, color);
}

void QuestFinds::_take_relic(int i) {
    Dict hero = SaveManager::get().current;
    List relics = hero.open_list("relics");
    if (!relics.has(i))
        relics.add(i);
    start_quest("relic", false);
    _blessings.refresh_stats();
    Dict chain = Quests::class_chain(), piece = chain.list("pieces")[i].dict();
    if (piece.empty())
        return;
    _scene.hud->show_news(text::format("找到了%s「%s」 %d/%d · 永久加成", {chain.text("item"), piece.text("name"),
                                                                           relics.size(), QuestDefs::CHAIN_PIECES}),
                          3);
    _show_text(chain.text("who"), chain.text("role"), piece.list("lines"), QuestDefs::color(chain["color"]));
    if (relics.size() >= QuestDefs::CHAIN_PIECES && chain.has("final") && !hero.flag("relic_final")) {
        hero["relic_final"] = true;
        _spoils.drop_unique_gift(chain.id("final"), _scene.random);
    }
}

void QuestFinds::_pick_quest_item(QuestItem* item) {
    Id kind = item->kind;
    if (kind == "sigil") {
        Dict items = Quests::items(), got = items.open_dict("sigil_got");
        Id from = item->mark("region").id();
        Quests::add_item("sigil");
        got[from] = got.whole(from) + 1;
        _scene.hud->show_news(text::format("圣徽碎片 %d/%d", {Quests::item_count("sigil"), Quests::SIGIL_NEED}), 2.2);
    } else if (kind == "diary") {
        int page = item->mark("page").whole();
        Quests::add_page(page);
        start_quest("diary");
        int held = 0, all = QuestDefs::PAGES().size();
        for (int i = 0; i < all; i++)
            held += Quests::has_page(i);
        _scene.hud->show_news(text::format("塞拉菲娜的日记 %d/%d", {held, all}), 2.4);
        _show_text("塞拉菲娜的日记", text::format("第 %d 页", {page + 1}),
                   QuestDefs::PAGES()[page].dict().list("lines"), {0.7, 0.15, 0.2});
    } else if (kind == "letter") {
        int i = item->mark("letter").whole();
        Dict letter = QuestDefs::LETTERS()[i].dict();
        Quests::add_letter(i);
        start_quest("letters");
        _scene.hud->show_news("未寄出的信 · 收信人：" + Quests::npc_name(letter.id("to")), 2.4);
        _show_text("未寄出的信", letter.text("title"), letter.list("read"), {0.5, 0.45, 0.35});
    } else if (kind == "bottle") {
        std::string region = item->mark("region").text();
        Quests::add_item("bottle");
        Quests::set_flag("bottle_" + region);
        _scene.hud->show_news(text::format("瓶子里的信 %d/3", {Quests::item_count("bottle")}), 2.2);
        _show_text("瓶子里的信", "", QuestDefs::BOTTLES().list(region), {0.3, 0.45, 0.4});
    } else if (kind == "keeper_log") {
        Quests::add_item("keeper_log");
        _show_text("守塔人的日志", "", QuestDefs::KEEPER_LOG(), {0.35, 0.32, 0.26});
    } else if (item->has_mark("chain")) {
        Id chain = item->mark("chain").id();
        int i = item->mark("part").whole();
        Dict all = QuestDefs::PART_CHAINS().dict(chain), part = all.list("list")[i].dict();
        Quests::add_part(chain, i);
        start_quest(chain);
        _scene.hud->show_news(
            "找到了" + part.text("name") + " · 交给" + Quests::npc_name(all.id("to", QuestDefs::BELLOWS_TO)), 2.4);
        _show_text(all.text("who"), part.text("name"), part.list("read"), QuestDefs::color(all["color"]));
    } else if (kind == "relic") {
        _take_relic(item->mark("relic").whole());
    } else {
        Quests::add_item(kind);
        Dict known = QuestDefs::ITEMS().dict(kind);
        std::string name = known.text("name");
        if (!name.empty())
            _scene.hud->show_news("得到了「" + name + "」", 2.2);
        if (known.has("read"))
            _show_text(name, "", known.list("read"), {0.36, 0.34, 0.3});
    }
}
