#include "game/actors/monsters/act7/brood/brood_mother.h"
#include "game/actors/monsters/act7/brood/rot_babe.h"
#include "game/actors/monsters/act7/brood/rot_pool.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/links/fx_cord.h"
#include "game/fx/looks/brood_colors.h"
#include "game/fx/on_ground/fx_splat.h"
#include "game/world/lands/stages/boss_stage.h"

using chance::from;
using brood_colors::ROT, brood_colors::ROT_HI;

void BroodMother::_begin(Id skill) {
    Player* hero = _player();
    _count = 0;
    _beat = 0;
    _to = hero ? hero->global_position() : global_position() + Vec2(TILE, 0);
    face(_to);
    if (skill == "birth"_id) {
        Sfx::play("brood_scream"_id);
    } else if (skill == "cord"_id) {
        if (!hero)
            return end_cast();
        telegraph_circle(_to, tiles("cord_radius"_id), prm("cord_warn"_id));
        parts::cracks(_to, {.radius = tiles("cord_radius"_id), .count = 6});
        Sfx::play("brood_cord"_id);
    } else if (skill == "pounce"_id) {
        Sfx::play("brood_bones"_id);
    } else if (skill == "tide"_id) {
        telegraph_cone(global_position().direction_to(_to), tiles("tide_reach"_id), prm("tide_half"_id),
                       prm("tide_warn"_id));
        Sfx::play("brood_scream"_id);
    } else {
        _sacs.clear();
        if (const BossStage* stage = BossStage::here())
            for (const auto& [name, at] : stage->spots)
                if (name.text().starts_with("sac_"))
                    _sacs.push_back(at);
        Random::shared().shuffle(_sacs);
        Sfx::play("brood_awaken"_id);
        Sfx::play("brood_cry"_id);
    }
}

Vec2 BroodMother::_cast(double delta, Actor*) {
    if (casting == "birth"_id)
        _birth(delta);
    else if (casting == "cord"_id)
        _cord_skill();
    else if (casting == "pounce"_id)
        _pounce();
    else if (casting == "tide"_id)
        _rot_tide(delta);
    else
        _awaken(delta);
    return {};
}

void BroodMother::_clean_up() {
    if (hidden)
        hide_away(false);
    lift(0);
    if (_cord)
        _cord->queue_free();
}

// --- birth

void BroodMother::_strain(double delta) {
    anim->pose_stretch = -4;
    anim->jitter(1, 0.05);
    if (due(_drop, delta, 0.12))
        _drip(true);
}

void BroodMother::_birth(double delta) {
    if (state == "born"_id) {
        if (state_t >= 0.5)
            end_cast();
        return;
    }
    _strain(delta);
    if (state_t < prm("birth_warn"_id))
        return;
    int count = int(prm("birth_count"_id) + (phase > 0 ? prm("birth_more"_id) : 0));
    for (int i = 0; i < count; i++) {
        Vec2 out = Vec2::from_angle(TAU * (i + from(-0.3, 0.3)) / count);
        _add_babe(global_position() + out * (radius + 8) + Vec2(0, 6), out, prm("babe_scatter"_id) + from(-0.4, 0.4));
    }
    anim->pose_stretch = 0;
    anim->kick(0, 6);
    Sfx::play("brood_birth"_id);
    _drip_many(8);
    GameFeel::shake(0.4);
    go("born"_id);
}

// --- the cord

void BroodMother::_cord_skill() {
    Player* hero = _player();
    if (!hero)
        return end_cast();
    if (state == "warn"_id) {
        anim->jitter(1, 0.05);
        if (state_t >= prm("cord_warn"_id))
            _tie_hero(hero);
    } else if (state == "tied"_id) {
        double away = dist_to(hero), slack = tiles("reach"_id), most = tiles("cord_break"_id);
        if (away >= most || !_cord) {
            Sfx::play("brood_snap"_id);
            Combat::damage_text(hero->global_position() - Vec2(0, hero->body_height + 10), "扯断了",
                                brood_colors::FLESH_HI);
            FxSplat::spawn(hero->global_position(), 4);
            return end_cast();
        }
        _cord->tension = std::clamp((away - slack) / std::max(most - slack, 1.0), 0.0, 1.0);
        face(hero->global_position());
        if (state_t >= prm("cord_time"_id))
            _pull_in(hero);
    } else if (state_t >= 0.45) {
        if (dist_to(hero) <= radius + 60) {
            Sfx::play("brood_bite"_id);
            GameFeel::shake(0.6);
            FxLib::blood_mist(hero->center(), 16);
            anim->kick(10, -4);
            hit_player(hero, prm("cord_damage"_id) * _damage_factor(), 20, {}, "cord"_id);
        }
        end_cast();
    }
}

void BroodMother::_tie_hero(Player* hero) {
    if (hero->invulnerable || hero->global_position().distance_to(_to) > tiles("cord_radius"_id) + hero->radius) {
        FxLib::dust_ring(_to, 10, 8);
        return end_cast();
    }
    _cord = new FxCord;
    _cord->from_node = this;
    _cord->from_offset = _mouth() - global_position();
    _cord->to_node = hero;
    Combat::add_air(_cord.get(), {});
    FxSplat::spawn(hero->global_position(), 4);
    Sfx::play("brood_cord"_id);
    go("tied"_id);
}

