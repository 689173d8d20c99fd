#include "game/actors/monsters/act7/shadow/shadow_clone.h"
#include "game/actors/monsters/act7/shadow/shadow_demon.h"
#include "game/actors/monsters/act7/shadow/shadow_puddle.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/crash_trail.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/looks/shadow_fx.h"
#include "game/world/lands/stages/brazier.h"
#include "game/world/lands/stages/shadow_hall.h"

using chance::from;

static constexpr Vec2 MOUTH{0, -62};  // px from its feet
static const Id DROWNED = "dark_tide";

void ShadowDemon::_begin(Id skill) {
    Player* hero = _player();
    size_t fires = ShadowHall::current ? ShadowHall::current->fires().size() : 0, needs = 0;
    if (skill == "clones"_id)
        needs = 3;
    else if (skill == "snuff"_id || skill == "tide"_id)
        needs = 1;
    _dives = 0;
    _beat = 0;
    if (!hero || fires < needs)
        return end_cast();
    if (skill == "snuff"_id)
        _choose_fires(hero);
    else if (skill == "twin"_id)
        _open_ground(hero);
    else if (skill == "tide"_id)
        _choose_refuge(hero);
    else if (skill == "clones"_id)
        _make_clones();
    else
        Sfx::play("shadow_sink"_id);
    _show_eyes(1);
}

Vec2 ShadowDemon::_cast(double delta, Actor*) {
    if (casting == "snuff"_id)
        _swallow(delta);
    else if (casting == "twin"_id)
        _raise_twin();
    else if (casting == "dive"_id)
        _dive(delta);
    else if (casting == "tide"_id)
        _dark_tide(delta);
    else
        _volley(delta);
    return {};
}

void ShadowDemon::_clean_up() {
    if (hidden)
        hide_away(false);
    stop_tween("rise"_id);
    bob->set_scale(Vec2(1, 1));
    if (_puddle)
        _puddle->queue_free();
    _fires_to_swallow.clear();
    for (const Ref<ShadowClone>& clone : _clones)
        if (clone)
            clone->fade();
    _clones.clear();
    if (ShadowHall::current)
        ShadowHall::current->end_tide();
}

// --- it swallows the fires nearest to the hero, but at least one fire keeps burning

void ShadowDemon::_choose_fires(const Player* hero) {
    std::vector<Brazier*> fires = ShadowHall::current->burning();
    size_t count = std::min(size_t(prm("snuff_count"_id) + (phase > 0 ? prm("snuff_more"_id) : 0)),
                            std::max(fires.size(), size_t(1)) - 1);
    if (count == 0)
        return end_cast();
    std::ranges::sort(fires, {}, [hero](Brazier* fire) { return hero->distance_to(fire); });
    _fires_to_swallow.assign(fires.begin(), fires.begin() + long(count));
    for (const Ref<Brazier>& fire : _fires_to_swallow)
        fire->drawn_to = global_position() + MOUTH;
    face(_fires_to_swallow[0]->position());
    Sfx::play("shadow_inhale"_id);
}

void ShadowDemon::_swallow(double delta) {
    constexpr double FLIES = 0.7;  // s that a spark takes from a fire to its mouth
    Vec2 mouth = global_position() + MOUTH;
    _eyes_shine = std::max(_eyes_shine, 0.1);
    anim->pose_stretch = std::round(5 * std::min(state_t / prm("snuff_warn"_id), 1.0));
    anim->jitter(1, 0.05);
    if (due(_beat, delta, 0.06))
        for (const Ref<Brazier>& fire : _fires_to_swallow) {
            Vec2 flame = fire->position() + Brazier::FLAME;
            auto* sparks = parts::particles(flame, {.drag = 0, .additive = true, .air = true});
            for (int i = FxLib::n(2); i > 0; i--)
                sparks->emit({from(-6, 6), from(-4, 4)}, (mouth - flame) / FLIES + Vec2(from(-10, 10), from(-10, 10)),
                             FLIES, i % 2 ? FxLib::EMBER : FxLib::FIRE, FxLib::EMBER_DARK, 2);
        }
    if (state_t < prm("snuff_warn"_id))
        return;
    for (const Ref<Brazier>& fire : _fires_to_swallow)
        fire->snuff();
    anim->flash(0.15, ShadowFx::VIOLET_HI);
    Sfx::play("shadow_swallow"_id);
    GameFeel::shake(0.3);
    end_cast();
}

// --- the hero's own shadow

// Opens the ground where the twin will rise: in the dark behind the hero, as seen from the fire at which he stands. If
// he stands at no fire, or there is no dark point near enough, the ground opens behind his back.
void ShadowDemon::_open_ground(const Player* hero) {
    constexpr double STEP = 16;  // px between two points that are checked for light
    if (_twin)
        _twin->sink();
    Vec2 there = hero->global_position(), at = there - hero->facing_dir() * TILE;
    if (const Brazier* fire = ShadowHall::current ? ShadowHall::current->fire_over(there) : nullptr) {
        Vec2 away = there == fire->position() ? Vec2(0, 1) : fire->position().direction_to(there);
        for (int i = 1; i <= 16; i++)
            if (!ShadowHall::lit_at(there + away * (i * STEP))) {
                at = there + away * ((i + 1) * STEP);
                break;
            }
    }
    _puddle = new ShadowPuddle;
    _puddle->r = 12;
    _puddle->k = 0;
    Combat::add_ground(_puddle.get(), Combat::nearest_walkable(at));
    Sfx::play("shadow_rise"_id);
}

