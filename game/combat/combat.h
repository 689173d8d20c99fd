#pragma once
#include "game/bodies/actor.h"
#include "game/combat/enemy_hit.h"
#include "game/core/land.h"
#include "game/fx/fx_layers.h"

#include <string>
#include <vector>

class Breakable;
class Monster;

// A death that is remembered for a few seconds, so that the hero's skill "scavenge" can search the body for loot.
struct CorpseRecord {
    Vec2 pos;
    double t = 0;  // time of death, as tree().game_time()
    Id kind;
    int level = 1;
    Id tier;  // rank of the monster: "act_boss", "boss", "elite", "champion", "normal"
    bool searched = false;
};

// A body on the ground that the necromancer's corpse skills can use: a dead monster, a pile of bones.
class CorpseBody {
public:
    virtual ~CorpseBody() = default;
    virtual bool has_corpse() const = 0;  // false once it is used up
    virtual void consume_corpse() = 0;    // uses it up
    // The life from which corpse skills compute their damage, usually the maximum life of the dead monster.
    virtual double corpse_life() const = 0;
};

// The battlefield of the current level: who is on it, who is within reach of an attack, and how damage gets to the
// hero's side. All its members are static.
//
// Words: enemies are monsters and bosses. Allies are objects of `Ally`, such as the mercenary and minions. The hero's
// side, or friends, are the hero and his allies.
//
//     for (Actor* enemy : Combat::in_circle(at, 40))     // an attack of the hero's side
//         enemy->take_damage({10});
//     for (Actor* friend_ : Combat::friends())           // an attack of a monster
//         Combat::hurt_friend(friend_, {.ratio = 0.1, .level = level, .from = at});
//     Combat::add_air(new Projectile, at);               // effects, shots and pools: add_air() or add_ground()
class Combat : public FxLayers {
public:
    // --- state of the fight

    static inline Ref<Actor> player;
    static inline std::vector<Ref<Actor>> allies;  // each `Ally` adds and removes itself
    // Begins a truce: after a boss's death, and when the hero returns through his portal. Until it ends,
    // kill_instantly() spares the hero's side. Except in a boss fight, shots, pools and blasts can't kill the hero
    // then.
    static void start_truce(double seconds);
    static bool in_truce();

    static inline Signal<std::string> warned;            // a text that the player must read at once; the HUD shows it
    static inline Signal<Monster*> summoned;             // this monster has been summoned by another one
    static inline Signal<const CorpseRecord&> searched;  // the hero's search of this corpse has succeeded

    static constexpr double CORPSE_TIME = 6;  // s that a `CorpseRecord` is kept
    static constexpr int MAX_CORPSES = 30;    // if there are more `remains`, the oldest are used up
    // A hit on the hero's side with at least this `EnemyHit::ratio` can't be blocked.
    static constexpr double PIERCE_RATIO = 0.3;

    // Elements: "fire", "cold", "light" (lightning), "poison"; empty is physical.
    static const std::string& elem_name(Id elem);
    static Color elem_color(Id elem);  // white for physical

    // --- who is there. The lists are copies, because a hit can kill, and a death can cause other hits, while the
    // caller still goes through its list.

    static std::vector<Actor*> enemies();    // all that can be targeted, also those asleep (see awake())
    static std::vector<Actor*> friends();    // the living members of the hero's side, the hero first
    static std::vector<Actor*> everybody();  // friends and enemies
    static std::vector<Actor*> everybody_in_circle(Vec2 center, double r);
    static std::vector<Actor*> in_circle(Vec2 center, double r);                             // enemies
    static std::vector<Actor*> in_cone(Vec2 origin, Vec2 dir, double r, double half_angle);  // enemies
    static Actor* nearest(Vec2 pos, double max_dist);  // the nearest enemy within `max_dist`, or null
    // The enemy at which the hero aims automatically: the nearest one within `max_dist`. A setting of the player makes
    // him prefer elites, champions and bosses. An invulnerable enemy is only chosen if there is no other.
    static Actor* auto_target(Vec2 pos, double max_dist);
    static bool awake(const Node* actor);  // false for actors that aren't updated, such as monsters far from the hero

    // --- ground and shots

    static bool is_walkable(Vec2 p);
    static Vec2 clamp_walkable(Vec2 from, Vec2 to);  // the last point that can be reached when walking straight to `to`
    static Vec2 nearest_walkable(Vec2 p);
    static bool blocks_shot(Vec2 p);
    static bool line_clear(Vec2 from, Vec2 to, bool walk);  // `walk`: for walking; otherwise for sight and shots
    // Moves an actor that isn't in the air out of a round obstacle, as far as there is floor. Call it each tick.
    static void push_out(Actor* actor, Vec2 middle, double r);

    // --- breakable objects

    static int smash_circle(Vec2 center, double r);  // hits the objects that touch it and returns their number
    static int smash_cone(Vec2 origin, Vec2 dir, double r, double half_angle);
    static Breakable* nearest_breakable(Vec2 pos, double max_dist);
    static std::vector<Breakable*> breakables_touching(Vec2 center, double r);

    // --- hits

    // Call this when a monster, a boss or a trap hits a member of the hero's side. (`TrueDamage` and kill_instantly()
    // avoid the defences.) Returns false if the target evades the hit or is dead. The caller must then skip the other
    // effects of the hit, such as slowing.
    static bool hurt_friend(Actor* victim, EnemyHit hit);
    // Call this after a member of the hero's side has hit an enemy. It applies what a hit gives the attacker, such as
    // healing.
    static void on_friend_hit(Actor* attacker, Actor* target, double dealt);

    static void damage_number(Vec2 pos, double amount, bool crit, Color color);
    static void damage_text(Vec2 pos, const std::string& text, Color color);  // such as "BLOCK"

    // --- corpses. A dead monster can be listed twice: as a record for searching, and as a body for corpse skills.

    static inline std::vector<std::shared_ptr<CorpseRecord>> corpses;
    static void add_corpse(CorpseRecord corpse);  // its `t` becomes the current time
    static std::vector<std::shared_ptr<CorpseRecord>> fresh_corpses(Vec2 pos, double r);  // not searched yet
    static inline std::vector<Ref<Node2D>> remains;                                       // each is also a `CorpseBody`
    static void add_remains(Node2D* body);
    static std::vector<Node2D*> corpses_near(Vec2 pos, double r);  // `remains`, nearest first
    static double corpse_life(const Node2D* body);

    static void clear_level();  // when the level changes: forgets all corpses and ends the truce

private:
    static inline double _truce_until = 0;  // as tree().game_time()
};
