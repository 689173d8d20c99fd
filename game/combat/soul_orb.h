#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;
class FxLight;
class SoftGlow;
class Sprite;

// A flying skull that slowly follows its target. It does no damage itself, but calls `on_hit_target`.
//
// The boss "plague mage" sends it after the hero, who can lead it back to the boss: it then calls `on_hit_home`. The
// skulls of a gear effect look for enemies by themselves (`hunts`).
class SoulOrb : public Node2D {
public:
    static constexpr double HEIGHT = 26;  // px above the ground at which the skull flies

    double speed = 77, turn = 1.6;  // px/s, rad/s
    double life = 15;               // s until the skull bursts by itself
    double hit_r = 14;              // px, added to the radius of a body that it hits
    Vec2 dir{1, 0};
    double lift = 0;  // px above `HEIGHT` at the start; it sinks to 0
    Ref<Actor> target;
    Ref<Actor> home;      // the boss that sent it; null for the skulls of the hero
    double arm_r = 64;    // px; it can only hit `home` after it has been farther away than this
    bool hunts = false;   // looks for enemies by itself and hits whichever it touches
    double seek_r = 260;  // px, range of that search
    std::function<void(Actor*struck, Vec2 at)> on_hit_target, on_hit_home;

    void cancel();  // the skull bursts without hitting anybody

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
