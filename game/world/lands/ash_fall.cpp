#include "game/world/lands/ash_fall.h"

#include "game/quests/quests.h"

void AshFall::build(Level&) {
    if (Quests::done("furnace_lord"))  // the furnace is out, so no more ash falls
        return hide();
    z = 4;
    Random random(hash_text("ash"));
    for (int i = 0; i < FLAKES; i++) {
        double x = random.range(-BOX.x / 2, BOX.x / 2), y = random.range(-BOX.y / 2, BOX.y / 2);
        _flakes.push_back({{x, y}, random.range(10, 26)});
    }
}

void AshFall::_move(double seconds) {
    for (size_t i = 0; i < _flakes.size(); i++) {
        Vec2& at = _flakes[i].at;
        at += seconds * Vec2(3 * std::sin(0.7 * _clock + double(i)) - 4, _flakes[i].speed);
        if (at.y > BOX.y / 2)
            at.y -= BOX.y;
        if (at.x < -BOX.x / 2)
            at.x += BOX.x;
    }
}

void AshFall::_draw_over(Canvas& canvas, Rect seen) {
    Vec2 middle = seen.center().round();
    for (const Flake& flake : _flakes) {
        bool near = flake.speed > 18;
        canvas.rect({(middle + flake.at).round(), {near ? 2 : 1, 1}},
                    near ? Color(0.95, 0.93, 0.9, 0.95) : Color(0.75, 0.72, 0.7, 0.8));
    }
}
