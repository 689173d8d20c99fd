#include "game/actors/monsters/act7/fire/giant_fireball.h"

#include "game/core/sfx.h"
#include "game/fx/looks/demon_fx.h"
#include "game/fx/strips/fx_sheet.h"

void GiantFireball::_enter() {
    Vec2 way = (target - start + Vec2(0, start_z)).normalized();
    DemonFx::glow(this, 64, 0.7, 0.2);
    _ball = new FxSheet;
    _ball->texture = DemonFx::tex("p_demon_giant"_id, 56, 32, 4);
    _ball->fps = 12;
    _ball->loop = true;
    _ball->additive = false;
    _ball->angle = way.angle();
    _ball->flip_y = way.x < 0;
    _ball->set_position((-way * HEAD).round());
    add_child(_ball);
    DemonFx::glow(this, 20, 0.55, 0.1, {}, DemonFx::PALE);
    _light = DemonFx::light(start, 80, 0.8, 0, FxLight::FOLLOW);
    _light->flicker = 0.2;
    Sfx::play("meteor_fall"_id, 2);
    _place(0);
}

void GiantFireball::_exit() {
    if (_light)
        _light->stop();
}

void GiantFireball::_place(double k) {
    double fallen = 0.4 * k * k + 0.6 * k;
    Vec2 ground = start.lerp(target, fallen);
    set_position((ground - Vec2(0, start_z * (1 - fallen))).round());
    if (!_light)
        return;
    _light->set_position(ground);
    _light->radius = lerp(80, 150, fallen);
    _light->energy = lerp(0.8, 1.8, fallen);
}

void GiantFireball::_frame(double delta) {
    _age += delta;
    double k = std::clamp(_age / std::max(flight, 0.01), 0.0, 1.0);
    _place(k);
    if (k >= 1) {
        DemonFx::blast(target, radius);
        if (on_land)
            on_land(target);
        return queue_free();
    }
    DemonFx::trail(position(), (target - start + Vec2(0, start_z)).normalized(), 22, 4);
}
