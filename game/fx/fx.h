#pragma once
#include "engine/canvas/node2d.h"
#include "game/fx/color_ramp.h"

// Base class of animated effects. An effect first waits for `delay`, then goes through its `frames` once and frees
// itself. With `loop`, it repeats the frames instead, until it is freed. If `follow` is set, it moves with that node.
//
// If `peak` is set, the frames up to it play at full speed, the peak frame is held longer by `peak_hold`, and each
// frame after it lasts `tail` times as long. Most hit effects use this timing.
//
// Effects are blended additively by default. Turn that off for sprite strips that show solid things (explosions, puffs
// of flame, ice, cracks), because their colours would turn almost white on bright ground.
//
// To show an effect, create it, set its fields, then add it with `FxLayers::add_air` or `FxLayers::add_ground`.
class Fx : public Node2D {
public:
    double fps = 15;
    int frames = 4;
    bool loop = false;     // repeats until the effect is freed
    bool additive = true;  // set it before the effect is added to the tree
    Ref<Node2D> follow;    // the effect moves with this node, and is freed when the node leaves the tree
    Vec2 follow_offset;    // px
    double delay = 0;      // s
    double time = 0;       // s since `delay` ended
    int frame = 0;
    int peak = -1;         // index of the frame that is held; -1: all frames last equally long
    double peak_hold = 0;  // additional time for the peak frame, s
    double tail = 1;       // the frames after the peak last this many times as long

    int frame_at(double t) const;  // frame shown `t` s after `delay` ended; `frames` or more: the effect is over
    double play_seconds() const;   // time in which all frames are shown once
    double progress() const;       // 0 in the first frame, 1 in the last
    static Color pick(const ColorRamp& colors, double share) { return colors.at(share); }

    // Puts a mark on the ground below the other nodes that its layer has at the end of this frame.
    static void lay_beneath(Node2D* mark);

    // Draws one frame (`cell`) of a sprite strip, centred on the canvas's origin.
    static void draw_cell(Canvas& canvas, const Texture& strip, int frames, int cell, Color tint = WHITE);

protected:
    void _ready() override;
    virtual void _step(double delta) {}  // called every frame after `delay`
    // Updates `delay`, `time` and the position. Returns false while the effect waits, and when it has been freed.
    bool _wait_and_follow(double delta);

private:
    void _frame(double delta) override;
};
