#pragma once
#include "game/bodies/actor.h"
#include "game/combat/enemy_hit.h"
#include "game/core/land.h"
#include "game/fx/fx_layers.h"

#include <string>
#include <vector>

class Breakable;
class Monster;

// A death that is remembered for a few seconds, so that the body can be searched.
struct CorpseRecord {
    Vec2 pos;
    double t = 0;  // game time
    Id kind;
    int level = 1;
    Id tier;  // rank of the monster: "act_boss", "boss", "elite", "champion", "normal"
    bool searched = false;
};

// A body on the ground that corpse skills can use: a dead monster, a pile of bones.
class CorpseBody {
public:
    virtual ~CorpseBody() = default;
    virtual bool has_corpse() const = 0;
    virtual void consume_corpse() = 0;
    virtual double corpse_life() const = 0;
};

// The battlefield of the current level: who is on it, who is within reach of an attack, and how damage gets to
// the hero's side. `World` sets it up for each level.
//
// Words: enemies are monsters and bosses. Allies are all who fight for the hero, such as the mercenary and
// minions. The hero's side, or friends, are the hero and his allies.
class Combat : public FxLayers {
public:
    // --- state of the fight
    static inline Ref<Actor> player;
    static inline std::vector<Ref<Actor>> allies;  // each ally adds itself when it enters, and removes itself
    // During a truce, what attackers have left behind (shots, pools, blasts) can't kill the hero, except in a boss
    // fight, and kill_instantly() spares his side. There is one after a boss's death and when the hero comes back through his
    // portal.
    static void start_truce(double seconds);
    static bool in_truce();

    static inline Signal<std::string> warned;  // messages that the player must read at once
    static inline Signal<Monster*> summoned;
    static inline Signal<const CorpseRecord&> searched;  // a corpse was searched: its loot drops now

    static constexpr double CORPSE_TIME = 6;  // s
    static constexpr int MAX_CORPSES = 30;
    static constexpr double PIERCE_RATIO = 0.3;  // damage ratio from which a hit on the hero's side can't be blocked

    // Elements: "fire", "cold", "light" (lightning), "poison"; empty is physical.
    static const std::string& elem_name(Id elem);
    static Color elem_color(Id elem);  // white for physical

    // --- who is there. These functions return copies, because hits can kill, and deaths can cause
    // other hits, while a caller goes through the list.
    static std::vector<Actor*> enemies();  // all that can be targeted, also those asleep
    static bool awake(const Node* actor);
    static std::vector<Actor*> friends();    // the hero's side: the hero first, then his living allies
    static std::vector<Actor*> everybody();  // of both sides
    static std::vector<Actor*> everybody_in_circle(Vec2 center, double r);
    static std::vector<Actor*> in_circle(Vec2 center, double r);
    static std::vector<Actor*> in_cone(Vec2 origin, Vec2 dir, double r, double half_angle);
    static Actor* nearest(Vec2 pos, double max_dist);
    static Actor* auto_target(Vec2 pos, double max_dist);  // elites first, if the player has chosen that setting

    // --- ground and shots
    static bool is_walkable(Vec2 p);
    static Vec2 clamp_walkable(Vec2 from, Vec2 to);
    static Vec2 nearest_walkable(Vec2 p);
    static bool blocks_shot(Vec2 p);
    static bool line_clear(Vec2 from, Vec2 to, bool walk);  // `walk`: for walking; otherwise for sight and shots
    // Moves the actor out of a round obstacle, but never off the floor.
    static void push_out(Actor* actor, Vec2 middle, double r);

    // --- breakables
    static int smash_circle(Vec2 center, double r);
    static int smash_cone(Vec2 origin, Vec2 dir, double r, double half_angle);
    static Breakable* nearest_breakable(Vec2 pos, double max_dist);
    static std::vector<Breakable*> breakables_touching(Vec2 center, double r);

    // --- hits
    // All hits by monsters, bosses and hazards on the hero's side go through this function, except those of `TrueDamage` and
    // kill_instantly(). Returns false if the target evades the hit or is dead; then the hit's other effects must be skipped too.
    static bool hurt_friend(Actor* victim, EnemyHit hit);
    static void on_friend_hit(Actor* attacker, Actor* target, double dealt);

    static void damage_number(Vec2 pos, double amount, bool crit, Color color);
    static void damage_text(Vec2 pos, const std::string& text, Color color);

    // --- corpses
    static inline std::vector<std::shared_ptr<CorpseRecord>> corpses;
    static void add_corpse(CorpseRecord corpse);  // sets its time to now
    static std::vector<std::shared_ptr<CorpseRecord>> fresh_corpses(Vec2 pos, double r);
    static inline std::vector<Ref<Node2D>> remains;  // each is also a `CorpseBody`
    static void add_remains(Node2D* body);
    static std::vector<Node2D*> corpses_near(Vec2 pos, double r);  // nearest first
    static double corpse_life(const Node2D* body);

    static void clear_level();  // when the level changes: forgets all corpses, ends the truce

private:
    static inline double _truce_until = 0;  // game time, s
};
