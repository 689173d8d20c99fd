#include "game/ui/hud/button_layout_editor.h"

#include "engine/canvas/renderer.h"
#include "game/core/tuning.h"
#include "game/ui/back_key.h"
#include "game/ui/hud/virtual_button.h"
#include "game/ui/hud/virtual_joystick.h"

void ButtonLayoutEditor::_enter() {
    if (!_pieces.empty())
        return;
    set_mode(ALWAYS);
    ignores_container = true;
    fill_parent();
    BackKey::add_popup(this, [this] { _leave(); });
    _screen = Renderer::get().base_size();
    _fixed = ButtonLayout::fixed_rects(_screen);
    double alpha = std::max(Tuning::f("button_alpha"_id), 0.8);
    for (Id id : ButtonLayout::MOVABLE) {
        Piece piece{id, ButtonLayout::center(id, _screen), ButtonLayout::radius(id)};
        if (id == "stick"_id) {
            auto* stick = add_child(new VirtualJoystick);
            stick->alpha = alpha;
            piece.picture = stick;
        } else {
            auto* button = add_child(new VirtualButton);
            button->alpha = alpha;
            button->label = ButtonLayout::name(id);
            button->label_size = id == "attack"_id ? 15 : 11;
            if (id.text().starts_with("skill_")) {  // these buttons show only their number
                button->label = id.text().substr(6);
                button->label_size = 16;
            }
            piece.picture = button;
        }
        _place(piece);
        _pieces.push_back(piece);
    }

    auto* top = add_child(new Column(4));
    top->anchor({0.5, 0, 0.5, 0}, {0, 10, 0, 10});
    _bar = top->add_child(new Row(6));
    _bar->fit_h = CENTER;
    _bar->add_child(UiKit::button("重置", 12, 52))->pressed.connect(this, [this] {
        UiKit::confirm(
            this, "摇杆和技能键全部回到默认位置？", [this] { _restore_defaults(); }, "重置");
    });
    _bar->add_child(UiKit::button("取消", 12, 52))->pressed.connect(this, [this] { _leave(); });
    _bar->add_child(UiKit::button("保存", 12, 52))->pressed.connect(this, [this] {
        std::vector<std::pair<Id, Vec2>> centers;
        for (const Piece& piece : _pieces)
            centers.push_back({piece.id, piece.center});
        ButtonLayout::save(centers, _screen);
        _leave();
    });
    top->add_child(UiKit::label("按住摇杆、技能键、拾取、交谈，拖到顺手的位置", 10, UiKit::DIM));
    top->resized.connect(this, [this, top] {
        _fixed.resize(4);
        _fixed.push_back(top->rect().grow(4));
    });

    _message = add_child(UiKit::label("", 12, UiKit::GOLD));
    _message->align = Align::CENTER;
    _message->outline = 1;
    _message->anchor({0, 0.42, 1, 0.42});
}

void ButtonLayoutEditor::_place(Piece& piece) {
    if (auto* stick = dynamic_cast<VirtualJoystick*>(piece.picture.get()))
        stick->place(piece.center, piece.radius);
    else if (auto* button = dynamic_cast<VirtualButton*>(piece.picture.get()))
        button->place(piece.center, piece.radius);
    queue_redraw();
}

void ButtonLayoutEditor::_say(const std::string& text) {
    _message->set_text(text);
    _message->tween("say").wait(1.6).call([this] { _message->set_text(""); });
}

void ButtonLayoutEditor::_restore_defaults() {
    ButtonLayout::reset();
    for (Piece& piece : _pieces) {
        piece.center = ButtonLayout::center(piece.id, _screen);
        _place(piece);
    }
    _say("已恢复默认位置");
}

void ButtonLayoutEditor::_leave() {
    if (is_freeing())
        return;
    queue_free();
    closed.emit();
}

bool ButtonLayoutEditor::_overlaps(const Piece& piece) const {
    for (const Piece& other : _pieces)
        if (&other != &piece && piece.center.distance_to(other.center) < piece.radius + other.radius + GAP - 1e-3)
            return true;
    for (const Rect& area : _fixed)
        if (piece.center.distance_to(piece.center.clamp(area.position, area.end())) < piece.radius)
            return true;
    return false;
}

void ButtonLayoutEditor::_pointer(PointerEvent& event) {
    auto show_held = [&](bool held) {
        if (auto* button = dynamic_cast<VirtualButton*>(_grabbed->picture.get()))
            button->held = held;
    };
    if (event.kind == PointerEvent::DOWN) {
        _grabbed = nullptr;
        for (size_t i = _pieces.size(); i-- > 0 && !_grabbed;)
            if (event.position.distance_to(_pieces[i].center) <= _pieces[i].radius + HIT_PAD)
                _grabbed = &_pieces[i];
        if (_grabbed) {
            _grab = _grabbed->center - event.position;
            _start = _grabbed->center;
            _blocked = false;
            show_held(true);
        }
    } else if (event.kind == PointerEvent::MOVE && _grabbed) {
        _grabbed->center = ButtonLayout::clamp_center(event.position + _grab, _grabbed->radius, _screen);
        _blocked = _overlaps(*_grabbed);
        _place(*_grabbed);
    } else if ((event.kind == PointerEvent::UP || event.kind == PointerEvent::CANCEL) && _grabbed) {
        if (_blocked || event.kind == PointerEvent::CANCEL) {
            _grabbed->center = _start;
            _place(*_grabbed);
            if (_blocked)
                _say("和别的按键挡在一起了，已放回原处");
        }
        show_held(false);
        _grabbed = nullptr;
    }
    queue_redraw();
    event.take();
}

void ButtonLayoutEditor::_draw(Canvas& canvas) {
    canvas.rect({Vec2(), size()}, {0.07, 0.055, 0.045});
    for (double x = 40; x < size().x; x += 40)
        canvas.rect({x, 0, 1, size().y}, {1, 1, 1, 0.03});
    for (double y = 40; y < size().y; y += 40)
        canvas.rect({0, y, size().x, 1}, {1, 1, 1, 0.03});
    static const char* NAMES[] = {"血条", "功能键 · 小地图", "药水", ""};
    for (size_t i = 0; i < 4 && i < _fixed.size(); i++) {
        Rect area = _fixed[i];
        canvas.rect(area, {1, 1, 1, 0.06});
        canvas.frame(area, {1, 1, 1, 0.16}, 1);
        canvas.text({area.position.x, area.center().y + 4}, area.size.x, Align::CENTER, NAMES[i], 10, UiKit::DIM);
    }
    auto beside = [&](const Piece& piece, const char* text, double from_center, double size) {
        canvas.text(piece.center + Vec2(-50, from_center), 100, Align::CENTER, text, size, UiKit::DIM);
    };
    for (const Piece& piece : _pieces) {
        if (piece.id == "stick"_id || piece.id == "attack"_id)
            beside(piece, piece.id == "stick"_id ? "摇杆" : "攻击", piece.radius + 9, 10);
        if (piece.id == "pickup"_id || piece.id == "talk"_id)
            beside(piece, "平时隐藏", -piece.radius - 2, 8);
    }
    if (_grabbed)
        canvas.ring(_grabbed->center, _grabbed->radius + 4, _blocked ? UiKit::RED : UiKit::GOLD, 1.5, 48);
}
