#include "game/main/camp.h"

#include "engine/values/random.h"
#include "game/defs/class_defs.h"

void Camp::_ready() {
    _background = Texture::load("assets/ui/camp_bg.png");
    _fire = Texture::load("assets/ui/camp_fire.png");
    int n = int(ClassDefs::ids().size());
    double half = (n - 1) / 2.0, spacing = std::min(126.0, 300.0 / std::max(n - 1, 1));
    for (int i = 0; i < n; i++) {
        double t = i - half, depth = 1 - std::fabs(t) / std::max(half, 1.0);
        Figure figure{.cls = ClassDefs::ids()[size_t(i)], .feet = {FIRE.x + t * spacing, 252 + (214 - 252) * depth}};
        // A class without a figure for the camp is shown by its sprite from the game, at four times its size.
        const auto& def = ClassDefs::def(figure.cls);
        figure.is_camp_art = Texture::exists(def.standee());
        figure.texture = Texture::load(figure.is_camp_art ? def.standee() : def.texture());
        _figures.push_back(figure);
    }
}

void Camp::show_classes(Id picked) {
    _picked = picked;
    _single = {};
}

void Camp::show_hero(Id cls) { _single = cls; }

void Camp::place(Rect room) {
    set_size(SIZE);
    set_position(Vec2(room.center().x - FIRE.x, room.end().y - GROUND).round());
}

void Camp::_frame(double) {
    double delta = _steps.step();
    if (delta <= 0)
        return;
    _clock += delta;
    _glow_left -= delta;
    if (_glow_left <= 0) {
        _glow_left = 0.12;
        _glow = Random::shared().range(0.82, 1);
    }
    for (Figure& figure : _figures) {
        bool picked = figure.cls == _picked;
        double speed = delta / 0.22, others = _picked ? 0.42 : 0.72;
        figure.step = move_toward(figure.step, picked ? 5 : 0, 5 * speed);
        figure.light = move_toward(figure.light, picked ? 1 : others, speed);
    }
    queue_redraw();
}

Vec2 Camp::_size_of(const Figure& figure) const {
    return figure.is_camp_art ? Vec2(figure.texture.width() / 3, figure.texture.height()) : figure.texture.size() * 4;
}

Rect Camp::_box(const Figure& figure) const {
    Vec2 size = _size_of(figure);
    double below = figure.is_camp_art ? std::max(size.y - 132.0, 0.0) : 0;
    return Rect(Vec2(figure.feet.x - size.x / 2, figure.feet.y - size.y + below + figure.step).round(), size);
}

// Most figures look into the fire. The picked one and a single hero look at the player and sometimes blink.
Camp::Gaze Camp::_gaze(const Figure& figure) const {
    if (figure.cls != _picked && figure.cls != _single)
        return INTO_FIRE;
    return std::fmod(_clock + figure.feet.x, 4.3) < 0.13 ? BLINKING : AT_PLAYER;
}

// Draws the shadow of a figure on the ground. It points away from the fire and moves with the flames.
void Camp::_draw_shadow(Canvas& canvas, const Figure& figure) const {
    constexpr double SLANT = 0.45;  // the ground is seen at an angle, so distances from front to back are shortened
    Vec2 flame = FIRE + Vec2(5 * std::sin(9.1 * _clock) + 4 * std::sin(14.7 * _clock + 1), 2 * std::sin(11.3 * _clock));
    Vec2 way = ((figure.feet - flame) * Vec2(1, 1 / SLANT)).normalized(), size = _size_of(figure);
    // The shadow ends at the horizon at the latest.
    double room = (figure.feet.y - HORIZON) / std::max(-way.y * SLANT * size.y, 1.0);
    double length = std::min(room, 1.05) * (0.95 + 0.05 * std::sin(7.9 * _clock + 2));
    canvas.set_transform(Transform{Vec2(-way.y, way.x * SLANT) * 0.9, Vec2(-way.x, -way.y * SLANT) * length,
                                   figure.feet + Vec2(0, figure.step - 1)});
    canvas.region(figure.texture, {-size.x / 2, -size.y, size.x, size.y},
                  {Vec2(), figure.is_camp_art ? size : figure.texture.size()}, Color(0, 0, 0, 0.5 * _glow));
    canvas.set_transform(Vec2());
}

