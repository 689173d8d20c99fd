#include "game/actors/allies/merc_defs.h"

#include "engine/values/lists.h"
#include "game/core/progression.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/items/items.h"

const std::vector<Id> MercDefs::SLOTS = {"weapon", "helm",   "armor", "gloves", "belt",
                                         "boots",  "amulet", "ring1", "ring2"};

const std::vector<MercKind> MercDefs::KINDS = {
    {.id = "guard",
     .name = "盾卫",
     .tag = "近战",
     .role = "挡在前面，把怪拉住",
     .skills = {{"盾击", "把面前的一个敌人打晕 1 秒"},
                {"挑衅", "大喊一声，身边的普通敌人 3 秒内只打它"},
                {"盾墙", "（被动）格挡率高，被围住时更高"}},
     .life = 2.1,
     .dmg = 0.6,
     .armor = 1.3,
     .block = 25,
     .reach = 20,
     .weapons = {"sword", "axe", "mace"},
     .start = "sword_1",
     .art_height = 26,
     .hand = {8, -11},
     .shield = true},
    {.id = "archer",
     .name = "弓手",
     .tag = "远程",
     .role = "站在后面点射",
     .skills = {{"连射", "对一个敌人连射 3 箭"}, {"钉射", "一箭让目标减速"}, {"后跳", "被贴身时往后跳开"}},
     .life = 1.35,
     .dmg = 0.5,
     .armor = 0.9,
     .keep = 3.5,
     .range = 6,
     .weapons = {"bow"},
     .start = "bow_1",
     .art_height = 25,
     .hand = {5, -14},
     .part = "bow",
     .grip = {5, 10},
     .idle = -15},
    {.id = "mage",
     .name = "术士",
     .tag = "施法",
     .role = "站在后面放火球、拖慢近身的",
     .skills = {{"火球", "打中炸开一小圈"}, {"冰霜新星", "身边一圈敌人减速"}, {"闪现", "被贴身时闪到远处"}},
     .life = 1.1,
     .dmg = 0.55,
     .armor = 0.8,
     .keep = 4,
     .range = 6,
     .weapons = {"staff"},
     .start = "staff_1",
     .art_height = 25,
     .hand = {5, -10},
     .part = "staff_skull",
     .grip = {3, 12},
     .idle = -10},
};

namespace {
constexpr double HIRE_UNITS = 20, REVIVE_UNITS = 5;
constexpr double SPELL_PER_WHITE = 1.3 * 1.025 / (0.7 / 0.42 * 1.1);
constexpr double BLOCK_CAP = 50;

Dict& hero() { return SaveManager::get().current; }
}  // namespace

const MercKind& MercDefs::def(Id kind) {
    auto found = std::find_if(KINDS.begin(), KINDS.end(), [&](auto& row) { return row.id == kind; });
    return found == KINDS.end() ? KINDS.front() : *found;
}

Dict MercDefs::current() { return hero().dict("merc"_id); }
int MercDefs::hire_cost(int level) { return Progression::price(HIRE_UNITS, level); }
int MercDefs::revive_cost(int level) { return Progression::price(REVIVE_UNITS, level); }

StatBlock MercDefs::compute(Id kind, const Equipment& worn, int level) {
    const MercKind& row = def(kind);
    StatBlock sb = StatBlock::compute(worn, level, true);
    sb.life *= row.life;
    sb.dmg_min *= row.dmg;
    sb.dmg_max *= row.dmg;
    sb.elem *= row.dmg;
    if (contains(row.weapons, "staff") && !sb.weapon.empty()) {  // his damage follows from the staff's spell damage
        double factor = row.dmg * Progression::WHITE_RATE / (SPELL_PER_WHITE * std::max(sb.base_aps, 0.1));
        sb.dmg_min = sb.spell_min * factor;
        sb.dmg_max = sb.spell_max * factor;
    }
    sb.armor *= row.armor;
    sb.block = std::min(sb.block + row.block, BLOCK_CAP);
    return sb;
}

bool MercDefs::uses(Id kind, Id stat) {
    bool casts = contains(def(kind).weapons, "staff");
    if (stat == "phys_flat"_id || stat == "phys_pct"_id)
        return !casts;
    return stat == "spell_flat"_id ? casts : StatBlock::merc_uses(stat);
}

ItemRef MercDefs::starter_weapon(Id kind, int level, Random& random) {
    ItemRef weapon = Items::make(def(kind).start, 0, level, random);
    weapon->fresh = false;
    weapon->socket_ids.clear();
    Items::refresh(*weapon);
    return weapon;
}

std::string MercDefs::hire(Id kind) {
    int level = hero().whole("level"_id, 1), cost = hire_cost(level);
    if (!Purse::can_pay(cost))
        return "金币不够";
    InventoryState& state = Items::state();
    int room = Items::bag_room();
    for (const ItemList& page : state.stash)
        room += std::max(Items::STASH_PAGE - int(page.size()), 0);
    ItemList worn;
    for (auto& [slot, item] : state.merc)
        worn.push_back(item);
    if (room < int(worn.size()))
        return "背包和仓库都满了，先腾点地方";
    for (const ItemRef& item : worn)
        if (!Items::bag_add(item))
            for (ItemList& page : state.stash)
                if (int(page.size()) < Items::STASH_PAGE) {
                    page.push_back(item);
                    break;
                }
    state.merc.clear();
    Purse::pay(cost);
    state.merc.set("weapon"_id, starter_weapon(kind, level, Items::rng()));
    hero()["merc"] = Dict{{"kind", kind}, {"down", false}, {"equipped", Dict()}};
    SaveManager::get().save_current();
    return "";
}

std::string MercDefs::revive() {
    if (!Purse::pay(revive_cost(hero().whole("level"_id, 1))))
        return "金币不够";
    hero().open_dict("merc"_id)["down"] = false;
    SaveManager::get().save_current();
    return "";
}

Id MercDefs::slot_for(const Item& item, const Equipment& worn) {
    if (item.slot != "ring"_id)
        return item.slot;
    return worn.has("ring1"_id) && !worn.has("ring2"_id) ? "ring2"_id : "ring1"_id;
}

bool MercDefs::allows(Id kind, Id slot, const Item& item) {
    if (!Items::usable_by(item, "merc"_id) || !Items::fits(item, slot) || !contains(SLOTS, slot))
        return false;
    if (slot != "weapon"_id)
        return true;
    return contains(def(kind).weapons, Items::base(item.base_id).id("weapon_art"_id)) &&
           !(kind == "guard"_id && item.two_hand);
}
