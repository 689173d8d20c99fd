#pragma once
#include "game/ui/item_detail.h"
#include "game/ui/item_grid.h"
#include "game/ui/screens/item_filter.h"
#include "game/ui/screens/ui_screen.h"

// The screen of the stash, which all heroes share. On the left are its pages of items and a page of materials, beside
// them the hero's bags. Putting something in is free. Taking things out must first be unlocked, usually by watching
// a video. It then stays unlocked for all heroes until the day ends.
class StashScreen : public UiScreen {
public:
    static constexpr int MAX_PAGES = 6;
    static constexpr double PAGE_UNITS = 60;  // price of another page, in the units of `Purse::price`
    static ItemFilter filter;                 // for the stash and the bags; kept while the screen is closed
    static void reset() { filter = {}; }
    static bool take_unlocked();  // true if taking things out is unlocked for today

    StashScreen() { title = "共享仓库"; }

protected:
    void _build() override;

private:
    static constexpr int COLUMNS = 7, MATERIALS = -1;
    static constexpr double CELL = 24;  // size of a slot, px

    void _refresh();
    void _show_pages();
    // Returns the number of cells in a grid: one for each place, or with a filter, only as many rows as are needed.
    static int _cell_count(const ItemList& shown, int capacity);
    void _show_stash();
    void _show_bag();
    void _show_detail();
    void _tell_of_lock();
    bool _check_unlocked();  // returns `take_unlocked()`; if that is false, also offers the player a video
    void _unlock();
    ItemGrid* _grid(Node* parent, bool of_stash);
    void _show_materials(Column* list, const MaterialList& stacks, void (StashScreen::*move)(Id));
    ItemList* _shown_items();  // returns the items on the open page of the stash; null if the materials are open
    bool _is_item_shown();

    void _open_page(int page);
    void _open_bag(int bag);
    void _move();
    void _take_material(Id id);
    void _store_material(Id id);
    void _store_materials();
    void _sort();
    void _buy_page();
    void _open_filter();
    void _filter_changed();
    void _toggle_lock(ItemRef item);

    int _page = 0;
    int _bag = 0;
    ItemRef _item;
    bool _in_stash = false;  // whether the selected item is in the stash

    Button *_filter_button = nullptr, *_unlock_button = nullptr;
    Label* _unlocked = nullptr;
    WrapRow* _pages = nullptr;
    Row *_filter_row = nullptr, *_bags = nullptr;
    Label *_filter_text = nullptr, *_heading = nullptr;
    ItemGrid *_stash_grid = nullptr, *_bag_grid = nullptr;
    ScrollList _stash_mats{}, _hero_mats{};
    ItemDetail* _detail = nullptr;
};
