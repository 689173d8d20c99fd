#pragma once
#include "engine/canvas/node2d.h"
#include "game/fx/color_ramp.h"

// The base of short effects that are placed and forgotten. It waits out a delay, rides along with
// a body if it is told to, turns time into frames, and frees itself after the last one. With a
// peak set, the frames up to it are quick, the peak stays, and the rest fades slowly: that is how
// every blow of the game looks.
//
// They add their light to what is below. Strips that are painted as bodies (blasts, puffs of flame,
// ice, signs) keep their own colours, or a blast would be a white spot.
//
// Creators set the fields, then place the node (Combat::add_air, Combat::add_ground).
class Fx : public Node2D {
public:
    double fps = 15;
    int frames = 4;
    bool loop = false;                  // never ends by itself
    bool additive = true;               // set before it is placed
    Ref<Node2D> follow;                 // the effect goes when this goes
    Vec2 follow_offset;
    double delay = 0;                   // s
    double time = 0;                    // s since the delay ran out
    int frame = 0;
    int peak = -1;                      // less than 0: all frames are equally long
    double peak_hold = 0;               // s that the peak stays longer
    double tail = 1;                    // how much slower the frames after it are

    int frame_at(double t) const;
    double play_seconds() const;        // of one pass
    double progress() const;            // 0 to 1, by frames
    static Color pick(const ColorRamp& colors, double share) { return colors.at(share); }

    // Marks on the ground lie under all other effects of their layer, and over the ground.
    static void lay_beneath(Node2D* mark);

    // One cell of a strip, its middle on the origin of the canvas (or of its transform).
    static void draw_cell(Canvas& canvas, const Texture& strip, int frames, int cell, Color tint = WHITE);

protected:
    void _ready() override;
    virtual void _step(double delta) {}         // after each frame step
    bool _wait_and_follow(double delta);        // the start of a frame step; false: nothing more this frame

private:
    void _frame(double delta) override;
};
