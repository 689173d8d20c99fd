#pragma once
#include "game/world/lands/land_part.h"

class LightSource;
class SoftGlow;
class Sprite;

// The old gates round the battlefield. Whoever steps into one comes out of another, which then stays shut
// until he has gone through a third: there is no way straight back.
class WarPortals : public SolePart<WarPortals> {
public:
    int hops = 0;                                          // of the hero, since the beginning

    std::vector<Vec2> open() const;                        // where one can step in now
    bool keeps_clear(Vec2 at) const override;
    void build(Level& level) override;
    void live(double delta, Player* hero) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double ROOM = 72;                     // px round a gate that stay free
    static constexpr double OUT = 2.4 * 32;                // px before a gate, where one comes out
    static constexpr Vec2 STEP{20, 10};                    // px from its middle: one steps in
    struct Gate {
        Vec2 at, inward;
        SoftGlow* glow;
        LightSource* light;
        Ref<Sprite> ring;                                  // its stones in the ground
    };
    void _pass(Player* hero, int from);
    void _shut(int gate);
    void _glimmer(double delta, Vec2 hero);

    Ref<Level> _level;
    std::vector<Gate> _gates;
    int _closed = -1;
    double _lock = 0, _clock = 0, _mote = 0;               // s
};
