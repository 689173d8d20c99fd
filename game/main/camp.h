#pragma once
#include "game/core/slow_clock.h"
#include "game/ui/ui_kit.h"

#include <functional>

// The scene behind the character selection: a camp fire, its light, and the heroes around it.
class Camp : public Control {
public:
    static constexpr Vec2 SIZE{960, 360};   // px; the sky continues above this area
    static constexpr Vec2 FIRE{480, 250};   // px; position of the fire
    static constexpr double HORIZON = 186;  // y of the horizon
    // Y of the line that `place` puts on the lower edge of its area, where the panel begins.
    static constexpr double GROUND = 268;
    static constexpr double HERO_Y = 214;  // y of a single hero, who stands behind the fire

    std::function<void(Id)> on_pick;  // called when a class is tapped
    void show_classes(Id picked);     // shows all classes; the picked one steps forward
    void show_hero(Id cls);           // shows a single hero
    void place(Rect room);            // puts the fire into the middle of `room` and the ground on its lower edge

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;
    void _pointer(PointerEvent& event) override;

private:
    void _frame(double delta) override;
    // Animation frames of a figure that was painted for the camp.
    enum Gaze : uint8_t { INTO_FIRE, AT_PLAYER, BLINKING };
    struct Figure {
        Id cls;
        Vec2 feet;
        Texture texture;
        bool is_camp_art = false;    // `texture` was painted for the camp; false: it is the enlarged sprite of the game
        double step = 0, light = 1;  // animated values: px that the figure has stepped forward; its brightness
    };
    Vec2 _size_of(const Figure& figure) const;
    Rect _box(const Figure& figure) const;
    Gaze _gaze(const Figure& figure) const;
    void _draw_shadow(Canvas& canvas, const Figure& figure) const;
    void _draw_figure(Canvas& canvas, const Figure& figure, bool named) const;
    void _draw_fire(Canvas& canvas) const;

    std::vector<Figure> _figures;  // in order from left to right
    Id _picked, _single;
    SlowClock _steps;
    double _clock = 0, _glow = 1, _glow_t = 0;
    Texture _fire, _background;
};
