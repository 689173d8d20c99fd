#pragma once
#include "engine/controls/control.h"

// Shows a texture. FITTED makes it as large as possible without cutting anything off. COVERED makes it fill the whole
// box and cuts off what doesn't fit. KEEP draws it at the upper left in its own size.
class TextureBox : public Control {
public:
    enum Mode : uint8_t { KEEP, CENTERED, STRETCHED, FITTED, COVERED, TILED };
    explicit TextureBox(const Texture& texture = {}, Mode mode = CENTERED) : texture(texture), mode(mode) {
        filter = PASS;
    }
    Texture texture;
    Rect region;  // the part of the texture to show; empty: all of it. TILED ignores this field
    Mode mode;
    bool whole_scale = false;  // FITTED and COVERED enlarge the texture only by whole numbers, which can leave a margin
    bool flip_h = false;
    Color tint;

protected:
    double _content_width() override;
    double _content_height(double width) override;
    void _draw(Canvas& canvas) override;
};
