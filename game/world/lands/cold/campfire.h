#pragma once
#include "engine/canvas/node2d.h"

class LightSource;
class Monster;
class SoftGlow;

// A fire on the mountain: a brazier, a kiln, or a hot spring, which always burns. Who stands beside
// a cold one for a moment lights it. That wakes those who sit frozen round it, and brings others who
// want to carry the flame away. When they are all dead, the fire is the hero's for good.
class Campfire : public Node2D {
public:
    enum Kind : uint8_t { BRAZIER, KILN, SPRING };
    explicit Campfire(Kind kind = BRAZIER);

    const Kind kind;
    bool lit = false, owned = false;
    bool quiet = false;                                 // a boss's: nobody hears of it, nobody gets up there
    bool at_door = false;                               // beside a house
    int statues = -1;                                   // how many sit round it; less than 0: a few
    int takers = 2;                                     // how many still come for its flame
    int times_lit = 0;
    double doused = 0;                                  // s until it burns up again
    RefSet<Monster> foes;                               // it is won when they are dead

    static constexpr double REACH = 1.6 * 32;           // px from which one lights it, or steals its flame
    Vec2 stand() const { return global_position() + Vec2(0, 18); }      // where one gets up
    double warm_r() const;                              // px
    bool warms(Vec2 point) const;
    bool shines_on(Vec2 point) const;

    void light_up();
    void extinguish();
    void douse(double seconds);

    // Each tick. True when it has just caught fire, when another taker comes, when it is won.
    bool kindle(double delta, bool beside);
    bool calls(double delta);
    bool won();

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr Color FIRE{1.0, 0.62, 0.3}, EMBERS{1.0, 0.42, 0.14};
    static constexpr double GLOWS = 0.42;               // how much of that lies on the snow
    static constexpr double LIGHT = 170;                // px
    static constexpr double LIGHTING = 0.7;             // s
    static constexpr int KILN_TAKERS = 8;
    void _frame(double delta) override;
    void _draw_steam(Canvas& canvas) const;
    void _draw_fire(Canvas& canvas) const;
    void _go_dark();
    double _light_r() const { return kind == KILN ? 2 * LIGHT : LIGHT; }

    double _progress = 0;                               // of lighting it, 0 to 1
    double _taker_in = 1.5;                             // s
    double _clock;                                      // s
    Ref<LightSource> _light;
    Ref<SoftGlow> _glow;
    Texture _cold, _burning;
};
