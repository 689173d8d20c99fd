#include "game/ui/screens/item_change.h"

#include "game/ui/drag_scroll.h"

#include <algorithm>

namespace {

constexpr double WIDTH = 190, HEIGHT = 190;  // size of each side, px

void add_side(Row* row, const std::string& title, const ItemLook& look, const ItemLook& other, Color changed) {
    auto* scroll = row->add_child(UiKit::inset())->add_child(new DragScroll);
    scroll->min_size = {WIDTH, HEIGHT};
    auto* side = scroll->add_child(new Column(2));
    side->add_child(UiKit::label(title, 11, UiKit::DIM));
    if (!look.name.empty())
        side->add_child(UiKit::paragraph(look.name, 12, look.color));
    for (const std::string& line : look.lines) {
        bool both = std::find(other.lines.begin(), other.lines.end(), line) != other.lines.end();
        side->add_child(UiKit::paragraph(line, 11, both ? UiKit::TEXT : changed));
    }
}

}  // namespace

ItemLook ItemLook::of(const Item& item) {
    ItemLook look{item.name, UiKit::QUALITY[std::clamp(item.q, 0, 4)], item.base_stats};
    look.lines.insert(look.lines.end(), item.affixes.begin(), item.affixes.end());
    return look;
}

Control* item_change(const std::string& before_title, const ItemLook& before, const std::string& after_title,
                     const ItemLook& after) {
    auto* row = new Row(6);
    add_side(row, before_title, before, after, UiKit::DOWN);
    add_side(row, after_title, after, before, UiKit::UP);
    return row;
}
