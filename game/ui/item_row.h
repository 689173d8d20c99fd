#pragma once
#include "game/ui/item_slot.h"
#include "game/ui/ui_kit.h"

// A line in a list of items, for example in a shop: the item's slot, its name, and its price if there is one. Tapping
// the slot does the same as tapping the line.
class ItemRow : public Row {
public:
    static constexpr double CELL = 24;  // size of the slot, px
    ItemRow();
    void show_item(const ItemRef& item, const std::string& text, const std::string& price, bool selected);

    ItemSlot* slot;
    Signal<> pressed;

private:
    Button* _line;
    Label *_text, *_price;
};
