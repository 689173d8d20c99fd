#include "engine/controls/layout.h"

#include "engine/canvas/renderer.h"
#include "engine/canvas/view.h"
#include "engine/tree/tree.h"

namespace {

std::vector<Control*>& listed() {
    static auto* list = new std::vector<Control*>;
    return *list;
}

Vec2 last_base_size;

Vec2 room_for(const Control* top) {
    if (View* view = top->view())
        return view->size;
    return Renderer::get().base_size();
}

void list_all(Node* node) {
    if (auto* control = dynamic_cast<Control*>(node))
        return control->queue_layout();
    for (Node* child : node->children_now())
        list_all(child);
}

}  // namespace

void Layout::_list(Control* top) {
    if (top->_listed >= 0)
        return;
    top->_listed = int(listed().size());
    listed().push_back(top);
}

void Layout::_unlist(Control* top) {
    if (top->_listed >= 0)
        listed()[size_t(top->_listed)] = nullptr;
    top->_listed = -1;
}

void Layout::settle() {
    Vec2 base = Renderer::get().base_size();
    if (base != last_base_size) {
        last_base_size = base;
        list_all(tree().root());
    }
    // Handlers of `resized` may change minimum sizes. These are updated in the same frame, but only a few
    // times, in case the handlers never agree.
    for (int round = 0; round < 4 && !listed().empty(); round++) {
        std::vector<Control*> tops;
        tops.swap(listed());
        for (Control* top : tops)
            if (top)
                top->_listed = -1;
        std::vector<Ref<Control>> held(tops.begin(), tops.end());
        for (const Ref<Control>& top : held) {
            // Controls outside of the tree are listed again when they enter it.
            if (!top || !top->in_tree() || !top->visible() || top->_above())
                continue;
            top->_stand(room_for(top));
            top->_stale = true;
            top->_settle();
        }
    }
    _drop_stopped();
    _follow_mouse();
}

void Layout::reset() {
    _forget_pointer();
    last_base_size = {};
}
