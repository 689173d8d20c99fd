#include "game/actors/monsters/bosses/furnace_lord.h"

#include "game/actors/monsters/bosses/bellows_chain.h"
#include "game/bodies/body_animator.h"
#include "game/combat/blood_pool.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"

void FurnaceLord::_setup() {
    phase = 1;
    _unbroken_chains = 0;
    invulnerable = walks = false;
    set_cooldown("sweep"_id, 1);
    set_cooldown("pour"_id, 2.5);
    set_cooldown("mark"_id, 5);
    set_cooldown("breath"_id, 0);
}

Vec2 FurnaceLord::_fight(double, Actor* target) {
    if (!target)
        return {};
    face(target->global_position());
    if (phase == 1 && life <= max_life * 0.5)
        _open_door();
    else if (is_ready("mark"_id))
        _mark(target);
    else if (is_ready("pour"_id))
        _pour(target);
    else if (is_ready("sweep"_id) && dist_to(target) <= tiles("sweep_radius"_id) + radius)
        sweep(global_position().direction_to(target->global_position()), "brute_swing");
    return {};
}

void FurnaceLord::_pour(Actor* target) {
    set_cooldown("pour"_id, prm("pour_cd"_id));
    announce("pour"_id, prm("pour_windup"_id), {.stretch = 4}, [this, target = Ref<Actor>(target)] {
        Sfx::play("fire_whoosh"_id);
        auto once = std::make_shared<RefSet<Actor>>();
        for (int i = 0; i < int(prm("pour_count"_id)); i++) {
            Vec2 at = i == 0 && target ? target->global_position()
                                       : arena_point(between(0, TAU), std::sqrt(between(0, 1)) * 0.95);
            blast(at, tiles("pour_radius"_id), prm("pour_warn"_id) + between(0, 0.3), prm("pour_damage"_id), "fire"_id,
                  once);
        }
    });
}

void FurnaceLord::_mark(Actor* target) {
    double r = tiles("mark_radius"_id), warn = prm("mark_warn"_id);
    set_cooldown("mark"_id, prm("mark_cd"_id));
    std::vector<Vec2> spots{target->global_position()};
    if (echo)
        spots.insert(spots.begin(), arena_point(between(0, TAU), between(0.3, 0.8)));
    for (Vec2 spot : spots)
        telegraph_circle(spot, r, warn);
    big_warning("mark"_id);
    announce("mark"_id, warn, {.shivers = true}, [this, spots] {
        for (Vec2 spot : spots)
            _burn(spot);
        breathe();
    });
}

void FurnaceLord::_burn(Vec2 spot) {
    double r = tiles("mark_radius"_id);
    FxLib::fire_burst(spot, r);
    FxBoss::molten_pour(spot, r);
    auto* pool = new BloodPool;
    pool->fire = true;
    pool->radius = r * 0.8;
    pool->duration = 4;
    pool->damage_ratio = prm("burn_damage"_id) * damage_mult;
    pool->level = level;
    Combat::add_ground(pool, spot);
    hit_circle(spot, r, prm("mark_damage"_id), 0, "mark"_id);
}

// --- the bellows

void FurnaceLord::_open_door() {
    phase = 2;
    invulnerable = true;
    clear_telegraphs();
    set_tint({1.0, 0.82, 0.7});
    Sfx::play("furnace_voice"_id);
    GameFeel::shake(1);
    GameFeel::flash({1.0, 0.55, 0.2}, 0.35);
    FxLib::rally(this, 4 * TILE, {1.0, 0.5, 0.15});
    big_warning("suck"_id);
    set_cooldown("breath"_id, OPEN);
    _unbroken_chains = 0;
    for (Vec2 spot : CHAINS)
        if (auto* chain = dynamic_cast<BellowsChain*>(call_minion("bellows_chain"_id, home + spot * TILE))) {
            chain->attach_to(this);
            _unbroken_chains++;
            FxLib::dust_ring(chain->global_position(), 10);
        }
    announce("open"_id, OPEN, {.shivers = true}, [this] { invulnerable = false; });
}

void FurnaceLord::chain_broken() {
    _unbroken_chains--;
    set_cooldown("breath"_id, prm("chain_rest"_id));
    Sfx::play("chain_snap"_id);
    GameFeel::shake(0.5);
    if (_unbroken_chains > 0)
        return;
    apply_vulnerable(0.5, 9999);
    anim->flash(0.3);
}
