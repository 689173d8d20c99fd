#include "engine/canvas/rendering/batcher.h"
#include "engine/canvas/rendering/shader_program.h"

#include <cstring>

namespace {

inline int16_t stored(float v) { return int16_t(std::min(std::max(v, 0.f) * 2047.9375f + 0.5f, 32767.f)); }

// Multiplies red, green and blue by the opacity. For additive blending the opacity is then 0, so that the quad hides
// nothing.
inline VertexColor premultiplied(Color c, bool add) {
    return {stored(c.r * c.a), stored(c.g * c.a), stored(c.b * c.a), add ? int16_t(0) : stored(c.a)};
}

// A corner of a polygon while it is cut to the clipped area.
struct CutCorner {
    Vec2 px;
    QuadCorner corner;
};

// Cuts a polygon along a horizontal or vertical line and writes the part on one side of it to `to`. `axis` is the
// coordinate that is compared with `edge`; a `side` of 1 keeps the higher values, -1 the lower ones. Returns the number
// of corners in `to`.
int cut_along(const CutCorner* from, int count, CutCorner* to, float Vec2::*axis, float edge, float side) {
    int kept = 0;
    for (int i = 0; i < count; i++) {
        const CutCorner &a = from[i], &b = from[(i + 1) % count];
        float inside_a = (a.px.*axis - edge) * side, inside_b = (b.px.*axis - edge) * side;
        if (inside_a >= 0)
            to[kept++] = a;
        if ((inside_a >= 0) == (inside_b >= 0))
            continue;
        float t = inside_a / (inside_a - inside_b);  // where the side from a to b crosses the edge, from 0 to 1
        CutCorner& c = to[kept++];
        c = a;
        c.px = a.px + (b.px - a.px) * t;
        c.px.*axis = edge;
        const TexturePoint &from_point = a.corner.source, &to_point = b.corner.source;
        c.corner.position = a.corner.position + (b.corner.position - a.corner.position) * t;
        c.corner.source.u = uint16_t(float(from_point.u) + (float(to_point.u) - float(from_point.u)) * t + 0.5f);
        c.corner.source.v = uint16_t(float(from_point.v) + (float(to_point.v) - float(from_point.v)) * t + 0.5f);
        c.corner.color = a.corner.color.lerp(b.corner.color, t);
    }
    return kept;
}

}  // namespace

// Returns false if the rectangle from `low` to `high` is clearly outside of the view or screen.
bool Batcher::_is_visible(const Transform& transform, Vec2 low, Vec2 high) const {
    Vec2 center = transform * ((low + high) * 0.5), half = (high - low) * 0.5;
    float w = std::fabs(transform.x.x * half.x) + std::fabs(transform.y.x * half.y) + 1,
          h = std::fabs(transform.x.y * half.x) + std::fabs(transform.y.y * half.y) + 1;
    return center.x + w > 0 && center.y + h > 0 && center.x - w < _width && center.y - h < _height;
}

bool Batcher::_is_all_visible(const Transform& transform, Vec2 low, Vec2 high) const {
    for (Vec2 corner : {low, high, Vec2(low.x, high.y), Vec2(high.x, low.y)})
        if (Vec2 px = transform * corner; px.x < 0 || px.y < 0 || px.x > _width || px.y > _height)
            return false;
    return true;
}

// Returns true if a quad is clearly outside of the view or screen. `px` are its four corners.
bool Batcher::_is_outside(const Vec2* px) const {
    auto all = [px](auto test) { return test(px[0]) && test(px[1]) && test(px[2]) && test(px[3]); };
    return all([](Vec2 p) { return p.x < -1; }) || all([](Vec2 p) { return p.y < -1; }) ||
           all([this](Vec2 p) { return p.x > _width + 1; }) || all([this](Vec2 p) { return p.y > _height + 1; });
}

