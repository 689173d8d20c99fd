#include "game/world/lands/ship/powder_gun.h"

#include "engine/canvas/sprite.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/combat/kill_instantly.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/world/lands/land_host.h"
#include "game/world/lands/ship/cannon_shot.h"
#include "game/world/lands/ship/ladders.h"
#include "game/world/level.h"

namespace {
constexpr double FUSE = 1.5, SPARKS = 1.0 / 6;  // s from loading to the shot; s between two sparks
constexpr double SHOT = 7 * ShipPart::TILE, SHOT_WIDTH = 1.2 * ShipPart::TILE;
constexpr Vec2 BREECH{0, -10}, MUZZLE{12, -10};  // px from the cannon's foot to its rear end and its muzzle
}  // namespace

void PowderGun::_set_up() {
    _put('n');
    Ladders* ladders = Ladders::current;
    if (_done("hold"_id))
        return _set_image(ladders->end('6', Deck::GUNS), "hatch_open");
    ladders->shut('6', "货舱入口被木板钉死了 · 找个火药桶装进旁边那门炮");
    _keg = _put('F');
    _keg_home = _keg->position();
    _keg_offset = _keg->offset;
    _goal_glow = _add_goal_glow(_keg_home);
    _ship->deck_entered.connect(this, [this] {
        if (_fuse > 0 && _hero_on(Deck::GUNS))  // warns of the shot again, because the first warning has been removed
            _light_fuse();
    });
}

Vec2 PowderGun::_gun_position() const { return _spot('n') + Vec2(0, 10); }

void PowderGun::_exit() {
    _put_back();
    ShipPart::_exit();
}

void PowderGun::run(double) {
    if (Player* hero = host->player; _carried && (!hero || hero->dead))
        _put_back();
}

void PowderGun::live(double delta, Player* hero) {
    if (!_keg || _done("hold"_id))
        return;
    if (_carried && !_hero_on(Deck::GUNS))  // the keg can't be carried to another deck
        return _put_back();
    if (!_hero_on(Deck::GUNS))
        return;
    if (_fuse > 0)
        _burn_fuse(delta);
    else if (_carried)
        _carry(hero);
    else if (_hero_near(_keg_home + BREECH))
        _lift();
}

void PowderGun::_lift() {
    _carried = true;
    _goal_glow->set_position(_gun_position());
    Sfx::play("pickup"_id);
    _say("抱起了火药桶 · 抱到货舱入口那门炮旁边", 2.4);
}

void PowderGun::_carry(Player* hero) {
    _keg->set_position(hero->position() + Vec2(0, 1));  // drawn in front of the hero
    _keg->offset.y = float(_keg_offset.y - hero->body_height - 6 - hero->air_height());
    if (_hero_near(_gun_position(), USE_R + 8))
        _load();
}

void PowderGun::_put_back() {
    if (!_carried)
        return;
    _carried = false;
    if (_goal_glow)
        _goal_glow->set_position(_keg_home);
    if (_keg) {
        _keg->set_position(_keg_home);
        _keg->offset = _keg_offset;
    }
}

void PowderGun::_load() {
    _put_back();
    _keg->hide();
    _goal_glow->set_position(_gun_position());  // `_put_back` has moved the glow to `_keg_home`
    _light_fuse();
}

void PowderGun::_light_fuse() {
    _fuse = FUSE;
    Sfx::play("blast_fuse"_id);
    _say("火药装好了 · 离开炮口前面！", 2);
    FxTelegraph::line(_gun_position() + BREECH, {1, 0}, SHOT, SHOT_WIDTH, FUSE);
}

void PowderGun::_burn_fuse(double delta) {
    double before = _fuse;
    _fuse -= delta;
    if (int(before / SPARKS) != int(_fuse / SPARKS))
        FxLib::sparks(_gun_position() + Vec2(-10, -16), {0, -1}, 3);
    if (_fuse <= 0)
        _fire();
}

void PowderGun::_fire() {
    Vec2 muzzle = _gun_position() + MUZZLE, red = _gun_position() + BREECH;
    CannonShot::fire(muzzle, {1, 0}, SHOT, 18);
    Sfx::play("plank_break"_id);
    GameFeel::shake(0.45);
    for (Actor* body : Combat::everybody()) {
        Vec2 at = body->position();
        if (at.x > muzzle.x - 8 && at.x < red.x + SHOT + body->radius &&
            std::abs(at.y - red.y) < SHOT_WIDTH / 2 + body->radius)
            kill_instantly(body, "gun_muzzle"_id);
    }
    Ladders* ladders = Ladders::current;
    Sprite* boards = ladders->end('6', Deck::GUNS);
    FxShards::burst_texture(boards->texture, boards->position(), boards->offset, 1, 0, {1, 0}, 0.8);
    _set_image(boards, "hatch_open");
    ladders->open('6');
    _keg->queue_free();
    _goal_glow->queue_free();
    _say("木板轰开了 · 下面是货舱", 2.4);
    _ship->deeds.mark_done("hold"_id);
}
