// How touches, the mouse and keys find their control.
#include "engine/canvas/layer.h"
#include "engine/canvas/view.h"
#include "engine/controls/button.h"
#include "engine/controls/layout.h"
#include "engine/input/input_event.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"

namespace {

struct Pointer {
    int finger = -1;
    std::vector<Ref<Control>> chain;  // the controls that got the press, from the inside out
    Vec2 began, last;
    Vec2 rests;         // where the finger lies still
    int64_t still = 0;  // ms, since when it lies still
    Vec2 mouse = NOWHERE;
    bool mouse_moved = false;
    Ref<Control> hovered, focus;
    struct {                // quick taps on one place
        Ref<Control> on;    // the control that the first one was meant for
        bool below = true;  // the first one was meant for the game below all controls
        std::string text;
        Rect area;          // taps in this area belong together; base coordinates
        int64_t ended = 0;  // ms, end of the last tap
        int64_t heard = 0;  // ms, last tap that counted
    } taps;
    int64_t ms = 0;                     // ms that the player had for looking; slow frames count only in part
    int64_t clock = 0;                  // `Clock::ms()` when `ms` was last increased
    int64_t shown = -Layout::GUARD_MS;  // value of `ms` when something last came over the screen

    bool go_on(Vec2 screen) const { return ms - taps.ended < Layout::GUARD_MS && taps.area.has(screen); }
};

Pointer& pointer_state() {
    static Pointer* one = new Pointer;  // never destroyed: controls may be deleted after static objects
    return *one;
}

// The topmost control under a point. `point` is in the coordinates of the node's parent, `screen` in base coordinates.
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
    Pointer& p = pointer_state();
    constexpr int64_t SLOW = 70;  // ms; at 15 frames a second, the player still sees everything
    p.ms += std::clamp<int64_t>(Clock::ms() - std::exchange(p.clock, Clock::ms()), 0, SLOW);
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
    bool root_seen = false;  // controls outside of all layers are drawn like layer 0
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

// Finds the touchable control that is nearest to a point. Doesn't search in lists inside of `in`, because a
// drag that begins beside a list mustn't press something in it.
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

static bool counts(Control* there, Vec2 screen) {
    const auto& taps = pointer_state().taps;
    if (there && !Layout::guard_is_over())
        return false;
    if (!pointer_state().go_on(screen))
        return true;
    bool made_anew = (!taps.on || taps.on->is_freeing()) && !taps.text.empty() && text_on(there) == taps.text;
    return there ? there == taps.on.get() || made_anew : taps.below;
}

bool Layout::accept_press(Control* there, Vec2 screen) {
    constexpr int64_t SURE = 600;  // ms
    Pointer& p = pointer_state();
    bool heard = counts(there, screen);
    if (!p.go_on(screen)) {
        Control* on = heard ? there : nullptr;  // a press that doesn't count was meant for the game below
        Rect area = Rect(screen, {}).grow(2 * FINGER_REACH), all = on ? on->screen_rect() : area;
        p.taps = {on, !on, text_on(on), area.intersection(all.grow(all.distance_to(screen) + 1))};
    }
    p.taps.ended = p.ms;
    if (heard)
        p.taps.heard = p.ms;
    else if (!there || p.ms - std::max(p.taps.heard, p.shown) >= SURE)
        p.taps = {};  // by now the player has seen what is there, so the next tap counts
    return heard;
}

bool Layout::would_accept_press(Vec2 screen) { return counts(touch_target(screen), screen); }

void Layout::start_guard() { pointer_state().shown = pointer_state().ms; }

bool Layout::guard_is_over() { return pointer_state().ms - pointer_state().shown >= GUARD_MS; }

void Layout::_send(Control* to, PointerEvent::Kind kind, Vec2 screen, Vec2 moved, bool& taken) {
    Transform back = to->screen_transform().inverse();
    PointerEvent event{kind, back * screen, screen, kind == PointerEvent::WHEEL ? moved : back.apply_to_vector(moved)};
    to->_pointer(event);
    taken = taken || event.taken;
}

void Layout::handle_pointer(InputEvent& event) {
    Pointer& p = pointer_state();
    if (event.kind == InputEvent::MOUSE_MOVE || (event.from_mouse && event.is_touch())) {
        p.mouse = event.position;
        p.mouse_moved = true;
    }
    if (event.is_touch() && event.kind != InputEvent::TOUCH_DOWN && p.taps.area.has(event.position))
        p.taps.ended = p.ms;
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

// Decides whether a second finger may take over the press. Players leave a thumb on the edge of the phone, or
// on the list that they have just scrolled. When that thumb has been still for longer than a tap takes, its
// press is cancelled and the next finger presses. But some players press a button slowly: if the first finger
// is on a touchable control and the second one isn't, the second is only the other thumb being put down.
bool Layout::_let_other_finger_press(Vec2 next) {
    Pointer& p = pointer_state();
    auto means_it = [](const Control* control) { return control && control->touchable(); };
    if (p.ms - p.still < GUARD_MS || (!p.chain.empty() && means_it(p.chain[0].get()) && !means_it(touch_target(next))))
        return false;
    InputEvent gone{.kind = InputEvent::TOUCH_CANCEL, .finger = p.finger, .position = p.last};
    _continue_press(gone);
    return p.finger < 0;
}

void Layout::_begin_press(InputEvent& event) {
    update();  // an earlier tap in this frame may have opened something here
    Pointer& p = pointer_state();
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
    p.began = p.last = p.rests = event.position;
    p.still = p.ms;
    p.chain.clear();
    bool taken = false;
    while (to) {
        Ref<Control> above = to->_parent_control();
        if (to->filter != Control::IGNORE && to->can_process()) {
            p.chain.push_back(to);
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
    Pointer& p = pointer_state();
    Vec2 moved = event.position - p.last;
    p.last = event.position;
    constexpr double STIR = 2;  // px; smaller movements of a resting finger don't count
    if (event.position.distance_to(p.rests) > STIR) {
        p.rests = event.position;
        p.still = p.ms;
    }
    if (event.position.distance_to(p.began) > FINGER_REACH)
        p.taps = {};  // a swipe, not a tap: the next press may follow at once
    auto chain = p.chain;
    bool moves = event.kind == InputEvent::TOUCH_MOVE, taken = false;
    if (!moves) {  // before the handlers, which may begin or cancel a press
        p.finger = -1;
        p.chain.clear();
    }
    for (const Ref<Control>& to : chain) {
        if (!to || !to->in_tree() || (moves && taken))
            continue;
        PointerEvent::Kind kind = moves                                ? PointerEvent::MOVE
                                  : event.kind == InputEvent::TOUCH_UP ? PointerEvent::UP
                                                                       : PointerEvent::CANCEL;
        _send(to, kind, event.position, moved, taken);
    }
}

// Cancels the press for controls that were disabled, hidden or removed under the finger.
void Layout::_cancel_stopped_presses() {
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
