#include "engine/controls/layout.h"

#include "engine/canvas/renderer.h"
#include "engine/canvas/view.h"
#include "engine/tree/tree.h"

namespace {

std::vector<Control*>& queued() {
    static auto* list = new std::vector<Control*>;
    return *list;
}

Vec2 last_base_size;

Vec2 space_for(const Control* top) {
    if (View* view = top->view())
        return view->size;
    return Renderer::get().base_size();
}

void queue_all(Node* node) {
    if (auto* control = dynamic_cast<Control*>(node))
        return control->queue_layout();
    for (Node* child : node->children_copy())
        queue_all(child);
}

}  // namespace

void Layout::_queue(Control* top) {
    if (top->_queue_index >= 0)
        return;
    top->_queue_index = int(queued().size());
    queued().push_back(top);
}

void Layout::_unqueue(Control* top) {
    if (top->_queue_index >= 0)
        queued()[size_t(top->_queue_index)] = nullptr;
    top->_queue_index = -1;
}

void Layout::update() {
    Vec2 base = Renderer::get().base_size();
    if (base != last_base_size) {
        last_base_size = base;
        queue_all(tree().root());
    }
    // Handlers of `resized` may request a new layout, which is made in the same frame. After four rounds the rest waits
    // for the next frame, in case the handlers never stop.
    for (int round = 0; round < 4 && !queued().empty(); round++) {
        std::vector<Control*> tops;
        tops.swap(queued());
        for (Control* top : tops)
            if (top)
                top->_queue_index = -1;
        std::vector<Ref<Control>> held(tops.begin(), tops.end());
        for (const Ref<Control>& top : held) {
            // A control that isn't in the tree is queued again when it enters it.
            if (!top || !top->in_tree() || !top->visible() || top->_parent_control())
                continue;
            top->_place_in_parent(space_for(top));
            top->_stale = true;
            top->_update_layout();
        }
    }
    _cancel_stopped_presses();
    _follow_mouse();
}

void Layout::reset() {
    _forget_pointer();
    last_base_size = {};
}
