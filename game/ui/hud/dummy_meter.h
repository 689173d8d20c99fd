#pragma once
#include "engine/controls/control.h"
#include "game/actors/monsters/training_dummy.h"

#include <string>
#include <vector>

// Shows how much damage per second the training dummy takes, and which skills, items and allies do it.
class DummyMeter : public Control {
public:
    static constexpr double W = 232, ROW = 12, HEAD = 15;  // width, height of a row, and height of the heading, px
    static constexpr int MAX_ROWS = 6;
    static constexpr double NEAR = 288;    // px; the display is hidden if the hero is farther away from the dummy
    static constexpr double EVERY = 0.25;  // time between updates, s

    DummyMeter();
    double width = W;
    static std::string num(double value);  // a number in Chinese notation: 10000 is 1.0万

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _update();
    double _wait = 0;  // time until the next update, s
    std::vector<DamageShareRow> _rows;
    std::string _head;
    bool _idle = false;  // the dummy hasn't been hit for some seconds
};
