#include "game/actors/monsters/bosses/salt_hag.h"

#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/combat/blood_pool.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/coast/tide_front.h"

void SaltHag::_setup() {
    set_cooldown("swing"_id, 0.8);
    set_cooldown("throw"_id, 2);
    set_cooldown("pickle"_id, prm("pickle_cd"_id) * 0.6);
    _corpse_calls = 0;
}

Vec2 SaltHag::_fight(double, Actor* target) {
    if (!target)
        return _walk_home();
    Vec2 there = target->global_position();
    const Player* hero = _player();
    // She throws no brine while the hero is pickled: he couldn't dodge it, even if she threw it at an ally beside him.
    const bool hero_is_pickled = hero && hero->stagger_left > 0;
    face(there);
    if (_corpse_calls < 2 && life <= max_life * CALLS[_corpse_calls])
        _call_corpses();
    else if (is_ready("pickle"_id) && !_tide_comes_soon(there))
        _pickle(there);
    else if (in_reach(target, tiles("reach"_id)) && is_ready("swing"_id))
        cut("swing"_id, global_position().direction_to(there), {.knock = 10});
    else if (is_ready("throw"_id) && !hero_is_pickled) {
        set_cooldown("throw"_id, prm("throw_cd"_id));
        announce("throw"_id, THROW, {.stretch = 3}, [this, target = Ref<Actor>(target)] { _throw_brine(target); });
    } else
        return _walk_home();
    return {};
}

// Returns true if the tide comes so soon that a hero whom she pickles at `there` now couldn't reach shelter in time.
bool SaltHag::_tide_comes_soon(Vec2 there) const {
    double soon = prm("pickle_warn"_id) + prm("pickle_time"_id) + WALK_TO_SHELTER;
    return TideFront::current && TideFront::current->until_hits(MapGrid::cell_of(there).y) < soon;
}

Vec2 SaltHag::_walk_home() const {
    return global_position().distance_to(home) <= 6 ? Vec2() : global_position().direction_to(home) * move_speed;
}

// --- brine, and the salt it leaves

void SaltHag::_throw_brine(Actor* target) {
    if (!target)
        return;
    Sfx::play("bubble"_id);
    FxLib::dust(hand_pos(), 6);
    throw_explosives(target,
                     {.count = int(prm("throw_count"_id)),
                      .r = tiles("throw_radius"_id),
                      .warn = prm("throw_warn"_id),
                      .ratio = prm("throw_damage"_id),
                      .gap = NEXT_BLAST,
                      .near = 1.5,
                      .far = 2.8,
                      .elem = "cold"},
                     [this](Vec2 at) { _lay_salt(at); });
}

void SaltHag::_lay_salt(Vec2 at) {
    auto* salt = new BloodPool;
    salt->salt = true;
    salt->radius = tiles("throw_radius"_id) * 1.2;
    salt->duration = prm("salt_time"_id);
    salt->damage_ratio = 0;
    Combat::add_ground(salt, at);
}

void SaltHag::_pickle(Vec2 spot) {
    double r = tiles("pickle_radius"_id), warn = prm("pickle_warn"_id);
    set_cooldown("pickle"_id, prm("pickle_cd"_id));
    telegraph_circle(spot, r, warn);
    big_warning("pickle"_id);
    Sfx::play("lot_shake"_id);
    announce("pickle"_id, warn, {.shivers = true}, [=, this] {
        Sfx::play("ice_shatter"_id);
        GameFeel::shake(0.3);
        FxLib::ice_pillars(spot, r);
        FxLib::glow(spot, r, SALT, true);
        for (Actor* victim : friends_in(spot, r)) {
            auto* hero = dynamic_cast<Player*>(victim);
            if (hit_player(victim, prm("pickle_damage"_id), 0, {}, "pickle"_id) && hero)
                hero->paralyze(prm("pickle_time"_id), {0.95, 0.95, 0.88});
        }
        breathe();
    });
}

void SaltHag::_call_corpses() {
    _corpse_calls++;
    Sfx::play("witch_cackle"_id);
    FxLib::rally(this, arena_radius * 0.5, SALT);
    announce("call"_id, CALL, {.shivers = true}, [this] {
        for (int i = 0; i < int(prm("call_count"_id)); i++) {
            Vec2 at = arena_point(PI * i + between(0, 1), 0.7);
            if (call_minion("salt_corpse"_id, at, int(prm("call_cap"_id))))
                FxLib::dust_ring(at, 10);
        }
    });
}
