#pragma once
#include "game/ui/item_detail.h"
#include "game/ui/item_grid.h"
#include "game/ui/screens/item_filter.h"
#include "game/ui/screens/ui_screen.h"

#include <optional>

class StatPanel;

// The screen with the hero's bags and his gear. A tap on an item in a bag shows its description and can compare it with
// the worn gear. Buttons below the description offer what can be done with the item.
//
// Source files:
//   inventory_screen.cpp   layout, display and selection
//   inventory_wear.cpp     comparing, equipping and taking off
//   inventory_actions.cpp  locking, selling, salvaging, sockets
//   inventory_batch.cpp    actions on many items at once
class InventoryScreen : public UiScreen {
public:
    static ItemFilter filter;  // filter of the bags; kept while the screen is closed
    static void reset() { filter = {}; }

    InventoryScreen() { title = "背包"; }
    bool in_town = false;  // the hero is in a town, where he can sell items
    Signal<> codex_requested;

protected:
    void _build() override;

private:
    static constexpr int MATERIALS = Items::BAG_COUNT, MERC = MATERIALS + 1;  // tabs after those of the bags
    static constexpr double CELL = 42, GAP = 3;  // size of a slot and space between two slots, px
    static constexpr int COLUMNS = 5;
    static constexpr double WORN_W = 170;   // width of the column with the hero's gear, px
    static constexpr double GLOW_TIME = 4;  // time for which the worn items of a set are highlighted, s

    // --- inventory_screen.cpp

    Control* _build_worn();
    Control* _build_pages();
    Control* _build_detail();
    void _open_tab(int tab);
    int _bag() const { return _tab < Items::BAG_COUNT ? _tab : 0; }
    void _refresh();
    void _show_worn();
    void _show_tabs();
    void _show_bag();
    void _show_materials();
    void _show_merc();
    void _show_detail();
    void _toggle_compare();
    // Called after the player has changed the selected item with the editor of the trial ground.
    void _refresh_edited_item();
    void _select(const ItemRef& item, Id slot = {}, bool on_merc = false);
    void _pick(const ItemRef& item);
    void _pick_worn(Id slot);
    void _pick_merc(Id slot);
    void _highlight_set(Id set, bool on_merc);
    bool _is_highlighted(const ItemRef& item, bool on_merc) const;

    // --- inventory_wear.cpp

    const StatBlock& _stats();  // the hero's stats with his current gear
    void _compare();
    // Returns true if the item must be compared with the mercenary's gear: the mercenary can wear it, and either
    // the mercenary's tab is open or the hero's class can't use the item.
    bool _for_merc(const Item& item) const;
    std::vector<CompareEntry> _compares_of(const ItemRef& item);
    std::vector<CompareEntry> _hero_compares(const ItemRef& item);
    CompareEntry _merc_compare(const ItemRef& item) const;
    bool _hero_compared() const { return !_compares.empty() && !_compares[0].merc; }
    bool _merc_can_wear(const Item& item) const;
    bool _would_be_emptied(Id slot) const;  // true if equipping the selected item would also empty this other slot
    Id _ring_slot() const;
    std::string _wear_text() const;
    void _equip();
    void _put_on(Id slot);
    void _take_off();
    void _give_merc();
    void _merc_take_off();
    void _feed(const ItemList& items);
    void _feed_one();
    void _feed_plain_items();
    void _after_gear_change();

    // --- inventory_actions.cpp

    void _toggle_lock(ItemRef item);
    void _lock_best();
    void _sort();
    void _move(const ItemList& items, int to);
    void _sell();
    void _salvage();
    void _choose_gem();
    void _socket(Id material);
    void _open_filter();
    void _filter_changed();

    // --- inventory_batch.cpp

    void _set_batch(bool on);
    void _toggle_tick(const ItemRef& item);
    bool _ticked(const ItemRef& item) const;
    void _show_batch();
    void _lock_ticked(bool lock);
    void _salvage_ticked();
    void _salvage_doubled();
    void _salvage_all(ItemList list, int times);  // each item yields one kind of essence, `times` pieces
    void _feed_ticked();

    int _tab = 0;
    ItemRef _item;          // the selected item
    Id _slot;               // the slot in which the selected item is worn; empty: it is in a bag
    bool _on_merc = false;  // the mercenary wears the selected item
    std::vector<CompareEntry> _compares;
    int _compare_at = 0;
    std::optional<StatBlock> _worn_stats;

    Id _glow_set;
    bool _glow_merc = false;
    ItemRef _glow_item;  // the item whose set name was tapped

    bool _batch = false;
    ItemList _ticked_items;  // the items of the open bag that the player has ticked

    Row* _tabs = nullptr;
    std::vector<std::pair<Id, ItemSlot*>> _worn;
    StatPanel* _stat_panel = nullptr;
    Label *_penalty = nullptr, *_level = nullptr;
    Column* _bag_page = nullptr;
    ItemGrid* _grid = nullptr;
    Button *_filter_button = nullptr, *_filter_off = nullptr, *_batch_button = nullptr, *_power_button = nullptr;
    Label* _filter_note = nullptr;
    ScrollList _list{};  // shows the materials or the mercenary
    ItemDetail* _detail = nullptr;
    ScrollList _batch_panel{};
};
