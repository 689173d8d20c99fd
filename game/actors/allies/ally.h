#pragma once
#include "game/bodies/actor.h"

class Player;
class Projectile;

// Base class of the hero's allies, which fight beside him: the mercenary, minions and decoys. It makes the
// ally follow the hero (behind him, or ahead of him while he walks) and searches for enemies around him. It
// teleports the ally to the hero if it is too far away or stuck, and heals it after a fight.
//
// A subclass overrides `_fight()`, which runs each tick while the ally has a target: it starts
// attacks and returns the wanted velocity.
class Ally : public Actor {
public:
    static constexpr double SEARCH_EVERY = 0.25;      // s between two searches for enemies
    static constexpr double SEARCH_RANGE = 6 * TILE;  // px around the hero
    static constexpr double LOSE_RANGE = 8 * TILE;    // px from the hero: a target farther away is dropped
    static constexpr double FIGHT_LEASH = 9 * TILE;   // px from the hero: an ally farther away returns to him
    static constexpr double TELEPORT_DIST = 320;      // px from the hero: an ally farther away teleports
    static constexpr double SPEED = 110;              // px/s
    static constexpr double CLOSE_RANGE = 2 * TILE;   // px from the ally: enemies this near count into `_close_count`
    static constexpr double REACH_SLACK = 8;          // px the target may move away during a swing
    static constexpr double BOLT_SPEED = 224;         // px/s

    int level = 1;
    Id src = "ally:merc";  // source of its hits, for `Hit::src`
    Ref<Actor> target;
    double move_speed = SPEED;
    Vec2 follow_offset{-22, 6};  // px from the hero; x is mirrored by his facing

    void heal_ratio(double share);
    void warp_to_hero();
    // Deals damage to an enemy; returns the damage that it took.
    double strike(Actor* enemy, double amount, bool crit = false);

protected:
    void _enter() override;
    void _exit() override;
    void _tick(double delta) override;
    void _on_damaged(double damage, const Hit& hit) override;

    // Called each tick while it has a target; returns the wanted velocity, px/s.
    virtual Vec2 _fight() { return {}; }
    virtual bool _busy() const { return false; }   // true during an attack, when it stands still
    virtual bool _leads() const { return false; }  // true if it walks ahead of the hero instead of behind him
    virtual void _tick_timers(double delta);

    Player* _hero() const;              // null once the hero is gone
    bool _can_hit(double reach) const;  // true if a swing begun now will hit the target
    Vec2 _close_in(double reach);       // velocity towards the target until it is in reach
    // Velocity that keeps the target within `range_tiles` but not nearer than 70 % of `keep_tiles`.
    Vec2 _ranged_move(double range_tiles, double keep_tiles);
    bool _line_clear(Vec2 to) const;
    // Creates a projectile that deals `hit`, with the ally's level and source. The caller adds it to the world.
    Projectile* _make_projectile(Vec2 dir, double speed, double range_tiles, const Hit& hit);
    Vec2 _direction_to(const Actor* other) const { return global_position().direction_to(other->global_position()); }
    bool _in_reach(const Actor* other, double reach) const {
        return distance_to(other) <= reach + radius + other->radius;
    }

    Ref<Actor> _nearest;  // enemy nearest to this ally, from the latest search
    double _nearest_dist = 1e9;
    int _close_count = 0;       // enemies within CLOSE_RANGE, from the latest search
    double _since_combat = 99;  // s

private:
    void _look_around(Player* hero);
    void _avoid(Actor* enemy);  // ranks this enemy behind all others for a few seconds
    Vec2 _stand_spot(const Player* hero) const;
    Vec2 _follow(const Player* hero);
    Vec2 _lead_spot(const Player* hero);

    double _search_in = 0, _stuck_time = 0;  // s
    // Enemy that the ally can't reach, or only by a long detour. It is attacked only if there is no other enemy.
    Ref<Actor> _avoided;
    double _avoided_left = 0;  // s until `_avoided` is forgotten
    bool _following = false, _called_back = false;
    Vec2 _lead;
};
