#pragma once
#include "engine/canvas/node2d.h"

class LightSource;
class Monster;
class SoftGlow;

// A source of warmth on the mountain: a brazier, a kiln, or a hot spring, which is always warm. The hero lights a fire
// by standing beside it for a moment. That wakes the monsters that are frozen around the fire, and can attract fire
// takers: monsters that steal its flame. When none of these monsters is left, the hero has won the fire, and nobody can
// steal it any more.
class Campfire : public Node2D {
public:
    enum Kind : uint8_t { BRAZIER, KILN, SPRING };
    explicit Campfire(Kind kind = BRAZIER);

    const Kind kind;
    bool lit = false, owned = false;  // `owned`: the hero has won the fire
    bool quiet = false;               // used in boss fights: it shows no messages, and the hero doesn't revive there
    bool at_door = false;             // it stands beside the door of a house
    int statues = -1;                 // number of monsters that are frozen around it; -1: three or four
    int takers_left = 2;              // number of fire takers that are still to come
    int times_lit = 0;
    double doused = 0;        // s until it burns again after `douse` was called
    RefSet<Monster> enemies;  // monsters that must die before the fire is won

    // px within which the hero can light the fire, and fire takers can steal it.
    static constexpr double REACH = 1.6 * 32;
    // Position beside the fire, where the hero can revive and to which fire takers walk.
    Vec2 stand() const { return global_position() + Vec2(0, 18); }
    double warm_r() const;  // px from the fire within which it warms
    bool warms(Vec2 point) const;
    bool shines_on(Vec2 point) const;

    void light_up();
    void extinguish();           // puts the fire out; the hero must light it again
    void douse(double seconds);  // keeps the fire out for at least that time; does nothing to a hot spring

    // --- called by `Frost` in each tick

    // Called while the fire is out. `beside`: the hero stands beside it. Returns true when he has lit the fire.
    bool kindle(double delta, bool beside);
    // Called while the fire is lit. Returns true when the next fire taker must come.
    bool needs_taker(double delta);
    // Called while the fire is lit. Returns true once, when the hero has won the fire.
    bool just_won();

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr Color FIRE{1.0, 0.62, 0.3}, EMBERS{1.0, 0.42, 0.14};
    static constexpr double GLOWS = 0.42;    // strength of the fire's glow on the snow
    static constexpr double LIGHT = 170;     // px: radius of the light of a brazier; a kiln has twice as much
    static constexpr double LIGHTING = 0.7;  // s that the hero needs to light the fire
    static constexpr int KILN_TAKERS = 8;
    void _frame(double delta) override;
    void _draw_steam(Canvas& canvas) const;
    void _draw_fire(Canvas& canvas) const;
    void _go_dark();
    double _light_r() const { return kind == KILN ? 2 * LIGHT : LIGHT; }

    double _progress = 0;         // how far the hero has lit it, 0 to 1
    double _next_taker_in = 1.5;  // s until the next fire taker
    double _clock;                // s
    Ref<LightSource> _light;
    Ref<SoftGlow> _glow;
    Texture _cold, _burning;
};
