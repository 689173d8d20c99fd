#include "engine/canvas/sprite.h"

Rect Sprite::shown() const {
    Rect whole = region.size.x > 0 ? region : Rect(Vec2(), texture.size());
    if (columns <= 1 && rows <= 1)
        return whole;
    Vec2 size = whole.size / Vec2(columns, rows);
    return {whole.position + size * Vec2(frame % columns, frame / columns), size};
}

Rect Sprite::rect() const {
    Vec2 size = frame_size();
    return {centered ? offset - size * 0.5 : offset, size};
}
