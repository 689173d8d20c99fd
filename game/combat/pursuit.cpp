#include "game/combat/pursuit.h"

#include "game/combat/combat.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_atmos.h"
#include "game/fx/fx_sheet.h"

Pursuit* Pursuit::skull(Vec2 from, Actor* target, double speed, Land land) {
    constexpr int FRAMES = 4;
    auto* skull = new Pursuit;
    skull->_target = target;
    skull->_goal = target->global_position();
    skull->_speed = speed;
    skull->_land = std::move(land);
    skull->_look = skull->add_child(new FxSheet);
    skull->_look->texture = FxArt::tex("toxic"_id, "p_spirit"_id, 20, 16, FRAMES);
    skull->_look->frames = FRAMES;
    skull->_look->loop = true;
    skull->_look->additive = false;
    return Combat::add_air(skull, from);
}

void Pursuit::_frame(double delta) {
    _age += delta;
    if (_target)
        _goal = _target->global_position();
    Vec2 way = _goal - Vec2(0, LIFT) - global_position();
    double step = _speed * delta;
    bool there = _age >= MAX_TIME || way.length() <= step;
    set_global_position(global_position() + (way.length() <= step ? way : way.normalized() * step));
    _look->angle = way.x < 0 ? 0 : way.angle();
    _look->flip_x = way.x < 0;
    FxAtmos::motes(global_position(), 4, 1, "toxic"_id);
    if (!there)
        return;
    _land(global_position() + Vec2(0, LIFT));
    queue_free();
}
