#include "game/trade/alchemy.h"

#include "engine/values/text.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/items/items.h"
#include "game/quests/quests.h"

#include <algorithm>

using text::format;

// clang-format off
const std::vector<Alchemy::Recipe> Alchemy::RECIPES = {
    {SALVAGE, "分解",         0,   true,  "把不要的装备分解成精华。可以一次选多件，上锁的装备不会出现。"},
    {RUNE,    "符文合成",     2,   true,  "3 个同样的符文合成 1 个高一级的符文。锋、迅、噬还要 1 颗「碎」字的宝石；怒、运、王还要 1 颗「净」字的宝石和 1 个传奇精华。"},
    {GEM,     "宝石升级",     1,   false, "3 颗同样的宝石合成 1 颗高一级的宝石。"},
    {SOCKET,  "打孔",         7,   false, "给没有孔的白装或绿装打孔，孔数随机，不超过该部位的上限。需要 1 个魔法精华。"},
    {REFORGE, "重铸",         5,   false, "重新随机稀有装备的全部词缀，保留底材和物品等级。需要 1 个稀有精华。"},
    {ENCHANT, "附魔",         3.5, false, "只重洗装备的一条词缀。第一次选定一条之后，只能附魔这一条；每次费用涨一些，最多涨到第一次的 4 倍。暗金和套装有一格附魔位：洗的就是这一格，原来的属性和特效不动，要传奇精华。"},
    {UPGRADE, "暗金套装升级", 15,  false, "把背包里的一件暗金或套装件升到你现在的等级：属性跟着变强，原来掷得好不好不变，需求等级变成你现在的等级。暗金要 2 个传奇精华，套装件要 1 个。"},
};
// clang-format on

namespace {

int hero_level() { return SaveManager::get().current.whole("level"_id, 1); }
std::string name_of(Id material) { return Items::material_def(material).text("name"_id); }

}  // namespace

bool Alchemy::Recipe::unlocked() const { return open_from_start || Quests::done("notes"); }

bool Alchemy::guide() { return SaveManager::get().current.flag("socket_guide"_id); }

int Alchemy::cost() const {
    if (recipe().units <= 0 || (kind == SOCKET && guide()))
        return 0;
    int base = Purse::price(recipe().units);
    return kind == ENCHANT && item() ? Items::enchant_cost(*item(), base) : base;
}

Alchemy::Essence Alchemy::essence() const {
    switch (kind) {
    case SOCKET: return {"ess_magic", 1};
    case REFORGE: return {"ess_rare", 1};
    case UPGRADE: return {"ess_legend", item() && item()->q == 3 ? 2 : 1};
    case ENCHANT: return item() ? Essence{Items::salvage_result(*item()), 1} : Essence();
    default: return {};
    }
}

int Alchemy::affix_to_enchant() const {
    if (affix >= 0)
        return affix;
    return item() ? item()->enchant_affix : -1;
}

Id Alchemy::product(Id from) const { return kind == RUNE ? Items::rune_recipe(from).target : Items::gem_next(from); }

MaterialList Alchemy::gains() const {
    MaterialList list;
    if (kind == SALVAGE)
        for (const ItemRef& old : items)
            Items::add_material(Items::salvage_result(*old), 1, list);
    else if (kind == RUNE || kind == GEM)
        if (Id made = product(material))
            Items::add_material(made, 1, list);
    return list;
}

bool Alchemy::suits(const ItemRef& item) const {
    switch (kind) {
    case SALVAGE: return !item->locked && !std::ranges::count(items, item);
    case SOCKET: return item->q <= 1 && item->sockets == 0 && Items::max_sockets(*item) > 0;
    case REFORGE: return item->q == 2;
    case ENCHANT: return item->q >= 3 || (item->q >= 1 && !item->rolls.empty());
    case UPGRADE: return Items::upgrade_target(*item, hero_level()) > 0;
    default: return false;
    }
}

