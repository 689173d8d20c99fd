#include "game/actors/monsters/act8/rotten_captain.h"

#include "game/actors/monsters/act8/hook_chain.h"
#include "game/actors/monsters/act8/pirate_gunner.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/ship/ship_curse.h"

void RottenCaptain::_begin(Id skill) {
    Vec2 dir = _aim_at_hero();
    if (skill == "hook"_id) {
        double warn = prm("hook_warn"_id, 0.8);
        part_raise(warn);
        telegraph_line(dir, tiles("hook_len"_id, 7), HOOK_WIDTH * TILE, warn);
        Sfx::play("hook_throw"_id);
        announce("hook"_id, warn, {.lean = -3}, [=, this] { _catch_with_hook(dir); });
    } else if (skill == "pistols"_id) {
        constexpr double SPREAD = 0.28;  // rad between the direction to the hero and each shot
        double warn = prm("pistol_warn"_id, 0.9);
        for (double turn : {SPREAD, -SPREAD})
            telegraph_line(dir.rotated(turn), tiles("pistol_len"_id, 9), PISTOL_WIDTH * TILE, warn);
        Sfx::play("musket_cock"_id);
        announce("pistols"_id, warn, {.lean = -3}, [=, this] {
            anim->kick(-6);
            for (double turn : {SPREAD, -SPREAD})
                _shoot(dir.rotated(turn));
            announce("after"_id, 0.5, {}, [this] { end_cast(); });
        });
    } else if (skill == "barrage"_id) {
        _plan_barrage();
    } else if (skill == "tilt"_id) {
        Sfx::play("captain_shout"_id);
        if (ShipCurse::current)
            ShipCurse::current->tilt(true);
        announce("tilt"_id, 2.2, {.stretch = 3}, [this] { end_cast(); });
    } else {
        announce("stamp"_id, 0.6, {.stretch = 3}, [this] { _call_rats(); });
    }
}

Vec2 RottenCaptain::_cast(double, Actor*) {
    while (_next_row < _rows.size() && state_t >= _rows[_next_row].at)
        _fire_row(_rows[_next_row++].shells);
    if (_next_row == _rows.size() && (_rows.empty() || state_t >= _rows.back().at + 0.4))
        end_cast();
    return {};
}

void RottenCaptain::_clean_up() {
    _rows.clear();
    _next_row = 0;
    if (_chain)
        _chain->queue_free();
}

// --- the hook

void RottenCaptain::_catch_with_hook(Vec2 dir) {
    constexpr double SHOWN = 0.45, PULL = 0.4, HOLD = 0.35;  // s
    part_swing();
    anim->kick(6);
    Sfx::play("chain_whip"_id);
    double length = tiles("hook_len"_id, 7), reach = length;
    Ref<Actor> caught;
    for (Actor* target : _friends_on_line(dir, length, HOOK_WIDTH * TILE))
        // The hook doesn't catch an invulnerable actor, for example a hero who leaps.
        if (double along = (target->global_position() - global_position()).dot(dir);
            !target->invulnerable && (!caught || along < reach)) {
            caught = target;
            reach = along;
        }
    auto* chain = new HookChain;
    chain->anchor = this;
    chain->dir = dir;
    chain->length = std::max(reach, 8.0);
    chain->life = SHOWN;
    _chain = Combat::add_air(chain, hand_pos());
    if (caught) {
        Sfx::play("hook_hit"_id);
        Vec2 there = caught->global_position(), here = global_position() + dir * (radius + caught->radius + 8);
        caught->yank(there.direction_to(here), there.distance_to(here));
        if (auto* hero = dynamic_cast<Player*>(caught.get()))
            hero->paralyze(HOLD);
    }
    announce("pull"_id, PULL, {}, [=, this] {
        _slash_caught(caught.get());
        end_cast();
    });
}

void RottenCaptain::_slash_caught(Actor* caught) {
    part_swing();
    anim->kick(6, -2);
    sound("sfx_attack"_id);
    if (caught && !caught->dead && in_reach(caught, tiles("reach"_id, 1.2) + 16))
        hit_player(caught, prm("hook_damage"_id, 2.5), 8);
}

