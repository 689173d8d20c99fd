#include "game/actors/monsters/act7/berserker/ancient_berserker.h"

#include "game/actors/monsters/act7/berserker/spirit_body.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/core/tuning.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_parts.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/on_body/fx_afterimage.h"
#include "game/ground/light_source.h"
#include "game/world/lands/stages/war_portals.h"

using chance::from;

static constexpr Color SPIRIT = FxBoss::SPECTRAL[1], BRIGHT = FxBoss::SPECTRAL[0], DARK = FxBoss::SPECTRAL[3];
static constexpr double THIN = 0.88;  // alpha of the spirit
static constexpr const char* TIP = "古代狂战士要狂暴了，快跑！";
static const Id CAUSE = "berserker";

// A bar above his head. When it is full, he becomes a spirit.
class AncientBerserker::FuryBar : public Node2D {
public:
    void fill(double share) {
        _share = share;
        queue_redraw();
    }

protected:
    void _draw(Canvas& canvas) override {
        canvas.rect({-33, -3, 66, 7}, {0.04, 0.08, 0.1, 0.9});
        canvas.rect({-32, -2, std::round(64 * _share), 5}, SPIRIT);
        canvas.rect({-32, -2, std::round(64 * _share), 1}, BRIGHT);
    }

private:
    double _share = 0;
};

// Adds glowing specks around his body. They rise at about `rise` px/s, or sink if it is negative.
static void motes(Vec2 feet, int count, double width, double high, double rise) {
    auto* motes = parts::particles(feet, {.drag = 0.8, .additive = true, .air = true});
    for (int i = FxLib::n(count); i > 0; i--)
        motes->emit({from(-width, width), -from(0, high)}, {from(-8, 8), -rise * from(0.6, 1.4)}, from(0.5, 1),
                    i % 3 ? SPIRIT : BRIGHT, DARK, i % 3 ? 1 : 2);
}

void AncientBerserker::_setup() {
    swing_knock = 16;
    invulnerable_color = BRIGHT;
    body->material = spirit_body();
    anim->aura = 20;
    anim->poses["spirit"_id] = Texture::load("assets/placeholder/monsters/ancient_berserker_spirit.png");
    _halo = new SoftGlow;
    _halo->color = SPIRIT;
    _halo->radius = 60;
    _halo->strength = 0.4;
    _halo->flicker = 0.1;
    _halo->behind_parent = true;
    _halo->set_position({0, -body_height / 2});
    add_child(_halo);
    _light = LightSource::attach(this, SPIRIT, 110, 0.9, 0.08, {0, -20});
    _set_spirit(false);
}

void AncientBerserker::_set_spirit(bool on) {
    spirit = on;
    body->set_input("strength"_id, on);
    body->modulate.a = on ? THIN : 1;
    anim->pose(on ? "spirit"_id : Id());
    _halo->set_visible(on);
    _light->set_visible(on);
}

void AncientBerserker::_clean_up() {
    if (spirit || invulnerable)
        clear_telegraphs();
    invulnerable = false;
    _set_spirit(false);
    if (_bar)
        _bar->queue_free();
    _lost = 0;
    _swing_left = -1;
}

void AncientBerserker::_begin(Id skill) {
    if (skill == "quake"_id) {
        Sfx::play("brute_roar"_id);
        anim->flash(0.2, {1, 0.85, 0.6});
        telegraph_circle(global_position(), tiles("quake_radius"_id), prm("quake_warn"_id));
        return;
    }
    invulnerable = true;
    Combat::warned.emit(TIP);
    Sfx::play("warcry"_id);
    Sfx::play("tusk_roar"_id);
    anim->flash(0.25, SPIRIT);
    anim->jitter(1, prm("berserk_warn"_id));
    _bar = add_child(new FuryBar);
    _bar->set_position({0, -body_height - 14});
}

Vec2 AncientBerserker::_cast(double delta, Actor* target) {
    if (state == "rage"_id)
        return _rage(delta, target);
    if (state == "warn"_id)
        casting == "quake"_id ? _prepare_quake(delta) : _prepare_fury(delta);
    else if (state_t >= prm(state == "slammed"_id ? "quake_recover"_id : "berserk_recover"_id))
        end_cast();
    return {};
}

