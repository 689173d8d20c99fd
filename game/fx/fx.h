#pragma once
#include "engine/canvas/node2d.h"
#include "game/fx/color_ramp.h"

// Base class of short effects that free themselves when their animation ends. `Fx` waits for
// `delay`, follows `follow` if it is set, and converts time into animation frames.
//
// If `peak` is set, frames up to it play at full speed, the peak frame is held for `peak_hold`, and
// the frames after it play slower by `tail`. Most hit effects use this timing.
//
// Effects are blended additively by default. Turn that off for sprite strips that show solid things
// (explosions, puffs of flame, ice, signs): added to the ground they would turn white.
//
// To use one, create it, set its fields, then add it to the scene with `Combat::add_air` or `Combat::add_ground`.
class Fx : public Node2D {
public:
    double fps = 15;
    int frames = 4;
    bool loop = false;     // repeats until freed
    bool additive = true;  // blending mode; set it before adding the node
    Ref<Node2D> follow;    // the effect moves with this node and is freed with it
    Vec2 follow_offset;
    double delay = 0;  // s
    double time = 0;   // s since `delay` ended
    int frame = 0;
    int peak = -1;         // index of the frame that is held; -1: all frames have the same length
    double peak_hold = 0;  // extra time for the peak frame, s
    double tail = 1;       // slowdown factor of the frames after the peak

    int frame_at(double t) const;
    double play_seconds() const;  // duration of one pass
    double progress() const;      // 0 to 1, counted in frames
    static Color pick(const ColorRamp& colors, double share) { return colors.at(share); }

    // Makes a mark on the ground be drawn before the other effects of its layer, so that it lies below them.
    static void lay_beneath(Node2D* mark);

    // Draws one frame (`cell`) of a sprite strip, centred on the canvas's origin.
    static void draw_cell(Canvas& canvas, const Texture& strip, int frames, int cell, Color tint = WHITE);

protected:
    void _ready() override;
    virtual void _step(double delta) {}  // called every frame while the effect is active
    // Advances delay, time and position. Returns false if the effect isn't shown in this frame.
    bool _wait_and_follow(double delta);

private:
    void _frame(double delta) override;
};
