#include "game/actors/allies/ally.h"

#include "engine/tree/tree.h"
#include "game/actors/allies/minion.h"
#include "game/actors/monsters/training_dummy.h"
#include "game/actors/player/damage_source.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/combat/projectile.h"
#include "game/fx/fx_art.h"

namespace {
constexpr double STUCK_TIME = 1.5, STUCK_SPEED = 8;  // slower than this (px/s) for this time (s) means stuck
constexpr double FOLLOW_START = 70.4;                // px from the hero at which an ally starts to follow him
constexpr double FOLLOW_STOP = 14;                   // px from its place beside the hero at which it stops
constexpr double OUT_OF_COMBAT = 3;                  // s after a fight until it regains life
constexpr double REGEN = 0.05;                       // share of its maximum life that it regains per second
// The ally changes to another enemy if that one's distance is below this share of the target's distance.
constexpr double SWITCH_RATIO = 0.7;
constexpr double AVOID_TIME = 3;  // s for which it avoids an enemy, see `_avoid()`
// px from the hero: an ally that returns to him fights again once it is this near.
constexpr double RETURNED = 0.5 * Ally::FIGHT_LEASH;

// An ally that walks ahead of the hero:
constexpr double LEAD_MOVE = 20;    // px/s: it walks ahead only while the hero is faster than this
constexpr double LEAD_DIST = 20;    // px ahead of him, at least
constexpr double LEAD_TURN = 8;     // 1/s: how fast it follows his turns
constexpr double LEAD_CLOSE = 6;    // px: when its place is at most this far away, it walks at his speed
constexpr double LEAD_GAIN = 3;     // px/s more for each px that it is behind its place
constexpr double LEAD_CATCH = 1.6;  // times his speed: its limit, or `move_speed` if that is higher

bool can_be_target(const Actor* target) {
    return target && !target->dead && !target->is_freeing() && target->targetable();
}
}  // namespace

void Ally::_enter() {
    Actor::_enter();
    auto& allies = Combat::allies;
    if (std::none_of(allies.begin(), allies.end(), [this](auto& ally) { return ally.get() == this; }))
        allies.push_back(this);
}

void Ally::_exit() {
    std::erase_if(Combat::allies, [this](const Ref<Actor>& ally) { return !ally || ally.get() == this; });
    Actor::_exit();
}

Player* Ally::_hero() const { return dynamic_cast<Player*>(Combat::player.get()); }

void Ally::heal_ratio(double share) {
    if (!dead)
        life = std::min(life + max_life * share, max_life);
}

double Ally::strike(Actor* enemy, double amount, bool crit) {
    double dealt = enemy->take_damage({amount, crit, global_position(), src});
    Combat::on_friend_hit(this, enemy, dealt);
    if (Player* hero = _hero(); hero && dealt > 0 && dynamic_cast<Minion*>(this))
        hero->powers->notify(&Power::on_minion_hit, enemy);
    return dealt;
}

void Ally::_tick(double delta) {
    if (dead)
        return;
    Player* hero = _hero();
    if (!hero || hero->dead) {
        anim->move_ratio = 0;
        return move_with({}, delta);
    }
    DamageSource source(hero, src);  // for damage that the hero deals because of a hit by the ally
    if (target.was_set() && !can_be_target(target)) {
        if (target)
            _search_in = 0;
        target = nullptr;
    }
    _tick_timers(delta);
    if (dead)
        return;
    if (distance_to(hero) > TELEPORT_DIST)
        warp_to_hero();
    if ((_avoided_left -= delta) <= 0)
        _avoided = nullptr;
    _search_in -= delta;
    if (_search_in <= 0) {
        _search_in = SEARCH_EVERY;
        _look_around(hero);
    }

    // An ally that is too far from the hero returns until it is near him. If it fought again as soon as it is within
    // FIGHT_LEASH, it would run back and forth at that distance.
    if (distance_to(hero) > FIGHT_LEASH) {
        _called_back = true;
        _avoid(target);
    } else if (distance_to(hero) < RETURNED) {
        _called_back = false;
    }

    Vec2 desired;
    if (!_busy()) {
        if (target && !_called_back) {
            _following = false;
            _since_combat = 0;
            desired = _fight();
        } else {
            desired = _follow(hero);
        }
    }
    if (dead)  // its own attack may have killed it
        return;
    bool walking = desired.length() > 4;
    anim->move_ratio = walking ? std::clamp(desired.length() / SPEED, 0.0, 1.2) : 0;
    if (target)
        set_facing(target->global_position().x - global_position().x);
    else if (std::abs(desired.x) > 4)
        set_facing(desired.x);
    move_with(desired, delta);
    // If the ally finds no path to the hero, or to a target to which the hero could walk straight, it is itself cut
    // off, for example by a canal. It then counts as stuck and is teleported.
    bool cut_off =
        path_ends_short() && (!target || Combat::line_clear(hero->global_position(), target->global_position(), true));
    if (target && path_ends_short() && !cut_off)
        _avoid(target);
    _stuck_time = walking && (cut_off || real_velocity().length() < STUCK_SPEED) ? _stuck_time + delta : 0;
    if (_stuck_time > STUCK_TIME)
        warp_to_hero();
}

