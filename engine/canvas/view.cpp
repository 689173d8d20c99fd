#include "engine/canvas/view.h"

#include "engine/canvas/graphics.h"

View::View() : _body(std::make_unique<Body>()) { _look = VIEW; }

View::~View() {
    if (_body->texture.body())
        _body->texture.body()->view = nullptr;
    graphics::drop_view(*_body);
}

Texture View::texture() {
    Texture& texture = _body->texture;
    if (!texture) {
        texture._body = std::make_shared<Texture::Body>();
        texture.body()->view = this;
    }
    Texture::Body& body = *texture.body();
    body.width = std::max(1, int(std::ceil(size.x - 0.01f)));
    body.height = std::max(1, int(std::ceil(size.y - 0.01f)));
    body.per_x = FULL / float(body.width);
    body.per_y = FULL / float(body.height);
    return texture;
}

Rect View::world_rect() const { return canvas_transform.inverse().around({Vec2(), size}); }

Transform View::screen_transform() const {
    CanvasItem* box = _shown_by;
    if (!box)
        return canvas_transform;
    Vec2 enlarged{1, 1};
    if (Vec2 room = box->_clip_area().size; room.x > 0 && size.x > 0)
        enlarged = room / size;
    return box->screen_transform() * Transform::make({}, 0, enlarged) * canvas_transform;
}

Image View::read() { return graphics::read(_body.get(), _body->width, _body->height); }
