#include "game/actors/monsters/act7/warlock/evil_warlock.h"

#include "game/actors/monsters/act7/warlock/altar_demon.h"
#include "game/actors/monsters/act7/warlock/warlock_beam.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/combat/kill_instantly.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_parts.h"
#include "game/fx/fx_spell.h"
#include "game/fx/in_air/soft_glow.h"

using chance::from;

static constexpr Color VIOLET{0.72, 0.32, 1}, GREEN{0.4, 1, 0.45};
static constexpr ColorRamp VIOLETS{{0.98, 0.9, 1}, {0.72, 0.32, 1}, {0.35, 0.05, 0.55}},
    GREENS{{0.92, 1, 0.9}, {0.4, 1, 0.45}, {0.05, 0.4, 0.12}};
static constexpr Vec2 ORB{0, -104};    // px from his feet
static constexpr double GRACE = 0.15;  // s for which a beam must be blocked to lose its progress
static constexpr double WAIST = 0.55;  // share of a statue's height at which the beam meets it
static const Id CAUSE = "death_ray";

// Position of a point relative to a line. `along`: where on the line the nearest point is, 0 to 1; `off`: px from
// there.
struct LinePosition {
    double along, off;
    bool between() const { return along > 0.02 && along < 0.98; }
};
static LinePosition position_on_line(Vec2 a, Vec2 b, Vec2 p) {
    Vec2 way = b - a;
    double along = way.length_squared() < 1 ? 0 : std::clamp((p - a).dot(way) / way.length_squared(), 0.0, 1.0);
    return {along, p.distance_to(a + way * along)};
}

void EvilWarlock::_setup() {
    pause_after_skill = 1;
    anim->poses["cast"_id] = Texture::load("assets/placeholder/monsters/act7/evil_warlock_cast.png");
    _glow = new SoftGlow;
    _glow->color = VIOLET;
    _glow->radius = 14;
    _glow->strength = 0.4;
    _glow->flicker = 0.1;
    _glow->set_position(ORB);
    add_child(_glow);
}

Vec2 EvilWarlock::_orb() const { return global_position() + ORB; }

std::vector<AltarDemon*> EvilWarlock::_stone_demons() const {
    std::vector<AltarDemon*> stones;
    for (const Ref<AltarDemon>& demon : _demons)
        if (demon && demon->stone && !demon->is_freeing())
            stones.push_back(demon);
    return stones;
}

void EvilWarlock::_after_move(double) { _glow->set_visible(!hidden); }

// --- between his beams he keeps away and throws sparks

Vec2 EvilWarlock::_close_in(double, Actor* target) { return _fight_at_distance(target, "spark"_id); }

// --- his beams

void EvilWarlock::cast(Id skill) {
    mark_used(skill);
    StageBoss::cast(skill == "energy"_id && _stone_demons().empty() ? "death"_id : skill);
}

void EvilWarlock::_begin(Id skill) {
    _ray_time = _charge = _blocked_time = _beat = 0;
    _target = nullptr;
    anim->pose("cast"_id);
    anim->flash(0.2, skill == "death"_id ? VIOLET : GREEN);
    Sfx::play("bone_spirit"_id, -4);
}

Vec2 EvilWarlock::_cast(double delta, Actor*) {
    if (state == "warn"_id) {
        if (due(_beat, delta, 0.05) && on_screen())
            FxBoss::gather(_orb(), casting == "death"_id ? VIOLETS : GREENS);
        if (state_t >= prm("skill_warn"_id))
            _open_beam();
    } else if (state_t >= prm("beam_time"_id) || !_beam) {
        end_cast();
    } else {
        _beam->from = _orb();
        casting == "death"_id ? _death_ray(delta) : _energy_beam(delta);
    }
    return {};
}

void EvilWarlock::_clean_up() {
    if (_beam)
        _beam->close();
    _beam = nullptr;
    _target = nullptr;
}

void EvilWarlock::_open_beam() {
    go("beam"_id);
    anim->pose("cast"_id);
    _beat = 0;
    _beam = new WarlockBeam(casting == "death"_id ? WarlockBeam::DEATH : WarlockBeam::ENERGY);
    _beam->from = _beam->to = _orb();
    Combat::add_air(_beam.get(), {});
    Sfx::play("war_shout_blast"_id, -6);
    GameFeel::shake(0.3);
}

void EvilWarlock::_death_ray(double delta) {
    Player* hero = _player();
    if (!hero)
        return end_cast();
    Vec2 here = global_position(), there = hero->global_position();
    face(there);
    AltarDemon* cover = nullptr;
    double nearest = 1;
    for (AltarDemon* stone : _stone_demons())
        if (LinePosition way = position_on_line(here, there, stone->global_position());
            way.between() && way.off < stone->radius * 1.25 + 2 && way.along < nearest) {
            nearest = way.along;
            cover = stone;
        }
    if (cover) {
        _blocked_time += delta;
        _beam->to = cover->global_position() - Vec2(0, WAIST * cover->body_height);
        if (_blocked_time >= GRACE)
            _ray_time = 0;
    } else {
        _blocked_time = 0;
        _beam->to = hero->center();
        _ray_time += delta;
    }
    double most = prm("doom_time"_id);
    _beam->progress = _ray_time > 0 ? _ray_time / most : -1;
    _beam->progress_at = there - Vec2(0, hero->body_height + 12);
    _beat -= delta;
    if (_beat <= 0 && !cover) {
        _beat = 1;
        Sfx::play(_ray_time > 0.6 * most ? "heartbeat"_id : "bone_spirit_hit"_id, -8);
    }
    if (_ray_time >= most) {
        _kill_hero(hero);
        end_cast();
    }
}

