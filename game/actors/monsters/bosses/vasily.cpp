#include "game/actors/monsters/bosses/vasily.h"

#include "game/actors/monsters/bosses/thrown_axe.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/defs/region_defs.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/ground/light_source.h"
#include "game/world/lands/cold/blizzard.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/level.h"

void Vasily::_setup() {
    phase = 1;
    _child_to_fetch = _carried_child = -1;
    _must_smash = _storm_was_announced = false;
    set_cooldown("sweep"_id, 1);
    set_cooldown("axe"_id, 2);
    set_cooldown("feed"_id, prm("feed_every"_id));
    set_cooldown("fetch"_id, 0);
}

void Vasily::setup_arena(Level& level) {
    _actors = level.actors;
    _grid = level.grid.get();
    List room = RegionDefs::get_def(level.region).list("shelter_room"_id);
    _room = Rect(room[0].num() + 1, room[1].num() + 1, room[2].num() - 2, room[3].num() - 2);
    for (const MapMarker& marker : level.grid->markers) {
        if (marker.type == "Door"_id)
            _door = marker.cell;
        else if (marker.type == "Out"_id)
            _storm_cell = marker.cell;
        else if (marker.type == "Hearth"_id)
            _hearth = marker.cell;
        else if (marker.type == "Kid"_id)
            _children.push_back({.cell = marker.cell});
    }
    if (_door.x >= 0 && _storm_cell.x >= 0) {
        arena_center = (MapGrid::center(_door) + MapGrid::center(_storm_cell)) / 2;
        arena_radius = 22 * TILE;
    }
    defer([this] { _furnish_shelter(); });  // `ShelterRoom` builds the room after this function
}

// The boss notices the hero when the hero enters the shelter.
void Vasily::_update_awareness(Player* hero) {
    if (_room.size == Vec2())
        return Boss::_update_awareness(hero);
    Cell here = hero ? MapGrid::cell_of(hero->global_position()) : Cell{-1, -1};
    if (!aware && _room.has(Vec2(here.x, here.y)))
        notice(false);
}

void Vasily::_on_notice() {
    Boss::_on_notice();
    if (Frost::current && phase < 3)
        Frost::current->light_scale = prm("room_light"_id);
    big_warning("p1"_id);
}

void Vasily::_say(const std::string& text, Color color) const {
    if (Frost::current)
        Frost::current->say(text, 2.4, color);
}

Vec2 Vasily::_fight(double, Actor* target) {
    if (state == "fetch"_id)
        return _fetch();
    if (state == "carry"_id)
        return _carry();
    if (state == "leave"_id)
        return _walk_out();
    if (state == "smash"_id)
        return _run_to_pillar();
    return target ? _choose_move(target) : Vec2();
}

Vec2 Vasily::_choose_move(Actor* target) {
    double share = life / max_life;
    constexpr double ROUNDING = 0.001;  // `_lose_life` stops his life exactly at the limit
    if (phase == 1 && share <= PHASE_LIMITS[0] + ROUNDING) {
        phase = 2;
        set_cooldown("fetch"_id, 0.8);
        big_warning("p2"_id);
        _say("「轮到你了。来，趴稳。」", WARM);
    }
    if (phase == 2 && share <= PHASE_LIMITS[1] + ROUNDING && _all_saved_or_taken()) {
        _go_into_storm();
        return {};
    }
    if (phase == 2 && is_ready("fetch"_id) && _begin_fetch())
        return {};
    if (phase == 3) {
        if (std::exchange(_must_smash, false) && _pick_pillar())
            return {};
        if (_saved() > 0 && is_ready("tug"_id)) {
            _let_child_pull();
            return {};
        }
    }
    if (phase == 1 && is_ready("feed"_id) && _feed_hearth())
        return {};

    Vec2 there = target->global_position(), toward = global_position().direction_to(there);
    double far = dist_to(target), reach = tiles("reach"_id) + radius;
    if (far <= reach + target->radius && is_ready("sweep"_id))
        _sweep(toward);
    else if (far > 3 * TILE && far < tiles("axe_len"_id) && is_ready("axe"_id))
        _throw_axe(toward);
    else if (far <= 0.8 * reach)
        face(there);
    else
        return chase(target);
    return {};
}

