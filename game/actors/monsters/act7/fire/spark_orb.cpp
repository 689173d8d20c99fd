#include "game/actors/monsters/act7/fire/spark_orb.h"

#include "game/combat/combat.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_bits.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/looks/demon_fx.h"
#include "game/fx/strips/fx_sheet.h"

using chance::from;

void SparkOrb::_enter() {
    _sheet = new FxSheet;
    _sheet->texture = DemonFx::tex("spark_orb"_id, 25, 25, 4, "ember"_id);
    _sheet->fps = 10;
    _sheet->loop = true;
    _sheet->additive = false;
    _sheet->set_position({0, -HEIGHT});
    _halo = DemonFx::glow(this, 46, 0.55, 0, {0, -HEIGHT}, DemonFx::ORB);
    add_child(_sheet);
    _core = DemonFx::glow(this, 14, 0.9, 0, {0, -HEIGHT}, {1, 0.98, 0.88});
    _light = DemonFx::light(global_position(), light_radius, 1.4, 0, FxLight::FOLLOW, DemonFx::ORB);
    _light->flicker = 0.08;
    _light->pool = 1.3;
    _light->follow = this;
}

void SparkOrb::_exit() {
    if (_light)
        _light->stop();
}

void SparkOrb::_draw(Canvas& canvas) {
    constexpr int EMBERS = 36;
    for (int i = 0; i < EMBERS; i++) {
        double turn = TAU * i / EMBERS + 0.15 * _clock, beat = 0.5 + 0.5 * std::sin(5 * _clock + 2.4 * i);
        canvas.rect({(Vec2::from_angle(turn) * safe_radius).round() - Vec2(1, 1), {i % 3 ? 2 : 3, 2}},
                    Color(DemonFx::ORB, 0.45 + 0.45 * beat));
    }
}

void SparkOrb::burst_in() {
    Vec2 at = global_position();
    FxArt::bits(at - Vec2(0, HEIGHT), "ember"_id, "spark"_id, 16, {60, 160}, {0.2, 0.4});
    DemonFx::light(at, 1.3 * light_radius, 1.6, 0.8, FxLight::FLASH, DemonFx::ORB);
    FxAtmos::motes(at, 18, 14, "fire"_id, 0.6, 40, HEIGHT);
}

void SparkOrb::vanish() { free_now(); }

void SparkOrb::_frame(double delta) {
    _clock += delta;
    queue_redraw();
    double beat = 0.5 + 0.5 * std::sin(7 * _clock) * std::sin(2.3 * _clock + 1), pop = std::fmod(_clock, 1.7) < 0.08;
    _halo->strength = 0.45 + 0.2 * beat + 0.25 * pop;
    _halo->radius = 42 + 6 * beat + 8 * pop;
    _core->strength = 0.8 + 0.2 * beat + 0.2 * pop;
    _halo->queue_redraw();
    _core->queue_redraw();
    _sheet->set_position({0, -HEIGHT + std::round(1.5 * std::sin(3 * _clock))});
    if ((_spark -= delta) > 0)
        return;
    _spark = from(0.06, 0.16);
    auto* sparks = new FxBits;
    sparks->texture = DemonFx::tex("spark"_id, 6, 3, 3, "ember"_id);
    sparks->drag = 2.5;
    sparks->gravity = 260;
    sparks->align = true;
    for (int i = 0, n = FxLib::n(1 + int(from(0, 3))); i < n; i++) {
        Vec2 out = on_ground(chance::angle());
        sparks->emit(out * 3, out * from(60, 130), from(0.25, 0.45), from(20, 70), 0, HEIGHT);
    }
    Combat::add_air(sparks, global_position());
    if (FxAtmos::n(1) > 0)
        FxAtmos::make(global_position(), true)
            .add(FxAtmos::DOT, {from(-6, 6), 0}, {from(-6, 6), 0}, from(0.8, 1.4), 1, 1, FxAtmos::EMBER, 0, HEIGHT, 14);
}