void ShadowDemon::_raise_twin() {
    Player* hero = _player();
    if (!hero || !_puddle)
        return end_cast();
    _puddle->k = std::min(state_t / prm("twin_warn"_id), 1.0);
    if (_puddle->k < 1)
        return;
    _twin = new ShadowTwin;
    _twin->player = hero;
    _twin->demon = this;
    _twin->plan = _plan_twin(hero);
    _twin->set_position(_puddle->position());
    parent()->add_child(_twin.get());
    end_cast();
}

// --- dive through dark ground

void ShadowDemon::_dive(double delta) {
    const Player* hero = _player();
    if (state == "warn"_id) {
        double share = std::min(state_t / prm("dive_warn"_id), 1.0);
        bob->set_scale(Vec2(1 + 0.3 * share, 1 - 0.9 * share));
        if (share >= 1)
            _sink();
    } else if (state == "risen"_id) {
        if (state_t >= 0.4)
            end_cast();
    } else if (!hero) {
        _surface();
    } else if (state == "swim"_id) {
        _swim(delta, hero);
    } else if (state == "mark"_id) {
        if (state_t >= prm("dive_tele"_id))
            _erupt();
    } else if (state_t >= 0.45) {
        go("swim"_id);
    }
}

void ShadowDemon::_sink() {
    hide_away(true);
    _eyes_shine = 0;
    ShadowFx::smoke(global_position(), 8);
    _puddle = new ShadowPuddle;
    _puddle->r = 22;
    Combat::add_ground(_puddle.get(), global_position());
    go("swim"_id);
}

void ShadowDemon::_swim(double delta, const Player* hero) {
    Vec2 here = global_position(),
         next = Combat::nearest_walkable(here.move_toward(hero->global_position(), tiles("dive_speed"_id) * delta));
    set_position(next);
    if (_puddle)
        _puddle->set_position(next);
    if (ShadowHall::lit_at(next))
        return _thrown_out();
    if (distance_to(hero) > tiles("dive_reach"_id) + hero->radius && state_t < prm("dive_chase"_id))
        return;
    telegraph_circle(next, tiles("dive_radius"_id), prm("dive_tele"_id));
    Sfx::play("shadow_eyes"_id);
    go("mark"_id);
}

void ShadowDemon::_erupt() {
    double r = tiles("dive_radius"_id);
    ShadowFx::burst(global_position(), r);
    parts::cracks(global_position(), {.radius = r, .count = 8, .edge = ShadowFx::VIOLET.darkened(0.4)});
    Sfx::play("shadow_claw"_id);
    GameFeel::shake(0.4);
    hit_circle(global_position(), r, prm("dive_damage"_id), 16, "dive"_id);
    if (++_dives < int(prm("dive_count"_id) + (phase > 0 ? prm("dive_more"_id) : 0)))
        go("resink"_id);
    else
        _surface();
}

void ShadowDemon::_surface() {
    hide_away(false);
    if (_puddle)
        _puddle->queue_free();
    ShadowFx::smoke(global_position(), 6);
    tween("rise"_id).to(0.3, [this](double t) { bob->set_scale(Vec2(1, t)); });
    go("risen"_id);
}

void ShadowDemon::_thrown_out() {
    double stagger_time = prm("dive_stagger"_id);
    clear_telegraphs();
    end_cast();
    _is_lit = true;
    _body_alpha = 0.6;
    ShadowFx::burst(global_position(), TILE);
    FxLib::glow(center(), 40, {1, 0.8, 0.5});
    anim->flash(0.2, ShadowFx::VIOLET_HI);
    Sfx::play("shadow_shriek"_id);
    GameFeel::shake(0.3);
    Combat::damage_text(global_position() - Vec2(0, body_height + 8), "被光逼出来了", ShadowFx::VIOLET_HI);
    set_cooldown("skill"_id, prm("skill_gap"_id) + stagger_time);
    stagger("staggered"_id, stagger_time);
}

// --- the darkness closes in, except at one fire

// Chooses a fire that is far enough away to make the hero run, and near enough to reach in time. If there is none,
// chooses the fire nearest to him.
void ShadowDemon::_choose_refuge(const Player* hero) {
    // px from a fire within which the hero is safe; px/s, the pace of a slow hero.
    constexpr double INSIDE = 0.75 * 0.9 * Brazier::LIGHT, PACE = 4 * TILE * 0.65;
    ShadowHall* hall = ShadowHall::current;
    std::vector<Brazier*> fires = hall->fires(), fair;
    for (Brazier* fire : fires)
        if (double way = hero->distance_to(fire) - INSIDE; way >= TILE && way <= prm("tide_time"_id) * PACE)
            fair.push_back(fire);
    if (std::ranges::any_of(fair, [this](Brazier* fire) { return on_screen(fire->position()); }))
        std::erase_if(fair, [this](Brazier* fire) { return !on_screen(fire->position()); });
    _refuge = fair.empty()
                  ? *std::ranges::min_element(fires, {}, [hero](Brazier* fire) { return hero->distance_to(fire); })
                  : Random::shared().pick(fair);
    hall->may_light = false;
    for (Brazier* fire : fires)
        fire->cancel_lighting();
    _refuge->light();
    _refuge->safe = true;
    Sfx::play("shadow_roar"_id);
}

