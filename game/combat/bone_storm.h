#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;

// A storm of flying bones, which one node moves and draws. Obstacles on the ground stop the bones (see
// Ground::blocked()). The boss "fallen king" uses it with `on_hit`, against the hero's side. A gear effect of the hero
// uses it with `on_enemy`, against the enemies that aim_at() has chosen.
//
//     storm->wave(center, 24, 150);   // throws 24 bones in all directions; can be repeated
//     storm->close();                 // after the last wave
class BoneStorm : public Node2D {
public:
    // Colours of the fallen king's effects.
    static constexpr Color SOUL{0.45, 0.75, 1}, SOUL_HI{0.85, 0.95, 1}, SOUL_DARK{0.06, 0.1, 0.26};

    static constexpr double HIT_R = 6;  // px, radius of a bone

    double height = 26;  // px above the ground at which the bones are drawn
    double life = 6;     // s after which a bone disappears
    Rect bounds;         // px; bones break at its edges. Empty: no limit
    // Called when a bone hits a member of the hero's side. The same one can be hit again after 0.6 s.
    std::function<void(Actor* struck)> on_hit;
    std::function<void(Actor* struck, Vec2 way)> on_enemy;  // called once for each target of aim_at() that a bone hits
    Vec2 swirl = NOWHERE;  // centre of a whirl of bones, drawn before they are thrown; NOWHERE: none
    double gathered = 0;   // size of that whirl, 0 to 1

    void wave(Vec2 center, int count, double speed, double phase = 0);  // px/s, rad
    void aim_at(Vec2 center, double reach);  // chooses the awake enemies in this circle as targets
    void close() { _all_thrown = true; }     // no more waves: the node is freed when no bone is left
    int flying() const { return int(_bones.size()); }

protected:
    void _enter() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    class Shadow;
    struct Bone {
        Vec2 at, velocity;     // position on the ground in px; px/s
        double spin, age = 0;  // rad/s, s
        int frame;
    };
    struct RecentHit {
        Ref<Actor> who;
        double until;  // as `_clock`; no bone hits `who` before that
    };
    void _tick(double delta) override;
    void _hit_friends();
    void _hit_enemies();
    void _throw_chips(const Bone& bone, int count) const;

    std::vector<Bone> _bones;
    std::vector<RecentHit> _recently_hit;
    std::vector<Ref<Actor>> _targets;
    Ref<Node2D> _shadow;
    double _clock = 0, _clatter_in = 0;  // s since the start, and until a breaking bone may be heard again
    bool _all_thrown = false;
};
