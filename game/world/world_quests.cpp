#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/progression.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/defs/quest_defs.h"
#include "game/fx/fx_art.h"
#include "game/items/items.h"
#include "game/quests/quests.h"
#include "game/trade/shop.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/land_part.h"
#include "game/world/level.h"
#include "game/world/story/tracker.h"
#include "game/world/things/quest_object.h"
#include "game/world/ways/gates.h"
#include "game/world/world.h"

// Where the story meets the game: taking and finishing quests.

// Quests after which the merchant gets new goods.
static const std::vector<Id> NEW_GOODS = {"apprentice", "last_cargo", "stand_in", "lost_watchers", "gravedigger"};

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

    auto give_gold = [&](int gold) {
        Purse::earn(gold);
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
            give({{.type = DropEntry::ITEM, .item = weapon}});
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
        if (std::string name = give_unique(reward.id("unique"), random); !name.empty())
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
        Shop::refresh_stock();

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

std::string World::give_unique(Id id, Random& random) {
    const Dict& unique = Items::unique(id);
    if (unique.empty())
        return "";
    int ilvl = std::max(unique.whole("req_level"), SaveManager::get().current.whole("level", 1));
    ItemRef item = Items::make(unique.id("base"), 3, ilvl, random, {.unique_id = id});
    if (!item)
        return "";
    give({{.type = DropEntry::ITEM, .item = item}});
    return unique.text("name");
}

QuestObject* World::place_object(Level* where, Id kind, Vec2 at, bool used) {
    auto* object = new QuestObject(kind);
    object->set_position(at);
    where->actors->add_child(object);
    if (used)
        object->use();
    return object;
}

void World::refresh_goal() { tracker->refresh(); }
