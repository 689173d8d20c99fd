#include "game/quests/quest_reward.h"

#include "engine/values/text.h"
#include "game/core/abyss_progress.h"
#include "game/core/progression.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/quest_defs.h"
#include "game/items/items.h"
#include "game/quests/quests.h"
#include "game/trade/shop.h"

#include <cmath>

namespace {

// Starts the guide that explains at the alchemist's bench how to drill sockets. Gives the hero the essence that this
// needs. If his bags contain no suitable item, but have room, he usually gets one, too. Adds their names to `texts`.
void start_socket_guide(std::vector<std::string>& texts) {
    Dict hero = SaveManager::get().current;
    hero["socket_guide"] = true;
    Items::add_material("ess_magic", 1);
    texts.push_back("魔法精华 ×1");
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
        texts.push_back(item->name);
        return;
    }
}

}  // namespace

QuestReward QuestReward::give(const Dict& reward) {
    Dict hero = SaveManager::get().current;
    QuestReward pay;
    auto got = [&pay](const std::string& what) { pay.texts.push_back(what); };
    auto thing = [&](const ItemRef& item, const std::string& name) {
        if (!item)
            return;
        pay.gear.push_back({.type = DropEntry::ITEM, .item = item});
        got(name);
    };
    for (const auto& [key, value] : reward) {
        int level = hero.whole("level", 1);
        if (key == "gold" || key == "gold_flat") {
            int gold = key == "gold" ? Progression::price(value.num(), level) : value.whole();
            Purse::earn(gold);
            got(Purse::text(gold) + " 金币");
        } else if ((key == "exp" || key == "exp_flat") && level < Progression::MAX_LEVEL) {
            int exp = key == "exp" ? int(std::round(value.num() * Progression::exp_kill(level))) : value.whole();
            pay.levels += Progression::add_exp(hero, exp);
            got(text::format("%d 经验", {exp}) + AbyssProgress::open_by_level());
        } else if (key == "skill") {
            hero["skill_points"] = hero.whole("skill_points") + value.whole();
            got(text::format("技能点 +%d", {value}));
        } else if (key == "life") {  // only the text: Quests::perm_mods() adds the bonus
            got(text::format("生命 +%d（永久，跟着等级长）",
                             {std::round(Items::scaled("life_max", value.num(), Quests::PERM_LEVEL, level))}));
        } else if (key == "res") {
            got(text::format("全抗性 +%d%%（永久）", {value}));
        } else if (key == "discount") {
            got(text::format("%s的商店便宜 %d%%", {reward.text("shop", "玛拉"), value}));
        } else if (key == "weapon") {
            thing(Loot::make_item(reward.whole("ilvl", level), "gamble", 0, Items::rng(), 1, "weapon"), "一把魔法武器");
        } else if (key == "runes") {
            std::string names;
            for (const Value& rune : value.list()) {
                Items::add_material(rune.id(), 1);
                names += "「" + Items::material_def(rune.id()).text("name") + "」";
            }
            got("符文" + names);
        } else if (key == "item") {
            Quests::add_item(value.id());
            got("「" + QuestDefs::ITEMS().dict(value.id()).text("name") + "」");
        } else if (key == "unique") {
            thing(Loot::unique(value.id(), Items::rng()), "「" + Items::unique(value.id()).text("name") + "」");
        } else if (key == "recipes") {
            got("炼金台全部配方解锁");
            start_socket_guide(pay.texts);
        } else if (key == "goods") {
            Shop::refresh_stock();
        }
    }
    return pay;
}
