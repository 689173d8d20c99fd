#include "game/actors/monsters/act8/crew_row.h"

#include "game/combat/combat.h"
#include "game/fx/chance.h"

CrewRow::CrewRow(Monster* boss, int count, double speed, double ratio)
    : _boss(boss),
      _count(count),
      _gap(Random::shared().whole(0, count - 1)),
      _speed(speed),
      _ratio(ratio),
      _image(Texture::load("assets/placeholder/monsters/captain_crew.png")) {}

void CrewRow::_frame(double delta) {
    _age += delta;
    if (!_boss || _boss->dead || _walked() >= DISTANCE)
        return queue_free();
    queue_redraw();
    if (_age < FADE_TIME)
        return;
    for (int i = 0; i < _count; i++)
        for (Actor* target : Combat::friends())
            if (i != _gap &&
                target->global_position().distance_to(global_position() + _member(i)) < target->radius + REACH &&
                _already_hit.add(target))
                _boss->hit_player(target, _ratio, Monster::TILE, {1, 0});
}

void CrewRow::_draw(Canvas& canvas) {
    Vec2 feet(_image.width() / 2.0, _image.height());
    double a = std::min(_age / FADE_TIME, 1.0) * 0.8;
    for (int i = 0; i < _count; i++)
        if (i != _gap)
            canvas.texture(_image, (_member(i) - feet + Vec2(0, std::round(std::sin(_age * 6 + i)))).round(),
                           {1, 1, 1, float(a)});
}
