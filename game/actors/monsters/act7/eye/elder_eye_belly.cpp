#include "game/actors/monsters/act7/eye/elder_eye.h"
#include "game/actors/monsters/act7/eye/eye_heart.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/crash_trail.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/looks/eye_colors.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/world/lands/stages/boss_stage.h"

using chance::from;

static constexpr Color ACID{0.62, 0.9, 0.25}, ACID_DARK{0.2, 0.4, 0.08};
static constexpr ColorRamp ACIDS{{0.95, 1, 0.6}, ACID, ACID_DARK};
static const Id DIGESTED = "digested", DISSOLVED = "acid";

Vec2 ElderEye::_mouth() const { return Combat::nearest_walkable(global_position() + Vec2(0, tiles("spit_at"_id))); }

void ElderEye::_devour(double delta) {
    const Player* hero = _player();
    if (state == "warn"_id) {
        anim->jitter(1, 0.05);
        if (hero && _swallow_warning)  // the warning follows the hero
            _swallow_warning->set_position(hero->global_position());
        if (hero && due(_beat, delta, 0.06) && FxAtmos::n(1) > 0)
            FxAtmos::make(hero->global_position(), false)
                .add(FxAtmos::DOT, on_ground(chance::angle()) * from(6, 28), {}, from(0.5, 0.9), 2, 1,
                     {{0.3, 0.05, 0.12}, {0.12, 0.02, 0.08}}, 0, 0, from(30, 60));
        if (state_t >= prm("devour_warn"_id))
            _swallow();
    } else if (state == "belly"_id) {
        _digest(delta);
    } else {
        if (due(_beat, delta, 1.0 / 3)) {
            anim->jitter(2, 0.15);
            FxLib::blood_mist(_iris(), 6);
        }
        if (state_t >= prm("devour_stun"_id))
            end_cast();
    }
}

void ElderEye::_swallow() {
    Player* hero = _player();
    const BossStage* stage = BossStage::here();
    Vec2 in = stage ? stage->spot("belly_in") : NOWHERE;
    if (!hero || !in.finite())
        return end_cast();
    FxLib::void_puff(hero->center());
    FxLib::glow(hero->center(), 40, eye_colors::VIOLET);
    _swallowed = true;
    hero->stop_acting();  // otherwise a leap that is under way would carry him out of the belly
    hero->set_position(in);
    hero->velocity = {};
    hero->stop_knock();
    hero->clear_path();
    _next_acid = 1;
    _acid_drops = 0;
    for (Id spot : {"heart_a"_id, "heart_b"_id})
        if (Vec2 at = stage->spot(spot); at.finite())
            if (auto* heart = dynamic_cast<EyeHeart*>(_add_minion("eye_heart"_id, at))) {
                heart->eye = this;
                _hearts.push_back(heart);
            }
    Sfx::play("eye_swallow"_id);
    GameFeel::flash({0.25, 0.02, 0.08}, 0.5);
    GameFeel::shake(0.6);
    CrashTrail::note("主角被古神之眼吞了");
    go("belly"_id);
}

void ElderEye::_digest(double delta) {
    Player* hero = _player();
    double time = prm("devour_time"_id);
    if (!hero)
        return end_cast();
    _rain_acid(delta, hero);
    std::erase_if(_hearts, [](const Ref<EyeHeart>& heart) { return !heart || heart->dead; });
    for (const Ref<EyeHeart>& heart : _hearts)
        heart->urgency = state_t / time;
    if (_hearts.empty()) {
        _free_hero();
        invulnerable = false;
        _close_lids(false);
        anim->flash(0.3, {1, 0.2, 0.25});
        Sfx::play("eye_hurt"_id);
        CrashTrail::note("心核碎了：古神之眼愣住");
        casting = "dazed";
        go("dazed"_id);
    } else if (state_t >= time) {
        _free_hero();
        hit_share(hero, prm("devour_life"_id), DIGESTED);
        heal(max_life * prm("devour_heal"_id));
        end_cast();
    }
}

// Lets drops of acid fall into the belly. One in `acid_aim` drops is aimed at the hero, the others fall at random.
void ElderEye::_rain_acid(double delta, const Actor* hero) {
    const BossStage* stage = BossStage::here();
    double warn = prm("acid_warn"_id), r = tiles("acid_radius"_id);
    if (stage && due(_next_acid, delta, prm("acid_gap"_id))) {
        Vec2 at = ++_acid_drops % int(prm("acid_aim"_id)) == 0
                      ? hero->global_position()
                      : stage->spot("belly", stage->spot("belly_in")) + Vec2(from(-4.5, 4.5), from(-3.8, 3.8)) * TILE;
        at = Combat::nearest_walkable(at);
        telegraph_circle(at, r, warn);
        for (int i = 0; i < 3; i++)
            FxAtmos::make(at, false).add(FxAtmos::DOT, {from(-8, 8), from(-4, 4)}, {}, warn, 3, 3, ACIDS, 0, 130,
                                         -130 / warn, 0, 0);
        _drops.push_back({at, warn});
    }
    std::vector<Vec2> landed;
    for (Drop& drop : _drops)
        if ((drop.left -= delta) <= 0)
            landed.push_back(drop.at);
    std::erase_if(_drops, [](const Drop& drop) { return drop.left <= 0; });
    for (Vec2 at : landed) {
        Sfx::play("water_splash"_id, -4);
        Sfx::play("bubble"_id);
        FxLib::glow(at, r, ACID, true);
        auto* splash = parts::particles(at, {.gravity = 380, .drag = 0.8});
        for (int i = FxLib::n(16); i > 0; i--)
            splash->emit({}, on_ground(chance::angle()) * from(30, 110), from(0.4, 0.7), i % 3 ? ACID : ACIDS[0],
                         ACID_DARK, 2, from(60, 150));
        for (Actor* target : friends_in(at, r))
            _kill(target, DISSOLVED);
    }
}

// Ends the hero's stay in the belly. Called whenever the skill ends, also by the eye's death. A hero who
// has left through a portal returns into the belly and is let out then.
void ElderEye::_free_hero() {
    for (const Ref<EyeHeart>& heart : _hearts)
        if (heart)
            heart->take_back();
    _hearts.clear();
    _drops.clear();
    auto* hero = dynamic_cast<Player*>(Combat::player.get());
    if (!_swallowed || !hero || hero->parent() != parent())
        return;
    _swallowed = false;
    clear_telegraphs();
    hero->stop_acting();
    hero->set_position(_mouth());
    hero->stop_knock();
    hero->clear_path();
    FxLib::blood_mist(hero->global_position(), 16);
    FxLib::dust_ring(hero->global_position(), 12, 8);
    Sfx::play("eye_spit"_id);
    GameFeel::shake(0.6);
}