void Vasily::_sweep(Vec2 toward) {
    double r = tiles("reach"_id) + radius, warn = prm("windup"_id);
    set_cooldown("sweep"_id, prm("cooldown"_id));
    face(global_position() + toward);
    telegraph_cone(toward, r, SWEEP_HALF, warn);
    announce("sweep"_id, warn, {.lean = -3, .stretch = -2}, [=, this] {
        sound("sfx_attack"_id);
        anim->kick(8, -2);
        FxLib::dust(global_position() + toward * r / 2, 6, 12);
        hit_cone(toward, r, SWEEP_HALF, prm("damage"_id), 14, "sweep"_id);
        announce("recover"_id, RECOVER, {}, nullptr);
    });
}

void Vasily::_throw_axe(Vec2 toward) {
    double length = tiles("axe_len"_id), warn = prm("axe_warn"_id);
    set_cooldown("axe"_id, prm("axe_cd"_id));
    face(global_position() + toward);
    telegraph_line(toward, length, 0.8 * TILE, warn);
    announce("axe"_id, warn, {.lean = -4, .stretch = 2}, [=, this] {
        sound("sfx_attack"_id, -4);
        anim->kick(7);
        auto* axe = new ThrownAxe(this, toward, tiles("axe_speed"_id), length, prm("axe_damage"_id));
        _axes.add(axe);
        Combat::add_air(axe, global_position() - Vec2(0, 2));
        announce("recover"_id, RECOVER, {}, nullptr);
    });
}

bool Vasily::_feed_hearth() {
    Vec2 hearth = MapGrid::center(_hearth);
    bool near = _hearth.x >= 0 && global_position().distance_to(hearth) <= 2.6 * TILE;
    set_cooldown("feed"_id, near ? prm("feed_every"_id) : 1);
    if (!near)
        return false;
    face(hearth);
    Sfx::play("body_thud"_id, -8);
    announce("feed"_id, FEED, {.stretch = -4, .pants = true}, nullptr);
    return true;
}

// --- out into the storm

void Vasily::_go_into_storm() {
    phase = 3;
    clear_telegraphs();
    big_warning("p3"_id);
    _say("他推开门走进了风雪 · 风灌进来，屋里的火全灭了", WINTRY);
    for (Child& child : _children)
        _remove_fire(child);
    go("leave"_id);
}

Vec2 Vasily::_walk_out() {
    Vec2 out = MapGrid::center(_storm_cell);
    if (_storm_cell.x >= 0 && state_t < 8 && global_position().distance_to(out) > 1.5 * TILE)
        return _errand_direction(out) * (1.4 * move_speed);
    _start_storm();
    go("idle"_id);
    return {};
}

void Vasily::_start_storm() {
    set_cooldown("tug"_id, prm("tug_every"_id) / std::max(_saved(), 1));
    if (!Frost::current || !Blizzard::current)
        return;
    Frost::current->light_scale = 1;
    Blizzard::current->off = false;
    Blizzard::current->pace = 0.5;
    Blizzard::current->rest(3);
}

// Chooses the ice pillar nearest to the boss, but never the one nearest to the hero, who may be on his way to it.
bool Vasily::_pick_pillar() {
    std::vector<IcePillar*> whole;
    for (IcePillar* pillar : Blizzard::current->pillars)
        if (pillar && !pillar->broken)
            whole.push_back(pillar);
    const Player* hero = _player();
    if (int(whole.size()) <= PILLARS_LEFT || !hero)
        return false;
    auto nearest = [&whole](const Actor* actor) {
        return std::ranges::min_element(whole, {}, [actor](IcePillar* pillar) { return pillar->distance_to(actor); });
    };
    whole.erase(nearest(hero));
    _pillar = *nearest(this);
    _pillar_warning = telegraph_circle(_pillar->position(), SPLINTER_RADIUS,
                                       std::max(distance_to(_pillar) / tiles("smash_speed"_id), prm("windup"_id)));
    face(_pillar->position());
    sound("sfx_notice"_id, -8);
    go("smash"_id);
    return true;
}

