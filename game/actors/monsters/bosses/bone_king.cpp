#include "game/actors/monsters/bosses/bone_king.h"

#include "game/actors/monsters/monster_affixes.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"

void BoneKing::_setup() {
    phase = 1;
    invulnerable = false;
    set_cooldown("sweep"_id, 1);
    set_cooldown("chant"_id, 4);
    set_cooldown("cage"_id, 7);
    set_cooldown("spike"_id, 3);
}

Vec2 BoneKing::_fight(double, Actor* target) {
    if (!target)
        return {};
    Vec2 there = target->global_position(), toward = global_position().direction_to(there);
    face(there);
    if (phase == 1 && life <= max_life * 0.5)
        _call_guards();
    else if (is_ready("cage"_id)) {
        set_cooldown("cage"_id, prm("cage_cd"_id));
        cage(target);
    } else if (is_ready("chant"_id))
        _chant();
    else if (dist_to(target) <= tiles("sweep_radius"_id) * 0.8 + radius) {
        if (is_ready("sweep"_id))
            sweep(toward, "skeleton_attack", "sweep_cd",
                  [this, toward](double r, double half) { FxBoss::king_sweep(global_position(), toward, r, half); });
    } else if (is_ready("spike"_id)) {
        set_cooldown("spike"_id, prm("spike_cd"_id));
        spikes(toward, phase == 2 ? 3 : 1, prm("spike_windup"_id));
    } else
        return chase(target);
    return {};
}

// --- his guards

void BoneKing::_chant() {
    double seconds = prm("raise_time"_id);
    set_cooldown("chant"_id, prm("raise_cd"_id));
    part_raise(0.3, -130);
    Sfx::play("chant"_id, -2);
    for (double at = 0; at < seconds; at += 0.25)
        after(at, [this] {
            if (state == "chant"_id)
                FxLib::glow(hand_pos(), 14, SOUL);
        });
    announce("chant"_id, seconds, {.shivers = true}, [this] {
        for (int i = int(prm("raise_count"_id)); i > 0; i--)
            _raise_guard(arena_point(between(0, TAU), between(0.4, 0.9)), int(prm("raise_cap"_id)));
    });
}

void BoneKing::_call_guards() {
    phase = 2;
    invulnerable = true;
    clear_telegraphs();
    set_tint({0.82, 0.95, 1.0});
    part_raise(0.3, -150);
    Sfx::play("bone_king_voice"_id);
    GameFeel::shake(1);
    GameFeel::flash(SOUL, 0.3);
    FxLib::rally(this, 4 * TILE, SOUL);
    int count = int(prm("names_count"_id));
    for (int i = 0; i < count; i++)
        _raise_guard(arena_point(TAU * i / count, 0.9), int(prm("raise_cap"_id)) + count);
    flood();
    announce("names"_id, NAMES, {.shivers = true}, [this] { invulnerable = false; });
}

void BoneKing::_raise_guard(Vec2 at, int cap) {
    FxLib::glow(at, 18, SOUL, true);
    Monster* soldier = call_minion("royal_guard"_id, at, cap);
    if (!soldier)
        return;
    FxShards::assemble(soldier, 0.5);
    if (echo) {
        Random fresh;
        soldier->champion = true;
        MonsterAffixes::roll(soldier, "champion"_id, std::max(Tiers::now(), 1), fresh);
    }
}
