#pragma once
#include "game/actors/monsters/boss.h"

// A lord with a stage of his own, whom nobody can run from. The hero comes first; then an omen, and
// the lord enters. He strikes whoever is near, and goes through his skills in their order, one some
// seconds after the other. While he casts nothing cuts him off.
//
// A lord is a subclass that names his skills (_order) and begins them (_begin). A skill is made of
// moves as in every boss fight (announce) and of what _cast does each tick between them, and ends with
// end_cast. Whatever ends it, also his death or a hero who leaves by a portal, _clean_up puts back what
// it has changed. His record gives "omen", "first_blow", "first_skill" and "skill_gap" in seconds.
class StageBoss : public Boss {
public:
    Id casting;                                           // the skill under way
    int phase = 0;                                        // 1 below half of his life, 2 below a quarter; never falls

    virtual void cast(Id skill);                          // out of its turn it moves nothing in their order
    void end_cast();
    void appear() override;
    bool player_in_arena() const override { return true; }
    void reset_fight() override;                          // back from a level that was left: he goes on, as hurt as he was
    bool great() const override { return true; }
    std::string trail() const override { return state.text() + (casting ? "/" + casting.text() : ""); }
    double take_damage(Blow blow) override;

protected:
    void _enter() override;
    void _frame(double delta) override;
    void _reset_ai() override;
    void _on_died() override;
    bool _in_the_open() const override { return false; }
    bool _heals_alone() const override { return false; }
    void _greet() override {}                             // he has an entrance of his own
    void _tick_dead(double delta) override {}             // he lies there as long as the stage stands
    Vec2 _separation() override { return {}; }
    bool _unshaken() const override { return bool(casting); }
    Vec2 _fight(double delta, Actor* target) final;

    // --- his skills
    double cast_rest = 0.8;                               // s after one, until he strikes again
    virtual std::vector<Id> _order() const = 0;           // in this phase; a new order begins with its first
    virtual void _begin(Id skill) = 0;
    virtual Vec2 _cast(double delta, Actor* target) { return {}; }       // each tick that no announced move holds; where he goes, px/s
    virtual void _clean_up() {}                           // his body, his lights, and what flies for him
    static bool due(double& timer, double delta, double gap);            // true once every so many seconds

    // --- between them
    double swing_half = 0.87, swing_knock = 14;           // rad to each side; px
    double swing_more = 0, swing_rest = 0;                // px beyond his reach; s that he stands there after it
    virtual Vec2 _close_in(double delta, Actor* target);  // walks up to the hero and strikes
    virtual void _strike(Vec2 dir);
    virtual void _cut(Vec2 dir, double r);                // whom that strikes
    Vec2 _keep_off(Actor* target, Id missile);            // or he keeps away and throws three at a time; his pose is "cast"

    // --- what one sees of him
    Color unharmed{1, 0.86, 0.45};                        // of the word that nothing harms him
    virtual void _omen(double seconds) {}
    void _again(double seconds, double gap, const std::function<void(double share)>& what);     // so often in that time; share 0 to 1
    void _glow_up(Color color, double radius, double seconds);           // on the ground where he will stand
    virtual void _entrance() {}                           // he stands there and can be hit; also whenever he comes back
    virtual void _death_show() {}
    void _lights_out(double seconds);                     // what shone on him fades with him
    virtual bool _untouched() const { return invulnerable || !targetable(); }    // however one strikes: his record says why ("unhurt")

    void _start_over();                                   // whole again, at his place, with his first skill next

    // Somebody of his own, whose death pays nothing; the hero's gear may live on it. Never in a wall.
    Monster* _bring(Id kind, Vec2 at);

    // --- blows beyond all armour. The cause is told to a hero who dies of it.
    void hit_share(Actor* body, double share, const std::string& cause);      // of its whole life
    void obliterate(Actor* body, const std::string& cause);

private:
    double _swing_reach() const { return tiles("reach"_id) + radius + swing_more; }
    void _arrive();
    void _volley(Actor* target, Id missile);
    void _explain(double delta);
    int _next = 0;                                        // in their order
    bool _awaited = false;                                // the omen is under way
    double _unhurt = 0;                                   // s that nothing could harm him; below 0 once one was told
};
