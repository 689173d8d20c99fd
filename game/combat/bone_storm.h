#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;

// All bones of a bone storm; one node moves and draws them. The fallen king's bones hit the hero's side.
// The hero's own bones fly through the enemies that `aim_at` has chosen. Heaps of bones stop them.
class BoneStorm : public Node2D {
public:
    // The fallen king's colours.
    static constexpr Color SOUL{0.45, 0.75, 1}, SOUL_HI{0.85, 0.95, 1}, SOUL_DARK{0.06, 0.1, 0.26};

    static constexpr double HIT_R = 6;  // px

    double height = 26;  // px over the ground
    double life = 6;     // s that a bone flies
    Rect bounds;         // empty: no limit
    // Called for each hit on the hero's side; a body can be hit again after a moment.
    std::function<void(Actor* struck)> on_hit;
    std::function<void(Actor* struck, Vec2 way)> on_enemy;  // called once for each enemy chosen by `aim_at`
    Vec2 swirl = NOWHERE;                                   // where bones gather before they are thrown
    double gathered = 0;                                    // 0 to 1

    void wave(Vec2 center, int count, double speed, double phase = 0);  // `speed`: px/s; `phase`: rad
    void aim_at(Vec2 center, double reach);
    void close() { _all_thrown = true; }  // no waves will follow: it is freed after the last bone
    int flying() const { return int(_bones.size()); }

protected:
    void _enter() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    class Shadow;
    struct Bone {
        Vec2 at, velocity;     // `at`: on the ground; `velocity`: px/s
        double spin, age = 0;  // rad/s, s
        int frame;
    };
    struct RecentHit {
        Ref<Actor> who;
        double until;  // s; until then no other bone hits this body
    };
    void _tick(double delta) override;
    void _hit_friends();
    void _hit_enemies();
    void _throw_chips(const Bone& bone, int count) const;

    std::vector<Bone> _bones;
    std::vector<RecentHit> _recently_hit;
    std::vector<Ref<Actor>> _targets;
    Ref<Node2D> _shadow;
    double _clock = 0, _clatter_in = 0;  // s
    bool _all_thrown = false;
};