void ShadowDemon::_dark_tide(double delta) {
    constexpr double FIRES_RETURN = 1;  // s from the height of the tide to the end of the skill
    ShadowHall* hall = ShadowHall::current;
    if (!hall || !_refuge)
        return end_cast();
    if (state == "ebb"_id) {
        hall->tide = std::max(hall->tide - 1.5 * delta, 0.0);
        if (state_t >= FIRES_RETURN)
            end_cast();
        return;
    }
    double share = std::clamp((state_t - prm("tide_warn"_id)) / prm("tide_time"_id), 0.0, 1.0);
    hall->tide = share;
    for (Brazier* fire : hall->fires())
        fire->dim = 1 - share;
    if (const Player* hero = _player(); hero && due(_beat, delta, 0.08)) {
        // Golden sparks point from the hero to the safe fire, while dark smoke closes in on him.
        Vec2 way = _refuge->position() - hero->global_position();
        auto* sparks = parts::particles(hero->global_position(), {.drag = 0, .additive = true, .air = true});
        if (!_refuge->shelters(hero->global_position()))
            sparks->emit(way.normalized() * 16 + Vec2(from(-4, 4), from(-4, 4)), way.normalized() * 150,
                         std::min(way.length() / 150, 1.0), FxLib::GOLD[0], FxLib::GOLD[1], 2);
        auto* dark = parts::particles(hero->global_position(), {.drag = 0.4, .air = true});
        for (int i = FxLib::n(4 + int(6 * share)); i > 0; i--) {
            Vec2 out = on_ground(chance::angle(), 0.6) * (lerp(9, 3, share) * TILE);
            dark->emit(out, out * -0.35, from(0.6, 1.1), i % 3 ? ShadowFx::SMOKE : ShadowFx::VIOLET.darkened(0.5),
                       ShadowFx::INK, 2);
        }
    }
    if (share >= 1)
        _drown();
}

void ShadowDemon::_drown() {
    Sfx::play("shadow_tide"_id);
    GameFeel::shake(0.6);
    for (Actor* target : Combat::friends()) {
        if (_refuge->shelters(target->global_position()))
            continue;
        if (target != Combat::player) {
            hit_player(target, prm("tide_damage"_id), 0, {}, "tide"_id);
        } else if (!target->invulnerable) {
            CrashTrail::note("被暗潮吞没");
            ShadowFx::burst(target->global_position(), 1.2 * TILE, false);
            GameFeel::flash({0.25, 0.1, 0.45}, 0.5);
            GameFeel::shake(0.8);
            obliterate(target, DROWNED);
        }
    }
    for (Brazier* fire : ShadowHall::current->fires())
        fire->dim = 1;
    go("ebb"_id);
}

// --- two copies of the demon. Each of the three stands at a fire of its own

void ShadowDemon::_make_clones() {
    constexpr double OFF = 0.4 * Brazier::LIGHT;  // px from its fire at which each of the three appears
    std::vector<Brazier*> fires = ShadowHall::current->fires();
    Random::shared().shuffle(fires);
    std::stable_partition(fires.begin(), fires.end(), [](Brazier* fire) { return fire->lit; });
    ShadowFx::burst(global_position(), 48);
    Sfx::play("shadow_split"_id);
    for (size_t i = 0; i < 3; i++) {
        fires[i]->light();
        Vec2 at = Combat::nearest_walkable(fires[i]->position().move_toward(home, OFF));
        ShadowFx::smoke(at, 12, 20, 40, true);
        if (i == 0) {
            set_position(at);
        } else if (auto* clone = dynamic_cast<ShadowClone*>(_add_minion("shadow_clone"_id, at))) {
            clone->demon = this;
            clone->damage_mult = damage_mult;
            _clones.push_back(clone);
        }
    }
    _beat = prm("clone_warn"_id);
}

void ShadowDemon::_volley(double delta) {
    const Player* hero = _player();
    std::erase_if(_clones, [](const Ref<ShadowClone>& clone) { return !clone || clone->is_freeing(); });
    if (!hero || _clones.empty() || state_t >= prm("clone_time"_id))
        return end_cast();
    Vec2 there = hero->global_position();
    face(there);
    if (!due(_beat, delta, prm("clone_shot"_id)))
        return;
    std::vector<Monster*> all = {this};
    for (const Ref<ShadowClone>& clone : _clones)
        if (!clone->fused)
            all.push_back(clone);
    for (Monster* one : all)
        one->shoot("magic"_id, one->global_position().direction_to(there), 6, 14, prm("clone_bolt_damage"_id), 40);
    Sfx::play("shadow_bolt"_id, -8);
}
