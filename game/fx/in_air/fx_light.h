#pragma once
#include "engine/canvas/node2d.h"

class LightSource;

// A light that lives for a moment: the flash of a blast, the shine of a shot, a warning that
// grows. It lights the world around it and leaves a pool of colour on the ground.
class FxLight : public Node2D {
public:
    enum Mode : uint8_t {
        FLASH,          // at once, then fading over `life`
        FOLLOW,         // fades in and stays; with life above 0 it stops by itself
        GROW,           // full after `life`, then it stays
        PULSE,          // as FOLLOW, breathing
    };
    static constexpr int MAX = 16;      // at once; a new one ends the oldest flash

    Color color;
    double radius = 64;                 // px
    double energy = 1;
    Mode curve = FLASH;
    double life = 0.6;                  // s
    double flicker = 0;
    Ref<Node2D> follow;
    Vec2 follow_offset;
    double pool = 1;                    // strength of the pool, 0: none

    void stop();                        // fades out and frees itself
    static const std::vector<FxLight*>& live() { return _live; }

protected:
    void _enter() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _shine();
    double _t = 0, _stopped = -1, _phase = 0;       // s, s, rad
    double _e = 0, _r = 1;                          // shares of energy and radius
    Ref<LightSource> _source;
    static inline std::vector<FxLight*> _live;      // in the order in which they came
};
