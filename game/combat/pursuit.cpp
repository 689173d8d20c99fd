#include "game/combat/pursuit.h"

#include "game/combat/combat.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_atmos.h"
#include "game/fx/fx_sheet.h"

Pursuit* Pursuit::skull(Vec2 from, Actor* target, double speed, Land land) {
    auto* skull = new Pursuit;
    skull->_target = target;
    skull->_goal = target->global_position();
    skull->_speed = speed;
    skull->_land = std::move(land);
    skull->_show("toxic"_id, "p_spirit"_id, 20, 16, 4);
    return Combat::add_air(skull, from);
}

Pursuit* Pursuit::spire(Actor* target, double seconds, Land land) {
    auto* spire = new Pursuit;
    spire->_target = target;
    spire->_goal = target->global_position();
    spire->_fall = seconds;
    spire->_land = std::move(land);
    spire->_show("cold"_id, "p_ice"_id, 28, 10, 2);
    spire->_look->angle = PI / 2;
    spire->_look->set_scale(1.6);
    return Combat::add_air(spire, spire->_goal - Vec2(0, FALL));
}

void Pursuit::_show(Id family, Id strip, int w, int h, int frames) {
    _look = new FxSheet;
    _look->texture = FxArt::tex(family, strip, w, h, frames);
    _look->frames = frames;
    _look->loop = true;
    _look->additive = false;
    add_child(_look);
}

void Pursuit::_frame(double delta) {
    _age += delta;
    if (_target)
        _goal = _target->global_position();
    bool there = _age >= (_speed > 0 ? MAX_TIME : _fall);
    if (_speed > 0) {
        Vec2 way = _goal - Vec2(0, LIFT) - global_position();
        double step = _speed * delta;
        there = there || way.length() <= step;
        set_global_position(global_position() + (way.length() <= step ? way : way.normalized() * step));
        _look->angle = way.x < 0 ? 0 : way.angle();
        _look->flip_x = way.x < 0;
        FxAtmos::motes(global_position(), 4, 1, "toxic"_id);
    } else {
        double k = std::min(_age / _fall, 1.0);
        set_global_position(_goal - Vec2(0, FALL * (1 - k * k)));
    }
    if (!there)
        return;
    _land(_speed > 0 ? global_position() + Vec2(0, LIFT) : _goal);
    queue_free();
}