void Ally::_avoid(Actor* enemy) {
    _avoided = enemy;
    _avoided_left = AVOID_TIME;
}

// Chooses `target`: the enemy that the player has selected, otherwise the previous target or a much nearer enemy. An
// enemy that can't be reached or hurt is only chosen if there is no other. The training dummy becomes the target only
// if there is no enemy and the hero attacks it.
void Ally::_look_around(Player* hero) {
    const Actor* before = target.get();
    _nearest = nullptr;
    _nearest_dist = 1e9;
    _close_count = 0;
    TrainingDummy* dummy = TrainingDummy::current;
    std::vector<Actor*> enemies = Combat::in_circle(hero->global_position(), SEARCH_RANGE);
    bool beside = std::erase(enemies, dummy);
    for (Actor* enemy : enemies) {
        double away = distance_to(enemy);
        if (away < _nearest_dist) {
            _nearest = enemy;
            _nearest_dist = away;
        }
        _close_count += away <= CLOSE_RANGE;
    }
    auto in_vain = [this](const Actor* enemy) { return enemy->invulnerable || enemy == _avoided; };
    auto better = [&](const Actor* one, const Actor* other, double ratio) {
        return in_vain(one) != in_vain(other) ? in_vain(other) : distance_to(one) < ratio * distance_to(other);
    };
    Actor* next = _nearest;
    for (Actor* enemy : enemies)
        if (better(enemy, next, 1))
            next = enemy;
    if (target.get() == dummy)
        target = nullptr;
    Actor* locked = hero->locked_target;
    bool chosen = locked != dummy && can_be_target(locked) && locked->distance_to(hero) <= LOSE_RANGE;
    if (chosen && (!in_vain(locked) || !next || in_vain(next)))
        target = locked;
    else if (!can_be_target(target) || target->distance_to(hero) > LOSE_RANGE ||
             (next && better(next, target, SWITCH_RATIO)))
        target = next;
    if (!target && beside && dummy->hero_attacks())
        target = dummy;
    if (target.get() != before)
        clear_path();  // the path led to the previous target
}

Vec2 Ally::_stand_spot(const Player* hero) const {
    double x = _leads() ? std::abs(follow_offset.x) : follow_offset.x;
    return hero->global_position() + Vec2(x * hero->facing, follow_offset.y);
}

// Returns the position ahead of the walking hero where the ally should be, or NOWHERE if none there is walkable.
Vec2 Ally::_lead_spot(const Player* hero) {
    Vec2 heading = hero->real_velocity().normalized();
    Vec2 mixed = _lead.lerp(heading, 1 - std::exp(-LEAD_TURN * Tree::TICK));
    _lead = _lead != Vec2() && mixed.length() > 0.01 ? mixed.normalized() : heading;
    Vec2 here = hero->global_position();
    Vec2 spot = here + _lead * (LEAD_DIST + std::abs(follow_offset.x)) + _lead.orthogonal() * follow_offset.y;
    if (Combat::is_walkable(spot))
        return spot;
    spot = here + _lead * LEAD_DIST;
    return Combat::is_walkable(spot) ? spot : NOWHERE;
}

