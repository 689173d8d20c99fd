// The part of `Layout` that passes touches, mouse events and keys to the right control.
#include "engine/canvas/layer.h"
#include "engine/canvas/view.h"
#include "engine/controls/button.h"
#include "engine/controls/layout.h"
#include "engine/input/input_event.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"

namespace {

// Quick taps on one point belong together: see the guard in `Layout`.
struct Taps {
    Ref<Control> control;       // the control that accepted the first tap
    bool on_world = true;       // no control accepted the first tap
    std::string text;           // text of `control`, if that is a button
    Rect area;                  // further taps in this area belong to the first one; base coordinates
    int64_t last_touch = 0;     // `view_time` of the last touch event in the area
    int64_t last_accepted = 0;  // `view_time` of the last tap that was accepted
};

struct PointerState {
    int finger = -1;                    // the finger that presses controls; -1: none
    std::vector<Ref<Control>> pressed;  // the controls that got the press, from the inside out
    Vec2 start, position;               // where the press began, and where the finger is now; base coordinates
    // While the finger lies still: its position, and `view_time` when it came there.
    Vec2 rest_position;
    int64_t rest_start = 0;
    Vec2 mouse = NOWHERE;
    bool mouse_moved = false;
    Ref<Control> hovered, focus;
    Taps taps;
    // Time in ms during which the player could look at the screen. Long frames count only in part: see _follow_mouse().
    int64_t view_time = 0;
    int64_t last_clock = 0;                   // `Clock::ms()` when `view_time` was last increased
    int64_t guard_start = -Layout::GUARD_MS;  // `view_time` at the last start_guard()