void EvilWarlock::_kill_hero(Actor* hero) {
    if (hero->invulnerable)
        return;
    FxLib::glow(hero->center(), 40, VIOLET);
    GameFeel::flash({0.6, 0.3, 1}, 0.4);
    GameFeel::shake(0.8);
    kill_instantly(hero, CAUSE, "秒杀", VIOLET);
}

void EvilWarlock::_energy_beam(double delta) {
    Player* hero = _player();
    if (!_target || !_target->stone) {
        _target = nullptr;
        _charge = 0;
        double far = -1;
        for (AltarDemon* stone : _stone_demons())
            if (double d = hero ? stone->distance_to(hero) : 0; d > far) {
                far = d;
                _target = stone;
            }
        if (!_target)
            return end_cast();
    }
    Vec2 here = global_position(), there = _target->global_position();
    face(there);
    LinePosition way = hero ? position_on_line(here, there, hero->global_position()) : LinePosition{};
    _beat -= delta;
    if (hero && way.between() && way.off < hero->radius + 8) {
        _blocked_time += delta;
        _beam->to = hero->center();
        if (_blocked_time >= GRACE)
            _charge = 0;
        if (_beat <= 0) {
            _beat = 0.5;
            hit_player(hero, prm("energy_damage"_id));
            if (!_beam)  // damage reflected by the hero may have ended the skill
                return;
        }
    } else {
        _blocked_time = 0;
        _beam->to = there - Vec2(0, WAIST * _target->body_height);
        _charge += delta;
    }
    _beam->progress = _charge > 0 ? _charge / prm("revive_time"_id) : -1;
    _beam->progress_at = there - Vec2(0, _target->body_height + 10);
    _beam->progress_r = 9 + 3 * _target->grow;
    if (_charge >= prm("revive_time"_id)) {
        _target->wake();
        _target = nullptr;
        _charge = 0;
    }
}

// --- entrance and death

void EvilWarlock::_omen(double seconds) {
    Sfx::play("bone_spirit"_id, -2);
    parts::ring(global_position(), VIOLETS,
                {.from = 3 * TILE, .to = 10, .width = 4, .frames = 8, .fps = 8 / seconds, .squash = 0.5});
    _repeat(seconds, 0.08, [this](double share) {
        GameFeel::shake(0.03 + 0.1 * share);
        auto* specks = parts::particles(global_position(), {.drag = 0.5, .additive = true, .air = true});
        for (int i = 0; i < 3; i++) {
            Vec2 off = on_ground(chance::angle()) * (from(20, 60) * (1.2 - share));
            specks->emit(off, off * -0.8 - Vec2(0, from(20, 50)), from(0.5, 0.9), VIOLET, VIOLETS[2], i ? 1 : 2);
        }
    });
}

void EvilWarlock::_entrance() {
    constexpr double FADES_IN = 0.5;  // s
    anim->pose("cast"_id, FADES_IN);
    anim->flash(0.3, VIOLET);
    tween("come"_id).to(FADES_IN, [this](double t) { body->modulate.a = float(t); });
    FxLib::glow(center(), 2.5 * TILE, VIOLET);
    FxArt::sigil(global_position(), "magic"_id, 2.4 * TILE, 1);
    GameFeel::shake(0.5);
    Sfx::play("warlock_laugh"_id);
    _raise_demons();
}

void EvilWarlock::_raise_demons() {
    for (int side : {-1, 1}) {
        auto* demon =
            dynamic_cast<AltarDemon*>(_add_minion("altar_demon"_id, global_position() + Vec2(side * 5, 1.2) * TILE));
        if (!demon)
            continue;
        demon->lord = this;
        _demons.push_back(demon);
        FxLib::leap_land(demon->global_position(), 1.6 * TILE);
        std::vector<Vec2> stones;
        for (int i = 0; i < 8; i++)
            stones.push_back(chance::direction() * from(4, 16));
        FxLib::rocks(demon->global_position(), stones);
    }
    Sfx::play("brute_roar"_id, -2);
}

void EvilWarlock::_death_show() {
    for (const Ref<AltarDemon>& demon : _demons)
        if (demon)
            demon->crumble();
    _demons.clear();
    Sfx::play("void_death"_id);
    GameFeel::shake(0.6);
    GameFeel::flash(VIOLET, 0.3);
    anim->pose("cast"_id, 0.5);
    anim->flash(0.12);
    anim->jitter(3, 0.8);
    FxLib::glow(_orb(), 50, VIOLET);
    FxArt::sigil(global_position(), "magic"_id, 3 * TILE, 1);
    stop_tween("come"_id);
    body->modulate.a = 1;
    tween("end"_id)
        .wait(0.5)
        .call([this] { _glow->hide(); })
        .to(0.3, [this](double t) { anim->pose_stretch = -std::round(3 * t); })
        .call([this] {
            auto* specks = parts::particles(global_position(), {.drag = 0.6, .air = true});
            for (int i = 0, n = FxLib::n(60); i < n; i++)
                specks->emit({from(-20, 20), -from(0, body_height)}, {from(-14, 14), -from(15, 60)}, from(0.8, 1.6),
                             VIOLETS[i % 3 ? 2 : 1], {0.12, 0.04, 0.2}, i % 3 ? 2 : 3, 0, from(0, 0.6));
        })
        .to(1,
            [this](double t) {
                body->modulate.a = float(1 - t);
                shadow->modulate.a = float(1 - t);
            })
        .call([this] { visual->hide(); });
}
