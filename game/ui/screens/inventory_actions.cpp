#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/trade/shop.h"
#include "game/ui/screens/inventory_screen.h"

using text::format;

// The part of `InventoryScreen` for actions on a single item, except equipping it, and for sorting and filtering the
// bags.

namespace {

// Returns a warning if `material` is a gem that would be useless in this weapon, because the hero's class doesn't use
// what it strengthens (attacks or spells). There is no warning for runes, because they may form a runeword.
std::string useless_gem_warning(const Item& item, Id material) {
    if (item.slot != "weapon"_id || Items::material_kind(material) != "gem"_id ||
        StatBlock::uses(ClassDefs::id_of(), Items::material_def(material).dict("weapon"_id).id("stat"_id)))
        return "";
    return ClassDefs::casts() ? "\n它只加强武器的打击，你的法术用不上。" : "\n它只加强法术，你的打击用不上。";
}

}  // namespace

void InventoryScreen::_toggle_lock(ItemRef item) {
    if (!item)
        return;
    item->locked = !item->locked;
    SaveManager::get().mark_dirty();
    flash(item->locked ? "已锁定" : "已解锁");
    _refresh();
}

void InventoryScreen::_lock_best() {
    if (int locked = Items::lock_best_copies(); locked > 0) {
        SaveManager::get().mark_dirty();
        flash(format("锁上了 %d 件：同样的装备里装等最高的那件", {locked}));
    } else {
        flash_error("没有要锁的：同样的装备里装等最高的那件都锁好了");
    }
    _refresh();
}

void InventoryScreen::_sort() {
    Items::sort_items(Items::bag(_bag()));
    SaveManager::get().mark_dirty();
    _refresh();
    flash(format("背包%d整理好了", {_bag() + 1}));
}

void InventoryScreen::_move(const ItemList& items, int to) {
    ItemList& target = Items::bag(to);
    int moved = 0;
    for (const ItemRef& item : items) {
        int from = Items::bag_of(item);
        if (from < 0 || from == to)
            continue;
        if (int(target.size()) >= Items::BACKPACK_SIZE)
            break;
        Items::bag_erase(item);
        target.push_back(item);
        moved++;
    }
    if (moved == 0 && int(target.size()) >= Items::BACKPACK_SIZE)
        return flash_error(format("背包%d满了", {to + 1}));
    if (moved == 0)
        return flash(format("已经在背包%d里了", {to + 1}));
    SaveManager::get().mark_dirty();
    std::string text = format("移了 %d 件到背包%d", {moved, to + 1});
    if (int left = int(items.size()) - moved; left > 0)
        flash_error(text + format("，背包%d满了、还剩 %d 件没移", {to + 1, left}));
    else
        flash(text);
    if (!_slot)
        _select(nullptr);
    _refresh();
}

void InventoryScreen::_sell() {
    if (_item->locked)
        return flash_error("先解锁");
    UiKit::confirm(
        this,
        format("出售「%s」，得到 %d 金币？\n商人是奸商：卖价很低，分解通常更划算",
               {_item->name, Items::sell_price(*_item)}),
        [this, item = _item] {
            Shop::sell({item});
            _select(nullptr);
            refresh_gold();
            _refresh();
        },
        "出售", "取消");
}

void InventoryScreen::_salvage() {
    if (_item->locked)
        return flash_error("先解锁");
    std::string essence = Items::material_def(Items::salvage_result(*_item)).text("name"_id);
    UiKit::confirm(
        this, format("分解「%s」？\n会得到 %s ×1", {_item->name, essence}),
        [this, item = _item, essence] {
            if (!Items::bag_has(item))
                return;
            Items::salvage({item});
            SaveManager::get().mark_dirty();
            _select(nullptr);
            flash(format("得到 %s ×1", {essence}));
            _refresh();
        },
        "分解", "取消");
}

void InventoryScreen::_choose_gem() {
    Column* box = popup("选择要镶嵌的宝石或符文");
    ScrollList list = scroll_list();
    box->add_child(list.scroll);
    for (const MaterialStack& stack : Items::state().materials) {
        if (stack.kind != "rune"_id && stack.kind != "gem"_id)
            continue;
        Button* button = list.column->add_child(
            UiKit::button(format("%s %s ×%d", {stack.kind == "rune"_id ? "符文" : "宝石", stack.name, stack.count})));
        button->pressed.connect(this, [this, box, id = stack.id, name = stack.name] {
            close_popup(box);
            // If a rewarded video has ended while this popup was open, the item may have been salvaged.
            if (!_item)
                return;
            UiKit::confirm(
                this,
                format("把「%s」镶进「%s」？\n镶进去就取不出来。", {name, _item->name}) +
                    useless_gem_warning(*_item, id),
                [this, id] { _socket(id); }, "镶嵌", "取消");
        });
    }
    if (list.column->child_count() == 0)
        list.column->add_child(UiKit::label("材料页里没有宝石或符文", 11, UiKit::DIM));
    list.scroll->min_size.y = std::min(180.f, 29.f * float(list.column->child_count()));
}

void InventoryScreen::_socket(Id material) {
    if (!_item || !Items::socket(*_item, material))
        return;
    const Dict& word = Items::runeword_of(*_item);
    Items::record_found(*_item);
    SaveManager::get().save_current();
    flash(word.empty() ? "镶嵌完成" : format("做成了符文之语「%s」！", {word["name"_id]}));
    _worn_stats.reset();
    _refresh();
}

// --- filter

void InventoryScreen::_open_filter() {
    Column* box = popup("筛选背包里的装备", 430);
    box->add_child(new FilterBox(
        filter, "背包", Items::bag_items(), [this] { _filter_changed(); }, [box] { close_popup(box); }));
}

void InventoryScreen::_filter_changed() {
    if (_item && !_slot && !filter.matches(*_item))
        _select(nullptr);
    _grid->set_offset({});
    _refresh();
}
