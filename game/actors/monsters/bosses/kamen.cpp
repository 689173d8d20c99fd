#include "game/actors/monsters/bosses/kamen.h"

#include "game/actors/monsters/ai/charger.h"
#include "game/actors/monsters/bosses/coin_slick.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/ground/map_grid.h"
#include "game/world/lands/cold/blizzard.h"
#include "game/world/lands/cold/ice_crack.h"
#include "game/world/lands/cold/ice_lake.h"

void Kamen::_setup() {
    set_cooldown("swing"_id, 1);
    set_cooldown("coins"_id, 2.5);
    set_cooldown("smash"_id, prm("smash_cd"_id) * 0.5);
    _horns = 0;
}

// Adds ice pillars at those of six points around the arena's centre that have none near them. The hero needs pillars
// as shelter from the storm (`Blizzard`).
void Kamen::setup_arena(Level&) {
    defer([this] {
        constexpr int CORNERS = 6;
        constexpr double NEAR = 3 * TILE;
        Blizzard* storm = Blizzard::current;
        for (int i = 0; storm && i < CORNERS; i++) {
            Vec2 corner = arena_point(TAU / CORNERS * i, 0.65);
            auto near = [corner](const Ref<IcePillar>& ice) {
                return ice && ice->position().distance_to(corner) < NEAR;
            };
            if (std::ranges::none_of(storm->pillars, near))
                storm->add_pillar(MapGrid::cell_of(corner));
        }
    });
}

Vec2 Kamen::_fight(double, Actor* target) {
    if (!target)
        return {};
    Vec2 there = target->global_position(), toward = global_position().direction_to(there);
    face(there);
    if (_horns < 3 && life <= max_life * HORNS[_horns]) {
        _horns++;
        sound("sfx_horn"_id);
        FxLib::rally(this, arena_radius * 0.5, {1.0, 0.85, 0.55});
        announce("horn"_id, HORN, {.stretch = 1, .shivers = true},
                 [this, target = Ref<Actor>(target)] { _call_mules(target); });
    } else if (is_ready("smash"_id))
        _smash(toward);
    else if (in_reach(target, tiles("reach"_id)) && is_ready("swing"_id))
        cut("swing"_id, toward, {.sound = def.id("sfx_attack"_id)});
    else if (is_ready("coins"_id)) {
        set_cooldown("coins"_id, prm("coin_cd"_id) * between(0.9, 1.1));
        big_warning("coins"_id);
        announce("coins"_id, THROW, {.stretch = 3}, [this, target = Ref<Actor>(target)] { _throw_coins(target); });
    }
    return {};
}

// --- coins that make the ice slippery

void Kamen::_throw_coins(Actor* target) {
    if (!target)
        return;
    Sfx::play("coins"_id);
    anim->kick(6);
    FxLib::sparks(hand_pos(), global_position().direction_to(target->global_position()), 8);
    throw_explosives(target,
                     {.count = int(prm("coin_count"_id)),
                      .r = tiles("coin_radius"_id),
                      .warn = prm("coin_warn"_id),
                      .ratio = prm("coin_damage"_id),
                      .gap = NEXT_COIN,
                      .near = 1.6,
                      .far = 3,
                      .elem = "cold"},
                     [this](Vec2 at) { _make_slick(at); });
}

void Kamen::_make_slick(Vec2 at) {
    double r = tiles("slick_radius"_id), seconds = prm("slick_time"_id);
    Sfx::play("coins"_id, -10);
    Combat::add_ground(new CoinSlick(r, seconds), at);
    if (IceLake::current)
        IceLake::current->add_slick(at, r, seconds);
}

// --- the ice breaks in a line

void Kamen::_smash(Vec2 toward) {
    double length = tiles("smash_len"_id), warn = prm("smash_warn"_id);
    set_cooldown("smash"_id, prm("smash_cd"_id) * between(0.9, 1.1));
    big_warning("smash"_id);
    telegraph_line(toward, length, TILE, warn);
    sound("sfx_attack"_id);
    announce("smash"_id, warn, {.stretch = 3, .slowly = true}, [=, this] {
        GameFeel::shake(0.4);
        Sfx::play("ice_shatter"_id);
        anim->kick(8, -3);
        for (Actor* victim : Combat::friends()) {
            Vec2 way = victim->global_position() - global_position();
            if (double along = way.dot(toward);
                along >= 0 && along <= length && std::fabs(way.cross(toward)) <= TILE / 2 + victim->radius)
                hit_player(victim, prm("smash_damage"_id), 10, toward, "smash"_id);
        }
        _crack_ice(toward, length);
        breathe();
    });
}

void Kamen::_crack_ice(Vec2 toward, double length) {
    for (int i = 0; i < int(length / CRACK_STEP); i++) {
        Vec2 at = global_position() + toward * (radius + (i + 0.5) * CRACK_STEP);
        FxLib::ice_shatter(at, false, 4);
        if (IceLake::current && IceLake::current->has(at) && Combat::is_walkable(at))
            _cracks.push_back(IceLake::current->add_crack(at));
    }
    while (int(_cracks.size()) > int(prm("crack_cap"_id))) {
        if (_cracks.front())
            _cracks.front()->queue_free();
        _cracks.erase(_cracks.begin());
    }
}

void Kamen::_close_cracks() {
    for (IceCrack* crack : _cracks)
        if (crack) {
            FxLib::dust(crack->global_position(), 1);
            crack->queue_free();
        }
    _cracks.clear();
}

// --- pack mules

void Kamen::_call_mules(Actor* target) {
    if (!target)
        return;
    Vec2 there = target->global_position(), toward = global_position().direction_to(there);
    int count = int(prm("horn_count"_id));
    for (int i = 0; i < count; i++) {
        Vec2 lane = toward.orthogonal() * ((i - (count - 1) / 2.0) * 2 * TILE);
        if (auto* mule = dynamic_cast<Charger*>(
                call_minion("pack_mule"_id, global_position() - toward * (1.5 * TILE) + lane, int(prm("horn_cap"_id)))))
            mule->announce_long_charge(toward, mule->global_position().distance_to(there + lane) / TILE,
                                       prm("horn_warn"_id));
    }
}

void Kamen::reset_fight() {
    _close_cracks();
    Boss::reset_fight();
}

void Kamen::_on_died() {
    _close_cracks();
    Boss::_on_died();
}
