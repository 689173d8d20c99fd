#include "game/actors/monsters/act7/brood/brood_mother.h"

#include "game/actors/monsters/act7/brood/brood_body.h"
#include "game/actors/monsters/act7/brood/rot_babe.h"
#include "game/actors/monsters/act7/brood/rot_pool.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_lob.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/looks/brood_colors.h"
#include "game/fx/on_ground/fx_drip.h"
#include "game/fx/on_ground/fx_splat.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/ground/light_source.h"

using chance::from;
using brood_colors::ROT_HI;

static constexpr Vec2 MOUTH{0, -62};  // px from her feet
static constexpr double HEAP = 54;    // px: slime drips up to this far to each side of her

void BroodMother::_setup() {
    swing_half = 0.95;
    body->material = _flesh = brood_body();
    LightSource::attach(this, {1, 0.62, 0.5}, 150, 0.7, 0.08, {0, -30});
}

std::vector<Id> BroodMother::_skill_order() const {
    if (phase == 2)
        return {"tide", "awaken", "birth", "cord", "pounce"};
    if (phase == 1)
        return {"tide", "birth", "cord", "pounce"};
    return {"birth", "cord", "pounce"};
}

Vec2 BroodMother::_mouth() const { return global_position() + MOUTH * Vec2(facing, 1); }

// --- her body

void BroodMother::_after_move(double delta) {
    _breath = move_toward(_breath, 1, 0.8 * delta);
    _flesh->set("breath"_id, _breath);
    if (!hidden && due(_drop, delta, from(0.25, 0.55)))
        _drip(chance::of(0.3));
}

void BroodMother::_drip(bool blood) {
    Vec2 feet = global_position();
    if (on_screen())
        FxDrip::spawn(feet + Vec2(from(-HEAP, HEAP), -from(4, 14)), feet.y + from(-2, 4), from(2, 3.5), blood);
}

void BroodMother::_drip_many(int drops) {
    _breath = 2.2;
    for (int i = FxLib::n(drops); i > 0; i--)
        _drip(chance::coin());
}

void BroodMother::_on_hurt(double) {
    if (chance::of(0.35))
        _drip(true);
}

double BroodMother::damage_taken_mult() const {
    return StageBoss::damage_taken_mult() * (casting == "awaken"_id ? prm("awaken_vuln"_id) : 1);
}

// --- her children

double BroodMother::_damage_factor() const { return 1 + fed * prm("fed_dmg"_id); }

RotBabe* BroodMother::_add_babe(Vec2 at, Vec2 away, double away_time) {
    auto* babe = dynamic_cast<RotBabe*>(_add_minion("rot_babe"_id, at));
    if (!babe)
        return nullptr;
    babe->mother = this;
    babe->away = away;
    babe->away_time = away_time;
    FxSplat::spawn(babe->global_position(), 3);
    _babes.push_back(babe);
    return babe;
}

void BroodMother::absorb(RotBabe* babe) {
    if (dead || babe->dead)
        return;
    babe->swallowed();
    heal(max_life * prm("absorb_heal"_id));
    fed = std::min(fed + 1, int(prm("fed_max"_id)));
    _flesh->set("fed"_id, fed);
    _breath = 2.5;
    anim->flash(0.05, brood_colors::ROT);
    FxLib::glow(center(), 44, ROT_HI);
    Combat::damage_text(global_position() - Vec2(0, body_height + 8), "吸回去了", ROT_HI);
    Sfx::play("brood_absorb"_id);
}

// --- between her skills

Vec2 BroodMother::_close_in(double delta, Actor* target) {
    if (double away = dist_to(target);
        is_ready("spit"_id) && away > 2 * tiles("reach"_id) && away < tiles("spit_range"_id))
        _spit(target);
    return StageBoss::_close_in(delta, target);
}

void BroodMother::_strike(Vec2 dir) {
    set_cooldown("blow"_id, prm("cooldown"_id));
    anim->kick(6, -4);
    Sfx::play("swing_heavy"_id);
    Sfx::play("brood_bones"_id);
    swing(dir, tiles("reach"_id) + radius, swing_half, prm("damage"_id) * _damage_factor(), swing_knock);
}

