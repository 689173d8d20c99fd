#include "game/actors/monsters/bosses/iron_jaw.h"

#include "game/bodies/body_animator.h"
#include "game/combat/water_jet.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_telegraph.h"

void IronJaw::_setup() {
    set_cooldown("punch"_id, 0.5);
    set_cooldown("smash"_id, prm("smash_cd"_id) * 0.5);
    set_cooldown("jet"_id, prm("jet_cd"_id) * 0.6);
}

Vec2 IronJaw::_fight(double, Actor* target) {
    if (!target)
        return {};
    if (is_ready("jet"_id))
        _open_gates(target);
    else if (is_ready("smash"_id) && dist_to(target) <= tiles("smash_radius"_id) + radius)
        _smash();
    else if (!in_reach(target, tiles("punch_reach"_id)))
        return chase(target);
    else {
        face(target->global_position());
        if (is_ready("punch"_id))
            _punch(target);
    }
    return {};
}

void IronJaw::_punch(Actor* target) {
    Vec2 toward = global_position().direction_to(target->global_position());
    announce("punch"_id, prm("punch_windup"_id), {.lean = -4}, [this, toward, target = Ref<Actor>(target)] {
        set_cooldown("punch"_id, prm("cooldown"_id));
        anim->kick(8, -2);
        Sfx::play("brute_swing"_id, -2);
        FxLib::dust(global_position() + toward * 22, 4);
        if (target && in_reach(target, tiles("punch_reach"_id) + 6))
            hit_player(target, prm("damage"_id), 14, toward);
    });
}

void IronJaw::_smash() {
    double r = tiles("smash_radius"_id), warn = prm("smash_warn"_id);
    set_cooldown("smash"_id, prm("smash_cd"_id));
    telegraph_circle(global_position(), r, warn);
    big_warning("smash"_id);
    Sfx::play("iron_jaw_roar"_id, -2);
    announce("smash"_id, warn, {.stretch = 5, .slowly = true, .shivers = true}, [this, r] {
        Vec2 here = global_position();
        anim->kick(0, -8);
        GameFeel::shake(0.8);
        FxLib::enemy_slam(here, r);
        FxBoss::iron_smash(here, r);
        hit_circle(here, r, prm("smash_damage"_id), 28, "smash"_id);
        stagger("pant"_id, prm("pant"_id));
    });
}

// --- the gates

void IronJaw::_open_gates(Actor* target) {
    set_cooldown("jet"_id, prm("jet_cd"_id));
    big_warning("jet"_id);
    Sfx::play("brute_swing"_id);
    GameFeel::shake(0.3);
    FxLib::rally(this, radius * 2, {0.4, 0.8, 0.95});
    std::vector<double> gates{45, 135, 225, 315};
    Random::shared().shuffle(gates);
    int count = std::min(int(prm("jet_count"_id)) + (life <= max_life * 0.5), 4);
    for (int i = 0; i < count; i++) {
        Vec2 aim = i == 0 ? target->global_position() : arena_center + Vec2::from_angle(between(0, TAU)) * (2 * TILE);
        _start_jet(arena_point(radians(gates[size_t(i)]), 1), aim, prm("jet_warn"_id) + NEXT_JET * i);
    }
    announce("pull"_id, PULL, {.lean = -4}, [this] { anim->kick(6); });
}

void IronJaw::_start_jet(Vec2 gate, Vec2 aim, double wait) {
    auto* jet = new WaterJet;
    jet->dir = gate.direction_to(aim);
    jet->length = _jet_length(gate, jet->dir);
    jet->width = tiles("jet_width"_id);
    jet->delay = wait;
    jet->hold = prm("jet_hold"_id);
    jet->knock = tiles("jet_knock"_id);
    jet->damage_ratio = prm("jet_damage"_id) * damage_mult;
    jet->level = level;
    if (List slow = value("jet_slow"_id).list(); slow.size() == 2) {
        jet->slow = slow[0].num();
        jet->slow_time = slow[1].num();
    }
    jet->ended.connect(this, &IronJaw::_on_jet_ended);
    // The warning is a child of the jet, not one of the boss's own warnings: if the boss is interrupted, these
    // disappear, but the jet still comes.
    auto* warning = jet->add_child(new FxTelegraph);
    warning->shape = FxTelegraph::LINE;
    warning->radius = jet->length;
    warning->width = jet->width;
    warning->dir_angle = jet->dir.angle();
    warning->duration = wait;
    std::erase_if(_jets, [](auto& old) { return !old; });
    _jets.push_back(Combat::add_ground(jet, gate));
}

double IronJaw::_jet_length(Vec2 gate, Vec2 dir) const {
    for (double d = TILE; d < arena_radius * 2; d += TILE / 2)
        if (Combat::blocks_shot(gate + dir * d))
            return std::max(d - TILE / 2, TILE);
    return arena_radius * 2;
}

void IronJaw::_on_jet_ended(Vec2 at) {
    if (dead || !aware)
        return;
    FxLib::splash(at);
    call_minion("drowned"_id, at, int(prm("drowned_cap"_id)));
}

void IronJaw::reset_fight() {
    for (WaterJet* jet : _jets)
        if (jet)
            jet->queue_free();
    _jets.clear();
    Boss::reset_fight();
}
