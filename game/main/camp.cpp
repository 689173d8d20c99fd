#include "game/main/camp.h"

#include "engine/values/random.h"
#include "game/actors/player/class_defs.h"

void Camp::_ready() {
    _back = Texture::load("assets/ui/camp_bg.png");
    _fire = Texture::load("assets/ui/camp_fire.png");
    int n = int(ClassDefs::ids().size());
    double half = (n - 1) / 2.0, spacing = std::min(126.0, 300.0 / std::max(n - 1, 1));
    for (int i = 0; i < n; i++) {
        double t = i - half, depth = 1 - std::fabs(t) / std::max(half, 1.0);
        Figure figure{.cls = ClassDefs::ids()[size_t(i)], .feet = {FIRE.x + t * spacing, 252 + (214 - 252) * depth}};
        // A picture made for the camp, else the one of the game, four times as large.
        std::string standee = "assets/ui/standee_" + figure.cls.text() + ".png";
        bool own = Texture::exists(standee);
        figure.texture = Texture::load(own ? standee : ClassDefs::def(figure.cls).texture());
        figure.scale = own ? 1 : 4;
        _figures.push_back(figure);
    }
}

void Camp::show_classes(Id picked) {
    _picked = picked;
    _alone = {};
}

void Camp::show_hero(Id cls) {
    _alone = cls;
}

void Camp::place(Rect room) {
    set_size(_back.size());
    set_position(Vec2(room.center().x - FIRE.x, room.end().y - GROUND).round());
}

void Camp::_frame(double delta) {
    _clock += delta;
    _glow_t -= delta;
    if (_glow_t <= 0) {
        _glow_t = 0.12;
        _glow = Random::shared().range(0.82, 1);
    }
    for (Figure& figure : _figures) {
        bool picked = figure.cls == _picked;
        double speed = delta / 0.22;
        figure.step = move_toward(figure.step, picked ? 5 : 0, 5 * speed);
        figure.light = move_toward(figure.light, picked ? 1 : _picked ? 0.42 : 0.72, speed);
    }
    queue_redraw();
}

Rect Camp::_box(const Figure& figure) const {
    Vec2 size = figure.texture.size() * figure.scale;
    double below = figure.scale == 1 ? std::max(size.y - 132.0, 0.0) : 0;
    return {figure.feet.x - size.x / 2, figure.feet.y - size.y + below + figure.step, size.x, size.y};
}

void Camp::_draw_figure(Canvas& canvas, const Figure& figure, bool named) {
    Rect box = _box(figure);
    box = {box.position.round(), box.size};
    canvas.set_transform(figure.feet + Vec2(0, figure.step), 0, {1, 0.3});
    canvas.circle({}, 24, {0, 0, 0, 0.45});
    if (named && figure.cls == _picked)
        canvas.circle({}, 40, {1, 0.7, 0.3, 0.18});
    canvas.set_transform(Vec2());
    double light = named ? figure.light : 1;
    bool mirrored = figure.feet.x > FIRE.x + 1;              // towards the fire
    Rect to = mirrored ? Rect(box.position.x, box.position.y, -box.size.x, box.size.y) : box;
    canvas.region(figure.texture, to, {Vec2(), figure.texture.size()}, Color(light, light * 0.97, light * 0.94));
    if (named) {
        bool picked = figure.cls == _picked;
        canvas.text({figure.feet.x - 50, box.position.y + (figure.scale == 4 ? 18 : -2)}, 100, Align::CENTER, ClassDefs::display_name(figure.cls), 11,
                    picked ? UiKit::GOLD : UiKit::TEXT.darkened(_picked ? 0.4 : 0.1), 2);
    }
}

void Camp::_draw(Canvas& canvas) {
    canvas.texture(_back, Vec2());
    auto fire = [&] {
        canvas.set_blend(Blend::ADD);
        for (int i = 6; i > 0; i--) {
            canvas.set_transform(FIRE - Vec2(0, 6), 0, {1, 0.55});
            canvas.circle({}, 26 * i, {1, 0.5, 0.18, 0.028 * _glow});
        }
        canvas.set_transform(Vec2());
        canvas.set_blend(Blend::NORMAL);
        int frame = int(_clock * 9) % 4;
        canvas.region(_fire, {FIRE.x - 20, FIRE.y - 44, 40, 48}, {frame * 40, 0, 40, 48});
        for (int i = 0; i < 5; i++) {                        // embers
            double t = std::fmod(_clock * 0.35 + i * 0.2, 1.0);
            Vec2 at = FIRE + Vec2(std::sin(i * 2.4 + _clock * 1.3) * (4 + 12 * t), -24 - 90 * t);
            canvas.rect({at.round(), {1, 1}}, {1, 0.6 - 0.3 * t, 0.2, 1 - t});
        }
    };
    if (_alone) {
        for (Figure figure : _figures)
            if (figure.cls == _alone) {
                figure.feet = {FIRE.x, HERO_Y};
                figure.step = 0;
                fire();
                _draw_figure(canvas, figure, false);
            }
        return;
    }
    for (bool behind : {true, false}) {
        for (const Figure& figure : _figures)
            if ((figure.feet.y < FIRE.y - 8) == behind)
                _draw_figure(canvas, figure, true);
        if (behind)
            fire();
    }
}

void Camp::_pointer(PointerEvent& event) {
    if (event.kind != PointerEvent::DOWN || _alone)
        return;
    // The nearest of those under the finger: the front ones are the outer ones.
    const Figure* hit = nullptr;
    for (const Figure& figure : _figures) {
        constexpr double WIDE = 68, TALL = 150;              // up to the name
        Rect body(figure.feet.x - WIDE / 2, figure.feet.y - TALL, WIDE, TALL + 12);
        if (body.has(event.position) && (!hit || std::fabs(figure.feet.x - event.position.x) < std::fabs(hit->feet.x - event.position.x)))
            hit = &figure;
    }
    if (hit && on_pick) {
        event.take();
        on_pick(hit->cls);
    }
}
