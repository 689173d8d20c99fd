#include "game/actors/monsters/act7/ice/ice_demon.h"

#include "game/actors/monsters/act7/ice/frost_wave.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/combat/ice_spire.h"
#include "game/core/crash_trail.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/fx_spell.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/ground/light_source.h"
#include "game/world/lands/stages/lake_wind.h"

using chance::from;

static constexpr Color SHINE{0.6, 0.88, 1};
static constexpr double UP = 240;    // px, height of a leap
static constexpr double FLOATS = 2;  // px by which she moves up and down
static const Id CRUSHED = "ice_ball", FROZEN = "ice_storm";

void IceDemon::_setup() {
    swing_knock = 12;
    walks = false;
    float_amp = FLOATS;
    anim->poses["ball"_id] = Texture::load("assets/placeholder/monsters/act7/ice_demon_ball.png");
    _core = new SoftGlow;
    _core->color = SHINE;
    _core->radius = 20;
    _core->strength = 0.5;
    _core->flicker = 0.08;
    _core->set_position({0, -58});
    add_child(_core);
    LightSource::attach(this, SHINE, 120, 0.7, 0.05, {0, -30});
}

void IceDemon::_after_move(double delta) {
    _core->set_visible(!hidden);
    if (!hidden && due(_mist, delta, 0.16) && on_screen() && FxAtmos::n(1) > 0)
        FxAtmos::make(global_position(), true)
            .add(FxAtmos::DOT, {from(-30, 30), 0}, {from(-8, 8), 0}, from(0.8, 1.4), 1, 1, FxAtmos::ICE_GLINT, 0,
                 from(20, 80), -from(10, 24));
}

void IceDemon::_strike(Vec2 dir) {
    StageBoss::_strike(dir);
    Sfx::play("swing_heavy"_id);
    Sfx::play("ice_shard"_id);
    FxArt::icebits(global_position() + dir * TILE, 20, 6);
}

void IceDemon::_begin(Id) {
    _slams = 0;
    _dropped = 0;
    _beat = 0;
    anim->flash(0.2, SHINE);
    Sfx::play("ice_gather"_id);
}

Vec2 IceDemon::_cast(double delta, Actor*) {
    casting == "ball"_id ? _ball(delta) : _spires(delta);
    return {};
}

void IceDemon::_clean_up() {
    _curl(false);
    lift(0);
    if (_wave)
        _wave->queue_free();
    // Usually the storm has already broken the pillars. Some are left if the skill ended early.
    for (const Ref<IceSpire>& pillar : _pillars)
        if (pillar)
            dead && pillar->landed ? pillar->shatter() : pillar->queue_free();
    _pillars.clear();
}

void IceDemon::_gather(double delta, Id time) {
    if (due(_beat, delta, 0.05) && on_screen())
        FxBoss::gather(global_position() - Vec2(0, 58), FxAtmos::ICE_GLINT);
    anim->jitter(1, 0.05);
    anim->pose_stretch = std::round(4 * std::min(state_t / prm(time), 1.0));
}

// --- the ball

void IceDemon::_curl(bool up) {
    float_amp = up ? 0 : FLOATS;
    anim->pose(up ? "ball"_id : Id());
}

void IceDemon::_ball(double delta) {
    constexpr double OPENS = 0.5;  // s from the moment at which she uncurls to the end of the skill
    if (state == "warn"_id) {
        _gather(delta, "ball_warn"_id);
        if (state_t < prm("ball_warn"_id))
            return;
        anim->pose_stretch = 0;
        go("ball_rest"_id);
        _curl(true);
        lift(0);
        anim->flash(0.25);
        FxArt::shatter(center(), global_position(), 12);
        FxArt::ring(global_position(), "cold"_id, 2 * TILE);
        Sfx::play("freeze"_id);
        GameFeel::shake(0.3);
    } else if (state == "ball_rest"_id) {
        if (state_t < prm("ball_rest"_id))
            return;
        if (_slams < int(prm("ball_count"_id)))
            return _leap();
        go("ball_end"_id);
        _curl(false);
        anim->flash(0.2);
        FxArt::shatter(center(), global_position(), 14);
        Sfx::play("ice_shatter"_id);
    } else if (state == "leap"_id) {
        _fly();
    } else if (state_t >= OPENS) {
        end_cast();
    }
}

void IceDemon::_leap() {
    Player* hero = _player();
    _from = global_position();
    _to = hero ? hero->global_position() : _from;
    _to = Combat::nearest_walkable(_to);
    telegraph_circle(_to, tiles("ball_radius"_id), prm("ball_air"_id));
    go("leap"_id);
    _curl(true);
    hide_away(true);  // in the air she can't be hit, but stays visible
    visual->show();
    Sfx::play("whirl_whoosh"_id);
}

