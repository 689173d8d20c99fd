#include "engine/values/text.h"
#include "game/actors/allies/merc_defs.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/defs/class_defs.h"
#include "game/items/artifact.h"
#include "game/ui/loss_warning.h"
#include "game/ui/screens/inventory_screen.h"

#include <algorithm>

using text::format;

namespace {

// Returns the slots that lose their items if `item` is put into `slot`: the slot itself, and the other hand if the
// new or the old weapon needs both hands.
std::vector<Id> emptied_slots(const Equipment& worn, const Item& item, Id slot) {
    std::vector<Id> slots;
    if (worn.has(slot))
        slots.push_back(slot);
    if (item.two_hand && worn.has("offhand"_id))
        slots.push_back("offhand"_id);
    if (ItemRef weapon = worn.get("weapon"_id); slot == "offhand"_id && weapon && weapon->two_hand)
        slots.push_back("weapon"_id);
    return slots;
}

}  // namespace

// --- comparing

const StatBlock& InventoryScreen::_stats() {
    if (!_worn_stats)
        _worn_stats = StatBlock::compute(Items::state().equipped, hero_level());
    return *_worn_stats;
}

void InventoryScreen::_compare() {
    _compares = _item && !_slot ? _compares_of(_item) : std::vector<CompareEntry>();
    _compare_at = std::clamp(_compare_at, 0, std::max(int(_compares.size()) - 1, 0));
}

bool InventoryScreen::_for_merc(const Item& item) const {
    return _merc_can_wear(item) && (_tab == MERC || !Items::usable_by(item, ClassDefs::id_of()));
}

std::vector<CompareEntry> InventoryScreen::_compares_of(const ItemRef& item) {
    if (!Settings::compare_on() || Items::bag_of(item) < 0)
        return {};
    if (_for_merc(*item))
        return {_merc_compare(item)};
    return Items::usable_by(*item, ClassDefs::id_of()) ? _hero_compares(item) : std::vector<CompareEntry>();
}

std::vector<CompareEntry> InventoryScreen::_hero_compares(const ItemRef& item) {
    const Equipment& worn = Items::state().equipped;
    const StatBlock& now = _stats();
    auto entry = [&](Id slot, const std::string& pick) {
        CompareEntry made{.pick = pick, .head = Items::headline(*item)};
        Equipment after = worn;
        for (Id off : emptied_slots(worn, *item, slot)) {
            made.items.push_back(worn.get(off));
            after.set(off, nullptr);
        }
        after.set(slot, item);
        made.delta = StatBlock::diff(StatBlock::compute(after, hero_level()), now);
        return made;
    };
    if (item->slot == "ring"_id)
        return {entry("ring1"_id, "比戒指 1"), entry("ring2"_id, "比戒指 2")};
    return {entry(Items::equip_slot(*item, ClassDefs::id_of()), "")};
}

CompareEntry InventoryScreen::_merc_compare(const ItemRef& item) const {
    const Equipment& worn = Items::state().merc;
    Id kind = MercDefs::current().id("kind"_id), slot = MercDefs::slot_for(*item, worn);
    CompareEntry made{.label = "雇佣兵换上以后", .head = slot == "weapon"_id ? "dps" : "armor", .merc = true};
    if (ItemRef now = worn.get(slot))
        made.items = {now};
    Equipment after = worn;
    after.set(slot, item);
    made.delta =
        StatBlock::diff(MercDefs::compute(kind, after, hero_level()), MercDefs::compute(kind, worn, hero_level()));
    return made;
}

bool InventoryScreen::_merc_can_wear(const Item& item) const {
    Dict hired = MercDefs::current();
    return !hired.empty() && MercDefs::allows(hired.id("kind"_id), MercDefs::slot_for(item, Items::state().merc), item);
}

bool InventoryScreen::_would_be_emptied(Id slot) const {
    Id to = Items::equip_slot(*_item, ClassDefs::id_of());
    if (slot == to)
        return false;
    std::vector<Id> off = emptied_slots(Items::state().equipped, *_item, to);
    return std::find(off.begin(), off.end(), slot) != off.end();
}

Id InventoryScreen::_ring_slot() const {
    if (_hero_compared() && _compares.size() > 1)
        return _compare_at == 1 ? "ring2"_id : "ring1"_id;
    const Equipment& worn = Items::state().equipped;
    return worn.has("ring1"_id) && !worn.has("ring2"_id) ? "ring2"_id : "ring1"_id;
}

std::string InventoryScreen::_wear_text() const {
    Id cls = ClassDefs::id_of();
    if (_item->slot == "ring"_id && Items::usable_by(*_item, cls))
        return format("穿上（%s）", {Items::slot_name(_ring_slot())});
    return _item->slot == "weapon"_id && Items::equip_slot(*_item, cls) == "offhand"_id ? "穿上（副手）" : "穿上";
}

// --- the hero