void BroodMother::_spit(const Actor* target) {
    double air = prm("spit_air"_id);
    Vec2 at = Combat::nearest_walkable(target->global_position());
    set_cooldown("spit"_id, prm("spit_cd"_id));
    face(at);
    anim->kick(4, 3);
    // Not `telegraph_circle`: a curse on her would slow that warning, but not the gob, which is already in the air.
    FxTelegraph::circle(at, tiles("spit_radius"_id), air);
    Sfx::play("brood_spit"_id);
    auto* gob = new FxLob;
    gob->from = _mouth();
    gob->to = at;
    gob->time = air;
    gob->on_land = [me = Ref<BroodMother>(this)](Vec2 at) {
        if (!me || me->dead)
            return;
        double r = me->tiles("spit_radius"_id);
        Sfx::play("brood_splat"_id);
        me->hit_circle(at, r, me->prm("damage"_id) * me->prm("spit_ratio"_id) * me->_damage_factor(), 0, "spit"_id);
        RotPool::spawn(me, at, r, me->prm("spit_pool"_id), me->prm("damage"_id) * me->prm("pool_ratio"_id));
    };
    Combat::add_air(gob, gob->from);
}

// --- entrance and death

// The floor shakes. Then it cracks, and she rises through it.
void BroodMother::_omen(double seconds) {
    constexpr double RISES = 1.4;  // s
    set_cooldown("spit"_id, seconds + 2);
    _flesh->set("rise"_id, 0);
    Sfx::play("brood_cry"_id);
    _repeat(seconds - RISES, 0.2, [this](double share) {
        FxLib::dust_ring(global_position(), 4 + int(8 * share), 10 + 30 * share);
        FxSplat::spawn(global_position() + Vec2(from(-50, 50), from(-10, 10)), 2 + 3 * share);
        GameFeel::shake(0.05 + 0.2 * share);
    });
    tween("come"_id)
        .wait(seconds - RISES)
        .call([this] {
            visual->show();
            parts::cracks(global_position(), {.radius = 3 * TILE, .count = 10, .width = 2, .hold = 2, .grow = 3});
            FxLib::blood_mist(global_position(), 24);
            Sfx::play("brood_bones"_id);
        })
        .to(
            RISES, [this](double t) { _flesh->set("rise"_id, t); }, Ease::OUT_SINE);
}

void BroodMother::_entrance() {
    _flesh->set("rise"_id, 1);
    Sfx::play("brood_scream"_id);
    _drip_many(12);
    GameFeel::shake(0.7);
}

void BroodMother::_death_show() {
    constexpr int GUSHES = 6;
    constexpr double EVERY = 0.25, MELTS = 1.2;  // s between two gushes; s that she takes to melt
    for (const Ref<RotBabe>& babe : _babes)
        if (babe)
            babe->rot_away();
    _babes.clear();
    RotPool::dry_all();
    stop_tween("come"_id);
    _flesh->set("rise"_id, 1);
    _flesh->set("fed"_id, 0);
    Sfx::play("brood_death"_id);
    GameFeel::shake(0.6);
    anim->jitter(2, 2.2);
    _repeat(GUSHES * EVERY, EVERY, [this](double) {
        Sfx::play("brood_bones"_id, -4);
        anim->kick(from(-6, 6), from(-4, 0));
        _drip_many(3);
    });
    after(GUSHES * EVERY, [this] { _lights_out(MELTS); });
    tween("end"_id)
        .wait(GUSHES * EVERY)
        .to(
            MELTS, [this](double t) { _flesh->set("collapse"_id, t); }, Ease::IN_QUAD)
        .call([this] {
            FxLib::blood_mist(global_position(), 30);
            _drip_many(14);
            FxSplat::spawn(global_position(), 14);
            GameFeel::shake(0.5);
            shadow->hide();
        });
}
