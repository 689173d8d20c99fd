#pragma once
#include "game/bodies/actor.h"

class Player;
class Projectile;

// Everybody who fights beside the hero: the mercenary, the raised dead, a decoy. This is what they
// share: they stay with him (behind him, or ahead while he walks), look for enemies around him,
// come back at once when they are lost or stuck, and heal once a fight is over.
//
// A subclass says in _fight where it wants to go while it has a target, and strikes there.
class Ally : public Actor {
public:
    static constexpr double SEARCH_EVERY = 0.25;            // s
    static constexpr double SEARCH_RANGE = 6 * TILE;        // px around the hero
    static constexpr double LOSE_RANGE = 8 * TILE;
    static constexpr double FIGHT_LEASH = 9 * TILE;
    static constexpr double TELEPORT_DIST = 320;
    static constexpr double SPEED = 110;                    // px/s
    static constexpr double CLOSE_RANGE = 2 * TILE;
    static constexpr double REACH_SLACK = 8;                // px that a struck enemy may have moved away
    static constexpr double BOLT_SPEED = 224;               // px/s

    int level = 1;
    Id src = "ally:merc";                                   // of its blows, as Blow::src
    Ref<Actor> target;
    double move_speed = SPEED;
    Vec2 follow_offset{-22, 6};                             // from the hero, mirrored by his facing

    void heal_ratio(double share);
    void warp_to_hero();
    double strike(Actor* enemy, double amount, bool crit = false);

protected:
    struct Hit {
        double amount;
        bool crit;
    };
    void _enter() override;
    void _exit() override;
    void _tick(double delta) override;
    void _on_damaged(double damage, const Blow& blow) override;

    virtual Vec2 _fight() { return {}; }                    // the velocity it wants, px/s
    virtual bool _busy() const { return false; }            // in the middle of a blow: it stands
    virtual bool _leads() const { return false; }           // walks ahead of the hero
    virtual void _tick_timers(double delta);

    Player* _hero() const;                                  // none when he is gone
    bool _can_strike(double reach) const;                   // the target, and it won't be gone when the blow lands
    Vec2 _close_in(double reach);
    Vec2 _ranged_move(double range_tiles, double keep_tiles);
    bool _line_clear(Vec2 to) const;
    Projectile* _shot(Vec2 dir, double speed, double range_tiles, const Hit& hit);      // its own; still to be let go
    double _away(const Actor* other) const { return global_position().distance_to(other->global_position()); }
    Vec2 _toward(const Actor* other) const { return global_position().direction_to(other->global_position()); }
    bool _in_reach(const Actor* other, double reach) const { return _away(other) <= reach + radius + other->radius; }

    Ref<Actor> _nearest;                                    // of the last search
    double _nearest_dist = 1e9;
    int _close_n = 0;                                       // enemies beside it
    double _since_combat = 99;                              // s

private:
    void _look_around(Player* hero);
    void _leave_alone(Actor* enemy);                        // for a while
    Vec2 _stand_spot(const Player* hero) const;
    Vec2 _follow(const Player* hero);
    Vec2 _lead_spot(const Player* hero);

    double _search = 0, _stuck = 0;                         // s
    Ref<Actor> _beyond;                                     // no way leads there, or too long a one: others come first
    double _beyond_left = 0;                                // s
    bool _following = false, _called_back = false;
    Vec2 _lead;
};
