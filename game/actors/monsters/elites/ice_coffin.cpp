#include "game/actors/monsters/elites/ice_coffin.h"

#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"

void IceCoffin::_setup() {
    Melee::_setup();
    if (thawed)
        return;
    move_speed = tiles("ice_speed"_id, 0.9);
    if (!Frost::current)
        _open(false);
}

Vec2 IceCoffin::_think(double delta, Actor* target) {
    if (!thawed) {
        _warm = _in_warmth();
        if (_warm) {
            melt += delta / prm("melt_time"_id, 3.5);
            if (Random::shared().chance(8 * delta))
                FxLib::dust(global_position(), 1, radius);
            if (melt >= 1) {
                _open(true);
                return {};
            }
        } else {
            melt = std::max(melt - prm("refreeze"_id, 0.08) * delta, 0.0);
        }
    }
    return Melee::_think(delta, target);
}

bool IceCoffin::_in_warmth() const {
    if (!Frost::current)
        return true;
    for (Campfire* fire : Frost::current->fires)
        if (fire && fire->warms(global_position()))
            return true;
    return false;
}

void IceCoffin::_open(bool loud) {
    thawed = true;
    melt = 1;
    move_speed = tiles("open_speed"_id, 1.9);
    anim->set_base(Texture::load("assets/placeholder/monsters/ice_coffin_open.png"));
    if (!loud)
        return;
    FxLib::ice_shatter(center());
    FxLib::dust_ring(global_position(), 14, 10, 70);
    FxLib::glow(center(), 24, {0.75, 0.9, 1.0});
    GameFeel::shake(0.3);
    anim->flash(0.12);
    stun(0.7);
}

double IceCoffin::_modify_incoming(double amount, Vec2 from) {
    if (thawed)
        return amount;
    if (_clock - _spark_at >= 0.25) {
        _spark_at = _clock;
        Sfx::play("shield_block"_id, -6);
        FxLib::sparks(center(), global_position().direction_to(from), 4);
    }
    return amount * prm("ice_take"_id, 0.1);
}

void IceCoffin::_draw_overlay(Canvas& canvas) {
    if (thawed)
        return;
    double y = -body_height - 9;
    canvas.rect({-11, y - 1, 22, 3}, {0, 0, 0, 0.55});
    canvas.rect({-10, y, std::round(20 * (1 - melt)), 1}, _warm ? Color(1.0, 0.65, 0.3) : Color(0.7, 0.92, 1.0));
}
