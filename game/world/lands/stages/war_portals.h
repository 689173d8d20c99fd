#pragma once
#include "game/world/lands/land_part.h"

class LightSource;
class SoftGlow;
class Sprite;

// Old portals around the battlefield of `AncientBerserker`, here called gates. When the hero steps into one, he comes
// out of another. The gate where he came out is closed until he has come out of a different one, so he can't go back at
// once.
class WarPortals : public SolePart<WarPortals> {
public:
    int hops = 0;  // number of times that the hero has used a gate

    std::vector<Vec2> open() const;  // positions of the open gates
    bool keeps_clear(Vec2 at) const override;
    void build(Level& level) override;
    void live(double delta, Player* hero) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double ROOM = 72;       // px around a gate where the portal of the cleared map shouldn't open
    static constexpr double OUT = 2.4 * 32;  // px from a gate to where the hero comes out
    static constexpr Vec2 STEP{20, 10};      // px: half the size of the oval that he must step into
    struct Gate {
        Vec2 at, inward;
        SoftGlow* glow;
        LightSource* light;
        Ref<Sprite> ring;  // the ring of stones around the gate
    };
    void _pass(Player* hero, int from);
    void _shut(int gate);
    void _glimmer(double delta, Vec2 hero);

    Ref<Level> _level;
    std::vector<Gate> _gates;
    int _closed = -1;                         // index of the closed gate; -1: none
    double _lock = 0, _clock = 0, _mote = 0;  // s until a gate works again; s of the animation; s until the next mote
};
