#pragma once
#include "game/items/item.h"
#include "game/ui/ui_kit.h"

// A copy of an item's name and description, which stays the same when the item changes.
struct ItemLook {
    std::string name;  // empty: not shown
    Color color;
    std::vector<std::string> lines;
    static ItemLook of(const Item& item);
};

// Returns a control that shows an item before and after a change side by side, with the changed lines in colour.
Control* item_change(const std::string& before_title, const ItemLook& before, const std::string& after_title,
                     const ItemLook& after);