void IceDemon::_fly() {
    constexpr double TOP = 0.45;  // share of the flight at which she is highest
    double share = std::min(state_t / prm("ball_air"_id), 1.0),
           u = share < TOP ? 1 - share / TOP : (share - TOP) / (1 - TOP);
    set_position(_from.lerp(_to, smoothstep(0, 1, share)));
    lift(UP * (1 - u * u));
    if (share >= 1)
        _slam();
}

void IceDemon::_slam() {
    double r = tiles("ball_radius"_id);
    _slams++;
    set_position(_to);
    lift(0);
    hide_away(false);
    go("ball_rest"_id);
    _curl(true);
    Sfx::play("ice_ball_slam"_id);
    GameFeel::shake(0.7);
    FxSpell::burst(_to, r, "cold"_id, 2);
    FxLib::dust_ring(_to, 18, 10, r);
    parts::cracks(_to, {.radius = r,
                        .count = 9,
                        .width = 2,
                        .hold = 1.4,
                        .grow = 3,
                        .color = {0.2, 0.34, 0.48},
                        .edge = {0.7, 0.9, 1}});
    for (Actor* target : friends_in(_to, r)) {
        hit_share(target, prm("ball_life"_id), CRUSHED);
        target->knockback(_to.direction_to(target->global_position()), 20);
    }
}

// --- pillars, and the storm

void IceDemon::_spires(double delta) {
    if (state == "warn"_id) {
        _gather(delta, "spire_warn"_id);
        if (state_t < prm("spire_warn"_id))
            return;
        _choose_spots();
        _charge_storm();
        go("drop"_id);
    } else if (state == "drop"_id) {
        // Compares with the age of the storm, not with `state_t`, because a curse slows her but not the storm.
        while (_wave && _dropped < _spots.size() && _wave->age() >= double(_dropped) * prm("spire_gap"_id))
            _drop(_spots[_dropped++]);
        if (!_wave || _wave->spreads())
            _release_storm();
    } else if (state == "charge"_id) {
        if (!_wave)
            go("storm_end"_id);
    } else if (state_t >= prm("storm_recover"_id)) {
        end_cast();
    }
}

// The first pillar falls where the hero stands, or nearer to her if there is no room behind him. The others fall around
// him. If possible, they aren't too close to her or to each other, and each has room behind it, where the hero can take
// shelter.
void IceDemon::_choose_spots() {
    constexpr double FROM_HER = 3.5 * TILE, APART = 2.6 * TILE, ELSE = 3 * TILE;
    constexpr int TRIES = 80, CLOSER = 8;
    Player* hero = _player();
    Vec2 middle = hero ? hero->global_position() : global_position() + Vec2(0, 4 * TILE);
    auto shelters = [this](Vec2 at) { return Combat::is_walkable(at + global_position().direction_to(at) * TILE); };
    auto floor = [](Vec2 at) { return Combat::nearest_walkable(at); };
    size_t count = size_t(prm("spire_count"_id));
    Vec2 first = floor(middle);
    for (int i = 0; i < CLOSER && !shelters(first); i++)
        first = floor(first + first.direction_to(global_position()) * TILE / 4);
    _spots = {first};
    for (int i = 0; i < TRIES && _spots.size() < count; i++) {
        Vec2 at = floor(middle + chance::direction() * from(2.5 * TILE, 4.5 * TILE));
        bool crowded = std::ranges::any_of(_spots, [at](Vec2 other) { return at.distance_to(other) < APART; });
        if (at.distance_to(global_position()) >= FROM_HER && shelters(at) && !crowded)
            _spots.push_back(at);
    }
    while (_spots.size() < count)
        _spots.push_back(floor(middle + chance::direction() * ELSE));
}

void IceDemon::_charge_storm() {
    _wave = new FrostWave;
    // The storm begins when the last pillar has landed.
    _wave->charge = double(_spots.size() - 1) * prm("spire_gap"_id) + prm("spire_fall"_id);
    _wave->speed = tiles("storm_speed"_id);
    _wave->on_reach = [me = Ref<IceDemon>(this)](Actor* target, bool sheltered) {
        if (me && !me->dead)
            me->_reach(target, sheltered);
    };
    Combat::add_ground(_wave.get(), global_position());
    anim->flash(0.3, SHINE);
    Sfx::play("ice_demon_roar"_id);
    GameFeel::shake(0.4);
}

