#include "game/actors/monsters/arena_rim.h"

#include "engine/canvas/canvas.h"
#include "game/actors/monsters/boss.h"

void ArenaRim::_frame(double) {
    if (!_boss || _boss->dead || !_boss->aware)
        return queue_free();
    modulate.a = float(std::clamp(1 - std::fabs(_hero.length() - _boss->arena_radius) / NEAR, 0.0, 1.0));
    queue_redraw();
}

void ArenaRim::_tick(double) {
    constexpr double PUSHED = 20;  // px/s; if a knockback moves the hero more slowly than this, he leaves by himself
    constexpr double JUMP = 32;    // px; a hero who moves farther in one tick wasn't pushed, but leapt or teleported
    Actor* hero = Combat::player;
    if (!_boss || !hero)
        return;
    Vec2 now = hero->global_position() - global_position(), before = std::exchange(_hero, now);
    bool was_inside = std::exchange(_inside, _boss->player_in_arena());
    if (!was_inside || _inside || hero->dead || hero->knock_speed() < PUSHED || now.distance_to(before) > JUMP)
        return;
    hero->stop_knock();
    hero->set_position(hero->position() + before - now);
    _hero = before;
    _inside = true;
}

void ArenaRim::_draw(Canvas& canvas) {
    if (!_boss || !_drawn || modulate.a <= 0)
        return;
    // The dashes fade towards both ends of the arc, because an arc that ends abruptly looks like an object.
    constexpr int DASHES = 15;
    constexpr double STEP = 2 * HALF / DASHES;
    double r = _boss->arena_radius;
    Color color = _hero.length() < r ? Color(1, 0.86, 0.45) : Color(1, 0.4, 0.3);
    for (int i = -DASHES / 2; i <= DASHES / 2; i++) {
        double middle = _hero.angle() + i * STEP, seen = std::cos(PI * i / (DASHES + 1));
        canvas.arc({}, r, middle - 0.3 * STEP, middle + 0.3 * STEP, 3, Color(0, 0, 0, 0.35 * seen), 4);
        canvas.arc({}, r, middle - 0.3 * STEP, middle + 0.3 * STEP, 3, color.with_alpha(0.9 * seen), 2);
    }
}
