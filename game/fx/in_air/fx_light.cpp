#include "game/fx/in_air/fx_light.h"

#include "game/fx/chance.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/ground/light_source.h"
#include "game/ground/lighting.h"

static constexpr double POOL_GAIN = 0.55, POOL_REACH = 1.25;
static constexpr double REACH = 1.6, LIGHT_GAIN = 1.25;
static constexpr double FLASH_FALL = 1.4, FADE = 0.25;

void FxLight::_enter() {
    _live.push_back(this);
    while (int(_live.size()) > MAX) {
        auto old = std::find_if(_live.begin(), _live.end() - 1, [](FxLight* light) { return light->curve == FLASH; });
        FxLight* evicted = old == _live.end() - 1 ? _live.front() : *old;
        std::erase(_live, evicted);
        evicted->queue_free();
    }
    material = SoftGlow::material_shared();
    _phase = chance::angle();
    if (!_source)
        _source = LightSource::attach(this, color, radius, 0);
    _shine();
}

void FxLight::_exit() { std::erase(_live, this); }

void FxLight::stop() {
    if (_stopped < 0)
        _stopped = _age;
}

void FxLight::_frame(double delta) {
    if (delta <= 0)
        return;
    _age += delta;
    if (follow.was_set()) {
        if (follow && follow->in_tree()) {
            set_global_position(follow->global_position() + follow_offset);
        } else {
            follow = nullptr;
            stop();
        }
    }
    if ((curve == FLASH && _age >= std::max(life, 0.01)) || (_stopped >= 0 && _age - _stopped >= FADE))
        return queue_free();
    _shine();
}

void FxLight::_shine() {
    double p = _age / std::max(life, 0.01);
    _size = 1;
    switch (curve) {
    case FLASH:
        _brightness = std::pow(std::max(1 - p, 0.0), FLASH_FALL);
        _size = lerp(0.7, 1, std::min(3 * p, 1.0));
        break;
    case GROW:
        p = std::min(p, 1.0);
        _brightness = 0.08 + 0.92 * p * p;
        _size = lerp(0.35, 1, p);
        break;
    case FOLLOW:
    case PULSE:
        _brightness = curve == FOLLOW ? std::min(_age / 0.08, 1.0) : 0.65 + 0.35 * std::sin(3 * _age + _phase);
        if (life > 0 && _age > life)
            stop();
    }
    if (_stopped >= 0)
        _brightness *= 1 - (_age - _stopped) / FADE;
    if (flicker > 0) {
        double wave = (0.6 * std::sin(19 * _age + _phase) + 0.4 * std::sin(31 * _age + 2 * _phase)) * flicker;
        _brightness *= 1 + wave;
        _size *= 1 + 0.25 * wave;
    }
    _brightness = std::max(_brightness, 0.0);
    if (_source) {
        _source->color = color;
        _source->energy = energy * _brightness * LIGHT_GAIN;
        _source->radius = radius * _size * REACH;
    }
    queue_redraw();
}

void FxLight::_draw(Canvas& canvas) {
    if (pool > 0 && _brightness > 0.01)
        SoftGlow::paint(canvas, {}, radius * _size * POOL_REACH, Lighting::SQUASH, color,
                        energy * _brightness * pool * POOL_GAIN);
}
