#pragma once
#include "game/bodies/actor.h"
#include "game/combat/strike.h"
#include "game/core/land.h"
#include "game/fx/fx_layers.h"

#include <string>
#include <vector>

class Breakable;
class Monster;

// A death that is remembered for a few seconds, so that the body can be searched.
struct CorpseRecord {
    Vec2 pos;
    double t = 0;                           // game time
    Id kind;
    int level = 1;
    Id tier;                                // "act_boss", "boss", "elite", "champion", "normal"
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

// The battlefield: who stands on it, who is in reach of a blow, and how a hit finds its way to the
// hero's side. World fills it for each level.
class Combat : public FxLayers {
public:
    // --- the field
    static inline Ref<Actor> player;
    static inline std::vector<Ref<Actor>> allies;   // each adds itself when it enters and leaves by itself
    static void call_truce(double seconds);         // a boss has fallen or the hero is back: what began before kills nobody
    static bool truce();

    static inline Signal<std::string> warned;       // of what one must know in this fight
    static inline Signal<Monster*> summoned;
    static inline Signal<const CorpseRecord&> searched;     // and its pockets are turned out

    static constexpr double CORPSE_TIME = 6;        // s
    static constexpr int MAX_CORPSES = 30;
    static constexpr double PIERCE_RATIO = 0.3;     // a hostile hit this heavy can't be blocked

    // Elements: "fire", "cold", "light" (lightning), "poison"; empty is physical.
    static const std::string& elem_name(Id elem);
    static Color elem_color(Id elem);               // white for physical

    // --- who is there. Snapshots: hits kill, and deaths hit.
    static std::vector<Actor*> enemies();           // those that can be targeted, sleepers too
    static bool awake(const Node* actor);
    static std::vector<Actor*> friends();           // the hero first, then his living allies
    static std::vector<Actor*> in_circle(Vec2 center, double r);
    static std::vector<Actor*> in_cone(Vec2 origin, Vec2 dir, double r, double half_angle);
    static Actor* nearest(Vec2 pos, double max_dist);
    static Actor* auto_target(Vec2 pos, double max_dist);     // by the player's setting

    // --- ground and shots
    static bool is_walkable(Vec2 p);
    static Vec2 clamp_walkable(Vec2 from, Vec2 to);
    static Vec2 nearest_walkable(Vec2 p);
    static bool blocks_shot(Vec2 p);
    static bool line_clear(Vec2 from, Vec2 to, bool walk);    // for a walk, or for sight and shots
    static void keep_out(Actor* actor, Vec2 middle, double r);       // something round stands there: he stays beside it, and on the floor

    // --- breakables
    static int smash_circle(Vec2 center, double r);
    static int smash_cone(Vec2 origin, Vec2 dir, double r, double half_angle);
    static Breakable* nearest_breakable(Vec2 pos, double max_dist);
    static std::vector<Breakable*> breakables_touching(Vec2 center, double r);

    // --- hits
    // The one way in for every blow of a monster, boss or hazard: a share of a reference life.
    static bool hurt_friend(Actor* friend_, Strike strike);       // false: it went past him, and so does all that it would have brought
    static void on_friend_hit(Actor* attacker, Actor* target, double dealt);

    static void damage_number(Vec2 pos, double amount, bool crit, Color color);
    static void damage_text(Vec2 pos, const std::string& text, Color color);

    // --- the dead
    static inline std::vector<std::shared_ptr<CorpseRecord>> corpses;
    static void add_corpse(CorpseRecord corpse);    // of somebody who falls now
    static std::vector<std::shared_ptr<CorpseRecord>> fresh_corpses(Vec2 pos, double r);
    static inline std::vector<Ref<Node2D>> remains;                  // each is a CorpseBody too
    static void add_remains(Node2D* body);
    static std::vector<Node2D*> corpses_near(Vec2 pos, double r);    // nearest first
    static double corpse_life(const Node2D* body);

    static void clear_level();                      // corpses, remains and the truce

private:
    static inline double _truce_until = 0;          // game time
};
