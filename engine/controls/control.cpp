#include "engine/controls/control.h"

#include "engine/canvas/renderer.h"
#include "engine/canvas/view.h"
#include "engine/input/input_event.h"
#include "engine/tree/tree.h"

#include <vector>

namespace {

Control* control_above(const Control* control) {
    return dynamic_cast<Control*>(control->parent());
}

Vec2 room_for(const Control* top) {
    if (View* view = top->view())
        return view->size;
    return Renderer::get().base_size();
}

double whole_up(double length) {              // least sizes are whole pixels; a hair above one is that one
    return std::ceil(length - 1e-3);
}

}  // namespace

Control::~Control() {
    Layout::_unlist(this);
}

void Control::set_position(Vec2 position) {
    _position = position;
}

void Control::set_size(Vec2 size) {
    if (size == _wanted && _by == FREE)
        return;
    _wanted = size;
    if (_by == ANCHORED || _by == FITTED)
        _by = FREE;
    _take({_position, {std::max(double(size.x), double(least.x)), std::max(double(size.y), double(least.y))}});
    queue_layout();
}

Rect Control::screen_rect() const {
    Transform t = screen_transform();
    Vec2 a = t * Vec2(), b = t * _size, c = t * Vec2(_size.x, 0), d = t * Vec2(0, _size.y);
    Vec2 low{std::min({a.x, b.x, c.x, d.x}), std::min({a.y, b.y, c.y, d.y})};
    Vec2 high{std::max({a.x, b.x, c.x, d.x}), std::max({a.y, b.y, c.y, d.y})};
    return {low, high - low};
}

Transform Control::transform() const {
    if (rotation == 0 && _scale == Vec2(1, 1))
        return Transform::make(_position);
    Transform t = Transform::make(_position + pivot, rotation, _scale);
    t.origin -= t.turn(pivot);
    return t;
}

void Control::anchor(Anchors shares, Anchors distances) {
    _by = ANCHORED;
    _shares = shares;
    _distances = distances;
    queue_layout();
}

void Control::center_in_parent() {
    _by = CENTERED;
    queue_layout();
}

void Control::fit_in_parent(Anchors margins) {
    _by = FITTED;
    _distances = margins;
    queue_layout();
}

double Control::least_width() {
    if (_known_width < 0)
        _known_width = std::max(double(least.x), whole_up(_least_width()));
    return _known_width;
}

double Control::least_height(double width) {
    if (_known_height < 0 || _known_for != width) {
        _known_height = std::max(double(least.y), whole_up(_least_height(width)));
        _known_for = width;
    }
    return _known_height;
}

Vec2 Control::least_size() {
    double width = least_width();
    return {width, least_height(width)};
}

void Control::queue_layout() {
    Control* control = this;
    while (true) {
        if (control->_stale && control != this)
            return;
        control->_stale = true;
        control->_known_width = control->_known_height = -1;
        Control* above = control_above(control);
        if (!above)
            break;
        control = above;
    }
    Layout::_list(control);
}

void Control::set_visible(bool visible) {
    if (visible == CanvasItem::visible())
        return;
    CanvasItem::set_visible(visible);
    queue_layout();
}

std::vector<Control*> Control::_members() {
    std::vector<Control*> members;
    for (Node* node : children())
        if (auto* control = dynamic_cast<Control*>(node); control && control->visible() && !control->loose && !control->is_freeing())
            members.push_back(control);
    return members;
}

void Control::_arrange() {
    for (Control* child : _members())
        child->_stand(_size);
}

double Control::_height_in(Control* child, double width) {
    return child->least_height(child->fit_h == FILL ? std::max(width, child->least_width()) : child->least_width());
}

void Control::_place(Control* child, Rect room) {
    double width = child->least_width();
    if (child->fit_h == FILL)
        width = std::max(width, double(room.size.x));
    double height = child->least_height(width);
    if (child->fit_v == FILL)
        height = std::max(height, double(room.size.y));
    auto at = [](Fit fit, double room, double size) {
        return fit == CENTER ? std::floor((room - size) / 2 + 0.25) : fit == END ? room - size : 0.0;
    };
    child->_take({room.position + Vec2(at(child->fit_h, room.size.x, width), at(child->fit_v, room.size.y, height)), {width, height}});
}