// --- pistols, cannons and rats

void RottenCaptain::_shoot(Vec2 dir) {
    double length = tiles("pistol_len"_id, 9);
    Vec2 from = hand_pos(), to = from + dir * length;
    Sfx::play("musket_shot"_id);
    draw_shot(from, to);
    for (Actor* target : _friends_on_line(dir, length, PISTOL_WIDTH * TILE))
        hit_player(target, prm("pistol_damage"_id, 2), 6, dir);
    if (ShipCurse* ship = ShipCurse::current)
        if (int keg = ship->keg_on_line(from, to); keg >= 0)
            ship->blow_keg(keg);
}

// Chooses where the shells of the skill "barrage" will explode, and marks these points. The rows explode one after the
// other, from south to north. Each row leaves a gap of one column for the hero. The gap is in the same column as in the
// last row, or in a column beside it.
void RottenCaptain::_plan_barrage() {
    int rows = int(prm("barrage_rows"_id, 4)), columns = int(prm("barrage_cols"_id, 7));
    Vec2 middle = _hero_position();
    Random& dice = Random::shared();
    int gap = dice.whole(0, columns - 1);
    for (int i = 0; i < rows; i++) {
        gap = std::clamp(gap + dice.whole(-1, 1), 0, columns - 1);
        Row row{prm("barrage_warn"_id, 1.2) + i * prm("barrage_gap"_id, 0.6), {}};
        for (int j = 0; j < columns; j++) {
            Vec2 at = middle + Vec2((j - columns / 2.0 + 0.5) * 1.8 * SHELL_RADIUS, (1.5 - i) * 1.6) * TILE;
            if (j == gap || !Combat::is_walkable(at))
                continue;
            row.shells.push_back(at);
            telegraph_circle(at, SHELL_RADIUS * TILE, row.at);
        }
        _rows.push_back(row);
    }
    Sfx::play("whistle"_id);
}

void RottenCaptain::_fire_row(const std::vector<Vec2>& shells) {
    Sfx::play("cannon_fire"_id);
    GameFeel::shake(0.2);
    for (Vec2 at : shells) {
        FxLib::fire_burst(at, 0.8 * TILE);
        hit_circle(at, SHELL_RADIUS * TILE, prm("barrage_damage"_id, 3), 8);
        ShipCurse* ship = ShipCurse::current;
        int keg = ship ? ship->keg_near(at, KEG_REACH * TILE) : -1;
        while (keg >= 0) {
            ship->blow_keg(keg);
            keg = ship->keg_near(at, KEG_REACH * TILE);
        }
    }
}

void RottenCaptain::_call_rats() {
    GameFeel::shake(0.3);
    FxLib::dust_ring(global_position(), 12, 1.4 * TILE);
    for (int i = 0, count = int(prm("rat_count"_id, 4)); i < count; i++)
        summon("rot_rat"_id, global_position() + Vec2::from_angle(TAU * i / count + 0.5) * (2.5 * TILE));
    announce("after"_id, 0.6, {}, [this] { end_cast(); });
}

// --- entrance, sinking deck and death

void RottenCaptain::_entrance() {
    ShipCaptain::_entrance();
    FxLib::leap_land(global_position(), 1.6 * TILE);
    FxLib::dust_ring(global_position(), 14, 1.5 * TILE);
}

void RottenCaptain::_on_damaged(double damage, const Hit& hit) {
    ShipCaptain::_on_damaged(damage, hit);
    if (life > max_life / 2 || std::exchange(_deck_sank, true))
        return;
    if (ShipCurse::current)
        ShipCurse::current->deck_sinks();
}

void RottenCaptain::_death_show() {
    ShipCaptain::_death_show();
    anim->flash(0.2, FxBoss::SOUL[1]);
    anim->jitter(3, 0.8);
    _emit_motes(50, 1.6);
    _fade_away(1.2);
}
