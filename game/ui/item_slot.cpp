#include "game/ui/item_slot.h"

#include "engine/values/random.h"
#include "engine/values/text.h"
#include "game/core/crash_trail.h"
#include "game/core/sfx.h"
#include "game/items/items.h"
#include "game/ui/ui_kit.h"

namespace {

constexpr Color FIT = Color::hex(0x60c060), REMOVE = Color::hex(0xe0904a);
constexpr Color STRIPE{0.75, 0.28, 0.23, 0.22};

uint32_t look_of(const Item& item) {
    return hash_of({item.q, item.locked, item.fresh, item.sockets, int(item.socketed.size()), item.ilvl, item.icon,
                    item.unique_id, item.base_id});
}

void outline(Canvas& canvas, Rect all, double inset, Color color, double width) {
    canvas.frame(all.grow(-inset + width / 2), color, width);  // the middle of the line is `inset` px inside the area
}

void dashes(Canvas& canvas, Rect r, Color color, double width) {
    constexpr double DASH = 4;
    for (double x = 0; x < r.size.x; x += 2 * DASH)
        for (double y : {0.0, r.size.y - width})
            canvas.rect({r.position.x + x, r.position.y + y, std::min(DASH, r.size.x - x), width}, color);
    for (double y = 0; y < r.size.y; y += 2 * DASH)
        for (double x : {0.0, r.size.x - width})
            canvas.rect({r.position.x + x, r.position.y + y, width, std::min(DASH, r.size.y - y)}, color);
}

}  // namespace

ItemSlot::ItemSlot(double side) {
    min_size = {side, side};
    fit_h = fit_v = CENTER;
    filter = PASS;  // touches also reach the list, so that it can be dragged
}

void ItemSlot::set_item(const ItemRef& item) {
    uint32_t seen = item ? look_of(*item) : 0;
    if (item == _item && seen == _seen && !_stack)
        return;
    if (_stack)
        count = -1;
    _item = item;
    _seen = seen;
    _stack = false;
    _icon = item ? Items::icon(*item) : Texture();
    queue_redraw();
}

void ItemSlot::set_material(const MaterialStack& stack) {
    _item = nullptr;
    _seen = 0;
    _stack = true;
    _stack_name = stack.name;
    _icon = Items::icon(stack);
    count = stack.count;
    queue_redraw();
}

std::string ItemSlot::_name() const {
    if (_item)
        return _item->name;
    return _stack ? _stack_name : "（空）";
}

void ItemSlot::release() {
    _held = false;
    queue_redraw();
}

void ItemSlot::_pointer(PointerEvent& event) {
    if (event.kind == PointerEvent::DOWN) {
        _held = true;
        _sent = false;
        _held_time = 0;
        _press = event.screen;
        queue_redraw();
    } else if (event.kind == PointerEvent::MOVE && _held) {
        if (event.screen.distance_to(_press) > DRAG_CANCEL)
            release();
    } else if (event.kind == PointerEvent::CANCEL) {
        release();
    } else if (event.kind == PointerEvent::UP && _held) {
        _held = false;
        queue_redraw();
        if (_sent)
            return;
        CrashTrail::note("点格子 " + _name());
        if (filled())
            Sfx::play("ui_click"_id, -10, 0.04);
        pressed.emit();
    }
}

void ItemSlot::_frame(double delta) {
    if (fit || glow) {
        _clock += delta;
        queue_redraw();
    }
    if (!_held || _sent)
        return;
    _held_time += delta;
    if (_held_time >= HOLD) {
        _sent = true;
        CrashTrail::note("长按格子 " + _name());
        long_pressed.emit();
    }
}

void ItemSlot::_draw(Canvas& canvas) {
    Rect all{Vec2(), size()};
    canvas.rect(all.grow(-2), {0.06, 0.04, 0.03, 0.95});
    UiKit::frame_box().draw(canvas, all);
    if (filled()) {
        _draw_item(canvas, all);
    } else {
        if (const Texture& icon = empty_icon)
            canvas.texture(icon, ((all.size - icon.size()) * 0.5).floor(), Color(1, 1, 1, 0.18));
        if (!empty_text->empty())  // below the icon, or in the middle if there is none
            canvas.text({0, empty_icon.get() ? all.size.y - 3 : all.size.y / 2 + 5}, all.size.x, Align::CENTER,
                        empty_text.get(), empty_icon.get() ? 11 : 14, Color(UiKit::DIM, 0.75));
    }
    if (_held)
        canvas.rect(all.grow(-2), Color(UiKit::GOLD, 0.22));
    _draw_marks(canvas, all);
}

