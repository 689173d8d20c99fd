#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;
class FxLight;
class SoftGlow;
class Sprite;

// A skull that floats after somebody, slowly and without giving up. One that a monster sent can be led back
// into whoever sent it; the hero's seek their prey by themselves. It deals nothing: who is struck is told to
// its owner.
class SoulOrb : public Node2D {
public:
    static constexpr double HEIGHT = 26;                    // px over the ground

    double speed = 77, turn = 1.6;                          // px/s, rad/s
    double life = 15;                                       // s
    double hit_r = 14;                                      // px
    Vec2 dir{1, 0};
    double lift = 0;                                        // px that it starts higher
    Ref<Actor> target;
    Ref<Actor> home;                                        // whoever sent it...
    double arm_r = 64;                                      // ...px from whom it begins to be dangerous to him
    bool hunts = false;                                     // the hero's
    double seek_r = 260;                                    // px
    std::function<void(Actor* struck, Vec2 at)> on_hit_target, on_hit_home;

    void cancel();                                          // it fades

protected:
    void _enter() override;
    void _exit() override;

private:
    void _frame(double delta) override;
    void _steer(double delta);
    Actor* _touched() const;
    void _strike(Actor* body);
    Vec2 _skull() const { return {0, -HEIGHT - lift}; }

    double _age = 0, _trail = 0;                            // s
    bool _armed = false;
    Sprite* _picture = nullptr;
    SoftGlow *_halo = nullptr, *_core = nullptr;
    Ref<FxLight> _light;
};