void IceDemon::_drop(Vec2 at) {
    auto* pillar = new IceSpire;
    pillar->fall = prm("spire_fall"_id);
    pillar->radius = tiles("spire_radius"_id);
    pillar->on_land = [me = Ref<IceDemon>(this)](Vec2 at, double radius) {
        if (me && !me->dead)
            me->hit_circle(at, radius, me->prm("spire_damage"_id), 16, "spire"_id);
    };
    pillar->set_position(at);
    _pillars.push_back(parent()->add_child(pillar));
    if (_wave)
        _wave->spires = _pillars;
}

void IceDemon::_release_storm() {
    go("charge"_id);
    anim->pose_stretch = 0;
    anim->kick(0, 10);
    for (const Ref<IceSpire>& pillar : _pillars)
        if (pillar)
            pillar->crack();
    Sfx::play("frost_storm"_id);
    GameFeel::shake(0.9);
    GameFeel::flash({0.8, 0.93, 1}, 0.4);
    FxLib::frost_burst(global_position(), 2 * TILE);
    FxArt::ring(global_position(), "cold"_id, 3 * TILE);
    if (Player* hero = _player(); LakeWind::current)
        LakeWind::current->gust(hero ? global_position().direction_to(hero->global_position()) : Vec2(1, 0), 2.4);
}

void IceDemon::_reach(Actor* target, bool sheltered) {
    Vec2 there = target->global_position();
    if (sheltered)
        return Combat::damage_text(there - Vec2(0, target->body_height + 10), "挡住了", SHINE);
    if (target != Combat::player) {
        hit_player(target, prm("storm_damage"_id), 24, {}, "storm"_id);
        return;
    }
    if (target->invulnerable)
        return;
    CrashTrail::note("被极寒风暴冻死");
    FxLib::frost_burst(there, 1.2 * TILE);
    FxLib::glow(target->center(), 30, SHINE);
    GameFeel::flash(SHINE, 0.3);
    GameFeel::shake(0.8);
    obliterate(target, FROZEN);
}

// --- entrance and death

void IceDemon::_omen(double seconds) {
    constexpr double FALLS = 0.4;  // s at the end of the omen in which she is visible and falls
    _glow_up(SHINE, 44, seconds);
    Sfx::play("ice_gather"_id);
    _repeat(seconds, 0.08, [this](double share) {
        GameFeel::shake(0.03 + 0.1 * share);
        FxBoss::gather(global_position() - Vec2(0, 20), FxAtmos::ICE_GLINT);
    });
    tween("come"_id)
        .wait(seconds - FALLS)
        .call([this] {
            _curl(true);
            visual->show();
        })
        .to(FALLS, [this](double t) { lift(UP * (1 - t * t)); });
}

void IceDemon::_entrance() {
    constexpr double OPENS = 0.25;  // s from her landing until she uncurls
    Vec2 here = global_position();
    lift(0);
    _curl(true);
    Sfx::play("ice_ball_slam"_id);
    GameFeel::shake(0.8);
    FxSpell::burst(here, 2 * TILE, "cold"_id, 2);
    FxArt::ring(here, "cold"_id, 2.8 * TILE);
    FxLib::leap_land(here, 2 * TILE);
    tween("come"_id).wait(OPENS).call([this] {
        if (dead || casting)
            return;
        _curl(false);
        anim->flash(0.2);
        FxArt::shatter(center(), global_position(), 14);
        Sfx::play("ice_demon_roar"_id);
        GameFeel::shake(0.5);
    });
}

void IceDemon::_death_show() {
    static constexpr Color WHITENED{1.5, 1.7, 1.9};
    stop_tween("come"_id);
    Sfx::play("ice_demon_death"_id);
    GameFeel::shake(0.6);
    anim->flash(0.12);
    anim->jitter(2, 0.8);
    tween("end"_id)
        .to(0.8,
            [this](double t) {
                anim->tint = WHITE.lerp(WHITENED, std::min(t / 0.75, 1.0));
                _core->strength = 0.5 * (1 - t);
            })
        .call([this] {
            Vec2 here = global_position();
            FxSpell::burst(here, 2.5 * TILE, "cold"_id, 2);
            FxArt::shatter(center(), here, 24);
            FxArt::icebits(here, 60, 30, {60, 170});
            FxArt::ring(here, "cold"_id, 3.2 * TILE);
            FxAtmos::mist(here, 60, 10);
            FxLib::glow(center(), 50, SHINE);
            Sfx::play("ice_pillar_shatter"_id);
            GameFeel::shake(0.8);
            visual->hide();
            shadow->hide();
            _core->hide();
            _lights_out(0.8);
        });
}