bool Alchemy::suits(const MaterialStack& stack) const {
    return stack.count >= 3 && stack.kind == (kind == RUNE ? "rune"_id : "gem"_id) && product(stack.id);
}

bool Alchemy::suits_as_extra_gem(const MaterialStack& stack) const {
    return stack.kind == "gem"_id && stack.id.text().back() == char('0' + Items::rune_recipe(material).gem_grade);
}

Alchemy::Refusal Alchemy::missing(bool free) const {
    constexpr bool ERROR = true;
    if (!recipe().unlocked())
        return {"完成任务「炼金师的笔记」后解锁"};
    if (items.empty() && !material)
        return {"先放入材料"};
    if (std::string gold = Purse::why_cannot_pay(free ? 0 : cost()); !gold.empty())
        return {gold, ERROR};
    if (Essence needed = essence(); needed.id && Items::material_count(needed.id) < needed.count) {
        if (needed.count > 1)
            return {format("%s不够，要 %d 个", {name_of(needed.id), needed.count}), ERROR};
        return {format("缺少 1 个%s", {name_of(needed.id)})};
    }
    if (kind == RUNE) {
        RuneRecipe rune = Items::rune_recipe(material);
        if (Items::material_count(material) < 3)
            return {format("需要 3 个%s", {name_of(material)})};
        if (rune.gem_grade && Items::material_count(gem) <= 0)
            return {format("还要 1 颗「%s」字的宝石（点第 4 个格子）", {rune.gem_grade == 1 ? "碎" : "净"})};
        if (rune.legend && Items::material_count("ess_legend") <= 0)
            return {format("缺少 1 个%s", {name_of("ess_legend")})};
    }
    if (kind == GEM && Items::material_count(material) < 3)
        return {format("需要 3 颗%s", {name_of(material)})};
    if (kind == ENCHANT) {
        bool special = item()->q >= 3;
        if (!special && affix_to_enchant() < 0)
            return {"先选一条要附魔的词缀"};
        if (!Items::can_enchant(*item(), special ? -1 : affix_to_enchant()))
            return {"这一条没有别的可洗了", ERROR};
    }
    if (kind == UPGRADE && Items::upgrade_target(*item(), hero_level()) <= 0)
        return {"这件已经是你现在的等级了", ERROR};
    return {};
}

Alchemy::Made Alchemy::work(bool free) {
    Made made{gains(), item()};
    if (made.item)
        made.before = *made.item;
    if (!free)
        Purse::pay(cost());
    if (Essence needed = essence(); needed.id)
        Items::add_material(needed.id, -needed.count);

    Random& random = Items::rng();
    switch (kind) {
    case SALVAGE:
        for (const ItemRef& old : items)
            Items::bag_erase(old);
        break;
    case RUNE:
        if (Items::rune_recipe(material).gem_grade)
            Items::add_material(gem, -1);
        if (Items::rune_recipe(material).legend)
            Items::add_material("ess_legend", -1);
        [[fallthrough]];
    case GEM: Items::add_material(material, -3); break;
    case SOCKET:
        Items::drill(*made.item, random);
        SaveManager::get().current.erase("socket_guide"_id);
        break;
    case REFORGE: Items::reforge(*made.item, random); break;
    case ENCHANT:
        if (made.item->q >= 3)
            Items::enchant_slot(*made.item, random);
        else
            Items::enchant(*made.item, affix_to_enchant(), random);
        break;
    case UPGRADE: Items::upgrade_special(*made.item, Items::upgrade_target(*made.item, hero_level())); break;
    }
    for (const MaterialStack& gain : made.gains)
        Items::add_material(gain.id, gain.count);
    SaveManager::get().save_current();

    // Prepares the bench for another try: leaves a reforged or enchanted item on it, and materials if the hero still
    // has three.
    if (kind != REFORGE && kind != ENCHANT)
        items.clear();
    if (Items::material_count(material) < 3)
        material = {};
    gem = {};
    affix = -1;
    return made;
}
