#include "game/ui/item_row.h"

#include <algorithm>

ItemRow::ItemRow() : Row(3) {
    expand_h = true;
    slot = add_child(new ItemSlot(CELL));
    slot->pressed.connect(this, [this] { pressed.emit(); });
    _line = add_child(UiKit::button(""));
    _line->expand_h = true;
    _line->pressed.connect(this, [this] { pressed.emit(); });

    auto* words = _line->add_child(new Row(4));
    words->fill_parent();
    words->anchor({0, 0, 1, 1}, {7, 0, -7, 0});
    words->filter = IGNORE;
    _text = words->add_child(UiKit::label("", 11));
    _text->ellipsis = true;
    _text->expand_h = true;
    _price = words->add_child(UiKit::label("", 11, UiKit::GOLD));
    for (Label* label : {_text, _price}) {
        label->fit_v = CENTER;
        label->filter = IGNORE;
    }
}

void ItemRow::show_item(const ItemRef& item, const std::string& text, const std::string& price, bool selected) {
    slot->set_item(item);
    slot->selected = selected;
    _line->set_on(selected);
    _text->set_text(text);
    _text->set_color(item ? UiKit::QUALITY[std::clamp(item->q, 0, 4)] : UiKit::TEXT);
    _price->set_text(price);
    _price->set_visible(!price.empty());
}
