#pragma once
#include "engine/controls/control.h"

class PictureBox : public Control {
public:
    enum Mode : uint8_t { KEEP, CENTERED, STRETCHED, FITTED, COVERED, TILED };
    explicit PictureBox(const Texture& texture = {}, Mode mode = CENTERED) : texture(texture), mode(mode) { filter = PASS; }
    Texture texture;
    Rect region;                                    // no size: all of it
    Mode mode;
    bool whole_steps = false;                       // FITTED only by whole factors
    bool flip_h = false;
    Color tint;

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _draw(Canvas& canvas) override;
};
