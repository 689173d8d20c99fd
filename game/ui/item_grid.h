#pragma once
#include "engine/controls/containers.h"
#include "game/ui/drag_scroll.h"
#include "game/ui/item_slot.h"

#include <functional>

// A scrollable grid of item slots for a bag or a page of the stash. `show_items` reuses the
// existing slots and keeps the scroll position.
class ItemGrid : public DragScroll {
public:
    ItemGrid(int columns, double side, double gap);

    // Shows the items in at least `cells` slots. `mark` is called for each slot to set its marks.
    void show_items(const ItemList& items, int cells, const std::function<void(ItemSlot&)>& mark);
    Signal<ItemRef> picked, held;  // `picked`: tapped; `held`: long press

private:
    Grid* _cells;
    double _side;
};
