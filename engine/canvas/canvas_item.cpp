#include "engine/canvas/canvas_item.h"

#include "engine/canvas/layer.h"
#include "engine/canvas/view.h"

CanvasItem::CanvasItem() { _draw_kind = ITEM; }
CanvasItem::~CanvasItem() = default;

bool CanvasItem::visible_in_tree() const {
    if (!in_tree())
        return false;
    for (const Node* node = this; node; node = node->parent()) {
        if (node->_draw_kind == LAYER && !static_cast<const Layer*>(node)->visible)
            return false;
        if (node->_draw_kind != NOT_DRAWN && node->_draw_kind < VIEW && !static_cast<const CanvasItem*>(node)->_visible)
            return false;
    }
    return true;
}

void CanvasItem::set_visible(bool visible) {
    if (_visible == visible)
        return;
    _visible = visible;
    _notify_visibility();
}

void CanvasItem::_notify_visibility() {
    Ref<CanvasItem> alive = this;
    _visibility_changed();
    if (alive)
        visibility_changed.emit();
    if (!alive)
        return;
    auto tell = [](auto& self, Node* node) -> void {
        for (Node* child : node->children_copy())
            if (auto* item = dynamic_cast<CanvasItem*>(child)) {
                if (item->_visible)
                    item->_notify_visibility();
            } else {
                self(self, child);
            }
    };
    tell(tell, this);
}

void CanvasItem::set_input(Id input, double value) {
    for (auto& [name, number] : _inputs)
        if (name == input) {
            number = float(value);
            return;
        }
    _inputs.push_back({input, float(value)});
}

double CanvasItem::input(Id input) const {
    for (auto& [name, number] : _inputs)
        if (name == input)
            return number;
    return 0;
}

Transform CanvasItem::global_transform() const {
    Transform result = transform();
    if (top_level)
        return result;
    for (const Node* node = parent(); node; node = node->parent()) {
        if (node->_draw_kind >= VIEW)
            break;
        if (node->_draw_kind == NOT_DRAWN)
            continue;
        auto* item = static_cast<const CanvasItem*>(node);
        result = item->transform() * result;
        if (item->top_level)
            break;
    }
    return result;
}

View* CanvasItem::view() const {
    Node* node = parent();
    while (node && node->_draw_kind < VIEW)
        node = node->parent();
    return node && node->_draw_kind == VIEW ? static_cast<View*>(node) : nullptr;
}

Transform CanvasItem::screen_transform() const {
    Node* node = parent();
    while (node && node->_draw_kind < VIEW)
        node = node->parent();
    if (!node)
        return global_transform();
    return (node->_draw_kind == VIEW ? static_cast<View*>(node)->screen_transform()
                                     : static_cast<Layer*>(node)->transform) *
           global_transform();
}
