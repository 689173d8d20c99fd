#include "game/ui/hud/virtual_joystick.h"

#include "game/ui/ui_kit.h"

VirtualJoystick::VirtualJoystick() {
    filter = IGNORE;
    fill_parent();
}

void VirtualJoystick::place(Vec2 at, double radius) {
    home = at;
    base_radius = radius;
    if (!active)
        _center = home;
}

bool VirtualJoystick::zone_contains(Vec2 p) const {
    if (!follow || ring_contains(p))
        return p.distance_to(home) <= 1.6 * base_radius;
    return p.y > 60 && (mirrored ? p.x > 0.55 * size().x : p.x < 0.45 * size().x);
}

void VirtualJoystick::touch_down(Vec2 point) {
    active = true;
    _center = follow ? point : home;
    touch_move(point);
}

void VirtualJoystick::touch_move(Vec2 point) {
    double r = base_radius;
    Vec2 offset = point - _center;
    if (follow && offset.length() > r) {
        _center = _center.get() + offset - offset.normalized() * r;
        offset = point - _center;
    }
    _knob = offset.limit_length(r);
    Vec2 share = _knob.get() / r;
    value = share.length() > DEADZONE + 1e-6 ? share.limit_length() : Vec2();
}

void VirtualJoystick::touch_up() {
    active = false;
    _knob = Vec2();
    value = {};
    _center = home;
}

void VirtualJoystick::_draw(Canvas& canvas) {
    double r = base_radius, shown = follow && !active ? alpha * 0.5 : alpha;
    Vec2 center = _center, knob = active ? _knob.get() : keyboard_vec->limit_length() * r;
    Texture ring = UiKit::tex(active ? "ring_stick_down" : "ring_stick"), top = UiKit::tex("knob");
    double k = ring ? 2 * r / ring.width() : 1;
    canvas.circle(center, r - 6 * k, {0.1, 0.07, 0.06, 0.45 * shown});
    if (ring)
        canvas.texture(ring, Rect(center - Vec2(r, r), Vec2(2 * r, 2 * r)), Color(1, 1, 1, 0.85 * shown));
    else
        canvas.ring(center, r - 1, {0.6, 0.5, 0.36, 0.85 * shown}, 2);
    if (top)
        canvas.texture(top, Rect((center + knob - top.size() * (k / 2)).round(), top.size() * k),
                       Color(1, 1, 1, 0.9 * shown));
    else
        canvas.circle(center + knob, r * 0.42, {0.8, 0.7, 0.5, 0.9 * shown});
}
