#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// The small squares into which a sprite bursts. They fly, fall and bounce. Those that `assemble` creates fly
// together instead and form a body.
class FxShards : public Node2D {
public:
    static constexpr double GRAVITY = 520;  // px/s²
    static constexpr double LIFE = 0.9;     // time after which the pieces of a burst vanish, s

    Texture texture;
    Color tint;
    double flip = 1;           // -1 if the sprite is mirrored, otherwise 1
    double assemble_time = 0;  // time in which the squares fly together, s; 0: they fly apart

    static const Image& image_of(const Texture& texture) { return texture.image(); }
    // Shows the pieces of an actor's body. The body itself isn't hidden.
    static void burst(Actor* actor, Vec2 dir, double power = 1, Color tint = WHITE);
    // Shows the pieces of any texture. `at`: position on the ground; `origin`: upper left corner of the texture
    // relative to `at`; `lift`: the y of `Actor::visual`, which is negative while the body is in the air.
    static void burst_texture(const Texture& texture, Vec2 at, Vec2 origin, double flip, double lift, Vec2 dir,
                              double power = 1, Color tint = WHITE);
    // Squares rise from the ground and form the actor's body. The body itself isn't changed.
    static void assemble(Actor* actor, double seconds, Color tint = WHITE);

protected:
    void _enter() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    struct Shard {
        Vec2 cell;     // upper left corner of the square in the texture
        Vec2 at;       // position on the ground, relative to the node
        double z = 0;  // height above the ground, px
        Vec2 velocity;
        double vz = 0;
        bool bounced = false;
        Vec2 start, target;  // of `at`, while the squares fly together
        double target_z = 0;
    };
    void _frame(double delta) override;
    static std::vector<Vec2> _cells(const Texture& texture, int size);
    // While many bodies burst at once, the squares are larger, so that there are fewer: by 1 px for each CROWD effects
    // of this class, but at most by 4 px.
    static constexpr int CROWD = 24;
    static inline int _live = 0;
    std::vector<Shard> _shards;
    int _size = 4;  // size of a square, px
    double _clock = 0;
};