// --- the quake

void AncientBerserker::_prepare_quake(double delta) {
    double share = state_t / prm("quake_warn"_id), r = tiles("quake_radius"_id);
    if (share >= 1)
        return _slam();
    anim->pose_lean = -std::round(3 * share);
    anim->pose_stretch = std::round(6 * share);
    if (!due(_puff, delta, lerp(0.18, 0.06, share)))
        return;
    GameFeel::shake(0.05 + 0.1 * share);
    for (int i = 0; i < 2; i++)
        FxLib::dust(global_position() + on_ground(chance::angle()) * (r * from(0.2, 0.95)), 3, 5);
}

void AncientBerserker::_slam() {
    Vec2 here = global_position();
    double r = tiles("quake_radius"_id);
    go("slammed"_id);
    anim->pose_lean = anim->pose_stretch = 0;
    anim->kick(4, -10);
    Sfx::play("slam_quake"_id, 2);
    Sfx::play("golem_slam"_id);
    GameFeel::shake(1);
    std::vector<Vec2> stones;
    for (int i = FxLib::n(26); i > 0; i--)
        stones.push_back(on_ground(chance::angle()) * (r * std::sqrt(from(0.02, 1))));
    FxLib::rocks(here, stones, {}, 1.2);
    FxLib::dust_ring(here, 26, 16, r);
    parts::cracks(here, {.radius = 0.9 * r, .count = 11, .width = 2, .hold = 1.6, .hot = 0.4, .grow = 3});
    parts::ring(here, FxLib::PHYS, {.to = r, .width = 9, .frames = 6, .fps = 18, .fill = 0.2, .echo = true});
    hit_circle(here, r, prm("quake_damage"_id), 40, "quake"_id);
    after(0.22, [here, r] {
        parts::ring(here, FxLib::PHYS, {.from = 0.6 * r, .to = 1.25 * r, .width = 5, .frames = 5, .fps = 16});
        GameFeel::shake(0.35);
    });
}

// --- his fury

void AncientBerserker::_prepare_fury(double delta) {
    double share = state_t / prm("berserk_warn"_id);
    body->set_input("strength"_id, 0.4 + 0.6 * std::min(share, 1.0));
    if (_bar)
        _bar->fill(std::min(share, 1.0));
    if (due(_puff, delta, 0.06) && on_screen())
        FxBoss::gather(center(), FxBoss::SPECTRAL);
    if (share < 1)
        return;
    if (_bar)
        _bar->queue_free();
    go("rage"_id);
    _set_spirit(true);
    _hops = WarPortals::current ? WarPortals::current->hops : 0;
    _cooldown = 0.2;
    GameFeel::shake(0.5);
    GameFeel::flash(SPIRIT, 0.25);
    parts::ring(global_position(), FxBoss::SPECTRAL,
                {.from = 10, .to = 100, .width = 8, .frames = 7, .fps = 16, .fill = 0.3, .echo = true, .squash = 0.5});
    FxLib::glow(center(), 60, SPIRIT);
    motes(global_position(), 40, 22, body_height, 70);
}

Vec2 AncientBerserker::_rage(double delta, Actor* target) {
    if (state_t >= prm("berserk_time"_id)) {
        clear_telegraphs();
        invulnerable = false;
        go("spent"_id);
        _set_spirit(false);
        anim->pose_lean = 4;
        motes(global_position(), 30, 20, body_height, 40);
        return {};
    }
    if (velocity.length() > 20 && due(_ghost, delta, 0.06) && on_screen())
        FxAfterimage::snapshot(this, SPIRIT);
    _cooldown -= delta;
    if (int hops = WarPortals::current ? WarPortals::current->hops : 0; hops != _hops) {
        _hops = hops;
        _lose_hero();
    }
    if (_lost > 0) {
        _lost -= delta;
        if (due(_turn, delta, 0.3))
            set_facing(-facing);
        return {};
    }
    if (_swing_left >= 0) {
        _swing_left -= delta;
        if (_swing_left <= 0)
            _chop();
    }
    if (!target)
        return {};
    if (_swing_left >= 0)
        return chase(target, 0.3);
    if (!in_reach(target, tiles("berserk_reach"_id)))
        return chase(target, prm("berserk_vs_player"_id) * Tuning::f("move_speed"_id) / move_speed);
    face(target->global_position());
    if (_cooldown <= 0) {
        _aim = target->global_position() == global_position()
                   ? Vec2(facing, 0)
                   : global_position().direction_to(target->global_position());
        _from = global_position();
        _swing_left = prm("berserk_windup"_id);
        telegraph_cone(_aim, tiles("berserk_reach"_id) + radius, swing_half, _swing_left);
    }
    return {};
}