void InventoryScreen::_equip() {
    Id cls = ClassDefs::id_of();
    if (!Items::usable_by(*_item, cls)) {
        auto takes = [this](const MercKind& kind) { return MercDefs::allows(kind.id, _item->slot, *_item); };
        bool some = std::any_of(MercDefs::KINDS.begin(), MercDefs::KINDS.end(), takes);
        return flash(ClassDefs::display_name() + (some ? "用不了，可以给雇佣兵" : "用不了"));
    }
    if (!Items::level_ok(*_item, hero_level()))
        return flash_error(format("需求等级 %d，你现在 %d 级", {_item->req, hero_level()}));
    _put_on(_item->slot == "ring"_id ? _ring_slot() : Items::equip_slot(*_item, cls));
}

// Equips the selected item in `slot`. The first item that comes off takes the selected item's position in the bag.
void InventoryScreen::_put_on(Id slot) {
    int from = Items::bag_of(_item);
    if (from < 0)
        return;
    Equipment& worn = Items::state().equipped;
    std::vector<Id> off = emptied_slots(worn, *_item, slot);
    if (int(off.size()) > Items::bag_room() + 1)
        return flash_error("背包都满了");
    ItemList& bag = Items::bag(from);
    auto place = std::find(bag.begin(), bag.end(), _item);
    if (off.empty())
        bag.erase(place);
    else
        *place = worn.take(off[0]);
    for (size_t i = 1; i < off.size(); i++)
        Items::bag_add(worn.take(off[i]), from);
    worn.set(slot, _item);
    Sfx::play("item_equip"_id, -4);
    _after_gear_change();
}

void InventoryScreen::_take_off() {
    if (Artifact::is_artifact(*_item))
        return flash("神器是绑定的，卸不下");
    if (!Items::bag_add(_item, _bag()))
        return flash_error("背包都满了");
    Items::state().equipped.set(_slot, nullptr);
    Sfx::play("item_equip"_id, -6);
    _after_gear_change();
}

void InventoryScreen::_after_gear_change() {
    SaveManager::get().mark_dirty();
    _worn_stats.reset();
    _select(nullptr);
    _refresh();
}

// --- the mercenary

void InventoryScreen::_give_merc() {
    if (!Items::level_ok(*_item, hero_level()))
        return flash_error(format("需求等级 %d，雇佣兵现在 %d 级", {_item->req, hero_level()}));
    int from = Items::bag_of(_item);
    if (from < 0)
        return;
    Equipment& worn = Items::state().merc;
    Id slot = MercDefs::slot_for(*_item, worn);
    ItemList& bag = Items::bag(from);
    auto place = std::find(bag.begin(), bag.end(), _item);
    if (ItemRef old = worn.take(slot))
        *place = old;
    else
        bag.erase(place);
    worn.set(slot, _item);
    Sfx::play("item_equip"_id, -4);
    _after_gear_change();
}

void InventoryScreen::_merc_take_off() {
    if (!Items::bag_add(_item, _bag()))
        return flash_error("背包都满了");
    Items::state().merc.set(_slot, nullptr);
    Sfx::play("item_equip"_id, -6);
    _after_gear_change();
}

// --- the demon hunter's artifact

void InventoryScreen::_feed(const ItemList& items) {
    Artifact::FeedResult fed = Artifact::feed(items);
    if (fed.count == 0 && Artifact::usable_exp() > 0)
        return flash_error("没有能喂的（上锁的不喂）");
    if (fed.count == 0)
        return flash("神器吃饱了，再喂也是白喂");
    Sfx::play("shadow_inhale"_id, -4, 0.05);
    std::string text = format("喂了 %d 件，+%d 经验", {fed.count, fed.exp});
    if (fed.levels > 0)
        text += format("，%s升到 %d 级！", {Artifact::NAME, Artifact::level()});
    else if (Artifact::level() >= Artifact::cap())
        text += "（神器和你一样等级了，经验先存着）";
    flash(text);
    _after_gear_change();
}

// Feeds the selected item to the artifact. If the item is precious (see `loss_warning`), asks first, because the player
// may have wanted to press a button beside this one.
void InventoryScreen::_feed_one() {
    if (Artifact::plan_feeding({_item}).items.empty() || loss_warning({_item}).empty())
        return _feed({_item});
    UiKit::confirm(this, format("把「%s」喂给神器？\n喂了就没了。", {_item->name}),
                   [this, item = _item] { _feed({item}); });
}

void InventoryScreen::_feed_plain_items() {
    ItemList food;
    for (const ItemRef& item : Items::bag(_bag()))
        if (item->q <= 1 && !holds_stones(*item) && Artifact::feed_value(*item) > 0)
            food.push_back(item);
    if (food.empty())
        return flash_error(format("背包%d里没有能喂的白装、绿装", {_bag() + 1}));
    Artifact::FeedPlan plan = Artifact::plan_feeding(food);
    if (plan.items.empty())
        return _feed(food);  // only shows why nothing can be fed
    std::string question = format("把背包%d里 %d 件白装、绿装喂给神器？（+%d 经验）\n喂了就没了。",
                                  {_bag() + 1, int(plan.items.size()), plan.exp});
    if (plan.refused > 0)
        question += format("\n另外 %d 件它现在吃不下。", {plan.refused});
    UiKit::confirm(this, question, [this, list = plan.items] { _feed(list); });
}