void BroodMother::_pull_in(Player* hero) {
    constexpr double BEFORE = 20;  // px from the edge of her body to the point to which she pulls the hero
    Vec2 here = global_position(), there = hero->global_position(),
         to = here + here.direction_to(there) * (radius + BEFORE);
    hero->yank(there.direction_to(to), there.distance_to(to));
    Sfx::play("brood_reel"_id);
    anim->kick(-8, 0);
    go("reel"_id);
}

// --- leaps

void BroodMother::_pounce() {
    if (state != "air"_id) {
        anim->pose_stretch = -4;
        anim->jitter(1, 0.05);
        if (state_t < prm("pounce_warn"_id))
            return;
        return _count < int(prm("pounce_count"_id) + (phase > 0 ? prm("pounce_more"_id) : 0)) ? _leap() : end_cast();
    }
    double share = std::min(state_t / prm("pounce_air"_id), 1.0);
    set_position(_from.lerp(_to, smoothstep(0, 1, share)));
    lift(std::sin(share * PI) * 90);
    if (share >= 1)
        _come_down();
}

void BroodMother::_leap() {
    Player* hero = _player();
    _count++;
    _from = global_position();
    _to = Combat::nearest_walkable(hero ? hero->global_position() : _from);
    face(_to);
    telegraph_circle(_to, tiles("pounce_radius"_id), prm("pounce_air"_id));
    hide_away(true);  // in the air she can't be hit, but stays visible
    visual->show();
    anim->pose_stretch = 4;
    Sfx::play("brood_leap"_id);
    FxLib::leap_takeoff(_from);
    _drip_many(4);
    go("air"_id);
}

void BroodMother::_come_down() {
    double r = tiles("pounce_radius"_id);
    lift(0);
    hide_away(false);
    anim->kick(0, -12);
    Sfx::play("brood_land"_id);
    parts::cracks(_to, {.radius = r, .count = 10, .width = 2});
    FxLib::dust_ring(_to, 18, 12, r);
    FxLib::blood_mist(_to, 18);
    _drip_many(10);
    GameFeel::shake(0.8);
    hit_circle(_to, r, prm("pounce_damage"_id) * _damage_factor(), 24, "pounce"_id);
    go("crouch"_id);
}

// --- the tide of rot

void BroodMother::_rot_tide(double delta) {
    constexpr double EVERY = 0.3, AFTER = 0.4;  // s between two waves; s from the end of the tide to that of the skill
    double time = prm("tide_time"_id);
    if (state == "warn"_id) {
        anim->pose_stretch = std::round(5 * std::min(state_t / prm("tide_warn"_id), 1.0));
        anim->jitter(1, 0.05);
        if (state_t < prm("tide_warn"_id))
            return;
        Sfx::play("brood_tide"_id);
        anim->pose_stretch = 0;
        return go("spray"_id);
    }
    if (state_t < time && due(_beat, delta, EVERY)) {
        _wave();
        if (state_t + EVERY < time)  // warns of the next wave
            telegraph_cone(global_position().direction_to(_to), tiles("tide_reach"_id), prm("tide_half"_id), EVERY);
    }
    if (state_t >= time + AFTER)
        end_cast();
}

void BroodMother::_wave() {
    Vec2 dir = global_position().direction_to(_to), mouth = _mouth();
    double reach = tiles("tide_reach"_id), half = prm("tide_half"_id);
    anim->kick(6, 0);
    hit_cone(dir, reach, half, prm("tide_damage"_id) * _damage_factor(), 0, "tide"_id);
    auto* spray = parts::particles(mouth, {.gravity = 160, .drag = 0.6, .air = true});
    for (int i = FxLib::n(14); i > 0; i--)
        spray->emit({}, dir.rotated(from(-half, half)) * from(120, 330) + Vec2(0, 30), from(0.5, 0.9),
                    i % 3 ? ROT : ROT_HI, brood_colors::ROT_DARK, i % 2 ? 3 : 2, from(20, 70));
    Vec2 at = global_position() + dir.rotated(from(-0.85, 0.85) * half) * from(1.5 * TILE, 0.95 * reach);
    RotPool::spawn(this, Combat::nearest_walkable(at), tiles("tide_pool_radius"_id), -1,
                   prm("damage"_id) * prm("pool_ratio"_id));
}

// --- awakening: children come out of the sacs in the room

void BroodMother::_awaken(double delta) {
    int most = int(prm("awaken_count"_id));
    double time = prm("awaken_time"_id);
    _strain(delta);
    if (_count < most && !_sacs.empty() && due(_beat, delta, std::min(0.6 * time / most, 0.4))) {
        Vec2 sac = _sacs[size_t(_count) % _sacs.size()];
        FxSplat::spawn(sac, 6);
        FxLib::glow(sac - Vec2(0, 16), 30, ROT_HI);
        if (_count < int(_sacs.size()))
            Sfx::play("brood_birth"_id, -8);
        _add_babe(sac, {}, 0);
        _count++;
    }
    bool alive = std::ranges::any_of(_babes, [](const Ref<RotBabe>& babe) { return babe && !babe->dead; });
    if (state_t >= time || (_count >= most && !alive))
        end_cast();
}