void AncientBerserker::_lose_hero() {
    _lost = prm("berserk_lose"_id);
    _swing_left = -1;
    clear_telegraphs();
    Combat::damage_text(global_position() - Vec2(0, body_height + 8), "？", BRIGHT);
}

void AncientBerserker::_chop() {
    _swing_left = -1;
    _cooldown = prm("berserk_cooldown"_id);
    double r = tiles("berserk_reach"_id) + radius;
    anim->kick(8, -2);
    FxLib::enemy_cleave(global_position(), _aim, r, swing_half);
    for (Actor* victim : friends_in(_from, r))
        if (std::fabs(_aim.angle_to(victim->global_position() - _from)) > swing_half + cone_margin(r))
            continue;
        else if (victim == Combat::player.get())
            hit_share(victim, prm("berserk_life"_id), CAUSE);
        else
            hit_player(victim, prm("berserk_damage"_id), swing_knock, _aim);
}

// --- entrance and death

void AncientBerserker::_omen(double seconds) {
    _glow_up(SPIRIT, 40, seconds);
    _repeat(seconds, 0.1, [this](double share) {
        motes(global_position() - Vec2(0, 60), 4, 16, 40, -70);
        GameFeel::shake(lerp(0.04, 0.16, share));
    });
}

void AncientBerserker::_entrance() {
    constexpr double FADES_IN = 0.45;  // s
    _set_spirit(true);
    tween("come"_id).to(FADES_IN, [this](double t) { body->modulate.a = float(THIN * t); }).call([this] {
        if (dead || casting)
            return;
        _set_spirit(false);
        Sfx::play("warcry"_id);
        Sfx::play("brute_roar"_id);
        GameFeel::shake(0.8);
        FxBoss::boss_arrives(global_position(), 3 * TILE, FxBoss::SPECTRAL);
    });
}

// He turns grey and sags. Then he becomes a spirit, rises and fades.
void AncientBerserker::_death_show() {
    constexpr double RISE = 170, RISES = 2.4;  // px by which his spirit rises; s that this takes
    stop_tween("come"_id);
    Sfx::play("golem_groan"_id);
    GameFeel::shake(0.6);
    GameFeel::flash(BRIGHT, 0.25);
    tween("end"_id)
        .wait(0.35)
        .to(0.35,
            [this](double t) {
                anim->tint = WHITE.lerp({0.55, 0.58, 0.64}, t);
                anim->pose_stretch = -std::round(4 * t);
            })
        .wait(0.25)
        .call([this] {
            Sfx::play("bone_spirit"_id);
            body->set_input("strength"_id, 1);
            anim->flash(0.15, BRIGHT);
            FxLib::glow(center(), 50, SPIRIT);
        })
        .wait(0.25)
        .call([this, RISES] {
            anim->tint = WHITE;
            anim->pose_stretch = 0;
            _set_spirit(true);
            shadow->hide();
            FxLib::dust_ring(global_position(), 16, 10, 40);
            _repeat(RISES, 0.08,
                    [this](double) { motes(global_position() + visual->position(), 2, 18, body_height, 12); });
        })
        .to(RISES,
            [this](double t) {
                visual->set_position({0, -std::round(RISE * t)});
                _halo->set_position({0, -body_height / 2 - RISE * t});
                body->modulate.a = float(THIN * (1 - t));
            })
        .to(0.8,
            [this](double t) {
                _halo->strength = 0.4 * (1 - t);
                _light->energy = 0.9 * (1 - t);
            })
        .call([this] {
            visual->hide();
            _halo->hide();
            _light->hide();
        });
}
