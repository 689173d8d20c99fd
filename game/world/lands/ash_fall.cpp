#include "game/world/lands/ash_fall.h"

#include "engine/canvas/view.h"
#include "game/quests/quests.h"

void AshFall::build(Level&) {
    if (Quests::done("furnace_lord"))                   // the furnace is out
        return;
    z = 4;
    Random random(hash_text("ash"));
    for (int i = 0; i < FLAKES; i++) {
        double x = random.range(-BOX.x / 2, BOX.x / 2), y = random.range(-BOX.y / 2, BOX.y / 2);
        _flakes.push_back({{x, y}, random.range(10, 26)});
    }
}

void AshFall::run(double delta) {
    _clock += delta;
    if (_flakes.empty() || (_since += delta) < STEP)
        return;
    _since = std::min(_since - STEP, STEP);
    for (size_t i = 0; i < _flakes.size(); i++) {
        Vec2& at = _flakes[i].at;
        at += STEP * Vec2(3 * std::sin(0.7 * _clock + double(i)) - 4, _flakes[i].speed);
        if (at.y > BOX.y / 2)
            at.y -= BOX.y;
        if (at.x < -BOX.x / 2)
            at.x += BOX.x;
    }
    queue_redraw();
}

void AshFall::_draw(Canvas& canvas) {
    View* land = view();
    if (!land)
        return;
    Vec2 middle = land->world_rect().center().round();
    for (const Flake& flake : _flakes) {
        bool near = flake.speed > 18;
        canvas.rect({(middle + flake.at).round(), {near ? 2 : 1, 1}}, near ? Color(0.95, 0.93, 0.9, 0.95) : Color(0.75, 0.72, 0.7, 0.8));
    }
}
