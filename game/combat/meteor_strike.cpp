#include "game/combat/meteor_strike.h"

#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_bits.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_spell.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/fx_light.h"
#include "game/fx/strips/fx_sheet.h"

using chance::from;

static FxSheet* looping(const Texture& strip, bool additive, double fps) {
    auto* sheet = new FxSheet;
    sheet->texture = strip;
    sheet->loop = true;
    sheet->fps = fps;
    sheet->additive = additive;
    return Combat::add_air(sheet, {});
}

void MeteorStrike::_ready() {
    z = 1;
    _light = FxArt::grow(global_position(), "fire", radius * 1.6, 1.3, delay);
    _tail = looping(FxArt::tex("fire", "p_meteor", 32, 48, 4), true, 15);
    _rock = looping(FxArt::tex("meteor", "rock", 16, 16, 4), false, 10);
    _place(0);
}

void MeteorStrike::_exit() {
    for (const Ref<FxSheet>& sheet : {_tail, _rock})
        if (sheet)
            sheet->queue_free();
}

void MeteorStrike::_place(double progress) {
    _rock_position = (global_position() + FROM.lerp({0, -6}, progress * progress)).round();
    if (_rock)
        _rock->set_position(_rock_position);
    if (_tail)
        _tail->set_position((_rock_position + Vec2(16, 24) - Vec2(9, 39)).round());
}

void MeteorStrike::_frame(double delta) {
    if (delta <= 0)
        return;
    _age += delta;
    if (_age >= delay)
        return _land();
    _place(std::clamp(_age / delay, 0.0, 1.0));
    _emit_flames();
    queue_redraw();
}

void MeteorStrike::_emit_flames() {
    Vec2 back = FROM.normalized();
    bool first = !_embers;
    if (first) {
        _embers = new FxBits;
        _embers->texture = FxArt::tex("fire", "ember", 3, 3, 3);
        _embers->drag = 2;
        _embers->lift = 40;
    }
    for (int i = FxLib::n(3); i > 0; i--)
        _embers->emit(_rock_position + back * from(4, 12) + Vec2(from(-5, 5), from(-5, 5)),
                      back * from(20, 60) + Vec2(from(-15, 15), 0), from(0.3, 0.6));
    if (first)
        Combat::add_air(_embers.get(), {});
    FxAtmos::Emit flare = FxAtmos::make(_rock_position, true), smoke = FxAtmos::make(_rock_position, false);
    for (int i = FxAtmos::n(2); i > 0; i--) {
        Vec2 at = back * from(6, 16);
        flare.add(FxAtmos::FLARE, at, back * from(10, 30), from(0.25, 0.4), from(4, 6), from(2, 3),
                  FxAtmos::FIRE_FLARE_SOFT);
        smoke.add(FxAtmos::PUFF, at + back * 8, back * from(5, 15), from(1.0, 1.6) * 1.8, 2, from(5, 8),
                  FxAtmos::FIRE_SMOKE, 0, 0, 4);
    }
}

void MeteorStrike::_land() {
    Vec2 here = global_position();
    if (_light)
        _light->stop();
    FxArt::meteor_impact(here, radius);
    FxSpell::feel(2, {0, 1}, "fire");
    Sfx::play("meteor_impact"_id, 0, 0.05);
    Combat::smash_circle(here, radius);
    queue_free();
    if (on_land)
        on_land(here, radius);
}

void MeteorStrike::_draw(Canvas& canvas) {
    int cell = std::min(int(_age / std::max(delay, 0.001) * 4), 3);
    canvas.region(FxArt::tex("meteor", "shadow", 48, 16, 4), {-24, -8, 48, 16}, {cell * 48, 0, 48, 16});
}
