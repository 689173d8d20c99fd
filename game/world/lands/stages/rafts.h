#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

class BossStage;

// Six rafts on the water lord's basin. While the water is up they drift, keep off each other, and take along
// whoever stands on them; their rims shine for those who don't.
class Rafts : public Node2D {
public:
    enum Call : uint8_t { SILENT, CALLS, URGES };          // how their rims shine

    explicit Rafts(BossStage* stage);
    double level = 0;                                      // of the water, 0 to 1: they bob
    double speed = 40;                                     // px/s
    Call call = SILENT;

    void set_out();                                        // each for a new place
    void drift(double delta, double strength);
    void stop();
    bool under(Vec2 point) const;
    Vec2 nearest(Vec2 to) const;                           // its middle

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Raft {
        Vec2 at, velocity, goal;
        size_t look = 0;
        bool flip = false;
        double patience = 0;                               // s until it wants to go elsewhere
        double phase = 0, next_ring = 0;                   // rad, s
    };
    struct Ring {
        Vec2 at;
        double age = 0;
    };
    void _frame(double delta) override;
    bool _fits(Vec2 at) const;
    Vec2 _settle(Vec2 at) const;
    Vec2 _somewhere(Vec2 near) const;

    Ref<BossStage> _stage;
    std::vector<Texture> _looks;
    std::vector<Raft> _rafts;
    std::vector<Ring> _rings;
    double _clock = 0;
};