void Control::_take(Rect rect) {
    _position = rect.position;
    if (rect.size == _size)
        return;
    _size = rect.size;
    _moved = true;
    queue_redraw();
    _resized();
    resized.emit();
}

// Where both lines of a side hang on the same share, a content that needs more room pushes them
// apart evenly around it: what stands at the right edge grows to the left.
void Control::_stand(Vec2 parent) {
    double least_w = least_width();
    if (_by == ANCHORED) {
        double left = parent.x * _shares.left + _distances.left, right = parent.x * _shares.right + _distances.right;
        if (double more = least_w - (right - left); more > 0) {
            left -= _shares.left == _shares.right ? more * _shares.left : 0;
            right = left + least_w;
        }
        double top = parent.y * _shares.top + _distances.top, bottom = parent.y * _shares.bottom + _distances.bottom;
        double least_h = least_height(right - left);
        if (double more = least_h - (bottom - top); more > 0) {
            top -= _shares.top == _shares.bottom ? more * _shares.top : 0;
            bottom = top + least_h;
        }
        _take({left, top, right - left, bottom - top});
    } else if (_by == FITTED) {
        double w = std::max(64.0, parent.x - _distances.left - _distances.right);
        double h = std::max(64.0, parent.y - _distances.top - _distances.bottom);
        // Scaled down it is wider inside, so wrapped text grows shorter: the largest scale at which
        // all of it fits is found by halving.
        double most = std::min(1.0, w / std::max(least_w, 1.0)), s = most;
        auto fits = [&](double scale) { return least_height(w / scale) * scale <= h + 0.01; };
        if (!fits(most)) {
            double low = std::min(most, h / std::max(least_height(w / most), 1.0)), high = most;
            for (int i = 0; i < 8; i++)
                (fits((low + high) / 2) ? low : high) = (low + high) / 2;
            s = low;
        }
        _scale = {s, s};
        pivot = {};
        _take({_distances.left, _distances.top, w / s, h / s});
    } else {
        double width = std::max(double(_wanted.x), least_w);
        Vec2 size{width, std::max(double(_wanted.y), least_height(width))};
        _take({_by == CENTERED ? ((parent - size) * 0.5).round() : _position, size});
    }
}

void Control::_settle() {
    if (!_stale && !_moved)
        return;
    _stale = _moved = false;
    _arrange();
    for (Node* node : children_now())
        if (auto* control = dynamic_cast<Control*>(node); control && control->visible()) {
            if (control->loose)
                control->_stand(_size);
            control->_settle();
        }
}

// ---- Layout ----

