#include "game/actors/monsters/elites/barnacle_guard.h"

#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/coast/tide.h"

void BarnacleGuard::_setup() {
    Charger::_setup();
    shield = shield_max = max_life * prm("shield"_id, 0.5);
}

Vec2 BarnacleGuard::_think(double delta, Actor* target) {
    _wet = Tide::current && Tide::current->wet(MapGrid::cell_of(global_position()));
    if (_wet && shield < shield_max) {
        shield = std::min(shield + shield_max * prm("shield_regen"_id, 0.15) * delta, shield_max);
        if (Random::shared().chance(2 * delta))
            FxLib::bubbles(global_position(), 2, radius);
    }
    return Charger::_think(delta, target);
}

double BarnacleGuard::_modify_incoming(double amount, Vec2) {
    if (shield <= 0)
        return amount;
    double taken = std::min(shield, amount);
    shield -= taken;
    Sfx::play("shield_block"_id, -4);
    FxLib::sparks(center() + Vec2(facing * radius, 0), Vec2(facing, 0), 4);
    if (shield <= 0) {
        Sfx::play("ice_shatter"_id, -2);
        FxLib::dust_ring(global_position(), 12);
    }
    return amount - taken;
}

void BarnacleGuard::_draw_overlay(Canvas& canvas) {
    if (shield <= 0)
        return;
    double y = -body_height - 9;
    canvas.rect({-10, y - 1, 20, 3}, {0, 0, 0, 0.55});
    canvas.rect({-9, y, std::round(18 * shield / shield_max), 1},
                _wet ? Color(0.65, 0.95, 1.0) : Color(0.45, 0.62, 0.66));
}
