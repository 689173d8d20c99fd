#include "game/ui/screens/stash_screen.h"

#include "engine/tree/clock.h"
#include "engine/values/text.h"
#include "game/core/gg.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"

#include <algorithm>

using text::format;

ItemFilter StashScreen::filter;

namespace {

const std::string HINT =
    "点一件装备，这里看属性\n\n放进仓库：点背包里的，再点「存入仓库」\n拿出来：点仓库里的，再点「取出到背包」\n"
    "长按锁定 / 解锁";

void move_stack(MaterialList& from, MaterialList& to, Id id) {
    auto stack = std::find_if(from.begin(), from.end(), [id](const MaterialStack& stack) { return stack.id == id; });
    if (stack == from.end())
        return;
    int count = stack->count;
    from.erase(stack);
    Items::add_material(id, count, to);
}

}  // namespace

// --- building the screen

void StashScreen::_build() {
    Label* note = tabs_box->add_child(UiKit::label("所有角色共用", 11, UiKit::DIM));
    note->fit_v = CENTER;
    _filter_button = actions_box->add_child(UiKit::button("筛选", 11));
    _filter_button->pressed.connect(this, &StashScreen::_open_filter);
    actions_box->add_child(UiKit::button("整理", 11))->pressed.connect(this, &StashScreen::_sort);
    _unlocked = actions_box->add_child(UiKit::label("今天可以取出", 11, UiKit::GREEN));
    _unlocked->fit_v = CENTER;
    _unlock_button = actions_box->add_child(UiKit::ad_button("看广告解锁取出", 11));
    _unlock_button->pressed.connect(this, &StashScreen::_unlock);

    auto* columns = body->add_child(new Row(8));
    auto* left = columns->add_child(new Column(3));
    _pages = left->add_child(new WrapRow({2, 2}));
    _filter_row = left->add_child(new Row(4));
    _filter_text = _filter_row->add_child(UiKit::label("", 11, UiKit::GOLD));
    _filter_text->ellipsis = _filter_text->expand_h = true;
    _filter_text->fit_v = CENTER;
    _filter_row->add_child(UiKit::button("全部显示", 10))->pressed.connect(this, [this] {
        filter = {};
        _filter_changed();
    });
    _heading = left->add_child(UiKit::label("", 11, UiKit::DIM));
    _stash_grid = _grid(left, true);
    _stash_mats = scroll_list();
    left->add_child(_stash_mats.scroll);
    left->min_size.x = _stash_grid->min_size.x;  // keeps the width when the materials are shown instead of the grid

    auto* middle = columns->add_child(new Column(3));
    _bags = middle->add_child(UiKit::tabs(
        {"", "", ""}, 0, [this](int bag) { _open_bag(bag); }, 10));
    middle->add_child(UiKit::button("材料全部存入", 10))->pressed.connect(this, &StashScreen::_store_materials);
    _bag_grid = _grid(middle, false);
    _hero_mats = scroll_list();
    middle->add_child(_hero_mats.scroll);

    _detail = columns->add_child(new ItemDetail);
    _refresh();
    _tell_of_lock();
}

// The first call for a profile explains the daily lock, unless the stash is empty. Older versions of the game had no
// lock.
void StashScreen::_tell_of_lock() {
    Dict& profile = SaveManager::get().profile;
    if (profile.flag("stash_lock_told"_id))
        return;
    profile["stash_lock_told"_id] = true;
    SaveManager::get().mark_dirty();
    const InventoryState& owned = Items::state();
    if (owned.stash_mats.empty() &&
        std::all_of(owned.stash.begin(), owned.stash.end(), [](const ItemList& page) { return page.empty(); }))
        return;
    UiKit::notice(
        this, "共享仓库有了锁",
        "往外拿东西，每天要先点一次「看广告解锁取出」：之后当天随便拿，这台设备上所有角色都算。\n放东西进去不用。"
        "里面的东西都还在。");
}

ItemGrid* StashScreen::_grid(Node* parent, bool of_stash) {
    auto* grid = parent->add_child(new ItemGrid(COLUMNS, CELL, 2));
    grid->fit_h = BEGIN;
    grid->picked.connect(this, [this, of_stash](ItemRef item) {
        _item = item;
        _in_stash = of_stash;
        _refresh();
    });
    grid->held.connect(this, &StashScreen::_toggle_lock);
    return grid;
}

// --- updating the display

ItemList* StashScreen::_shown_items() { return _page == MATERIALS ? nullptr : &Items::state().stash[size_t(_page)]; }

bool StashScreen::_is_item_shown() {
    const ItemList* list = _in_stash ? _shown_items() : &Items::bag(_bag);
    return list && std::find(list->begin(), list->end(), _item) != list->end();
}

