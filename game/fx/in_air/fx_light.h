#pragma once
#include "engine/canvas/node2d.h"

class LightSource;

// A short-lived light: the flash of an explosion, the glow of a projectile, a growing warning
// light. It lights its surroundings and draws a pool of colour on the ground.
class FxLight : public Node2D {
public:
    enum Mode : uint8_t {
        FLASH,   // starts at full strength and fades over `life`
        FOLLOW,  // fades in and stays; with `life` above 0 it stops by itself
        GROW,    // reaches full strength after `life` and stays
        PULSE,   // like FOLLOW, with pulsing strength
    };
    static constexpr int MAX = 16;  // maximum at once; a new light removes the oldest one, if possible a FLASH

    Color color;
    double radius = 64;  // px
    double energy = 1;
    Mode curve = FLASH;
    double life = 0.6;  // s
    double flicker = 0;
    Ref<Node2D> follow;
    Vec2 follow_offset;
    double pool = 1;  // strength of the pool of colour on the ground; 0: none

    void stop();  // fades the light out, then frees it
    static const std::vector<FxLight*>& live() { return _live; }

protected:
    void _enter() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _shine();
    double _t = 0, _stopped = -1, _phase = 0;  // s, s, rad
    double _e = 0, _r = 1;                     // current energy and radius, relative to their full values
    Ref<LightSource> _source;
    static inline std::vector<FxLight*> _live;  // in order of creation
};
