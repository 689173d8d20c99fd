#include "game/actors/monsters/bosses/anvil_boss.h"

#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"

void AnvilBoss::_setup() {
    set_cooldown("hammer"_id, 0.5);
    set_cooldown("spark"_id, 3);
    set_cooldown("mold"_id, prm("mold_cd"_id) * 0.5);
    _golems_called = false;
}

Vec2 AnvilBoss::_fight(double, Actor* target) {
    if (!target)
        return {};
    Vec2 there = target->global_position();
    if (!_golems_called && life <= max_life * 0.5)
        _call_golems();
    else if (is_ready("mold"_id))
        _burn_floor();
    else if (is_ready("spark"_id))
        _rain_sparks(target);
    else if (!in_reach(target, tiles("reach"_id)))
        return chase(target);
    else {
        face(there);
        if (is_ready("hammer"_id))
            _swing_hammer(global_position().direction_to(there));
    }
    return {};
}

void AnvilBoss::_swing_hammer(Vec2 toward) {
    double r = tiles("reach"_id) + radius, warn = prm("windup"_id);
    telegraph_cone(toward, r, SWING_HALF, warn);
    part_raise(warn, -130);
    announce("hammer"_id, warn, {.lean = -4}, [=, this] {
        set_cooldown("hammer"_id, prm("cooldown"_id));
        anim->kick(8, -2);
        part_swing(80);
        Sfx::play("brute_swing"_id);
        swing(toward, r, SWING_HALF, prm("damage"_id), 14);
    });
}

void AnvilBoss::_rain_sparks(Actor* target) {
    double windup = prm("spark_windup"_id);
    set_cooldown("spark"_id, prm("spark_cd"_id));
    part_raise(windup, -140);
    announce("spark"_id, windup, {.stretch = 4}, [this, target = Ref<Actor>(target)] {
        anim->kick(6, -4);
        part_swing(70);
        Sfx::play("anvil_clang"_id);
        FxLib::enemy_slam(global_position(), radius * 2);
        FxLib::sparks(center(), {0, -1}, 20, PI);
        FxBoss::anvil_strike(global_position(), 1.5 * TILE);
        auto once = std::make_shared<RefSet<Actor>>();
        for (int i = 0; i < int(prm("spark_count"_id)); i++) {
            Vec2 at = i == 0 && target ? target->global_position()
                                       : arena_point(between(0, TAU), std::sqrt(between(0, 1)) * 0.85);
            blast(at, tiles("spark_radius"_id), prm("spark_warn"_id) + between(0, 0.2), prm("spark_damage"_id),
                  "fire"_id, once);
        }
    });
}

// --- the floor

void AnvilBoss::_burn_floor() {
    set_cooldown("mold"_id, prm("mold_cd"_id));
    big_warning("mold"_id);
    part_raise(CHANT, -150);
    announce("mold"_id, CHANT, {.lean = -4}, [this] {
        part_swing(70);
        Sfx::play("mold_ignite"_id);
        GameFeel::shake(0.3);
        bool upright = Random::shared().chance(0.5);
        std::vector<Rect> stripes;
        for (int i = 0; i < STRIPES; i++)
            stripes.push_back(_stripe(i, upright));
        double warn = prm("mold_warn"_id), gap = prm("mold_gap"_id);
        burn_stripes(stripes, warn, gap, prm("mold_damage"_id));
        announce("wait_mold"_id, warn * 2 + gap - 1, {}, [this] { stagger("pant"_id, prm("pant"_id)); });
    });
}

Rect AnvilBoss::_stripe(int i, bool upright) const {
    Vec2 along = upright ? Vec2(0, 1) : Vec2(1, 0), across = upright ? Vec2(1, 0) : Vec2(0, 1);
    Vec2 middle = arena_center + across * ((i - STRIPES / 2) * STRIPE_WIDTH);
    int reach = int(arena_radius / TILE), first = reach + 1, last = -reach - 1;
    for (int n = -reach; n <= reach; n++)
        if (Combat::is_walkable(middle + along * (n * TILE))) {
            first = std::min(first, n);
            last = std::max(last, n);
        }
    if (first > last)
        return {};
    Vec2 from = middle + along * ((first - 0.5) * TILE) - across * (STRIPE_WIDTH / 2);
    return {from, along * ((last - first + 1) * TILE) + across * STRIPE_WIDTH};
}

void AnvilBoss::_call_golems() {
    _golems_called = true;
    Sfx::play("anvil_roar"_id);
    FxLib::rally(this, arena_radius * 0.6, {1.0, 0.5, 0.15});
    announce("call"_id, CALL, {.shivers = true}, [this] {
        for (int i = 0; i < int(prm("call_count"_id)); i++) {
            Vec2 at = arena_point(i * PI + between(0, 1), 0.7);
            if (call_minion("slag_golem"_id, at, int(prm("call_cap"_id))))
                FxLib::dust_ring(at, 10);
        }
    });
}