void ItemSlot::_draw_item(Canvas& canvas, Rect all) {
    double w = all.size.x, h = all.size.y;
    int quality = _item ? std::clamp(_item->q, 0, 4) : 0;
    Color color = silhouette ? UiKit::DIM : UiKit::QUALITY[quality];
    canvas.rect(all.grow(-3), Color(color, silhouette ? 0.3 : 0.1));
    if (_icon) {
        Color tint = WHITE;
        if (silhouette)
            tint = {0, 0, 0, 0.85};
        else if (faded)
            tint = {0.3, 0.3, 0.3};
        else if (unusable)
            tint = {0.45, 0.45, 0.45};
        Vec2 drawn = _icon.size() * (std::max(1.0, std::floor((std::min(w, h) - 6) / _icon.width())) * icon_scale);
        canvas.texture(_icon, Rect(((all.size - drawn) * 0.5).floor(), drawn), tint);
    }
    if (unusable && !silhouette && !faded)
        for (double x = 5 - h; x < w; x += 5) {  // diagonal stripes, clipped at the edges
            double from = std::max(0.0, -x), to = std::min(h, w - x);
            if (to > from)
                canvas.line({x + from, h - from}, {x + to, h - to}, STRIPE);
        }
    if (silhouette)
        canvas.frame(all.grow(-2), color, 1);
    else if (quality > 0)
        canvas.frame(all.grow(-2), color, 2);
    if (_item && _item->locked) {
        canvas.frame({w - 6, 2, 3, 3}, UiKit::GOLD, 1);
        canvas.rect({w - 7, 4, 5, 4}, UiKit::GOLD);
    }
    if (_item && _item->fresh)
        canvas.circle({4.5, 4.5}, 2, UiKit::GOLD);
    if (_item && !silhouette)
        for (int i = 0; i < _item->sockets; i++) {
            Rect socket{3 + 4 * i, h - 4, 3, 3};
            canvas.rect(socket, i < int(_item->socketed.size()) ? Color(0.75, 0.7, 0.6) : Color(0, 0, 0, 0.8));
            canvas.frame(socket, {0.6, 0.55, 0.45}, 1);
        }
    auto corner = [&](int number, Color color) {
        canvas.text({0, h - 2}, w - 2, Align::RIGHT, std::to_string(number), 11, color, 1);
    };
    if (count >= 0)
        corner(count, UiKit::TEXT);
    else if (_item && !_item->base_id.empty() && _item->ilvl > 0 && !silhouette)
        corner(_item->ilvl, unusable ? UiKit::DIM : UiKit::TEXT);
    if (checked) {
        canvas.rect(all.grow(-2), {0, 0, 0, 0.35});
        std::vector<Vec2> tick;
        for (Vec2 share : {Vec2(0.26, 0.52), Vec2(0.43, 0.70), Vec2(0.76, 0.32)})
            tick.push_back((share * all.size).floor() + Vec2(0.5, 0.5));
        canvas.polyline(tick, BLACK, 6);
        canvas.polyline(tick, FIT, 3);
    }
}

void ItemSlot::_draw_marks(Canvas& canvas, Rect all) {
    if (selected) {
        outline(canvas, all, 1, WHITE, 2);
        outline(canvas, all, -1.5, UiKit::GOLD, 2);
    } else if (fit) {
        outline(canvas, all, 1, FIT, 2);
        outline(canvas, all, 3, Color(FIT, 0.35 * (0.55 + 0.45 * std::sin(TAU * _clock))), 2);
    } else if (will_remove) {
        dashes(canvas, all.grow(-1), REMOVE, 2);
    }
    if (glow) {
        double g = 0.5 + 0.5 * std::sin(TAU * 1.5 * _clock);
        canvas.rect(all.grow(-2), Color(UiKit::GREEN, 0.1 + 0.14 * g));
        outline(canvas, all, -3.5, Color(UiKit::GREEN, 0.55 + 0.45 * g), 2);
    }
    if (!badge->empty()) {
        Rect box{all.size.x - 14, 1, 13, 13};
        canvas.rect(box, Color::hex(0x1e4a1e));
        canvas.frame(box, FIT, 1);
        canvas.text({box.position.x, box.position.y + 10.5}, 13, Align::CENTER, badge.get(), 11, UiKit::UP);
    }
}
