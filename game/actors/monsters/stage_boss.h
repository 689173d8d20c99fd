#pragma once
#include "game/actors/monsters/boss.h"

// Base class of bosses with an entrance. Most of them have a painted arena of their own (`BossStage`), which the hero
// can't leave on foot. After the hero has arrived, an omen announces the boss, then the boss enters. He usually uses
// his skills in a fixed order, with pauses in which he attacks the hero directly. Stuns can't interrupt a skill.
//
// Each boss is a subclass:
// - `_skill_order` lists his skills.
// - `_begin` starts a skill, usually with a move (`announce`).
// - `_cast` is called in each tick of a skill in which no move is under way.
// - `end_cast` must be called when the skill is over.
// - `_clean_up` restores everything that a skill has changed. It is called at the end of each skill, also if the
//   skill ends early because the boss dies or the hero leaves through a portal.
//
// These times are in his record, in seconds: "omen"; "first_blow" and "first_skill", from his entrance to his first
// direct attack and his first skill; "skill_gap", from the end of a skill to the next one.
class StageBoss : public Boss {
public:
    Id casting;  // the skill that is under way; empty if there is none
    // 0 at first, 1 below half of his life, 2 below a quarter. Rises only between two skills; healing doesn't lower it.
    int phase = 0;

    virtual void cast(Id skill);  // starts a skill; if it is the next one in `_skill_order`, the order advances
    void end_cast();              // ends the skill that is under way
    void appear() override;
    bool player_in_arena() const override { return true; }
    // Breaks off what the boss is doing. The fight continues, and he keeps the damage that he has taken. Called for
    // example when the hero returns to the level.
    void reset_fight() override;
    bool clears_abyss_layer() const override { return true; }
    std::string trail() const override { return state.text() + (casting ? "/" + casting.text() : ""); }
    double take_damage(Hit hit) override;

protected:
    void _enter() override;
    void _frame(double delta) override;
    void _reset_ai() override;
    void _on_died() override;
    bool _arena_is_open() const override { return false; }
    bool _heals_without_hero() const override { return false; }
    void _on_first_sight() override {}         // his entrance replaces it
    void _tick_dead(double delta) override {}  // his body stays as long as the stage exists
    Vec2 _separation() override { return {}; }
    bool _is_unstoppable() const override { return bool(casting); }
    Vec2 _fight(double delta, Actor* target) final;

    // --- skills

    // Returns his skills in the current phase, in the order in which he uses them. Overdue skills (`is_overdue`) come
    // before the others. If a new phase changes the list, he starts again at its beginning.
    virtual std::vector<Id> _skill_order() const = 0;
    virtual void _begin(Id skill) = 0;
    // Called in each tick of a skill in which no move is under way. Returns his velocity, px/s.
    virtual Vec2 _cast(double delta, Actor* target) { return {}; }
    virtual void _clean_up() {}  // restores his body and removes the skill's lights and projectiles
    // A timer for `_cast`: subtracts `delta` from `timer`. Returns true every `gap` seconds.
    static bool due(double& timer, double delta, double gap);
    double pause_after_skill = 0.8;  // s from the end of a skill to his next direct attack

    // --- direct attacks, between two skills

    // Walks to the target and attacks it. Called each tick; returns his velocity, px/s.
    virtual Vec2 _close_in(double delta, Actor* target);
    virtual void _strike(Vec2 dir);         // called after the warning of his direct attack; calls `_cut`
    virtual void _cut(Vec2 dir, double r);  // hits the hero and his allies in a cone
    double swing_half = 0.87;               // rad, half of the cone's angle
    double swing_knock = 14;                // px by which the attack pushes its victims away
    double extra_reach = 0;                 // px, added to "reach" of his record
    double pause_after_swing = 0;           // s for which he stands still after the attack
    // For bosses who fight at a distance: `_close_in` returns its result. The boss keeps away from the target and
    // throws three missiles at a time, in the pose "cast". `missile`: see `shoot`.
    Vec2 _fight_at_distance(Actor* target, Id missile);

    // --- entrance and death

    virtual void _omen(double seconds) {}  // shows the omen; the boss is still hidden
    // Effects of his entrance. `FireDemon` repeats them when he comes back from the dark.
    virtual void _entrance() {}
    virtual void _death_show() {}  // effects of his death
    // For effects that last: calls `what` every `gap` seconds, for `seconds` in all. `share`: the part of this time
    // that has passed, 0 to 1.
    void _repeat(double seconds, double gap, const std::function<void(double share)>& what);
    void _glow_up(Color color, double radius, double seconds);  // light on the ground where he will appear
    void _lights_out(double seconds);                           // fades out the lights on his body

    // --- times when he can't be hurt

    // Returns true while nothing can hurt him. After a moment a hint tells the player what to do. It is under
    // "unhurt" in his record.
    virtual bool _is_unharmable() const { return invulnerable || !targetable(); }
    Color invulnerable_color{1, 0.86, 0.45};  // of the text "无敌" (invulnerable), for hits without damage

    // --- others

    void _start_over();  // restores his life and his position, and begins again with his first skill
    // Adds a minion near `at`, but never inside a wall. Its death gives no reward, but triggers the effects of the
    // hero's gear.
    Monster* _add_minion(Id kind, Vec2 at);
    // Damage that ignores armour: a share of the actor's full life. `cause`: row of data/deaths.json, the text that the
    // player reads if the hero dies of it.
    void hit_share(Actor* body, double share, Id cause);
    void obliterate(Actor* body, Id cause);  // kills most actors at once, see `kill_instantly`

private:
    double _swing_reach() const { return tiles("reach"_id) + radius + extra_reach; }
    void _arrive();
    void _volley(Actor* target, Id missile);
    void _show_unhurt_hint(double delta);
    int _next = 0;               // index in `_skill_order`
    bool _omen_running = false;  // true while the omen is shown
    // s for which nothing could hurt him. It is set below 0 after a hint, to delay the next one.
    double _unhurt = 0;
};
