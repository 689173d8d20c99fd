#include "game/world/lands/cold/snowfall.h"

#include "engine/canvas/view.h"
#include "engine/values/random.h"
#include "game/ground/lighting.h"

static constexpr Color WET{0.52, 0.62, 0.82, 0.8};  // colour of rain, visible on paving and on snow

Snowfall::Snowfall() : _frost(Texture::load("assets/tiles/shared/frost_edge.png")) {
    z = Lighting::OVERLAY_Z + 2;
    Random& random = Random::shared();
    for (int i = 0; i < FLAKES; i++)
        _flakes.push_back({random.real(), random.real(), random.range(0.6, 1.4)});
}

Vec2 Snowfall::_velocity() const {
    if (rain)
        return {-40, 300};
    if (wind == CALM)
        return {6, 22};
    return Vec2(0, 28) + toward * (wind == STORM ? 320 : std::lerp(40, 140, rising));
}

void Snowfall::drift(double delta) {
    _clock += delta;
    Vec2 step = _velocity() * delta / _screen;
    for (Flake& flake : _flakes) {
        flake.x += step.x * flake.near;
        flake.y += step.y * flake.near;
        flake.x -= std::floor(flake.x);
        flake.y -= std::floor(flake.y);
    }
}

void Snowfall::_draw(Canvas& canvas) {
    View* land = view();
    if (!land)
        return;
    Rect seen = land->world_rect();
    _corner = seen.position;
    _screen = seen.size;
    canvas.set_transform(seen.position);
    if (wind == STORM)
        canvas.rect({{}, _screen}, {0.85, 0.92, 1.0, 0.22});
    _draw_flakes(canvas);
    if (rain)
        _draw_splashes(canvas);
    if (cold > 0 && _frost)
        _draw_frost(canvas);
    if (wind == RISING)
        _draw_arrows(canvas);
}

// Draws drops that burst on the ground. Each splash keeps its position in the level while the camera moves.
void Snowfall::_draw_splashes(Canvas& canvas) const {
    constexpr double LIVES = 0.35;  // s that a splash lasts
    for (size_t i = 0; i < _flakes.size(); i++) {
        double beats = _clock / LIVES + _flakes[i].near * 10, age = beats - std::floor(beats),
               drop = std::floor(beats) + 61.7 * double(i);
        auto any = [drop](double of) {
            double far = 43758.5 * std::sin(drop * of);
            return far - std::floor(far);
        };
        Vec2 place = Vec2(any(12.99), any(78.23)) - _corner / _screen;
        Vec2 at = ((place - place.floor()) * _screen).floor();
        double out = std::floor(1 + 3 * age), up = std::round(5 * age * (1 - age));
        if (!roof.has(_corner + at))
            for (double side : {-out, out})
                canvas.rect({at + Vec2(side, -up), {1, 1}}, WET);
    }
}

void Snowfall::_draw_flakes(Canvas& canvas) const {
    Vec2 way = _velocity().normalized();
    for (size_t i = 0; i < _flakes.size() / (wind == CALM && !rain ? 2 : 1); i++) {
        const Flake& flake = _flakes[i];
        Vec2 at = (_screen * Vec2(flake.x, flake.y)).floor();
        if (roof.has(_corner + at))
            continue;
        Color white(1, 1, 1, flake.near > 1 ? 0.75 : 0.45);
        if (rain)
            canvas.line(at, (at - way * (11 * flake.near)).floor(), WET);
        else if (wind == STORM)
            canvas.line(at, (at - way * (8 * flake.near)).floor(), white);
        else
            canvas.rect({at, Vec2(1, 1) * (flake.near > 1.25 ? 2 : 1)}, white);
    }
}

void Snowfall::_draw_frost(Canvas& canvas) const {
    double in = std::round(std::lerp(10, _frost.height(), cold)), out = in - _frost.height(), wide = _frost.width();
    Color tint(1, 1, 1, std::min(0.35 + 0.6 * cold, 1.0));
    for (double x = 0; x < _screen.x; x += wide) {
        canvas.region(_frost, {x, out, wide, _frost.height()}, {{}, _frost.size()}, tint);
        canvas.region(_frost, {x, _screen.y - in, wide, -_frost.height()}, {{}, _frost.size()}, tint);
    }
    for (double y = 0; y < _screen.y; y += wide) {
        canvas.region(_frost, {out, y, _frost.height(), wide}, {{}, _frost.size()}, tint, true);
        canvas.region(_frost, {_screen.x - in, y, -_frost.height(), wide}, {{}, _frost.size()}, tint, true);
    }
}

// Draws two arrows, one behind the other, in the direction of the wind.
void Snowfall::_draw_arrows(Canvas& canvas) const {
    Vec2 side = toward.orthogonal(), middle = _screen / 2 - Vec2(0, 20);
    double reach = 0.3 * std::min(_screen.x, _screen.y), beat = 0.6 + 0.4 * std::sin(12 * _clock);
    for (int i : {0, 1}) {
        double alpha = beat * (1 - 0.35 * i);
        Color light(0.88, 0.96, 1.0, alpha), dark(0.1, 0.2, 0.35, alpha);
        Vec2 at = middle + toward * (58 * i - reach);
        Vec2 tail = at - toward * 22;
        Vec2 arrow[] = {at + toward * 30, at + side * 24, at + side * 6, tail + side * 6,
                        tail - side * 6,  at - side * 6,  at - side * 24};
        canvas.polygon(arrow, light);
        canvas.polyline(arrow, dark, 2, true);
    }
}
