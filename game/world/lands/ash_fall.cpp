#include "game/world/lands/ash_fall.h"

#include "game/actors/player/player.h"
#include "game/quests/quests.h"

void AshFall::build(Level&) {
    if (Quests::done("furnace_lord"))                   // the furnace is out
        return;
    z = 4;
    for (int i = 0; i < FLAKES; i++)
        _flakes.push_back({Random::shared().range(0, SCREEN.x), Random::shared().range(0, SCREEN.y)});
}

void AshFall::live(double delta, Player* hero) {
    _clock += delta;
    set_position(hero->position() - SCREEN / 2);
    queue_redraw();
}

void AshFall::_draw(Canvas& canvas) {
    for (size_t i = 0; i < _flakes.size(); i++) {
        double y = std::fmod(_flakes[i].y + _clock * (14 + i % 9) - position().y, SCREEN.y), x = std::fmod(_flakes[i].x + 6 * std::sin(_clock + i) - position().x, SCREEN.x);
        canvas.rect({Vec2(x < 0 ? x + SCREEN.x : x, y < 0 ? y + SCREEN.y : y).round(), {i % 4 ? 1 : 2, 1}}, {0.72, 0.68, 0.66, 0.6});
    }
}