void StashScreen::_refresh() {
    if (_item && !_is_item_shown())
        _item = nullptr;
    refresh_gold();
    _unlocked->set_visible(take_unlocked());
    _unlock_button->set_visible(!take_unlocked());
    _filter_button->set_text(filter.is_active() ? format("筛选（%d）", {filter.condition_count()}) : "筛选");
    _filter_row->set_visible(filter.is_active());
    _filter_text->set_text(filter.text());
    _show_pages();
    _show_stash();
    _show_bag();
    _show_detail();
}

void StashScreen::_show_pages() {
    const std::vector<ItemList>& pages = Items::state().stash;
    int buttons = int(pages.size()) + 2;
    if (_pages->child_count() != buttons) {
        clear(_pages);
        for (int i = 0; i < buttons; i++) {
            Button* button = _pages->add_child(UiKit::button("", 11));
            if (i == buttons - 2)
                button->set_text("材料");
            if (i == buttons - 1)
                button->set_text("+");
            button->pressed.connect(this, [this, i, buttons] {
                if (i == buttons - 1)
                    _buy_page();
                else
                    _open_page(i == buttons - 2 ? MATERIALS : i);
            });
        }
    }
    for (int i = 0; i < buttons - 1; i++) {
        auto* button = static_cast<Button*>(_pages->child(i));
        button->set_on(i == (_page == MATERIALS ? buttons - 2 : _page));
        if (i < int(pages.size()))
            button->set_text(filter.is_active() ? format("%d（%d）", {i + 1, int(filter.pick(pages[size_t(i)]).size())})
                                                : std::to_string(i + 1));
    }
}

int StashScreen::_cell_count(const ItemList& shown, int capacity) {
    return filter.is_active() ? std::max((int(shown.size()) + COLUMNS - 1) / COLUMNS, 1) * COLUMNS : capacity;
}

void StashScreen::_show_stash() {
    ItemList* page = _shown_items();
    _stash_grid->set_visible(page);
    _stash_mats.scroll->set_visible(!page);
    if (!page) {
        _heading->set_text("共享材料（点一下拿到背包）");
        return _show_materials(_stash_mats.column, Items::state().stash_mats, &StashScreen::_take_material);
    }
    ItemList shown = filter.pick(*page);
    int count = int(page->size());
    _heading->set_text(filter.is_active() ? format("仓库第 %d 页 筛出 %d 件（共 %d/%d）",
                                                   {_page + 1, int(shown.size()), count, Items::STASH_PAGE})
                                          : format("仓库第 %d 页 %d/%d", {_page + 1, count, Items::STASH_PAGE}));
    _stash_grid->show_items(shown, _cell_count(shown, Items::STASH_PAGE), [this](ItemSlot& cell) {
        cell.selected = _item && _in_stash && cell.item() == _item;
        cell.unusable = cell.item() && !can_wear(*cell.item());
    });
}

void StashScreen::_show_bag() {
    for (int i = 0; i < Items::BAG_COUNT; i++) {
        const ItemList& bag = Items::bag(i);
        static_cast<Button*>(_bags->child(i))
            ->set_text(filter.is_active() ? format("背包%d 筛出%d", {i + 1, int(filter.pick(bag).size())})
                                          : format("背包%d %d/%d", {i + 1, int(bag.size()), Items::BACKPACK_SIZE}));
    }
    bool items = _page != MATERIALS;
    _bag_grid->set_visible(items);
    _hero_mats.scroll->set_visible(!items);
    if (!items)
        return _show_materials(_hero_mats.column, Items::state().materials, &StashScreen::_store_material);
    ItemList shown = filter.pick(Items::bag(_bag));
    _bag_grid->show_items(shown, _cell_count(shown, Items::BACKPACK_SIZE), [this](ItemSlot& cell) {
        cell.selected = _item && !_in_stash && cell.item() == _item;
        cell.unusable = cell.item() && !can_wear(*cell.item());
    });
}

void StashScreen::_show_materials(Column* list, const MaterialList& stacks, void (StashScreen::*move)(Id)) {
    clear(list);
    for (const MaterialStack& stack : stacks) {
        auto press = [this, move, id = stack.id] { (this->*move)(id); };
        auto* row = list->add_child(new Row(4));
        auto* cell = row->add_child(new ItemSlot(CELL));
        cell->set_material(stack);
        cell->pressed.connect(this, press);
        Button* name = row->add_child(UiKit::button(stack.name, 11));
        name->expand_h = true;
        name->pressed.connect(this, press);
    }
    if (stacks.empty())
        list->add_child(UiKit::label("空的", 11, UiKit::DIM));
}

void StashScreen::_show_detail() {
    if (!_item)
        return _detail->show_hint(HINT);
    ItemButton move{_in_stash ? format("取出到背包%d", {_bag + 1}) : "存入仓库", [this] { _move(); },
                    _in_stash || _page != MATERIALS};
    _detail->show_item(_item, {}, {move, {_item->locked ? "解锁" : "锁定", [this] { _toggle_lock(_item); }}});
}