Vec2 Vasily::_run_to_pillar() {
    // The warning stops at this share of its time until the boss arrives. He can be late, for example if he is slowed.
    constexpr double NEARLY = 0.9;
    if (!_pillar || _pillar->broken || state_t > 3.5) {
        clear_telegraphs();
        go("idle"_id);
        return {};
    }
    Vec2 ice = MapGrid::center(_pillar->cell);
    if (global_position().distance_to(ice) > 1.5 * TILE) {
        if (_pillar_warning)
            _pillar_warning->t = std::min(_pillar_warning->t, NEARLY * _pillar_warning->duration);
        if (Random::shared().chance(0.2))
            FxLib::dust(global_position(), 1);
        return dir_to(_grid->nearest_walkable(ice)) * tiles("smash_speed"_id);
    }
    if (!_pillar_warning || _pillar_warning->t >= _pillar_warning->duration)
        _smash(_pillar);
    return {};
}

void Vasily::_smash(IcePillar* pillar) {
    Vec2 at = pillar->position();
    Blizzard::current->shatter(pillar);
    sound("sfx_attack"_id);
    anim->kick(10, -3);
    FxLib::ice_shatter(at - Vec2(0, 10));
    FxLib::dust_ring(at, 12);
    GameFeel::shake(0.35);
    hit_circle(at, SPLINTER_RADIUS, prm("smash_damage"_id), 16, "smash"_id);
    announce("recover"_id, RECOVER, {}, nullptr);
}

// One of the saved children pulls at the boss's coat, which can stun him for a moment.
void Vasily::_let_child_pull() {
    set_cooldown("tug"_id, prm("tug_every"_id) / _saved());
    big_warning("tug"_id);
    auto child = std::ranges::find(_children, Child::SAVED, &Child::state);
    if (child->standing) {
        child->standing->set_position(child->standing->position().move_toward(global_position(), 10));
        FxLib::dust(child->standing->position(), 3);
    }
    stun(prm("stagger"_id));
    if (Frost::current)
        Frost::current->say("孩子拽住了他的衣角 · 他踉跄了", 1.6, WARM);
}

// --- each tick

void Vasily::_after_move(double delta) {
    bool errand = state == "fetch"_id || state == "carry"_id || state == "leave"_id;
    // On these errands he walks through other bodies and over fires.
    if (!hidden)
        mask = errand ? 0 : LAYER_WORLD | LAYER_PLAYER;
    if (state == "feed"_id && std::fmod(state_t, 0.5) < 1.0 / 6)  // ash rises with each log that he throws
        FxLib::dust(MapGrid::center(_hearth) - Vec2(0, 12), 2, 8, {0, -0.5});
    for (Child& child : _children)
        if (child.state == Child::ICE && child.fire && child.fire->lit)
            _save_child(child);
    if (phase < 3 || !Blizzard::current)
        return;
    _lead_saved_children(delta);
    bool warned = Blizzard::current->state() == Blizzard::WARNING;
    if (warned && !_storm_was_announced)
        _must_smash = true;
    else if (Blizzard::current->state() == Blizzard::CALM)
        _must_smash = false;
    _storm_was_announced = warned;
}

void Vasily::_reset_ai() {
    if (hidden) {
        hide_away(false);
        invulnerable = false;
        _lamp->show();
    }
    if (_carried_child >= 0)  // when he is interrupted, he drops the child
        defer([this] { _drop_child(); });
    Boss::_reset_ai();
}

void Vasily::_clean_up() {
    for (ThrownAxe* axe : _axes.all())
        axe->queue_free();
    if (Blizzard* storm = Blizzard::current) {
        storm->off = true;
        storm->rest(Blizzard::FIRST_CALM);
        Frost::current->light_scale = 1;
    }
}

void Vasily::reset_fight() {
    _clean_up();
    if (Blizzard::current)
        Blizzard::current->restore_pillars();
    if (_lamp)
        _lamp->radius = tiles("lamp_r"_id);
    _carried_child = -1;
    if (_carried_image)
        _carried_image->hide();
    for (Child& child : _children) {
        _remove_fire(child);
        if (child.standing)
            child.standing->queue_free();
        child.state = Child::SITS;
        if (child.sitting)
            child.sitting->show();
    }
    Boss::reset_fight();
}

void Vasily::_on_died() {
    _clean_up();
    if (Frost::current && Frost::current->lamp == _lamp)
        Frost::current->lamp = nullptr;
    Boss::_on_died();
}
