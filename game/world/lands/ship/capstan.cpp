#include "game/world/lands/ship/capstan.h"

#include "engine/canvas/sprite.h"
#include "game/combat/combat.h"
#include "game/combat/kill_instantly.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/world/lands/ship/chain_whip.h"
#include "game/world/lands/ship/ladders.h"
#include "game/world/level.h"

namespace {
// s. TURN_TIME: turning that lowers the cage; CHAIN_AT: turning after which a swing of the chain is announced;
// CHAIN_WARN: from the announcement until the swing.
constexpr double TURN_TIME = 4, CHAIN_AT[] = {1, 2.6}, CHAIN_WARN = 1.3;
constexpr double CHAIN_R = 2.4 * ShipPart::TILE;
constexpr double CAGE_HIGH = 30;  // px above the deck at which the cage hangs
}  // namespace

void Capstan::_set_up() {
    _capstan = _put('W');
    _cage = _put('K');
    _ship->deck_entered.connect(this, [this] {
        if (std::exchange(_swings_in, 0) > 0)
            _swings--;  // the swing that was announced is cancelled, and will be announced again
    });
    Ladders* ladders = Ladders::current;
    if (_done("cage"_id)) {
        _cage->offset.y += CAGE_HIGH;
        _set_image(_cage, "cage_down");
        if (!_done("key"_id))
            _lay_key();
    }
    if (_done("hatch"_id))
        return _set_image(ladders->end('2', Deck::UPPER), "hatch_open");
    _goal_glow = _add_goal_glow(_goal_position());
    ladders->shut('2', "舱口锁着 · 钥匙在桅杆下那个吊着的铁笼里");
    ladders->tried.connect(this, [this](char digit) {
        if (digit == '2' && _done("key"_id))
            _unlock();
    });
}

Vec2 Capstan::_goal_position() const {
    if (!_done("cage"_id))
        return _capstan->position();
    return _done("key"_id) ? Ladders::current->end('2', Deck::UPPER)->position() : _cage->position() + Vec2(18, 0);
}

void Capstan::live(double delta, Player*) {
    if (!_hero_on(Deck::UPPER))
        return;
    if (!_done("cage"_id))
        _turn(delta);
    else if (_key && _hero_near(_key->position()))
        _take_key();
}

void Capstan::_turn(double delta) {
    if (_swings_in > 0) {  // the chain swings even if the hero has walked away
        _swings_in -= delta;
        return _swings_in <= 0 ? _swing_chain() : void();
    }
    if (!_hero_near(_spot('W'), USE_R + 6))
        return;
    double before = _turned_for;
    _turned_for += delta;
    auto beat = [&](double every) { return int(_turned_for / every) != int(before / every); };
    if (beat(1.0 / 6))
        _capstan->flip_h = !_capstan->flip_h;
    if (beat(0.25))
        Sfx::play("capstan_turn"_id);
    if (_swings < 2 && _turned_for >= CHAIN_AT[_swings])
        _announce_swing();
    else if (_turned_for >= TURN_TIME)
        _drop_cage();
}

void Capstan::_announce_swing() {
    _swings++;
    _swings_in = CHAIN_WARN;
    FxTelegraph::circle(_spot('W'), CHAIN_R, CHAIN_WARN);
    Sfx::play("brute_chain"_id);
    _say("锚链要甩起来了：先离开红圈", 1.6);
}

void Capstan::_swing_chain() {
    constexpr double SAFE_R = 12;  // px from the capstan within which the chain passes overhead
    Vec2 at = _spot('W');
    Sfx::play("whip_crack"_id);
    GameFeel::shake(0.35);
    FxLib::dust_ring(at, 16, CHAIN_R, 120);
    Combat::add_air(new ChainWhip, at)->radius = CHAIN_R;
    for (Actor* body : Combat::everybody_in_circle(at, CHAIN_R))
        if (body->position().distance_to(at) > SAFE_R)
            kill_instantly(body, "anchor_chain"_id);
}

void Capstan::_drop_cage() {
    Sfx::play("chain_snap"_id);
    _cage->offset.y += CAGE_HIGH;
    _lower(_cage, CAGE_HIGH, 0.5, [this] {
        _set_image(_cage, "cage_down");
        Sfx::play("body_thud"_id);
        FxLib::dust_ring(_cage->position(), 10, 18, 40);
        _say("铁笼放下来了 · 钥匙在里面");
        if (!_done("key"_id))
            _lay_key();
    });
    _ship->deeds.mark_done("cage"_id);
    _goal_glow->set_position(_goal_position());
}

void Capstan::_lay_key() {
    auto* key = new Sprite("assets/act8/key.png");
    key->set_position(_goal_position());
    _key = _level->actors->add_child(key);
}

void Capstan::_take_key() {
    _key->queue_free();
    _key = nullptr;
    Sfx::play("pickup"_id);
    _say("拿到大副的钥匙 · 去开那个锁着的舱口", 2.6);
    _ship->deeds.mark_done("key"_id);
    _goal_glow->set_position(_goal_position());
}

void Capstan::_unlock() {
    Ladders* ladders = Ladders::current;
    if (_done("hatch"_id))
        return;
    ladders->open('2');
    _set_image(ladders->end('2', Deck::UPPER), "hatch_open");
    _goal_glow->queue_free();
    Sfx::play("coffin_open"_id);
    _say("舱口开了", 1.8);
    _ship->deeds.mark_done("hatch"_id);
}
