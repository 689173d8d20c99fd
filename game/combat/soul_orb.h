#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;
class FxLight;
class SoftGlow;
class Sprite;

// A flying skull that follows its target slowly but persistently. A skull of a monster has a fixed target, who
// can lure it back to the monster and hit the monster with it. The hero's skulls look for targets themselves
// (`hunts`). A skull does no damage: it calls `on_hit_target` or `on_hit_home`.
class SoulOrb : public Node2D {
public:
    static constexpr double HEIGHT = 26;  // px over the ground

    double speed = 77, turn = 1.6;  // px/s, rad/s
    double life = 15;               // s
    double hit_r = 14;              // px
    Vec2 dir{1, 0};
    double lift = 0;  // px above its normal height at the start
    Ref<Actor> target;
    Ref<Actor> home;      // the monster that sent it
    double arm_r = 64;    // px; it can hit `home` after it has been this far away
    bool hunts = false;   // looks for new targets itself
    double seek_r = 260;  // px, range of that search
    std::function<void(Actor*struck, Vec2 at)> on_hit_target, on_hit_home;

    void cancel();  // it fades without a hit

protected:
    void _enter() override;
    void _exit() override;

private:
    void _frame(double delta) override;
    void _steer(double delta);
    Actor* _touched_body() const;
    void _hit(Actor* body);
    Vec2 _skull_offset() const { return {0, -HEIGHT - lift}; }

    double _age = 0, _trail = 0;  // s
    bool _armed = false;
    Sprite* _skull_sprite = nullptr;
    SoftGlow *_halo = nullptr, *_core = nullptr;
    Ref<FxLight> _light;
};
