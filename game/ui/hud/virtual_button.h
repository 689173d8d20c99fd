#pragma once
#include "engine/controls/control.h"
#include "engine/controls/visible_field.h"
#include "engine/values/text.h"
#include "game/core/slow_clock.h"

class Skill;

// A round or square touch button of the HUD. It shows a skill or a text. `Hud` handles the touches and tells the button
// whether it is held.
class VirtualButton : public Control {
public:
    static constexpr Color TEXT_COLOR{0.96, 0.9, 0.8};

    VirtualButton();
    void place(Vec2 center, double radius);
    Vec2 center_global() const;
    bool hit(Vec2 screen) const;
    bool is_down() const { return held || key_held; }

    VisibleField<double> radius{this, 24};
    VisibleField<bool> square{this};
    VisibleField<std::string> label{this};  // shown if there is no icon
    VisibleField<int> label_size{this, 16};
    VisibleField<Color> label_color{this, TEXT_COLOR};
    VisibleField<std::string> key_hint{this};  // key letter, shown small in the lower part
    VisibleField<int> count{this, -1};         // charges or potions; 0 greys the button out, -1 shows no number
    VisibleField<double> cooldown_left{this}, cooldown_total{this};  // s; for buttons without a skill
    VisibleField<bool> held{this};                                   // a finger holds the button
    VisibleField<bool> key_held{this};                               // the button's key is held
    VisibleField<Vec2> drag_vec{this};  // how far the finger that holds the button was dragged, px
    VisibleField<double> alpha{this, 0.8};
    VisibleField<Color> accent{this, Color(0.85, 0.72, 0.5)};
    VisibleField<bool> lit{this};    // the button glows, for example because an aura is switched on
    VisibleField<int> notify{this};  // number on the notification badge

    double held_time = 0;       // how long a finger has held the button, s
    bool release_cast = false;  // the skill is used when the button is released
    bool glow_when_affordable = false;

    Skill* skill() const { return _skill; }
    void set_skill(Skill* skill);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _update_skill(double delta);
    void _draw_notice(Canvas& canvas, Vec2 c, double r);
    // Position of the light streak that runs across the button, 0 to 1; larger: hidden.
    double _shine() const { return std::fmod(_clock, 2.5) / 0.6; }

    Ref<Skill> _skill;
    bool _affordable = true;
    double _glow = 0, _ratio = 0, _clock = 0;
    SlowClock _slow_clock;
    int _seconds = 0, _notified = 0;
};
