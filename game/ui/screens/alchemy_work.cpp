#include "engine/values/text.h"
#include "game/core/gg.h"
#include "game/core/progression.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/quests/quests.h"
#include "game/ui/screens/alchemy_screen.h"
#include "game/ui/screens/item_change.h"

#include <algorithm>

using text::format;

// What each recipe asks for and does.

const std::vector<AlchemyRecipe> AlchemyScreen::RECIPES = {
    {Kind::SALVAGE, "分解",         0,   true,  "把不要的装备分解成精华。可以一次选多件，上锁的装备不会出现。"},
    {Kind::RUNE,    "符文合成",     2,   true,  "3 个同样的符文合成 1 个高一级的符文。锋、迅、噬还要 1 颗碎裂宝石；怒、运、王还要 1 颗完美宝石和 1 个传奇精华。"},
    {Kind::GEM,     "宝石升级",     1,   false, "3 颗同样的宝石合成 1 颗高一级的宝石。"},
    {Kind::SOCKET,  "打孔",         7,   false, "给没有孔的白装或绿装打孔，孔数随机，不超过该部位的上限。需要 1 个魔法精华。"},
    {Kind::REFORGE, "重铸",         5,   false, "重新随机稀有装备的全部词缀，保留底材和物品等级。需要 1 个稀有精华。"},
    {Kind::ENCHANT, "附魔",         3.5, false, "只重洗装备的一条词缀。第一次选定一条之后，只能附魔这一条；每次费用涨一些，最多涨到第一次的 4 倍。暗金和套装有一格附魔位：洗的就是这一格，原来的属性和特效不动，要传奇精华。"},
    {Kind::UPGRADE, "暗金套装升级", 15,  false, "把背包里的一件暗金或套装件升到你现在的等级：属性跟着变强，原来掷得好不好不变，需求等级变成你现在的等级。暗金要 2 个传奇精华，套装件要 1 个。"},
};

namespace {

std::string name_of(Id material) { return Items::material_def(material).text("name"_id); }

// Both texts of an item, line by line; a side without one is named.
std::vector<std::string> changes(const std::vector<std::string>& before, const std::vector<std::string>& after, bool only_changed) {
    std::vector<std::string> lines;
    for (size_t i = 0; i < std::max(before.size(), after.size()); i++) {
        std::string old = i < before.size() ? before[i] : "（无）", now = i < after.size() ? after[i] : "（无）";
        if (!only_changed || old != now)
            lines.push_back(old + " → " + now);
    }
    return lines;
}

}  // namespace

bool AlchemyScreen::unlocked(const AlchemyRecipe& recipe) { return recipe.open_from_start || Quests::done("notes"); }

int AlchemyScreen::_cost() const {
    if (_free || _recipe().units <= 0 || (guide && _kind() == Kind::SOCKET))
        return 0;
    int base = Progression::price(_recipe().units, hero_level());
    return _kind() == Kind::ENCHANT && _item() ? Items::enchant_cost(*_item(), base) : base;
}

AlchemyScreen::Essence AlchemyScreen::_essence() const {
    switch (_kind()) {
    case Kind::SOCKET: return {"ess_magic", 1};
    case Kind::REFORGE: return {"ess_rare", 1};
    case Kind::UPGRADE: return {"ess_legend", _item() && _item()->q == 3 ? 2 : 1};
    case Kind::ENCHANT:
        if (!_item())
            return {};
        return {_item()->q >= 3 ? "ess_legend" : _item()->q == 2 ? "ess_rare" : "ess_magic", 1};
    default: return {};
    }
}

int AlchemyScreen::_affix_now() const { return _affix >= 0 ? _affix : _item() ? _item()->enchant_affix : -1; }

bool AlchemyScreen::_suits(const ItemRef& item) const {
    switch (_kind()) {
    case Kind::SALVAGE: return !item->locked && std::find(_items.begin(), _items.end(), item) == _items.end();
    case Kind::SOCKET: return item->q <= 1 && item->sockets == 0 && Items::max_sockets(*item) > 0;
    case Kind::REFORGE: return item->q == 2;
    case Kind::ENCHANT: return item->q >= 3 || (item->q >= 1 && !item->rolls.empty());
    case Kind::UPGRADE: return Items::upgrade_target(*item, hero_level()) > 0;
    default: return false;
    }
}