    bool continues_taps(Vec2 screen) const {
        return view_time - taps.last_touch < Layout::GUARD_MS && taps.area.has(screen);
    }
};

PointerState& pointer_state() {
    static auto* state = new PointerState;  // never destroyed: controls may be deleted after static objects
    return *state;
}

// Returns the topmost control at a point that gets pointer events, among `node` and the nodes below it, but not in
// layers or views. `point` is in the coordinates of the node's parent; `screen` is the same point in base coordinates.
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

void Layout::_forget_pointer() { pointer_state() = {}; }

void Layout::_follow_mouse() {
    PointerState& p = pointer_state();
    constexpr int64_t MAX_FRAME_MS = 70;
    p.view_time += std::clamp<int64_t>(Clock::ms() - std::exchange(p.last_clock, Clock::ms()), 0, MAX_FRAME_MS);
    if (!p.mouse_moved || p.finger >= 0)
        return;
    p.mouse_moved = false;
    Control* now = control_at(p.mouse);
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

Control* Layout::control_at(Vec2 screen) {
    std::vector<Layer*> layers;
    find_layers(tree().root(), layers);
    std::stable_sort(layers.begin(), layers.end(), [](Layer* a, Layer* b) { return a->number < b->number; });
    Control* found = nullptr;
    auto pick_in = [&](Node* node, Vec2 point) {
        auto& children = node->children();
        for (size_t i = children.size(); i-- > 0 && !found;)
            found = pick(children[i], point, screen);
    };
    bool root_seen = false;  // controls outside of all layers lie above the layers with negative numbers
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

// Finds the touchable control inside `in` that is nearest to a point, if its distance is below `least`. Leaves out
// controls in scrolling lists, because a drag that begins beside a list mustn't press something in the list.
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

Control* Layout::touch_target(Vec2 screen) {
    Control *hit = control_at(screen), *ground = hit;
    while (ground && !ground->touchable() && !ground->clip && ground->filter != Control::STOP)
        ground = ground->_parent_control();
    if (!ground || ground->touchable())
        return hit;
    double least = FINGER_REACH;
    Control* nearest = nullptr;
    find_nearest(ground, screen, least, nearest);
    return nearest ? nearest : hit;
}

static std::string text_on(Control* control) {
    auto* button = dynamic_cast<Button*>(control);
    return button ? button->text() : "";
}

// Whether the guard against accidental presses (see `Layout`) accepts a press on `control`; null: on the game world.
static bool passes_guard(Control* control, Vec2 screen) {
    const PointerState& p = pointer_state();
    if (control && !Layout::guard_is_over())
        return false;
    if (!p.continues_taps(screen))
        return true;
    if (!control)
        return p.taps.on_world;
    bool first_is_gone = !p.taps.control || p.taps.control->is_freeing();
    bool was_rebuilt = first_is_gone && !p.taps.text.empty() && text_on(control) == p.taps.text;
    return control == p.taps.control.get() || was_rebuilt;
}

bool Layout::accept_press(Control* control, Vec2 screen) {
    // After an accepted press or start_guard(), the player needs this time to see what has changed.
    constexpr int64_t LOOK_MS = 600;
    PointerState& p = pointer_state();
    bool accepted = passes_guard(control, screen);
    if (!p.continues_taps(screen)) {
        Control* first = accepted ? control : nullptr;
        Rect area = Rect(screen, {}).grow(2 * FINGER_REACH), all = first ? first->screen_rect() : area;
        p.taps = {first, !first, text_on(first), area.intersection(all.grow(all.distance_to(screen) + 1))};
    }
    p.taps.last_touch = p.view_time;
    if (accepted)
        p.taps.last_accepted = p.view_time;
    else if (!control || p.view_time - std::max(p.taps.last_accepted, p.guard_start) >= LOOK_MS)
        p.taps = {};  // the next tap counts as a first tap
    return accepted;
}

bool Layout::would_accept_press(Vec2 screen) { return passes_guard(touch_target(screen), screen); }

void Layout::start_guard() { pointer_state().guard_start = pointer_state().view_time; }

bool Layout::guard_is_over() { return pointer_state().view_time - pointer_state().guard_start >= GUARD_MS; }

void Layout::_send(Control* to, PointerEvent::Kind kind, Vec2 screen, Vec2 moved, bool& taken) {
    Transform back = to->screen_transform().inverse();
    PointerEvent event{kind, back * screen, screen, kind == PointerEvent::WHEEL ? moved : back.apply_to_vector(moved)};
    to->_pointer(event);
    taken = taken || event.taken;
}

void Layout::handle_pointer(InputEvent& event) {
    PointerState& p = pointer_state();
    if (event.kind == InputEvent::MOUSE_MOVE || (event.from_mouse && event.is_touch())) {
        p.mouse = event.position;
        p.mouse_moved = true;
    }
    if (event.is_touch() && event.kind != InputEvent::TOUCH_DOWN && p.taps.area.has(event.position))
        p.taps.last_touch = p.view_time;
    if (event.kind == InputEvent::WHEEL)
        _wheel(event);
    else if (event.kind == InputEvent::TOUCH_DOWN && (p.finger < 0 || _let_other_finger_press(event.position)))
        _begin_press(event);
    else if (event.is_touch() && event.kind != InputEvent::TOUCH_DOWN && event.finger == p.finger)
        _continue_press(event);
}

void Layout::_wheel(InputEvent& event) {
    bool taken = false;
    for (Ref<Control> to = control_at(event.position); to && !taken; to = to->_parent_control())
        if (to->filter != Control::IGNORE && to->can_process())
            _send(to, PointerEvent::WHEEL, event.position, event.relative, taken);
    if (taken)
        event.take();
}

// Called when a second finger touches the screen. Returns true if this finger may press; the press of the first finger
// is then cancelled. That is the case if the first finger hasn't moved for GUARD_MS: players often leave a thumb on the
// edge of the phone, or on the list that they have just scrolled.
//
// An exception is the player who presses a button slowly and meanwhile puts down the other thumb somewhere. So if only
// the first finger is on a touchable control, it keeps its press.
bool Layout::_let_other_finger_press(Vec2 next) {
    PointerState& p = pointer_state();
    auto is_touchable = [](const Control* control) { return control && control->touchable(); };
    bool presses_slowly = !p.pressed.empty() && is_touchable(p.pressed[0].get()) && !is_touchable(touch_target(next));
    if (p.view_time - p.rest_start < GUARD_MS || presses_slowly)
        return false;
    InputEvent cancel{.kind = InputEvent::TOUCH_CANCEL, .finger = p.finger, .position = p.position};
    _continue_press(cancel);
    return p.finger < 0;
}

void Layout::_begin_press(InputEvent& event) {
    update();  // an earlier tap in this frame may have opened something at this point
    PointerState& p = pointer_state();
    Ref<Control> to = event.from_mouse ? control_at(event.position) : touch_target(event.position);
    if (to && !accept_press(to, event.position))
        return event.take();
    if (p.focus && !p.focus->contains(to)) {
        p.focus->queue_redraw();
        p.focus = nullptr;
    }
    if (!to)
        return;
    event.take();
    p.finger = event.finger;
    p.start = p.position = p.rest_position = event.position;
    p.rest_start = p.view_time;
    p.pressed.clear();
    bool taken = false;
    while (to) {
        Ref<Control> above = to->_parent_control();
        if (to->filter != Control::IGNORE && to->can_process()) {
            p.pressed.push_back(to);
            _send(to, PointerEvent::DOWN, event.position, {}, taken);
        }
        if (taken || !to || to->filter == Control::STOP)
            break;
        to = above;
    }
}

void Layout::_continue_press(InputEvent& event) {
    event.take();
    _cancel_stopped_presses();
    PointerState& p = pointer_state();
    Vec2 moved = event.position - p.position;
    p.position = event.position;
    constexpr double REST_RADIUS = 2;  // px; a finger that moves less than this is resting
    if (event.position.distance_to(p.rest_position) > REST_RADIUS) {
        p.rest_position = event.position;
        p.rest_start = p.view_time;
    }
    if (event.position.distance_to(p.start) > FINGER_REACH)
        p.taps = {};  // this is a swipe and not a tap, so the next press doesn't belong to these taps
    auto pressed = p.pressed;
    PointerEvent::Kind kind = PointerEvent::MOVE;
    if (event.kind != InputEvent::TOUCH_MOVE) {
        kind = event.kind == InputEvent::TOUCH_UP ? PointerEvent::UP : PointerEvent::CANCEL;
        p.finger = -1;  // now, because the handlers below may begin or cancel a press
        p.pressed.clear();
    }
    bool taken = false;
    for (const Ref<Control>& to : pressed)
        if (to && to->in_tree() && (kind != PointerEvent::MOVE || !taken))
            _send(to, kind, event.position, moved, taken);
}

// Ends the press for controls that are hidden or for which can_process() is false.
void Layout::_cancel_stopped_presses() {
    PointerState& p = pointer_state();
    for (size_t i = 0; i < p.pressed.size();) {
        Ref<Control> control = p.pressed[i];
        if (control && control->can_process() && control->visible_in_tree()) {
            i++;
            continue;
        }
        p.pressed.erase(p.pressed.begin() + long(i));
        bool taken = false;
        if (control && control->in_tree())
            _send(control, PointerEvent::CANCEL, p.position, {}, taken);
    }
}

void Layout::handle_key(InputEvent& event) {
    Ref<Control> focus = pointer_state().focus;
    if (focus && focus->can_process() && focus->visible_in_tree())
        focus->_key(event);
}

Control* Layout::hovered() { return pointer_state().hovered; }

Control* Layout::text_focus() { return pointer_state().focus; }

void Control::grab_text_focus() {
    Ref<Control>& focus = pointer_state().focus;
    if (focus)
        focus->queue_redraw();
    focus = this;
    queue_redraw();
}

void Control::release_text_focus() {
    if (has_text_focus())
        pointer_state().focus = nullptr;
    queue_redraw();
}

bool Control::has_text_focus() const { return pointer_state().focus.get() == this; }