// --- selecting

void StashScreen::_open_page(int page) {
    _page = page;
    _stash_grid->set_offset({});
    _refresh();
}

void StashScreen::_open_bag(int bag) {
    _bag = bag;
    _bag_grid->set_offset({});
    _refresh();
}

void StashScreen::_toggle_lock(ItemRef item) {
    if (!item)
        return;
    item->locked = !item->locked;
    SaveManager::get().mark_dirty();
    flash(item->locked ? "已锁定" : "已解锁");
    _refresh();
}

void StashScreen::_open_filter() {
    ItemList all = Items::bag_items();
    for (const ItemList& page : Items::state().stash)
        all.insert(all.end(), page.begin(), page.end());
    Column* box = popup("筛选仓库和背包里的装备", 430);
    box->add_child(new FilterBox(
        filter, "仓库和背包", all, [this] { _filter_changed(); }, [box] { close_popup(box); }));
}

void StashScreen::_filter_changed() {
    if (_item && !filter.matches(*_item))
        _item = nullptr;
    _stash_grid->set_offset({});
    _bag_grid->set_offset({});
    _refresh();
}

// --- the daily lock

bool StashScreen::take_unlocked() { return SaveManager::get().profile.text("stash_take_date"_id) == Clock::date(); }

bool StashScreen::_check_unlocked() {
    if (take_unlocked())
        return true;
    UiKit::confirm(
        this,
        "从共享仓库拿东西，要先看一次广告解锁。\n今天之内都能拿，这台设备上所有角色都算。\n放东西进去不用看广告。",
        [this] { _unlock(); }, "看广告解锁", "先不拿");
    return false;
}

void StashScreen::_unlock() {
    bool shown = Gg::watch("stash_take", this, [this](bool rewarded) {
        if (!rewarded)
            return flash("广告没看完，还不能拿");
        SaveManager::get().profile["stash_take_date"_id] = Clock::date();
        SaveManager::get().save_current();
        flash("已解锁：今天之内随便拿");
        _refresh();
    });
    if (!shown)
        flash("现在放不了广告，稍后再试");
}

// --- moving items

void StashScreen::_move() {
    ItemList* page = _shown_items();
    if (!page)
        return flash("先选一个装备页");
    if (_in_stash && !_check_unlocked())
        return;
    ItemList& bag = Items::bag(_bag);
    ItemList &from = _in_stash ? *page : bag, &to = _in_stash ? bag : *page;
    if (int(to.size()) >= (_in_stash ? Items::BACKPACK_SIZE : Items::STASH_PAGE))
        return flash_error("另一侧满了");
    std::erase(from, _item);
    to.push_back(_item);
    _item = nullptr;
    SaveManager::get().mark_dirty();
    _refresh();
}

void StashScreen::_take_material(Id id) {
    if (!_check_unlocked())
        return;
    move_stack(Items::state().stash_mats, Items::state().materials, id);
    SaveManager::get().mark_dirty();
    _refresh();
}

void StashScreen::_store_material(Id id) {
    move_stack(Items::state().materials, Items::state().stash_mats, id);
    SaveManager::get().mark_dirty();
    _refresh();
}

void StashScreen::_store_materials() {
    MaterialList stacks = Items::state().materials;
    if (stacks.empty())
        return flash_error("材料页是空的");
    for (const MaterialStack& stack : stacks)
        move_stack(Items::state().materials, Items::state().stash_mats, stack.id);
    SaveManager::get().mark_dirty();
    flash("材料已全部存入共享材料页");
    _refresh();
}

void StashScreen::_sort() {
    ItemList* page = _shown_items();
    if (!page)
        return flash("材料页不用整理");
    if (page->empty())
        return flash_error("这一页没有装备");
    Items::sort_items(*page);
    _stash_grid->set_offset({});
    SaveManager::get().mark_dirty();
    flash(format("第 %d 页整理好了", {_page + 1}));
    _refresh();
}

void StashScreen::_buy_page() {
    std::vector<ItemList>& pages = Items::state().stash;
    if (int(pages.size()) >= MAX_PAGES)
        return flash_error(format("已经是最多的 %d 页", {MAX_PAGES}));
    int price = Purse::price(PAGE_UNITS);
    UiKit::confirm(
        this,
        format("花 %s 金币购买第 %d 页？\n页数属于整个档案，所有角色都能用。",
               {UiKit::gold_text(price), int(pages.size()) + 1}),
        [this, price] {
            std::vector<ItemList>& pages = Items::state().stash;
            if (!pay(price))
                return;
            pages.emplace_back();
            _open_page(int(pages.size()) - 1);
        },
        "购买", "取消");
}
