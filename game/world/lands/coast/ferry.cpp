#include "game/world/lands/coast/ferry.h"

#include "engine/canvas/sprite.h"
#include "engine/tree/clock.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

Ferry::Ferry(Vec2 a, Vec2 b, Vec2 land_a, Vec2 land_b) : _berth{a, b}, _land{land_a, land_b} { set_position(a); }

void Ferry::_ready() {
    _picture = add_child(new Sprite);
    _picture->texture = Texture::load("assets/quest/ferry.png");
    _picture->offset = {-std::round(_picture->texture.width() / 2.0), 6.0 - _picture->texture.height()};
}

Vec2 Ferry::seat() const { return position() + Vec2(_picture->flip_h ? -6 : 6, -3); }

void Ferry::_tick(double delta) {
    auto* hero = static_cast<Player*>(Combat::player.get());
    if (_rider && _rider->riding != this)  // for example, the hero has gone to another level
        _rider = nullptr;
    if (!hero || (!_rider && hero->position().distance_to(position()) > RUNS_WITHIN))
        return;
    if (_rider && _rider->dead)
        _put_ashore(position().distance_to(_land[0]) <= position().distance_to(_land[1]) ? 0 : 1);
    _moving ? _cross(delta) : _wait(delta, hero);
    _picture->set_position({0, std::round(std::sin(double(Clock::ms()) * 0.003))});
}

void Ferry::_wait(double delta, Player* hero) {
    _docked += delta;
    if (!_rider && !hero->dead && !hero->riding) {
        if (hero->position().distance_to((_berth[_came] + _land[_came]) / 2) > 2 * BOARD)
            _takes_hero = true;
        if (_takes_hero && hero->position().distance_to((position() + _land[_side]) / 2) <= BOARD) {
            _rider = hero;
            _takes_hero = false;
            hero->board(this);
            FxLib::splash(position(), 0.8);
        }
    }
    if (_docked < DOCK)
        return;
    _docked = 0;
    _moving = true;
    _side = 1 - _side;
    if (_rider)
        Sfx::play("water_splash", -10, 0.1);
}

void Ferry::_cross(double delta) {
    Vec2 to = _berth[_side];
    double step = SPEED * delta;
    if (position().distance_to(to) > step) {
        Vec2 dir = position().direction_to(to);
        if (dir.x != 0)
            _picture->flip_h = dir.x < 0;
        return set_position(position() + dir * step);
    }
    set_position(to);
    _moving = false;
    _docked = 0;
    if (_rider)
        _put_ashore(_side);
}

void Ferry::_put_ashore(int side) {
    if (Player* rider = std::exchange(_rider, nullptr)) {
        _came = side;
        rider->unboard(_land[side]);
        FxLib::splash(_land[side], 0.6);
    }
}
