#include "engine/controls/control.h"

#include "engine/controls/layout.h"

// Rounds a minimum size up to whole pixels, but ignores a tiny excess.
static double whole_up(double length) { return std::ceil(length - 1e-3); }

Control::~Control() { Layout::_unlist(this); }

Control* Control::_above() const { return dynamic_cast<Control*>(parent()); }

void Control::set_position(Vec2 position) { _position = position; }

void Control::set_size(Vec2 size) {
    if (size == _wanted && _by == FREE)
        return;
    _wanted = size;
    _by = FREE;
    _take({_position, {std::max(double(size.x), double(least.x)), std::max(double(size.y), double(least.y))}});
    queue_layout();
}

Rect Control::screen_rect() const { return screen_transform().around({Vec2(), _size}); }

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
        Control* above = control->_above();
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
        if (auto* control = dynamic_cast<Control*>(node);
            control && control->visible() && !control->loose && !control->is_freeing())
            members.push_back(control);
    return members;
}

double Control::_widest() {
    double width = 0;
    for (Control* child : _members())
        width = std::max(width, child->least_width());
    return width;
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
    child->_take({room.position + Vec2(at(child->fit_h, room.size.x, width), at(child->fit_v, room.size.y, height)),
                  {width, height}});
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

// If two opposite edges have the same share, and the content needs more space than is between them, the control grows
// away from the parent's edge: at the right edge it grows to the left, in the middle to both sides.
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
        // A control that is scaled down is wider in its own coordinates, so wrapped text needs less height.
        // The largest scale at which everything fits is found by bisection.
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
        _take({_position, {width, std::max(double(_wanted.y), least_height(width))}});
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
