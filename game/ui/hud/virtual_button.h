#pragma once
#include "engine/controls/control.h"
#include "engine/controls/shown.h"
#include "engine/values/text.h"
#include "game/core/slow_clock.h"

class Skill;

// A round or square button under a thumb. It shows a skill or a word and remembers how it is held;
// the HUD decides which finger holds it.
class VirtualButton : public Control {
public:
    static constexpr Color TEXT_COLOR{0.96, 0.9, 0.8};

    VirtualButton();
    void place(Vec2 center, double radius);
    Vec2 center_global() const;
    bool hit(Vec2 screen) const;
    bool is_down() const { return held || key_held; }

    Shown<double> radius{this, 24};
    Shown<bool> square{this};
    Shown<std::string> label{this};                   // without an icon
    Shown<int> label_size{this, 16};
    Shown<Color> label_color{this, TEXT_COLOR};
    Shown<std::string> key_hint{this};                // small, at the lower right
    Shown<int> count{this, -1};                       // charges, potions; 0 greys it, -1 shows none
    Shown<double> cooldown_left{this}, cooldown_total{this};      // s, of a button without a skill
    Shown<bool> held{this};                           // by a finger
    Shown<bool> key_held{this};
    Shown<Vec2> drag_vec{this};                       // of that finger, px from where it came down
    Shown<double> alpha{this, 0.8};
    Shown<Color> accent{this, Color(0.85, 0.72, 0.5)};
    Shown<bool> lit{this};                            // an aura that is on
    Shown<int> notify{this};                          // things that ask for attention

    double held_time = 0;                             // s
    bool release_cast = false;                        // its skill fires on release
    bool glow_when_affordable = false;

    Skill* skill() const { return _skill; }
    void set_skill(Skill* skill);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _look_at_skill(double delta);
    void _draw_notice(Canvas& canvas, Vec2 c, double r);
    double _shine() const { return std::fmod(_clock, 2.5) / 0.6; }         // how far it has come across the button; from 1 on there is none

    Ref<Skill> _skill;
    bool _affordable = true;
    double _glow = 0, _ratio = 0, _clock = 0;
    SlowClock _steps;
    int _seconds = 0, _notified = 0;
};
