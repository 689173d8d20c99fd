#pragma once
#include "game/ui/item_slot.h"
#include "game/ui/ui_kit.h"

// A line in a list of goods: the cell of the item, its name, its price. Cell and line are pressed
// alike.
class ItemRow : public Row {
public:
    static constexpr double CELL = 24;            // px
    ItemRow();
    void show_item(const ItemRef& item, const std::string& text, const std::string& price, bool selected);

    ItemSlot* slot;
    Signal<> pressed;

private:
    Button* _line;
    Label *_text, *_price;
};
