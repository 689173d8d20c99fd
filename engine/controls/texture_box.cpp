#include "engine/controls/texture_box.h"

double TextureBox::_content_width() {
    if (mode != KEEP && mode != CENTERED)
        return 0;
    return region.size.x > 0 ? region.size.x : texture.width();
}

double TextureBox::_content_height(double width) {
    if (mode != KEEP && mode != CENTERED)
        return 0;
    return region.size.y > 0 ? region.size.y : texture.height();
}

void TextureBox::_draw(Canvas& canvas) {
    if (!texture)
        return;
    Rect from = region.size.x > 0 ? region : Rect(Vec2(), texture.size());
    if (mode == TILED)
        return canvas.nine_patch(texture, {Vec2(), size()}, 0, tint);
    double k = 1;
    if (mode == FITTED || mode == COVERED) {
        double kx = size().x / from.size.x, ky = size().y / from.size.y;
        k = mode == FITTED ? std::min(kx, ky) : std::max(kx, ky);
        if (whole_scale && k > 1)
            k = std::floor(k);
    }
    Rect to{Vec2(), mode == STRETCHED ? size() : from.size * k};
    if (mode == COVERED) {  // cuts off what doesn't fit
        Vec2 seen = size() / k;
        from = {from.position + (from.size - seen) * 0.5, seen};
        to.size = size();
    } else if (mode != KEEP && mode != STRETCHED) {
        to.position = ((size() - to.size) * 0.5).floor();
    }
    if (flip_h)
        to.size.x = -to.size.x;
    canvas.region(texture, to, from, tint);
}