namespace {

struct Pointer {
    int finger = -1;
    std::vector<Ref<Control>> chain;     // who had the press, from the inside out
    Vec2 last;
    Vec2 mouse = NOWHERE;
    bool mouse_moved = false;
    Ref<Control> hovered, focus;
};

Pointer& pointer_state() {
    static Pointer* one = new Pointer;   // controls may still be freed while static objects die
    return *one;
}

std::vector<Control*>& listed() {
    static auto* list = new std::vector<Control*>;
    return *list;
}

Vec2 last_base_size;

void list_all(Node* node) {
    if (auto* control = dynamic_cast<Control*>(node))
        return control->queue_layout();
    for (Node* child : node->children_now())
        list_all(child);
}

// The topmost control under a point, given in the space of the node's parent.
Control* pick(Node* node, Vec2 point, Vec2 screen) {
    if (dynamic_cast<View*>(node) || dynamic_cast<Layer*>(node) || node->is_freeing())
        return nullptr;
    auto* item = dynamic_cast<CanvasItem*>(node);
    auto* control = dynamic_cast<Control*>(node);
    if (item) {
        if (!item->visible())
            return nullptr;
        point = item->transform().inverse() * (item->top_level ? screen : point);
        if (item->clip && control && !control->has_point(point))
            return nullptr;
    }
    auto& children = node->children();
    for (size_t i = children.size(); i-- > 0;)
        if (Control* found = pick(children[i], point, screen))
            return found;
    return control && control->filter != Control::IGNORE && control->has_point(point) ? control : nullptr;
}

void find_layers(Node* node, std::vector<Layer*>& layers) {
    if (dynamic_cast<View*>(node) || node->is_freeing())
        return;
    if (auto* layer = dynamic_cast<Layer*>(node); layer && layer->visible)
        layers.push_back(layer);
    for (Node* child : node->children())
        find_layers(child, layers);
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
    // Handlers of `resized` may change least sizes: those are settled in the same frame, but a
    // quarrel without end waits for the next one.
    for (int round = 0; round < 4 && !listed().empty(); round++) {
        std::vector<Control*> tops;
        tops.swap(listed());
        for (Control* top : tops)
            if (top)
                top->_listed = -1;
        std::vector<Ref<Control>> held(tops.begin(), tops.end());
        for (const Ref<Control>& top : held) {
            // What is out of the tree is listed anew when it enters.
            if (!top || !top->in_tree() || !top->visible() || control_above(top))
                continue;
            top->_stand(room_for(top));
            top->_stale = true;
            top->_settle();
        }
    }
    _drop_stopped();
    Pointer& p = pointer_state();
    if (p.mouse_moved && p.finger < 0) {
        p.mouse_moved = false;
        Control* now = at(p.mouse);
        if (now != p.hovered.get()) {
            if (p.hovered)
                p.hovered->queue_redraw();
            p.hovered = now;
            if (now)
                now->queue_redraw();
        }
        if (now && now->can_process()) {
            bool taken = false;
            _send(now, PointerEvent::HOVER, p.mouse, {}, taken);
        }
    }
}

Control* Layout::at(Vec2 screen) {
    std::vector<Layer*> layers;
    find_layers(tree().root(), layers);
    std::stable_sort(layers.begin(), layers.end(), [](Layer* a, Layer* b) { return a->number < b->number; });
    Control* found = nullptr;
    auto pick_in = [&](Node* node, Vec2 point) {
        auto& children = node->children();
        for (size_t i = children.size(); i-- > 0 && !found;)
            found = pick(children[i], point, screen);
    };
    bool root_seen = false;              // what stands in no layer is drawn as if in layer 0
    for (size_t i = layers.size(); i-- > 0 && !found;) {
        if (layers[i]->number < 0 && !root_seen) {
            root_seen = true;
            pick_in(tree().root(), screen);
        }
        if (!found)
            pick_in(layers[i], layers[i]->transform.inverse() * screen);
    }
    if (!found && !root_seen)
        pick_in(tree().root(), screen);
    return found;
}

// Lists are looked at only from within: a drag that begins below one must not become a press in it.
static void find_nearest(Control* in, Vec2 screen, double& least, Control*& nearest) {
    for (Node* child : in->children()) {
        auto* control = dynamic_cast<Control*>(child);
        if (!control || control->is_freeing() || !control->visible())
            continue;
        if (control->touchable() && control->filter != Control::IGNORE) {
            if (double distance = control->screen_rect().distance_to(screen); distance < least) {
                least = distance;
                nearest = control;
            }
        } else if (!control->clip) {
            find_nearest(control, screen, least, nearest);
        }
    }
}

Control* Layout::meant(Vec2 screen) {
    Control *hit = at(screen), *ground = hit;
    while (ground && !ground->touchable() && !ground->clip && ground->filter != Control::STOP)
        ground = control_above(ground);
    if (!ground || ground->touchable())
        return hit;
    double least = BLUNT;
    Control* nearest = nullptr;
    find_nearest(ground, screen, least, nearest);
    return nearest ? nearest : hit;
}

void Layout::_send(Control* to, PointerEvent::Kind kind, Vec2 screen, Vec2 moved, bool& taken) {
    Transform back = to->screen_transform().inverse();
    PointerEvent event{kind, back * screen, screen, kind == PointerEvent::WHEEL ? moved : back.turn(moved)};
    to->_pointer(event);
    taken = taken || event.taken;
}

void Layout::pointer(InputEvent& event) {
    Pointer& p = pointer_state();
    bool taken = false;
    if (event.kind == InputEvent::MOUSE_MOVE || (event.from_mouse && event.is_touch())) {
        p.mouse = event.position;
        p.mouse_moved = true;
    }
    if (event.kind == InputEvent::WHEEL) {
        for (Ref<Control> to = at(event.position); to && !taken; to = control_above(to))
            if (to->filter != Control::IGNORE && to->can_process())
                _send(to, PointerEvent::WHEEL, event.position, event.relative, taken);
        if (taken)
            event.take();
    } else if (event.kind == InputEvent::TOUCH_DOWN && p.finger < 0) {
        settle();                        // what a tap in the same frame has opened covers the rest
        Ref<Control> to = event.from_mouse ? at(event.position) : meant(event.position);
        if (p.focus && !p.focus->above(to)) {
            p.focus->queue_redraw();
            p.focus = nullptr;
        }
        if (!to)
            return;
        event.take();
        p.finger = event.finger;
        p.last = event.position;
        p.chain.clear();
        while (to) {
            Ref<Control> above = control_above(to);
            if (to->filter != Control::IGNORE && to->can_process()) {
                p.chain.push_back(to);
                _send(to, PointerEvent::DOWN, event.position, {}, taken);
            }
            if (taken || !to || to->filter == Control::STOP)
                break;
            to = above;
        }
    } else if (event.is_touch() && event.kind != InputEvent::TOUCH_DOWN && event.finger == p.finger) {
        event.take();
        _drop_stopped();
        Vec2 moved = event.position - p.last;
        p.last = event.position;
        auto chain = p.chain;
        if (event.kind != InputEvent::TOUCH_MOVE) {      // handlers may begin or cancel a press
            p.finger = -1;
            p.chain.clear();
        }
        for (const Ref<Control>& to : chain) {
            if (!to || !to->in_tree())
                continue;
            if (event.kind == InputEvent::TOUCH_MOVE) {
                if (!taken)
                    _send(to, PointerEvent::MOVE, event.position, moved, taken);
            } else {
                _send(to, event.kind == InputEvent::TOUCH_UP ? PointerEvent::UP : PointerEvent::CANCEL, event.position, moved, taken);
            }
        }
    }
}

// A control that was stopped, hidden or taken away under the finger loses its press.
void Layout::_drop_stopped() {
    Pointer& p = pointer_state();
    for (size_t i = 0; i < p.chain.size();) {
        Ref<Control> control = p.chain[i];
        if (control && control->can_process() && control->visible_in_tree()) {
            i++;
            continue;
        }
        p.chain.erase(p.chain.begin() + long(i));
        bool taken = false;
        if (control && control->in_tree())
            _send(control, PointerEvent::CANCEL, p.last, {}, taken);
    }
}

void Layout::cancel_pointer() {
    Pointer& p = pointer_state();
    auto chain = std::move(p.chain);
    p.chain.clear();
    p.finger = -1;
    bool taken = false;
    for (const Ref<Control>& control : chain)
        if (control && control->in_tree())
            _send(control, PointerEvent::CANCEL, p.last, {}, taken);
}

void Layout::key(InputEvent& event) {
    Ref<Control> focus = pointer_state().focus;
    if (focus && focus->can_process() && focus->visible_in_tree())
        focus->_key(event);
}

Control* Layout::pressed() {
    auto& chain = pointer_state().chain;
    return chain.empty() ? nullptr : chain.front().get();
}

Control* Layout::hovered() {
    return pointer_state().hovered;
}

Control* Layout::text_focus() {
    return pointer_state().focus;
}

void Layout::reset() {
    pointer_state() = {};
    last_base_size = {};
}

void Control::grab_text_focus() {
    Ref<Control>& focus = pointer_state().focus;
    if (focus)
        focus->queue_redraw();
    focus = this;
    queue_redraw();
}

void Control::drop_text_focus() {
    if (has_text_focus())
        pointer_state().focus = nullptr;
    queue_redraw();
}

bool Control::has_text_focus() const {
    return pointer_state().focus.get() == this;
}
