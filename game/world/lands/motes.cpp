#include "game/world/lands/motes.h"

#include "game/defs/region_defs.h"
#include "game/world/level.h"

#include <cmath>

void Motes::build(Level& level) {
    z = 4;
    if (_color.a == 0)
        _color = Color::html(RegionDefs::get_def(level.region).text("motes"));
    // In the abyss a level can have two `Motes`: its own and `AbyssDepth`. With the same seed, the lights of both would
    // be in the same places.
    Random random(hash_of({"motes", _color.r, _color.g, _color.b}));
    for (int i = 0; i < COUNT; i++) {
        double x = random.range(0, BOX.x), y = random.range(0, BOX.y), phase = random.range(0, TAU);
        _motes.push_back({{x, y}, phase, random.range(2, 7)});
    }
}

void Motes::_draw_over(Canvas& canvas, Rect seen) {
    Vec2 corner = seen.center() - BOX / 2;
    auto within = [](double place, double from, double size) {
        return from + std::fmod(std::fmod(place - from, size) + size, size);
    };
    for (const Mote& mote : _motes) {
        double bright = std::sin(0.8 * _clock + mote.phase) * 0.5 + 0.5;
        if (bright < 0.15)
            continue;
        Vec2 at(within(mote.at.x + 9 * std::sin(0.35 * _clock + mote.phase), corner.x, BOX.x),
                within(mote.at.y - mote.speed * _clock, corner.y, BOX.y));
        at = at.round();
        canvas.rect({at - Vec2(1, 1), {4, 4}}, Color(_color, 0.16 * bright));
        canvas.rect({at, {2, mote.speed > 4 ? 2.0 : 1.0}}, Color(_color, 0.35 + 0.6 * bright));
    }
}
