#pragma once
#include "engine/canvas/node2d.h"

// Draws the elder eye's shell, with a bright light for each hit that it can still take.
class EyeShield : public Node2D {
public:
    explicit EyeShield(int hits) : left(hits), _total(hits) { z = 1; }
    int left;
    void hit();
    void shatter();  // shows its fragments and frees it

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr Vec2 SIZE{70, 56};  // px; half its width and half its height
    void _frame(double delta) override;
    const int _total;
    double _clock = 0, _flash = 0;
    std::vector<double> _ripples;  // ripples on the shell: s until each is over
};
