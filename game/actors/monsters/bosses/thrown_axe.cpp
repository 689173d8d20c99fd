#include "game/actors/monsters/bosses/thrown_axe.h"

#include "game/actors/monsters/monster.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

ThrownAxe::ThrownAxe(Monster* thrower, Vec2 dir, double speed, double length, double ratio)
    : Sprite("assets/tiles/shared/act6_axe.png"),
      _thrower(thrower),
      _dir(dir),
      _speed(speed),
      _left(length),
      _ratio(ratio) {}

void ThrownAxe::_tick(double delta) {
    if (!_thrower)
        return queue_free();
    _clock += delta;
    _left -= _speed * delta;
    set_position(position() + _dir * (_speed * delta));
    set_rotation(std::floor(_clock * 14) * PI / 2);
    Vec2 here = global_position();
    Actor* hero = Combat::player;
    Vec2 way = hero ? hero->global_position() - here : Vec2();
    // The axe doesn't hit a hero who stands beyond the end of the warning on the ground.
    if (hero && !hero->dead && way.length() <= hero->radius + 10 && way.dot(_dir) <= _left + hero->radius) {
        _thrower->hit_player(hero, _ratio, 8, _dir, "axe"_id);
        FxLib::sparks(here, _dir, 6);
        queue_free();
    } else if (_left <= 0 || !Combat::is_walkable(here)) {
        FxLib::dust(here, 4);
        Sfx::play("swing_light"_id, -12);
        queue_free();
    }
}
