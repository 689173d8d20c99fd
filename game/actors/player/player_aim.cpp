#include "game/actors/player/player.h"
#include "game/actors/player/skills/basic_attack.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/defs/skill_defs.h"
#include "game/ground/breakable.h"
#include "game/ground/ground.h"

namespace {
constexpr double CHASE_LOOKS = 10;    // px ahead of the hero where he looks for deadly ground; farther on ice
constexpr double PREDICTED = 0.35;    // s for which an enemy's movement is predicted, at most
constexpr double FAST_ENEMY = 115;    // px/s: an enemy this fast may turn round before a swing hits
constexpr double FAST_ESCAPE = 20;    // px that such an enemy is expected to move until a swing hits, at most
constexpr double BLOCKED_SPEED = 10;  // px/s: slower than this while touching something means blocked
constexpr double TAP_SIDE = 5, TAP_ABOVE = 2, TAP_BELOW = 4;  // px around a body where a tap selects it
}  // namespace

// Returns the enemy that the hero walks up to by himself, or null. He does that only while the player holds the button
// of a basic attack without projectiles. `repeat`: the skill whose button is held, or null.
Actor* Player::_chase_target(const Skill* repeat) {
    if (!repeat || caged || riding || auto_attack || madness_left > 0 || (action && action != repeat))
        return nullptr;
    if (!SkillDefs::is_basic(repeat->id) || dynamic_cast<const Spell*>(repeat) || repeat->shoots())
        return nullptr;
    auto aim = held_aim.find(repeat->id);
    return _reachable_target(aim == held_aim.end() ? Vec2() : Skill::drag_dir(aim->second));
}

// Returns the current target. While that one is too far away, behind a wall or on deadly ground, returns another enemy
// that can be reached, if there is one. If the button is dragged, only enemies in that direction count. Deadly ground,
// such as deep water or the cold outside a shelter, is avoided because the hero walks up to the enemy by himself.
Actor* Player::_reachable_target(Vec2 drag) {
    double range = GameFeel::melee_chase_range;
    Vec2 here = global_position();
    double grip = Ground::here().grip(here), slides = grip > 0 ? BASE_SPEED / grip : 0;
    auto worth_it = [&](const Actor* enemy, bool freely) {
        Vec2 there = enemy->global_position(), stand = there.move_toward(here, _reach_to(enemy));
        if (drag != Vec2() && std::abs(drag.angle_to(there - here)) > BasicAttack::HALF_ANGLE)
            return false;
        if (_within_reach(enemy))
            return true;
        return here.distance_to(there) <= range &&
               !Ground::here().deadly(here.move_toward(there, CHASE_LOOKS + slides)) &&
               (!freely || (Combat::line_clear(here, stand, true) && !Ground::here().deadly(stand)));
    };
    Actor* chosen = range > 0 ? current_target(range) : nullptr;
    // Keep `_substitute` once the hero is on his way to it. After a step aside the way to `chosen` may be clear for a
    // moment, and he would run back and forth.
    bool set_out = _substitute && _substitute->targetable() && worth_it(_substitute, true);
    if (!chosen || (worth_it(chosen, true) && (!set_out || _within_reach(chosen))))
        return chosen;
    if (set_out)
        return _substitute;
    _substitute = nullptr;
    for (Actor* enemy : Combat::in_circle(here, range))
        if (worth_it(enemy, true) && (!_substitute || distance_to(enemy) < distance_to(_substitute)))
            _substitute = enemy;
    if (_substitute)
        return _substitute;
    return worth_it(chosen, false) ? chosen : nullptr;
}

double Player::_reach_to(const Actor* target) const { return weapon.reach + target->radius - 4; }

// True if a swing that starts now will probably hit: the target is in reach, and will still be if it walks on until the
// swing hits. The distance that it is expected to walk is limited. Otherwise the hero would never attack one that walks
// away at his own speed, or a fast one that circles him.
bool Player::_within_reach(const Actor* target) const {
    Vec2 speed = target->real_velocity(), walks = speed * (BasicAttack::HIT * weapon.interval);
    double most = speed.length() < FAST_ENEMY ? _reach_to(target) - radius - target->radius : FAST_ESCAPE;
    double then = global_position().distance_to(target->global_position() + walks.limit_length(most));
    return std::max(then, double(distance_to(target))) <= _reach_to(target);
}

// True if bodies or walls stop the hero from walking. He then attacks from where he stands.
bool Player::_is_blocked() const { return real_velocity().length() < BLOCKED_SPEED && !contacts().empty(); }

void Player::lock_at(Vec2 at) {
    locked_target = _substitute = nullptr;
    double least = 0;
    for (Actor* enemy : Combat::enemies()) {
        Vec2 off = at - enemy->global_position();
        if (std::abs(off.x) > enemy->radius + TAP_SIDE || off.y < -enemy->body_height - TAP_ABOVE || off.y > TAP_BELOW)
            continue;
        double away = enemy->center().distance_to(at);
        if (!locked_target || away < least) {
            locked_target = enemy;
            least = away;
        }
    }
}

// While the selected enemy can't be targeted, for example because it hides, the hero fights others, but it stays
// selected.
Actor* Player::current_target(double max_range) {
    if (madness_left > 0)
        return nullptr;
    if (locked_target && (locked_target->dead || locked_target->is_freeing() ||
                          locked_target->global_position().distance_to(global_position()) > LOCK_RANGE))
        locked_target = nullptr;
    return locked_target && locked_target->targetable() ? locked_target.get()
                                                        : Combat::auto_target(global_position(), max_range);
}

Actor* Player::target_within(double reach) {
    Actor* target = current_target(reach);
    return target && distance_to(target) - target->radius > reach ? Combat::auto_target(global_position(), reach)
                                                                  : target;
}

Vec2 Player::aim_vector(const Actor* target, double speed) const {
    Vec2 way = target->global_position() - global_position();
    return speed > 0 ? way + target->real_velocity() * std::min(way.length() / speed, PREDICTED) : way;
}

Vec2 Player::aim_dir(double reach, double speed) {
    auto along = [](Vec2 way) { return way.length() > 0.5 ? way.normalized() : Vec2(); };
    auto toward = [&](const Node2D* thing) {
        return thing ? along(thing->global_position() - global_position()) : Vec2();
    };
    Vec2 dir;
    if (madness_left > 0) {
        dir = -toward(Combat::auto_target(global_position(), ACQUIRE_RANGE));
    } else {
        Actor* target = target_within(reach);
        const Breakable* thing = target ? nullptr : Combat::nearest_breakable(global_position(), BREAKABLE_AIM);
        if (!target && !thing)
            target = current_target(ACQUIRE_RANGE);
        dir = target ? along(aim_vector(target, speed)) : toward(thing);
    }
    if (dir != Vec2())
        return dir;
    // There is nothing to aim at. The hero attacks in the direction he walks. But he attacks in the direction he faces
    // if he stands, if `madness_left` isn't 0, or if an enemy is within LOCK_RANGE: he may be backing off from it.
    bool alone = madness_left <= 0 && !Combat::nearest(global_position(), LOCK_RANGE);
    return alone && input_move.length() > 0.2 ? input_move.normalized() : facing_dir();
}
