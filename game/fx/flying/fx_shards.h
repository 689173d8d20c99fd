#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// A picture that bursts into small squares which fly, fall and bounce, or the same backwards: a
// body that comes together from them.
class FxShards : public Node2D {
public:
    static constexpr double GRAVITY = 520;      // px/s²
    static constexpr double LIFE = 0.9;         // s

    Texture texture;
    Color tint;
    double flip = 1;                    // -1: the picture looks left
    double assemble_time = 0;           // s; above 0 it comes together

    static const Picture& image_of(const Texture& texture) { return texture.picture(); }
    static void burst(Actor* actor, Vec2 dir, double power = 1, Color tint = WHITE);
    // `origin` is the picture's upper left corner seen from `at`; `lift` is 0 or less, as Actor::visual has it.
    static void burst_texture(const Texture& texture, Vec2 at, Vec2 origin, double flip, double lift, Vec2 dir,
                              double power = 1, Color tint = WHITE);
    static void assemble(Actor* actor, double seconds, Color tint = WHITE);

protected:
    void _enter() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    struct Shard {
        Vec2 cell;                      // its upper left corner in the picture
        Vec2 at;                        // on the ground
        double z = 0;                   // px above it
        Vec2 velocity;
        double vz = 0;
        bool bounced = false;
        Vec2 start, target;
        double target_z = 0;
    };
    void _frame(double delta) override;
    static std::vector<Vec2> _cells(const Texture& texture, int size);
    static constexpr int CROWD = 24;    // where so many burst at once, the pieces are a pixel larger: else they are thousands
    static inline int _live = 0;
    std::vector<Shard> _shards;
    int _size = 4;                      // px of a square
    double _clock = 0;
};
