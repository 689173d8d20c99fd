#include "game/ui/item_grid.h"

#include <algorithm>

ItemGrid::ItemGrid(int columns, double side, double gap) : _side(side) {
    _cells = add_child(new Grid(columns, Vec2(gap, gap)));
    _cells->fit_h = BEGIN;
    min_size.x = float(columns * (side + gap) - gap + BAR + 1);
}

void ItemGrid::show_items(const ItemList& items, int cells, const std::function<void(ItemSlot&)>& mark) {
    cells = std::max(cells, int(items.size()));
    while (_cells->child_count() < cells) {
        auto* slot = _cells->add_child(new ItemSlot(_side));
        slot->pressed.connect(this, [this, slot] {
            if (ItemRef item = slot->item())
                picked.emit(item);
        });
        slot->long_pressed.connect(this, [this, slot] {
            if (ItemRef item = slot->item())
                held.emit(item);
        });
    }
    for (int i = 0; i < _cells->child_count(); i++) {
        auto* slot = static_cast<ItemSlot*>(_cells->child(i));
        slot->set_visible(i < cells);
        slot->set_item(i < int(items.size()) ? items[size_t(i)] : nullptr);
        mark(*slot);
    }
}
