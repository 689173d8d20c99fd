#pragma once
#include "engine/canvas/node2d.h"

#include <string>

// A line of text that is shown in the world for some seconds, for example the name of a boss when it arrives, or its
// last words. A large text gets a dark band behind it.
class FxWords : public Node2D {
public:
    static void show(Vec2 at, const std::string& text, double size, Color color, double seconds);

private:
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;
    void _draw_band(Canvas& canvas, double alpha) const;

    std::string _text;
    double _size = 12;  // font size, px
    Color _color;
    double _life = 1, _clock = 0;  // s
};
