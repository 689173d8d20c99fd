#include "engine/canvas/view.h"

#include "engine/canvas/rendering/opengl.h"
#include "engine/canvas/rendering/texture_data.h"

View::View() : _target(std::make_unique<Target>()) { _draw_kind = VIEW; }

View::~View() {
    if (_target->texture.data())
        _target->texture.data()->view = nullptr;
    opengl::delete_target(*_target);
}

Texture View::texture() {
    Texture& texture = _target->texture;
    if (!texture) {
        texture._data = std::make_shared<Texture::Data>();
        texture.data()->view = this;
    }
    Texture::Data& data = *texture.data();
    data.width = std::max(1, int(std::ceil(size.x - 0.01f)));
    data.height = std::max(1, int(std::ceil(size.y - 0.01f)));
    data.u_per_px = FULL_UV / float(data.width);
    data.v_per_px = FULL_UV / float(data.height);
    return texture;
}

Rect View::world_rect() const { return canvas_transform.inverse().bounds_of({Vec2(), size}); }

Transform View::screen_transform() const {
    CanvasItem* box = _shown_by;
    if (!box)
        return canvas_transform;
    Vec2 enlarged{1, 1};
    if (Vec2 room = box->_clip_area().size; room.x > 0 && size.x > 0)
        enlarged = room / size;
    return box->screen_transform() * Transform::make({}, 0, enlarged) * canvas_transform;
}

Image View::read() { return opengl::read_pixels(_target.get(), _target->width, _target->height); }
