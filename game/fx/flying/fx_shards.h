#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// Breaks a sprite into small squares that fly, fall and bounce. With `assemble` it runs the other
// way: the squares fly together and form the body.
class FxShards : public Node2D {
public:
    static constexpr double GRAVITY = 520;  // px/s²
    static constexpr double LIFE = 0.9;     // s

    Texture texture;
    Color tint;
    double flip = 1;           // -1: the sprite is mirrored
    double assemble_time = 0;  // s; above 0 the squares fly together

    static const Image& image_of(const Texture& texture) { return texture.image(); }
    static void burst(Actor* actor, Vec2 dir, double power = 1, Color tint = WHITE);
    // Bursts a texture whose owner stands at `at`. `origin` is the texture's upper left corner
    // relative to `at`, `lift` the vertical offset of `Actor::visual` (0 or negative: up).
    static void burst_texture(const Texture& texture, Vec2 at, Vec2 origin, double flip, double lift, Vec2 dir,
                              double power = 1, Color tint = WHITE);
    static void assemble(Actor* actor, double seconds, Color tint = WHITE);

protected:
    void _enter() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    struct Shard {
        Vec2 cell;     // upper left corner of the square in the texture
        Vec2 at;       // position on the ground
        double z = 0;  // height above the ground, px
        Vec2 velocity;
        double vz = 0;
        bool bounced = false;
        Vec2 start, target;
        double target_z = 0;
    };
    void _frame(double delta) override;
    static std::vector<Vec2> _cells(const Texture& texture, int size);
    // For every CROWD bursts at the same time the squares are one pixel larger, which limits their total number.
    static constexpr int CROWD = 24;
    static inline int _live = 0;
    std::vector<Shard> _shards;
    int _size = 4;  // size of a square, px
    double _clock = 0;
};
