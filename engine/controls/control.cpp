#include "engine/controls/control.h"

#include "engine/controls/layout.h"

// Rounds up to whole pixels, except for tiny fractions, which come from rounding errors.
static double whole_up(double length) { return std::ceil(length - 1e-3); }

Control::~Control() { Layout::_unqueue(this); }

Control* Control::_parent_control() const { return dynamic_cast<Control*>(parent()); }

void Control::set_position(Vec2 position) { _position = position; }

void Control::set_size(Vec2 size) {
    if (size == _requested_size && _placement == FREE)
        return;
    _requested_size = size;
    _placement = FREE;
    _set_rect(
        {_position, {std::max(double(size.x), double(min_size.x)), std::max(double(size.y), double(min_size.y))}});
    queue_layout();
}

Rect Control::screen_rect() const { return screen_transform().bounds_of({Vec2(), _size}); }

Transform Control::transform() const {
    if (rotation == 0 && _scale == Vec2(1, 1))
        return Transform::make(_position);
    Transform t = Transform::make(_position + pivot, rotation, _scale);
    t.origin -= t.apply_to_vector(pivot);
    return t;
}

void Control::anchor(Anchors shares, Anchors distances) {
    _placement = ANCHORED;
    _shares = shares;
    _distances = distances;
    queue_layout();
}

void Control::fit_in_parent(Anchors margins) {
    _placement = FITTED;
    _distances = margins;
    queue_layout();
}

double Control::needed_width() {
    if (_needed_width < 0)
        _needed_width = std::max(double(min_size.x), whole_up(_content_width()));
    return _needed_width;
}

double Control::needed_height(double width) {
    if (_needed_height < 0 || _needed_height_for != width) {
        _needed_height = std::max(double(min_size.y), whole_up(_content_height(width)));
        _needed_height_for = width;
    }
    return _needed_height;
}

Vec2 Control::needed_size() {
    double width = needed_width();
    return {width, needed_height(width)};
}

void Control::queue_layout() {
    Control* control = this;
    while (true) {
        if (control->_stale && control != this)
            return;
        control->_stale = true;
        control->_needed_width = control->_needed_height = -1;
        Control* above = control->_parent_control();
        if (!above)
            break;
        control = above;
    }
    Layout::_queue(control);
}

void Control::set_visible(bool visible) {
    if (visible == CanvasItem::visible())
        return;
    CanvasItem::set_visible(visible);
    queue_layout();
}

std::vector<Control*> Control::_placed_children() {
    std::vector<Control*> members;
    for (Node* node : children())
        if (auto* control = dynamic_cast<Control*>(node);
            control && control->visible() && !control->ignores_container && !control->is_freeing())
            members.push_back(control);
    return members;
}

double Control::_widest_child() {
    double width = 0;
    for (Control* child : _placed_children())
        width = std::max(width, child->needed_width());
    return width;
}

void Control::_arrange() {
    for (Control* child : _placed_children())
        child->_place_in_parent(_size);
}

double Control::_child_height(Control* child, double width) {
    return child->needed_height(child->fit_h == FILL ? std::max(width, child->needed_width()) : child->needed_width());
}

void Control::_place_child(Control* child, Rect room) {
    double width = child->needed_width();
    if (child->fit_h == FILL)
        width = std::max(width, double(room.size.x));
    double height = child->needed_height(width);
    if (child->fit_v == FILL)
        height = std::max(height, double(room.size.y));
    auto at = [](Fit fit, double room, double size) {
        if (fit == CENTER)
            return std::floor((room - size) / 2 + 0.25);
        return fit == END ? room - size : 0.0;
    };
    child->_set_rect({room.position + Vec2(at(child->fit_h, room.size.x, width), at(child->fit_v, room.size.y, height)),
                      {width, height}});
}

void Control::_set_rect(Rect rect) {
    _position = rect.position;
    if (rect.size == _size)
        return;
    _size = rect.size;
    _size_changed = true;
    queue_redraw();
    _resized();
    resized.emit();
}

// An anchored control grows if its content needs more space than there is between its edges. If both edges are anchored
// at the same share of the parent's width, it grows by that share to the left and by the rest to the right: at 0.5, to
// both sides equally. Otherwise it grows to the right. The same holds for its height.
void Control::_place_in_parent(Vec2 parent) {
    double least_w = needed_width();
    if (_placement == ANCHORED) {
        double left = parent.x * _shares.left + _distances.left, right = parent.x * _shares.right + _distances.right;
        if (double more = least_w - (right - left); more > 0) {
            left -= _shares.left == _shares.right ? more * _shares.left : 0;
            right = left + least_w;
        }
        double top = parent.y * _shares.top + _distances.top, bottom = parent.y * _shares.bottom + _distances.bottom;
        double least_h = needed_height(right - left);
        if (double more = least_h - (bottom - top); more > 0) {
            top -= _shares.top == _shares.bottom ? more * _shares.top : 0;
            bottom = top + least_h;
        }
        _set_rect({left, top, right - left, bottom - top});
    } else if (_placement == FITTED) {
        double w = std::max(64.0, parent.x - _distances.left - _distances.right);
        double h = std::max(64.0, parent.y - _distances.top - _distances.bottom);
        // When the control is scaled down, its own width grows, and wrapped texts need fewer lines. So the needed
        // height depends on the scale, and the largest scale at which everything fits is found by bisection.
        double most = std::min(1.0, w / std::max(least_w, 1.0)), s = most;
        auto fits = [&](double scale) { return needed_height(w / scale) * scale <= h + 0.01; };
        if (!fits(most)) {
            double low = std::min(most, h / std::max(needed_height(w / most), 1.0)), high = most;
            for (int i = 0; i < 8; i++)
                (fits((low + high) / 2) ? low : high) = (low + high) / 2;
            s = low;
        }
        _scale = {s, s};
        pivot = {};
        _set_rect({_distances.left, _distances.top, w / s, h / s});
    } else {
        double width = std::max(double(_requested_size.x), least_w);
        _set_rect({_position, {width, std::max(double(_requested_size.y), needed_height(width))}});
    }
}

void Control::_update_layout() {
    if (!_stale && !_size_changed)
        return;
    _stale = _size_changed = false;
    _arrange();
    for (Node* node : children_copy())
        if (auto* control = dynamic_cast<Control*>(node); control && control->visible()) {
            if (control->ignores_container)
                control->_place_in_parent(_size);
            control->_update_layout();
        }
}
