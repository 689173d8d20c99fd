#pragma once
#include "game/core/slow_clock.h"
#include "game/ui/ui_kit.h"

#include <functional>

// The scene behind the character selection: a camp fire at night, with the classes or a single hero around it.
class Camp : public Control {
public:
    static constexpr Vec2 SIZE{960, 360};   // px; on a higher screen, more of the sky is visible
    static constexpr Vec2 FIRE{480, 250};   // px, position of the fire
    static constexpr double HORIZON = 186;  // px from the top
    static constexpr double GROUND = 268;   // px from the top; place() puts this line on the lower edge of `room`
    static constexpr double HERO_Y = 214;   // px from the top; a single hero stands there, behind the fire

    std::function<void(Id)> on_pick;  // called when the player taps a class
    void show_classes(Id picked);     // shows one figure for each class; the picked one steps forward
    void show_hero(Id cls);           // shows a single hero
    void place(Rect room);            // centres the fire in the width of `room`, with the ground on its lower edge

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;
    void _pointer(PointerEvent& event) override;

private:
    void _frame(double delta) override;
    // The three animation frames of a figure that was painted for the camp.
    enum Gaze : uint8_t { INTO_FIRE, AT_PLAYER, BLINKING };
    struct Figure {
        Id cls;
        Vec2 feet;
        Texture texture;
        bool is_camp_art = false;  // false if `texture` is the sprite from the game, which is drawn enlarged
        double step = 0;           // px that the figure has stepped forward
        double light = 1;          // factor on its brightness
    };
    Vec2 _size_of(const Figure& figure) const;
    Rect _box(const Figure& figure) const;
    Gaze _gaze(const Figure& figure) const;
    void _draw_shadow(Canvas& canvas, const Figure& figure) const;
    void _draw_figure(Canvas& canvas, const Figure& figure, bool named) const;
    void _draw_fire(Canvas& canvas) const;

    std::vector<Figure> _figures;  // from left to right
    Id _picked, _single;           // class of the figure that steps forward, and of the hero who is shown alone
    SlowClock _steps;
    double _clock = 0;                 // s
    double _glow = 1, _glow_left = 0;  // brightness of the fire, and s until it changes
    Texture _fire, _background;
};