// Writes a sprite without a material. Rounds at most its upper left corner, so that it keeps its exact size.
void Batcher::_write_plain_sprite(const QuadCorner* quad, const Brush& brush) {
    const Transform& t = brush.transform;
    Vec2 size = quad[2].position - quad[0].position;
    Vec2 start = t * quad[0].position, right = t.x * size.x, down = t.y * size.y;
    if (_snap && _is_upright(t))
        start = _rounded(start);
    VertexColor color = premultiplied(brush.tint, brush.blend == Blend::ADD);
    auto* to = reinterpret_cast<Vertex*>(vertices.add(4 * sizeof(Vertex)));
    to[0] = {start, quad[0].source, color};
    to[1] = {start + right, quad[1].source, color};
    to[2] = {start + right + down, quad[2].source, color};
    to[3] = {start + down, quad[3].source, color};
    _pass->batches.back().quads++;
    quads++;
}

// Writes quads without a material or clip. Leaves out most transparent ones, and those that are clearly outside of the
// view or screen: some items are as large as a whole map.
void Batcher::_write_plain_quads(const Canvas::Recording::Command& command, const QuadCorner* quad, const Brush& brush,
                                 bool all_visible) {
    auto* to = reinterpret_cast<Vertex*>(vertices.add(size_t(command.count) * 4 * sizeof(Vertex)));
    const Transform& t = brush.transform;
    bool snap = _snap && command.upright && _is_upright(t), add = brush.blend == Blend::ADD;
    uint32_t written = 0;
    for (uint32_t i = 0; i < command.count; i++, quad += 4) {
        if (command.one_color && quad->color.a * brush.tint.a <= 0)  // the quad is transparent
            continue;
        Vec2 px[4] = {t * quad[0].position, t * quad[1].position, t * quad[2].position, t * quad[3].position};
        if (!all_visible && _is_outside(px))
            continue;
        written++;
        VertexColor color = premultiplied(quad->color * brush.tint, add);
        for (int k = 0; k < 4; k++, to++) {
            to->position = snap ? _rounded(px[k]) : px[k];
            to->source = quad[k].source;
            to->color = command.one_color ? color : premultiplied(quad[k].color * brush.tint, add);
        }
    }
    vertices.shrink(vertices.size() - size_t(command.count - written) * 4 * sizeof(Vertex));
    _pass->batches.back().quads += written;
    quads += int(written);
}

// Writes the part of a quad that is inside of the clip. This part may need several quads.
void Batcher::_add_quad(const QuadCorner* quad, const Brush& brush, bool upright) {
    if (!brush.clip)
        return _write_quad(quad, brush, upright);
    const Rect& clip = *brush.clip;
    Vec2 end = clip.end();
    CutCorner a[12], b[12];
    Vec2 low{1e9, 1e9}, high{-1e9, -1e9};
    for (int i = 0; i < 4; i++) {
        a[i] = {brush.transform * quad[i].position, quad[i]};
        low = {std::min(low.x, a[i].px.x), std::min(low.y, a[i].px.y)};
        high = {std::max(high.x, a[i].px.x), std::max(high.y, a[i].px.y)};
    }
    if (low.x >= end.x || low.y >= end.y || high.x <= clip.position.x || high.y <= clip.position.y)
        return;
    if (low.x >= clip.position.x && low.y >= clip.position.y && high.x <= end.x && high.y <= end.y)
        return _write_quad(quad, brush, upright);
    int count = cut_along(a, 4, b, &Vec2::x, clip.position.x, 1);
    count = cut_along(b, count, a, &Vec2::x, end.x, -1);
    count = cut_along(a, count, b, &Vec2::y, clip.position.y, 1);
    count = cut_along(b, count, a, &Vec2::y, end.y, -1);
    for (int i = 2; i < count; i += 2) {
        QuadCorner part[4] = {a[0].corner, a[i - 1].corner, a[i].corner, a[std::min(i + 1, count - 1)].corner};
        _write_quad(part, brush, false);
    }
}

void Batcher::_write_quad(const QuadCorner* quad, const Brush& brush, bool upright) {
    _pass->batches.back().quads++;
    quads++;
    bool snap = _snap && upright && _is_upright(brush.transform);
    if (brush.batch_material)
        return _write_shader_quad(quad, brush, snap);
    auto* to = reinterpret_cast<Vertex*>(vertices.add(4 * sizeof(Vertex)));
    for (int i = 0; i < 4; i++) {
        Vec2 px = brush.transform * quad[i].position;
        to[i].position = snap ? _rounded(px) : px;
        to[i].source = quad[i].source;
        to[i].color = premultiplied(quad[i].color * brush.tint, brush.blend == Blend::ADD);
    }
}