std::string AlchemyScreen::_missing() const {
    if (_items.empty() && !_material)
        return "先放入材料";
    if (int cost = _cost(); !Purse::can_pay(cost))
        return "金币不够，还差 " + UiKit::gold_text(cost - Purse::gold());
    if (Essence essence = _essence(); essence.id && Items::material_count(essence.id) < essence.count)
        return essence.count > 1 ? format("%s不够，要 %d 个", {name_of(essence.id), essence.count}) : format("缺少 1 个%s", {name_of(essence.id)});
    if (_kind() == Kind::RUNE) {
        RuneRecipe recipe = Items::rune_recipe(_material);
        if (Items::material_count(_material) < 3)
            return format("需要 3 个%s", {name_of(_material)});
        if (recipe.gem_grade && Items::material_count(_gem) <= 0)
            return format("还要 1 颗%s宝石（点第 4 个格子）", {recipe.gem_grade == 1 ? "碎裂的" : "完美的"});
        if (recipe.legend && Items::material_count("ess_legend") <= 0)
            return format("缺少 1 个%s", {name_of("ess_legend")});
    }
    if (_kind() == Kind::GEM && Items::material_count(_material) < 3)
        return format("需要 3 颗%s", {name_of(_material)});
    if (_kind() == Kind::ENCHANT) {
        bool special = _item()->q >= 3;
        if (!special && _affix_now() < 0)
            return "先选一条要附魔的词缀";
        if (!Items::can_enchant(*_item(), special ? -1 : _affix_now()))
            return "这一条没有别的可洗了";
    }
    if (_kind() == Kind::UPGRADE && Items::upgrade_target(*_item(), hero_level()) <= 0)
        return "这件已经是你现在的等级了";
    return "";
}

void AlchemyScreen::_work() {
    if (std::string missing = _missing(); !missing.empty())
        return flash(missing);
    SaveManager& saves = SaveManager::get();
    ItemRef item = _item();
    std::vector<std::pair<std::string, Color>> lines;
    auto say = [&](const std::string& line, Color color = UiKit::TEXT) { lines.push_back({line, color}); };
    Control* compare = nullptr;
    Purse::pay(_cost());
    if (Essence essence = _essence(); essence.id)
        Items::add_material(essence.id, -essence.count);

    switch (_kind()) {
    case Kind::SALVAGE: {
        MaterialList gained;
        for (const ItemRef& old : _items) {
            Items::bag_erase(old);
            Items::add_material(Items::salvage_result(*old), 1);
            Items::add_material(Items::salvage_result(*old), 1, gained);
        }
        for (const MaterialStack& stack : gained)
            say(format("%s ×%d", {stack.name, stack.count}));
        break;
    }
    case Kind::RUNE:
    case Kind::GEM: {
        Id made = Items::gem_next(_material);
        if (_kind() == Kind::RUNE) {
            RuneRecipe recipe = Items::rune_recipe(_material);
            made = recipe.target;
            if (recipe.gem_grade)
                Items::add_material(_gem, -1);
            if (recipe.legend)
                Items::add_material("ess_legend", -1);
        }
        Items::add_material(_material, -3);
        Items::add_material(made, 1);
        say("得到 " + name_of(made));
        break;
    }
    case Kind::SOCKET: {
        int holes = Items::drill(*item, Items::rng());
        say(format("「%s」打出了 %d 个孔", {item->name, holes}));
        if (guide) {
            say("艾琳：孔打好了。在「背包」里点这件装备，选「镶嵌」，就能把宝石或符文放进去。", UiKit::GOLD);
            guide = false;
            saves.current.erase("socket_guide"_id);
        }
        break;
    }
    case Kind::REFORGE: {
        auto [before, after] = Items::reforge(*item, Items::rng());
        say(item->name, UiKit::QUALITY[2]);
        for (const std::string& line : changes(before, after, false))
            say(line);
        break;
    }
    case Kind::ENCHANT: {
        ItemLook before = ItemLook::of(*item);
        BeforeAfter roll = item->q >= 3 ? Items::enchant_slot(*item, Items::rng()) : Items::enchant(*item, _affix_now(), Items::rng());
        say(format("第 %d 次附魔：%s", {item->enchant_count, roll.before == roll.after ? "洗出来一样的" : "洗出了新的一条"}), UiKit::GOLD);
        compare = item_change("附魔前", before, "附魔后", ItemLook::of(*item));
        break;
    }
    case Kind::UPGRADE: {
        std::vector<std::string> before = ItemLook::of(*item).lines;
        Items::upgrade_special(*item, Items::upgrade_target(*item, hero_level()));
        say(format("「%s」升到 %d 级，需求等级 %d", {item->name, item->ilvl, item->req}), UiKit::QUALITY[std::clamp(item->q, 0, 4)]);
        for (const std::string& line : changes(before, ItemLook::of(*item).lines, true))
            say(line);
        break;
    }
    }

    saves.save_current();
    Sfx::play("alchemy"_id, -4, 0);
    _clear_pick(false);
    _result([&](Column* box) {
        for (auto& [line, color] : lines)
            box->add_child(UiKit::paragraph(line, 12, color, 240));
        if (compare)
            box->add_child(compare);
    });
    _refresh();
}

void AlchemyScreen::_work_free() {
    _free = true;
    std::string missing = _missing();
    _free = false;
    if (!missing.empty())
        return flash(missing);
    Gg::watch("alchemy", this, [this](bool rewarded) {
        if (!rewarded)
            return flash("广告没看完，这次没有免金币");
        _free = true;
        _work();
        _free = false;
        _refresh();                                  // the price is shown again
    });
}

// After the work an item stays only where one may want to try again, a material while there is
// enough of it.
void AlchemyScreen::_clear_pick(bool all) {
    if (all || (_kind() != Kind::REFORGE && _kind() != Kind::ENCHANT))
        _items.clear();
    if (all || Items::material_count(_material) < 3)
        _material = {};
    _gem = {};
    _affix = -1;
}
