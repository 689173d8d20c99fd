#pragma once
#include "game/bodies/actor.h"

class Player;
class Projectile;

// Base class of the hero's allies: the mercenary, minions and decoys. Except for decoys, an ally follows the hero and
// attacks enemies around him. If it is too far from the hero, or stuck, it is teleported to him. After a fight it
// regains life.
//
// A subclass overrides `_fight()`, which starts attacks and returns the wanted velocity.
class Ally : public Actor {
public:
    static constexpr double SEARCH_EVERY = 0.25;      // s between two searches for enemies, at most
    static constexpr double SEARCH_RANGE = 6 * TILE;  // px around the hero in which it looks for enemies
    static constexpr double LOSE_RANGE = 8 * TILE;    // px from the hero: a target farther away is dropped
    static constexpr double FIGHT_LEASH = 9 * TILE;   // px from the hero: an ally farther away returns to him
    static constexpr double TELEPORT_DIST = 320;      // px from the hero: an ally farther away teleports
    static constexpr double SPEED = 110;              // px/s, default for `move_speed`
    static constexpr double CLOSE_RANGE = 2 * TILE;   // px from the ally: range of `_close_count`
    static constexpr double REACH_SLACK = 8;          // px that a target may move away during a swing and still be hit
    static constexpr double BOLT_SPEED = 224;         // px/s, of magic projectiles

    int level = 1;
    Id src = "ally:merc";  // source of its hits, for `Hit::src`
    Ref<Actor> target;
    double move_speed = SPEED;
    // Where it stands near the hero, px from him. Negative x: behind him; but an ally that leads (see `_leads()`)
    // stands equally far in front of him.
    Vec2 follow_offset{-22, 6};

    void heal_ratio(double share);  // heals the ally by this share of its maximum life
    void warp_to_hero();
    // Deals damage to an enemy and returns what the enemy took.
    double strike(Actor* enemy, double amount, bool crit = false);

protected:
    void _enter() override;
    void _exit() override;
    void _tick(double delta) override;
    void _on_damaged(double damage, const Hit& hit) override;

    // Called each tick while the ally has a target, except while it is `_busy()` or must return to the hero. Returns
    // the wanted velocity, px/s.
    virtual Vec2 _fight() { return {}; }
    virtual bool _busy() const { return false; }   // true during an attack in which it stands still
    virtual bool _leads() const { return false; }  // true if it walks ahead of the hero instead of behind him
    virtual void _tick_timers(double delta);       // called each tick while the ally and the hero live

    Player* _hero() const;              // null if there is no hero
    bool _can_hit(double reach) const;  // true if a swing begun now will probably hit the target
    Vec2 _close_in(double reach);       // velocity towards the target until it is in reach
    // Velocity towards the target if it is farther away than `range_tiles` or can't be shot at from here; away from it
    // if it is nearer than 70 % of `keep_tiles` and there is room behind the ally; else zero.
    Vec2 _ranged_move(double range_tiles, double keep_tiles);
    bool _line_clear(Vec2 to) const;
    // Returns a new projectile, which deals the damage of `hit`. The caller adds it to the scene.
    Projectile* _make_projectile(Vec2 dir, double speed, double range_tiles, const Hit& hit);
    Vec2 _direction_to(const Actor* other) const { return global_position().direction_to(other->global_position()); }
    bool _in_reach(const Actor* other, double reach) const {
        return distance_to(other) <= reach + radius + other->radius;
    }

    Ref<Actor> _nearest;  // of the enemies around the hero, the one nearest to this ally; from the latest search
    double _nearest_dist = 1e9;
    int _close_count = 0;       // enemies within CLOSE_RANGE, from the latest search
    double _since_combat = 99;  // s since it last had a target or was hit

private:
    void _look_around(Player* hero);
    void _avoid(Actor* enemy);  // for a few seconds, attacks this enemy only if there is no other
    Vec2 _stand_spot(const Player* hero) const;
    Vec2 _follow(const Player* hero);  // returns the wanted velocity
    Vec2 _lead_spot(const Player* hero);

    double _search_in = 0;      // s until it looks for enemies again
    double _stuck_time = 0;     // s for which it hasn't got any farther
    Ref<Actor> _avoided;        // enemy that it couldn't reach, or that led it too far from the hero
    double _avoided_left = 0;   // s until `_avoided` is an ordinary enemy again
    bool _following = false;    // it walks to its place beside the hero
    bool _called_back = false;  // it was too far from the hero and returns to him without fighting
    Vec2 _lead;                 // direction in which it walks ahead of the hero
};
