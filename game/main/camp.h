#pragma once
#include "game/core/slow_clock.h"
#include "game/ui/ui_kit.h"

#include <functional>

// The scene behind character select: a fire, its light, and those who stand round it.
class Camp : public Control {
public:
    static constexpr Vec2 SIZE{960, 360};            // px; the sky goes on above it
    static constexpr Vec2 FIRE{480, 250};
    static constexpr double HORIZON = 186;
    static constexpr double GROUND = 268;            // the line that lies on the panel below
    static constexpr double HERO_Y = 214;            // where a lone hero stands, behind the fire

    std::function<void(Id)> on_pick;                 // a class was tapped
    void show_classes(Id picked);                    // all five; the picked one steps forward
    void show_hero(Id cls);                          // one alone
    void place(Rect room);                           // the fire in its middle, the ground on its lower edge

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;
    void _pointer(PointerEvent& event) override;

private:
    void _frame(double delta) override;
    enum Gaze : uint8_t { INTO_FIRE, AT_US, BLINKING };      // the pictures of somebody made for the camp
    struct Figure {
        Id cls;
        Vec2 feet;
        Texture texture;
        bool own = false;                            // made for the camp; else the one of the game, enlarged
        double step = 0, light = 1;                  // eased: px forward, brightness
    };
    Vec2 _size_of(const Figure& figure) const;
    Rect _box(const Figure& figure) const;
    Gaze _gaze(const Figure& figure) const;
    void _draw_shadow(Canvas& canvas, const Figure& figure) const;
    void _draw_figure(Canvas& canvas, const Figure& figure, bool named) const;
    void _draw_fire(Canvas& canvas) const;

    std::vector<Figure> _figures;                    // from left to right
    Id _picked, _alone;
    SlowClock _steps;
    double _clock = 0, _glow = 1, _glow_t = 0;
    Texture _fire, _back;
};
