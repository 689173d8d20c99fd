#include "game/ui/screen_fit.h"

#include "engine/app/device.h"
#include "engine/canvas/renderer.h"
#include "engine/tree/tree.h"

ScreenFit* ScreenFit::attach(Control* target, double edge) {
    auto* fit = new ScreenFit;
    fit->_box = target;
    fit->_margin = edge;
    fit->_fit();
    return target->add_child(fit);
}

void ScreenFit::_enter() {
    tree().notice.disconnect(this);
    tree().notice.connect(this, [this](Notice notice) {
        if (notice == Notice::SIZE_CHANGED)
            defer([this] { _fit(); });
    });
    _fit();
}

void ScreenFit::_fit() {
    if (!_box)
        return;
    Anchors in = insets();
    _box->fit_in_parent({in.left + _margin, in.top + _margin, in.right + _margin, in.bottom + _margin});
}

Anchors ScreenFit::insets() {
    constexpr double MOST = 0.15;  // largest inset at each side, relative to the screen
    if (!Device::is_phone())
        return {};
    Rect safe = Device::safe_area();
    Vec2 screen = Renderer::get().base_size();
    if (safe.size.x <= 0 || safe.size.y <= 0)
        return {};
    auto kept = [](double inset, double length) { return std::clamp(inset, 0.0, length * MOST); };
    return {kept(safe.position.x, screen.x), kept(safe.position.y, screen.y), kept(screen.x - safe.end().x, screen.x),
            kept(screen.y - safe.end().y, screen.y)};
}
