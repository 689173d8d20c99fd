#pragma once
#include "game/items/item.h"
#include "game/ui/ui_kit.h"

// An item's name and description at one moment, to compare them with a later state.
struct ItemLook {
    std::string name;  // empty: not shown
    Color color;
    std::vector<std::string> lines;
    static ItemLook of(const Item& item);
};

// Shows an item before and after a change side by side, with the changed lines highlighted.
Control* item_change(const std::string& before_title, const ItemLook& before, const std::string& after_title,
                     const ItemLook& after);