Vec2 Ally::_follow(const Player* hero) {
    double pace = hero->real_velocity().length();
    if (_leads() && pace > LEAD_MOVE) {
        if (Vec2 spot = _lead_spot(hero); spot.finite()) {
            _following = false;
            double gap = global_position().distance_to(spot);
            if (gap <= LEAD_CLOSE)
                return hero->real_velocity();
            return dir_to(spot) * std::clamp(pace + LEAD_GAIN * gap, pace, std::max(LEAD_CATCH * pace, move_speed));
        }
    } else {
        _lead = {};
    }
    if (distance_to(hero) > FOLLOW_START)
        _following = true;
    if (!_following)
        return {};
    Vec2 spot = _stand_spot(hero);
    if (!Combat::is_walkable(spot))
        spot = hero->global_position();
    if (global_position().distance_to(spot) <= FOLLOW_STOP) {
        _following = false;
        return {};
    }
    return dir_to(spot) * std::max(move_speed, 1.08 * pace);
}

void Ally::warp_to_hero() {
    Player* hero = _hero();
    if (!hero)
        return;
    Vec2 spot = _stand_spot(hero);
    spot = Combat::nearest_walkable(spot);
    FxArt::dust(global_position(), 4);
    set_global_position(spot);
    FxArt::dust(spot, 4);
    velocity = {};
    stop_knock();
    clear_path();
    _stuck_time = 0;
    target = nullptr;
}

void Ally::_tick_timers(double delta) {
    _since_combat += delta;
    if (_since_combat > OUT_OF_COMBAT && life < max_life)
        life = std::min(life + max_life * REGEN * delta, max_life);
}

void Ally::_on_damaged(double, const Hit&) {
    _since_combat = 0;
    anim->flash_hit({1, 0.5, 0.45});
}

bool Ally::_can_hit(double reach) const {
    constexpr double LANDS = 0.16;  // s from the start of a swing to its hit, approximately
    Vec2 then = target->global_position() + target->real_velocity() * LANDS;
    return _in_reach(target, reach) &&
           global_position().distance_to(then) <= reach + REACH_SLACK + radius + target->radius;
}

// The ally stops REACH_SLACK px nearer than its swing reaches, so that it usually hits a target that walks away, too.
Vec2 Ally::_close_in(double reach) {
    return _in_reach(target, reach - REACH_SLACK) ? Vec2() : dir_to(target->global_position()) * move_speed;
}

Vec2 Ally::_ranged_move(double range_tiles, double keep_tiles) {
    double away = distance_to(target);
    if (away > range_tiles * TILE || !_line_clear(target->global_position()))
        return dir_to(target->global_position()) * move_speed;
    Vec2 back = -_direction_to(target);
    if (away < keep_tiles * TILE * 0.7 && Combat::is_walkable(global_position() + back * 24))
        return back * (0.8 * move_speed);
    return {};
}

// Checks a line on either side of the direct one, because a projectile isn't a point and a corner would stop it.
bool Ally::_line_clear(Vec2 to) const {
    constexpr double ROOM = 2;  // px between the direct line and each of the two others
    Vec2 here = global_position(), side = here.direction_to(to).orthogonal() * ROOM;
    for (Vec2 off : {side, -side})
        for (Vec2 at = here + off, end = to + off; at != end; at = at.move_toward(end, 1))
            if (Combat::blocks_shot(at))
                return false;
    return true;
}

// The projectile flies two tiles farther than `range_tiles`, because the target may step back meanwhile.
Projectile* Ally::_make_projectile(Vec2 dir, double speed, double range_tiles, const Hit& hit) {
    auto* shot = new Projectile;
    shot->friendly = true;
    shot->dir = dir;
    shot->speed = speed;
    shot->range_px = (range_tiles + 2) * TILE;
    shot->level = level;
    shot->damage = hit.amount;
    shot->crit = hit.crit;
    shot->source = this;
    shot->src = src;
    return shot;
}
