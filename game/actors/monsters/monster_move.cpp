#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/fx/fx_lib.h"

std::vector<Monster*> Monster::nearby_monsters(double r, bool include_dead) const {
    std::vector<Monster*> result;
    for (Node* node : tree().group_ref("enemies"_id)) {
        auto* other = static_cast<Monster*>(node);
        if (other != this && !other->is_freeing() && (include_dead || !other->dead) && dist_to(other) <= r)
            result.push_back(other);
    }
    return result;
}

bool Monster::on_screen(Vec2 point) const {
    Player* hero = _player();
    if (!hero)
        return false;
    Vec2 away = (point - hero->global_position()).abs();
    return away.x < SCREEN_HALF.x && away.y < SCREEN_HALF.y;
}

Vec2 Monster::chase(const Actor* actor, double scale) {
    return dir_to(actor->global_position()) * (move_speed * scale);
}

Vec2 Monster::keep_distance(const Actor* actor, double near, double far, double back_scale) {
    double distance = dist_to(actor);
    Vec2 toward = global_position().direction_to(actor->global_position());
    if (distance < near)
        return toward * (-move_speed * back_scale);
    if (distance > far)
        return chase(actor);
    return toward.orthogonal() * (move_speed * (int(_clock / 2) % 2 ? 0.25 : -0.25));
}

Vec2 Monster::circle_around(const Actor* actor, double distance, double side) const {
    Vec2 toward = global_position().direction_to(actor->global_position());
    return toward.orthogonal() * side + toward * std::clamp((dist_to(actor) - distance) / TILE, -1.0, 1.0);
}

std::vector<Monster*> Monster::kin(double r) const {
    std::vector<Monster*> result = nearby_monsters(r);
    std::erase_if(result, [&](Monster* other) { return other->family != family || other->statue; });
    return result;
}

void Monster::rally_kin(double r, double seconds, Color color) {
    FxLib::rally(this, r, color);
    rally_left = seconds;
    for (Monster* other : kin(r)) {
        other->rally_left = seconds;
        other->notice(false);
        FxLib::glow(other->center(), 12, color);
    }
}

Vec2 Monster::wander(double delta) {
    _wander_wait -= delta;
    if (_wander_wait <= 0) {
        Random& random = Random::shared();
        _wander_wait = random.range(1.5, 3.5);
        _wander_goal = home + Vec2::from_angle(random.range(0, TAU)) * random.range(0, 48);
    }
    if (!_wander_goal.finite() || global_position().distance_to(_wander_goal) < 4)
        return {};
    return global_position().direction_to(_wander_goal) * (move_speed * 0.35);
}

Vec2 Monster::_flee() {
    Vec2 away = global_position() - _fear_from;
    away = away.length() > 1 ? away.normalized() : Vec2::from_angle(Random::shared().range(0, TAU));
    auto open = [&](Vec2 dir) { return Combat::is_walkable(global_position() + dir * (radius + 10)); };
    if (!open(away)) {
        away = away.orthogonal();
        if (!open(away))
            away = -away;
    }
    return away * std::max(move_speed * 1.15, 48.0);
}

// Returns the velocity (px/s) at which the monsters around this one push it away, plus that of `_step_aside`. Only
// targetable monsters push. Their list is made once a tick, for all monsters.
Vec2 Monster::_separation() {
    if (hidden)
        return {};
    struct Neighbour {
        Vec2 at, room;
        Monster* who;
    };
    static std::vector<Neighbour> all;
    static int64_t taken = -1;
    if (taken != tree().ticks()) {
        taken = tree().ticks();
        all.clear();
        for (Actor* actor : Combat::enemies()) {
            auto* monster = static_cast<Monster*>(actor);
            all.push_back({monster->global_position(), monster->_room(), monster});
        }
    }
    Vec2 here = global_position(), room = _room(), push;
    for (const Neighbour& other : all) {
        Vec2 away = (here - other.at) / (room + other.room);
        double distance = away.length();  // 1: the areas of both just touch
        if (distance >= 1 || other.who == this)
            continue;
        Vec2 dir = distance < 0.01 ? Vec2::from_angle(Random::shared().range(0, TAU)) : away / distance;
        push += dir * (1 - distance);
    }
    return (push + _step_aside(room.x)) * SEPARATION;
}

// Returns the direction in which a monster must step aside if it stands directly in front of the hero, where it would
// hide him. Monsters that are `heavy()` stay where they are. `room`: px, half the width that the monster keeps free.
Vec2 Monster::_step_aside(double room) const {
    constexpr double HIGH = 26;  // px; a monster less than this below the hero on the screen covers him
    Player* hero = _player();
    if (!hero || heavy())
        return {};
    Vec2 before = global_position() - hero->global_position();
    double aside = before.x / (hero->radius + room);
    if (before.y <= 0 || before.y > HIGH || std::fabs(aside) >= 1)
        return {};
    int way = aside > 0 ? 1 : -1;
    if (std::fabs(aside) < 0.1)
        way = _passing_side;
    return {way * (1 - std::fabs(aside)), 0};
}

// Returns half the size of the area that a monster keeps free of others: so much that players can tell the monsters of
// a crowd apart, and more while it is still far from the hero. Monsters that are `heavy()` only keep others out of
// their bodies.
Vec2 Monster::_room() const {
    constexpr double NEAR_HERO = 0.45, ELSEWHERE = 0.65;  // shares of the body's width and height
    constexpr double NEAR = 80;                           // px from the hero
    double least = radius + 1;
    if (heavy())
        return {least, least};
    const Player* hero = _player();
    double share = (hero && dist_to(hero) < NEAR ? NEAR_HERO : ELSEWHERE) * _room_factor;
    return {std::max(least, span * share), std::max(least, body_height * share)};
}

// Called each tick in which a current pushes the monster at the velocity `flow`. If the monster is pressed against a
// wall, it is stunned, but not again within the next moment.
void Monster::_flow_hit(Vec2 flow, double delta) {
    _flow_t -= delta;
    if (_flow_t > 0)
        return;
    for (const Contact& contact : contacts())
        if (contact.is_wall && contact.normal.dot(flow.normalized()) < -0.5) {
            _flow_t = 2.5;
            FxLib::stun_hit(center(), flow.normalized());
            stun(0.9);
            return;
        }
}