void Camp::_draw_figure(Canvas& canvas, const Figure& figure, bool named) const {
    Rect box = _box(figure);
    canvas.set_transform(figure.feet + Vec2(0, figure.step), 0, {1, 0.3});
    canvas.circle({}, 24, {0, 0, 0, 0.45});
    if (named && figure.cls == _picked)
        canvas.circle({}, 40, {1, 0.7, 0.3, 0.18});
    canvas.set_transform(Vec2());

    double light = (named ? figure.light : 1) * (0.9 + 0.1 * _glow);
    bool mirrored = figure.feet.x > FIRE.x + 1;  // figures to the right of the fire are mirrored to face it
    // While a figure breathes in, everything above its belt is drawn one pixel higher.
    double lift = std::sin(1.9 * _clock + figure.feet.x) > 0 ? 1 : 0, belt = std::round(box.size.y * 0.66),
           k = figure.is_camp_art ? 1 : 4;
    double from = figure.is_camp_art ? box.size.x * double(_gaze(figure)) : 0;
    auto part = [&](double top, double bottom, double up) {
        Rect to(box.position.x, box.position.y + top - up, mirrored ? -box.size.x : box.size.x, bottom - top);
        canvas.region(figure.texture, to, {from, top / k, box.size.x / k, (bottom - top) / k},
                      Color(light, light * 0.97, light * 0.94));
    };
    part(belt, box.size.y, 0);
    part(0, belt + lift, lift);
    if (named) {
        Color others = UiKit::TEXT.darkened(_picked ? 0.4 : 0.1);
        canvas.text({figure.feet.x - 50, box.position.y + (figure.is_camp_art ? -2 : 18)}, 100, Align::CENTER,
                    ClassDefs::display_name(figure.cls), 11, figure.cls == _picked ? UiKit::GOLD : others, 2);
    }
}

void Camp::_draw_fire(Canvas& canvas) const {
    canvas.set_blend(Blend::ADD);
    for (int i = 6; i > 0; i--) {
        canvas.set_transform(FIRE - Vec2(0, 6), 0, {1, 0.55});
        canvas.circle({}, 26 * i, {1, 0.5, 0.18, 0.028 * _glow});
    }
    canvas.set_transform(Vec2());
    canvas.set_blend(Blend::NORMAL);
    int frame = int(_clock * 9) % 4;
    canvas.region(_fire, {FIRE.x - 20, FIRE.y - 44, 40, 48}, {frame * 40, 0, 40, 48});
    for (int i = 0; i < 5; i++) {  // embers
        double t = std::fmod(_clock * 0.35 + i * 0.2, 1.0);
        Vec2 at = FIRE + Vec2(std::sin(i * 2.4 + _clock * 1.3) * (4 + 12 * t), -24 - 90 * t);
        canvas.rect({at.round(), {1, 1}}, {1, 0.6 - 0.3 * t, 0.2, 1 - t});
    }
}

void Camp::_draw(Canvas& canvas) {
    canvas.texture(_background, Vec2(0, SIZE.y - _background.height()));
    if (_single) {
        for (Figure figure : _figures)
            if (figure.cls == _single) {
                figure.feet = {FIRE.x, HERO_Y};
                figure.step = 0;
                _draw_shadow(canvas, figure);
                _draw_fire(canvas);
                _draw_figure(canvas, figure, false);
            }
        return;
    }
    for (const Figure& figure : _figures)
        _draw_shadow(canvas, figure);
    for (bool behind : {true, false}) {
        for (const Figure& figure : _figures)
            if ((figure.feet.y < FIRE.y - 8) == behind)
                _draw_figure(canvas, figure, true);
        if (behind)
            _draw_fire(canvas);
    }
}

void Camp::_pointer(PointerEvent& event) {
    if (event.kind != PointerEvent::DOWN || _single)
        return;
    // If the areas of several figures contain the finger, picks the figure whose middle is nearest to it.
    const Figure* hit = nullptr;
    for (const Figure& figure : _figures) {
        constexpr double WIDE = 68, TALL = 150;  // px; includes the name above the head
        Rect body(figure.feet.x - WIDE / 2, figure.feet.y - TALL, WIDE, TALL + 12);
        if (body.has(event.position) &&
            (!hit || std::fabs(figure.feet.x - event.position.x) < std::fabs(hit->feet.x - event.position.x)))
            hit = &figure;
    }
    if (hit && on_pick) {
        event.take();
        on_pick(hit->cls);
    }
}
