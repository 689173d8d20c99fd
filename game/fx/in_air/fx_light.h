#pragma once
#include "engine/canvas/node2d.h"

class LightSource;

// A short-lived light, such as the flash of an explosion or the glow of a projectile. It lights its surroundings and
// draws a coloured glow on the ground.
class FxLight : public Node2D {
public:
    enum Mode : uint8_t {
        FLASH,   // brightest at once, then fades during `life`
        FOLLOW,  // equally bright until `stop` is called, but at most for `life` if that is above 0
        GROW,    // gets brighter during `life`, then stays until `stop` is called
        PULSE,   // like FOLLOW, but gets brighter and darker all the time
    };
    // At most this many exist at once. One more replaces the oldest FLASH, or if there is none, the oldest light.
    static constexpr int MAX = 16;

    Color color;
    double radius = 64;  // px
    double energy = 1;   // brightness
    Mode curve = FLASH;
    double life = 0.6;   // s
    double flicker = 0;  // how strongly the light flickers, 0 to 1
    Ref<Node2D> follow;  // the light moves with this node, and stops when the node leaves the tree
    Vec2 follow_offset;
    double pool = 1;  // strength of the coloured glow on the ground, 0 to 1

    void stop();                                                  // fades the light out, then frees it
    static const std::vector<FxLight*>& live() { return _live; }  // all lights, the oldest first

protected:
    void _enter() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _shine();
    // Age, s; age when `stop` was called, s, or -1; phase of the flicker, rad.
    double _age = 0, _stopped = -1, _phase = 0;
    double _brightness = 0, _size = 1;  // current brightness and size, as factors of `energy` and `radius`
    Ref<LightSource> _source;
    static inline std::vector<FxLight*> _live;  // the oldest first
};
