#pragma once
#include "game/items/item.h"
#include "game/ui/ui_kit.h"

// How an item reads at one moment, to be laid beside how it reads later.
struct ItemLook {
    std::string name;                             // none: not shown
    Color color;
    std::vector<std::string> lines;
    static ItemLook of(const Item& item);
};

// What a smith changed: both states side by side. A line that only one of them has stands out.
Control* item_change(const std::string& before_title, const ItemLook& before, const std::string& after_title, const ItemLook& after);
