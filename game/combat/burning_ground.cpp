#include "game/combat/burning_ground.h"

#include "game/combat/combat.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/strips/fx_sheet.h"
#include "game/ground/light_source.h"

using chance::from;

void BurningGround::_ready() {
    if (art)
        return _light_flames();
    LightSource::attach(this, poison ? Color(0.5, 0.9, 0.25) : Color(1.0, 0.5, 0.15), radius * 2, poison ? 0.6 : 0.8,
                        0.2);
    for (int i = 0; i < 6; i++)
        _spots.push_back(
            {(on_ground(chance::angle()) * (std::sqrt(from(0, 1)) * radius * 0.8)).round(), chance::angle()});
}

void BurningGround::_light_flames() {
    FxArt::follow(this, art, radius * 1.8, 0.8, 0.25);
    int n = std::clamp(int(radius * radius / 110), 5, 16);
    for (int i = 0; i < n; i++) {
        double out = std::sqrt((i % 3 + 0.5 + 0.5 * from(0, 1)) / 3) * 0.85 * radius;
        _flames.push_back(FxArt::flame(this, (on_ground(TAU * (i + 0.6 * from(0, 1)) / n) * out).round(), art));
    }
}

void BurningGround::_frame(double delta) {
    if (delta <= 0)
        return;
    _age += delta;
    if (_age >= duration)
        return queue_free();
    if (art) {
        _smoke_in -= delta;
        if (_smoke_in <= 0)
            _smoke();
        if (double left = duration - _age; left < 0.6)
            for (size_t i = size_t(std::ceil(double(_flames.size()) * left / 0.6)); i < _flames.size(); i++)
                if (_flames[i])
                    _flames[i]->hide();
    } else {
        queue_redraw();
    }
    _next -= delta;
    if (_next > 0)
        return;
    _next = TICK;
    for (Actor* enemy : Combat::in_circle(global_position(), radius)) {
        if (deal)
            deal(enemy);
        else
            enemy->take_damage({damage, false, global_position(), src});
    }
}

void BurningGround::_smoke() {
    _smoke_in = 0.12;
    const Ref<FxSheet>& flame = _flames[size_t(from(0, double(_flames.size()) - 0.01))];
    if (!flame)
        return;
    constexpr double LONG = 1.8;
    bool toxic = art == "toxic"_id;
    Vec2 at = flame->position() + Vec2(0, 11);
    if (FxAtmos::n(1) > 0)
        FxAtmos::make(global_position(), false)
            .add(FxAtmos::PUFF, at, {from(-3, 3), 0}, from(1.4, 2.2) * LONG, 2, from(5, 9),
                 toxic ? FxAtmos::HAZE[art] : FxAtmos::FIRE_SMOKE, 0, from(10, 16), from(10, 20), 5, 1, 1.5);
    for (int i = FxAtmos::n(2); i > 0; i--)
        FxAtmos::make(global_position(), true)
            .add(FxAtmos::DOT, at + Vec2(from(-4, 4), 0), {}, from(0.8, 1.4) * LONG, chance::of(0.3) ? 2 : 1, 1,
                 FxAtmos::MOTE[art], 0, from(4, 12), from(14, 30), 8, 1, 2, 0.4);
}

void BurningGround::_draw(Canvas& canvas) {
    if (art || (duration - _age < 0.5 && int(_age * 16) % 2 == 0))
        return;
    canvas.set_transform({}, 0, {1, 0.5});
    canvas.circle({}, radius, poison ? Color(0.16, 0.22, 0.04, 0.55) : Color(0.35, 0.08, 0.02, 0.5));
    canvas.ring({}, radius, poison ? Color(0.55, 0.85, 0.2, 0.7) : Color(1.0, 0.45, 0.1, 0.7));
    canvas.set_transform(Vec2());
    for (const Spot& spot : _spots) {
        if (poison) {
            double k = std::fmod(1.6 * _age + spot.phase, 1);
            if (k < 0.8)
                canvas.rect({spot.at, k > 0.4 ? Vec2(2, 2) : Vec2(1, 1)}, {0.65, 0.95, 0.3, 0.9});
            else
                for (int x : {-1, 2})
                    canvas.rect({spot.at + Vec2(x, 0), {1, 1}}, {0.8, 1.0, 0.5, 0.8});
        } else {
            double h = std::round(3 + 2 * std::sin(9 * _age + spot.phase));
            canvas.rect({spot.at - Vec2(0, h), {1, h}}, {1.0, 0.6, 0.15, 0.85});
            canvas.rect({spot.at - Vec2(0, h + 1), {1, 1}}, {1.0, 0.95, 0.5, 0.9});
        }
    }
}
