#pragma once
#include "engine/controls/containers.h"
#include "game/ui/drag_scroll.h"
#include "game/ui/item_slot.h"

#include <functional>

// A bag or a page of a chest: cells in rows that follow the finger. Its cells stay; show_items() only
// changes what they hold, and the list stays where it was scrolled to.
class ItemGrid : public DragScroll {
public:
    ItemGrid(int columns, double side, double gap);

    // At least so many cells; `mark` then sets the marks of each.
    void show_items(const ItemList& items, int cells, const std::function<void(ItemSlot&)>& mark);
    Signal<ItemRef> picked, held;                 // by a tap, by a long press

private:
    Grid* _cells;
    double _side;
};
