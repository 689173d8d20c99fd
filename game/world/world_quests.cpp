#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/abyss_way.h"
#include "game/core/progression.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/defs/quest_defs.h"
#include "game/fx/fx_art.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/quests/quests.h"
#include "game/trade/shop.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/land_part.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "game/world/loot/spoils.h"
#include "game/world/people/townsfolk.h"
#include "game/world/story/tracker.h"
#include "game/world/world.h"

// Where the story meets the game: taking and finishing quests.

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

// Gives a reward in the order in which the quest names it, and tells what that was. The keys stand at the
// head of data/quests/quests.json.
std::vector<std::string> World::_pay_quest(const Dict& reward) {
    Dict hero = SaveManager::get().current;
    std::vector<std::string> got;
    auto give_gold = [&](int gold) {
        Purse::earn(gold);
        got.push_back(UiKit::gold_text(gold) + " 金币");
    };
    auto give_exp = [&](int exp) {
        if (Progression::add_exp(hero, exp) > 0) {
            blessings->refresh_stats();
            FxArt::level_up(player);
        }
        player->exp_ratio = Progression::exp_ratio(hero);
        got.push_back(text::format("%d 经验", {exp}) + AbyssWay::opened_by_level());
    };
    for (const auto& [key, value] : reward) {
        int level = hero.whole("level", 1);
        if (key == "gold") {
            give_gold(Progression::price(value.num(), level));
        } else if (key == "gold_flat") {
            give_gold(value.whole());
        } else if (key == "exp") {
            give_exp(int(std::round(value.num() * Progression::exp_kill(level))));
        } else if (key == "exp_flat") {
            give_exp(value.whole());
        } else if (key == "skill") {
            hero["skill_points"] = hero.whole("skill_points") + value.whole();
            got.push_back(text::format("技能点 +%d", {value}));
        } else if (key == "life" || key == "res") {
            blessings->refresh_stats();              // Quests::perm_mods() counts what is done
            got.push_back(text::format(key == "life" ? "生命 +%d（永久）" : "全抗性 +%d%%（永久）", {value}));
        } else if (key == "discount") {
            got.push_back(text::format("%s的商店便宜 %d%%", {reward.text("shop", "玛拉"), value}));
        } else if (key == "weapon") {
            if (ItemRef weapon = Loot::make_item(reward.whole("ilvl", level), "gamble", 0, Items::rng(), 1, "weapon")) {
                spoils->give({{.type = DropEntry::ITEM, .item = weapon}});
                got.push_back("一把魔法武器");
            }
        } else if (key == "runes") {
            std::string names;
            for (const Value& rune : value.list()) {
                Items::add_material(rune.id(), 1);
                names += "「" + Items::material_def(rune.id()).text("name") + "」";
            }
            got.push_back("符文" + names);
        } else if (key == "item") {
            Quests::add_item(value.id());
            got.push_back("「" + QuestDefs::ITEMS().dict(value.id()).text("name") + "」");
        } else if (key == "unique") {
            if (std::string name = spoils->give_unique(value.id(), Items::rng()); !name.empty())
                got.push_back("「" + name + "」");
        } else if (key == "recipes") {
            got.push_back("炼金台全部配方解锁");
            _start_socket_guide(got);
        } else if (key == "goods") {
            Shop::refresh_stock();
        }
    }
    return got;
}

void World::_complete_quest(Id id, bool update) {
    if (!id || Quests::done(id))
        return;
    Quests::set_state(id, "done");
    Dict quest = Quests::def(id);
    std::vector<std::string> got = _pay_quest(quest.dict("reward"));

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

void World::refresh_goal() { tracker->refresh(); }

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
        hud->show_news(text::format("%s交上了（%d/%d）", {parts[said.part].dict().text("name"), Quests::parts_given(said.chain), parts.size()}), 2.2);
        quest_update();
    }
}
