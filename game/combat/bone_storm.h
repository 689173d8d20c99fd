#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;

// A storm of thrown bones: one node for all of them. Those of the fallen king strike the hero's side; the
// hero's own fly through the enemies that were near when he threw them. Heaps of bones stop them.
class BoneStorm : public Node2D {
public:
    static constexpr Color SOUL{0.45, 0.75, 1}, SOUL_HI{0.85, 0.95, 1}, SOUL_DARK{0.06, 0.1, 0.26};       // the king's colours

    static constexpr double HIT_R = 6;                      // px

    double height = 26;                                     // px over the ground
    double life = 6;                                        // s, of a bone
    Rect bounds;                                            // no size: they fly as far as they can
    std::function<void(Actor* struck)> on_hit;              // for each of the hero's side; again after a moment
    std::function<void(Actor* struck, Vec2 way)> on_enemy;  // for each whom aim_at has chosen, once
    Vec2 swirl = NOWHERE;                                   // where bones gather before they are thrown
    double gathered = 0;                                    // 0 to 1

    void wave(Vec2 center, int count, double speed, double phase = 0);      // px/s, rad
    void aim_at(Vec2 center, double reach);
    void close() { _closed = true; }                        // no more will come: it goes with the last one
    int flying() const { return int(_bones.size()); }

protected:
    void _enter() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    class Shadow;
    struct Bone {
        Vec2 at, velocity;                                  // on the ground, px/s
        double spin, age = 0;                               // rad/s, s
        int frame;
    };
    struct Struck {
        Ref<Actor> who;
        double until;                                       // s: then the next bone may hit him
    };
    void _tick(double delta) override;
    void _hit_friends();
    void _hit_enemies();
    void _chips(const Bone& bone, int count) const;

    std::vector<Bone> _bones;
    std::vector<Struck> _struck;
    std::vector<Ref<Actor>> _aimed;
    Ref<Node2D> _shadow;
    double _clock = 0, _quiet = 0;                          // s
    bool _closed = false;
};