// Writes a quad with everything that the shader of a material may use: see `Material`.
void Batcher::_write_shader_quad(const QuadCorner* quad, const Brush& brush, bool snap) {
    const ShaderProgram& program = *brush.batch_material->program;
    const Transform& t = brush.transform;
    const Texture::Data* texture = brush.texture;
    if (brush.canvas)
        texture = quad->source.texture ? brush.canvas->textures[quad->source.texture - 1u].data() : nullptr;

    // Texture coordinates of the whole texture, or of a white pixel for a plain shape.
    constexpr float PAGE_PIXEL = FULL_UV / PageAllocator::SIZE;
    float left = float(quad->source.u) - PAGE_PIXEL / 2, top = float(quad->source.v) - PAGE_PIXEL / 2;
    float width = PAGE_PIXEL, height = PAGE_PIXEL;
    float region[4] = {0, 0, 1, 1};
    if (texture) {
        left = texture->u;
        top = texture->v;
        width = float(texture->width) * texture->u_per_px;
        height = float(texture->height) * texture->v_per_px;
        const TexturePoint &from = quad[0].source, &to = quad[2].source;
        region[0] = (float(std::min(from.u, to.u)) - left) / width;
        region[1] = (float(std::min(from.v, to.v)) - top) / height;
        region[2] = std::fabs(float(from.u) - float(to.u)) / width;
        region[3] = std::fabs(float(from.v) - float(to.v)) / height;
    }

    uint8_t* to = vertices.add(4 * size_t(program.vertex_size()));
    for (int i = 0; i < 4; i++, to += program.vertex_size()) {
        const QuadCorner& corner = quad[i];
        Vec2 uv, position = corner.position;
        if (texture)
            uv = {(float(corner.source.u) - left) / width, (float(corner.source.v) - top) / height};
        else  // from 0 to 1 in the area that the whole drawing covers
            uv = (position - brush.canvas->low) / (brush.canvas->high - brush.canvas->low);
        Vec2 exact = t * position, px = snap ? _rounded(exact) : exact;
        if (brush.margin.sides > 0) {
            bool is_right = i == 1 || i == 2, is_below = i >= 2;
            Vec2 out(is_right ? brush.margin.sides : -brush.margin.sides,
                     is_below ? brush.margin.below : -brush.margin.above);
            exact = t * (position + out);
            px = snap ? _rounded(exact) : exact;
            if (snap)  // uv must fit the rounded corner, otherwise the image would tremble while the sprite moves
                out += (px - exact) / Vec2(t.x.x, t.y.y);
            position += out;
            uv += out / Vec2(texture->width, texture->height) *
                  Vec2(quad[1].source.u >= quad[0].source.u ? 1 : -1, quad[2].source.v >= quad[1].source.v ? 1 : -1);
        }
        Color color = corner.color * brush.tint;
        auto& vertex = *reinterpret_cast<ShaderVertex*>(to);
        vertex.base = {px, corner.source, {stored(color.r), stored(color.g), stored(color.b), stored(color.a)}};
        vertex.uv = uv;
        vertex.place = position;
        for (int k = 0; k < 4; k++)
            vertex.region[k] = uint16_t(std::clamp(region[k], 0.f, 1.f) * FULL_UV + 0.5f);
        vertex.texture_area[0] = uint16_t(left + 0.5f);
        vertex.texture_area[1] = uint16_t(top + 0.5f);
        vertex.texture_area[2] = uint16_t(width + 0.5f);
        vertex.texture_area[3] = uint16_t(height + 0.5f);
        vertex.x_axis = t.x;
        vertex.y_axis = t.y;
        vertex.flags =
            (brush.blend == Blend::ADD ? ShaderVertex::ADD : 0) + (brush.material ? 0 : ShaderVertex::NO_MATERIAL);
        std::memcpy(to + sizeof(ShaderVertex), _item_inputs, size_t(program.per_item_floats) * sizeof(float));
    }
}
