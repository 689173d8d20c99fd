#include "engine/canvas/canvas.h"

#include "engine/canvas/rendering/canvas_recording.h"
#include "engine/canvas/rendering/glyph_image.h"
#include "engine/canvas/rendering/texture_pages.h"
#include "engine/values/text.h"

#include <array>
#include <cstring>

Canvas::Canvas() : _recording(std::make_unique<Recording>()) {}
Canvas::~Canvas() = default;

void Canvas::Recording::clear() {
    commands.clear();
    corners.clear();
    text_count = 0;
    textures.clear();
    low = {1e9, 1e9};
    high = {-1e9, -1e9};
    generation = pages::generation();
    transform = {};
    has_transform = has_blend = false;
}

// Adds quads to the last command if that has the same settings, otherwise to a new one. Returns the corners, which the
// caller must fill.
QuadCorner* Canvas::Recording::add_quads(int count, Texture::Data* own_texture, bool one_color, bool upright) {
    upright = upright && (!has_transform || (transform.x.y == 0 && transform.y.x == 0));
    const Command* last = commands.empty() ? nullptr : &commands.back();
    if (!last || last->text >= 0 || last->own_texture != own_texture || last->has_blend != has_blend ||
        last->blend != blend || last->upright != upright || last->one_color != one_color)
        commands.push_back({own_texture, uint32_t(corners.size() / 4), 0, -1, blend, has_blend, one_color, upright});
    commands.back().count += uint32_t(count);
    corners.resize(corners.size() + size_t(count) * 4);
    return &corners[corners.size() - size_t(count) * 4];
}

uint16_t Canvas::Recording::number_of(const Texture& texture) {
    for (size_t i = textures.size(); i-- > 0;)
        if (textures[i] == texture)
            return uint16_t(i + 1);
    textures.push_back(texture);
    return uint16_t(textures.size());
}

namespace {

// Adds plain shapes to a canvas. The constructor gets the number of quads that will be drawn.
class Shapes {
public:
    Shapes(Canvas::Recording& recording, int quads, bool one_color, bool upright) : _recording(recording) {
        const Texture::Data& white = pages::white();
        _source.page = uint16_t(white.place.page);
        _source.u = uint16_t(white.u + 3 * white.u_per_px);
        _source.v = uint16_t(white.v + 3 * white.v_per_px);
        _next = recording.add_quads(quads, nullptr, one_color, upright);
    }
    void corner(Vec2 position, Color color) { *_next++ = {_recording.placed(position), _source, color}; }
    void quad(Vec2 a, Vec2 b, Vec2 c, Vec2 d, Color color) {
        corner(a, color);
        corner(b, color);
        corner(c, color);
        corner(d, color);
    }
    // Draws a disc as a single quad with an image of a disc, which must be on a page.
    void disc(const Texture& image, Vec2 center, double radius, Color color) {
        const Texture::Data& texture = *image.data();
        _source.page = uint16_t(texture.place.page);
        _source.texture = _recording.number_of(image);
        for (Vec2 side : {Vec2(-1, -1), Vec2(1, -1), Vec2(1, 1), Vec2(-1, 1)}) {
            _source.u = uint16_t(texture.u + (side.x > 0 ? float(texture.width) * texture.u_per_px : 0) + 0.5f);
            _source.v = uint16_t(texture.v + (side.y > 0 ? float(texture.height) * texture.v_per_px : 0) + 0.5f);
            corner(center + side * radius, color);
        }
    }
    void box(Rect r, Color color) {
        quad(r.position, {r.end().x, r.position.y}, r.end(), {r.position.x, r.end().y}, color);
    }

private:
    Canvas::Recording& _recording;
    TexturePoint _source;  // of all corners
    QuadCorner* _next;
};

// The number of corners for a circle. Up to a radius of 256 px, its sides are less than a quarter of a pixel away from
// the true circle.
int corners_of_circle(double radius) { return std::clamp(int(std::sqrt(std::max(radius, 0.0)) * 6) / 2 * 2, 8, 96); }

// Small discs are drawn with an image, because a polygon needs many more quads and fights are full of discs.
constexpr double SMALL_DISC = 32;  // highest radius, px: larger discs would show the pixels of the image
const Texture& disc_image() {
    static const auto* disc = new Texture([] {
        constexpr int SIZE = 4 * int(SMALL_DISC);
        Image image(SIZE, SIZE);
        for (int y = 0; y < SIZE; y++)
            for (int x = 0; x < SIZE; x++)
                if (Vec2(x + 0.5 - SIZE / 2, y + 0.5 - SIZE / 2).length() < SIZE / 2)
                    image.set(x, y, WHITE);
        return Texture::make(image);
    }());
    return *disc;
}

double area_of(std::span<const Vec2> p) {
    double sum = 0;
    for (size_t i = 0; i < p.size(); i++)
        sum += p[i].cross(p[(i + 1) % p.size()]);
    return sum / 2;
}

// Divides a polygon into triangles by ear clipping. Returns the indices of their corners.
std::vector<std::array<int, 3>> cut_ears(std::span<const Vec2> points) {
    std::vector<int> left(points.size());
    for (size_t i = 0; i < left.size(); i++)
        left[i] = int(i);
    if (area_of(points) < 0)
        std::reverse(left.begin(), left.end());
    auto at = [&](size_t i) { return points[size_t(left[i % left.size()])]; };
    std::vector<std::array<int, 3>> result;
    while (left.size() >= 3) {
        size_t ear = left.size();
        for (size_t i = 0; i < left.size() && ear == left.size(); i++) {
            Vec2 a = at(i + left.size() - 1), b = at(i), c = at(i + 1);
            if ((b - a).cross(c - b) <= 0 && left.size() > 3)
                continue;
            bool free = true;
            for (int other : left) {
                Vec2 p = points[size_t(other)];
                if (p == a || p == b || p == c)
                    continue;
                free = free && !((b - a).cross(p - a) >= 0 && (c - b).cross(p - b) >= 0 && (a - c).cross(p - c) >= 0);
            }
            if (free)
                ear = i;
        }
        if (ear == left.size())  // the sides of the polygon cross, so no choice is right
            ear = 1;
        size_t size = left.size();
        result.push_back({left[(ear + size - 1) % size], left[ear], left[(ear + 1) % size]});
        left.erase(left.begin() + long(ear));
    }
    return result;
}

}  // namespace

void Canvas::set_transform(Vec2 at, double rotation, Vec2 scale) {
    set_transform(Transform::make(at, rotation, scale));
}

void Canvas::set_transform(const Transform& transform) {
    _recording->transform = transform;
    _recording->has_transform = !(transform == Transform());
}

void Canvas::set_blend(Blend blend) {
    _recording->blend = blend;
    _recording->has_blend = true;
}

void Canvas::rect(Rect area, Color color) { Shapes(*_recording, 1, true, true).box(area, color); }

void Canvas::frame(Rect area, Color color, double width) {
    float w = float(std::min({width, area.size.x / 2.0, area.size.y / 2.0}));
    Vec2 a = area.position, b = area.end();
    Shapes shapes(*_recording, 4, true, true);
    shapes.box({a.x, a.y, area.size.x, w}, color);
    shapes.box({a.x, b.y - w, area.size.x, w}, color);
    shapes.box({a.x, a.y + w, w, area.size.y - 2 * w}, color);
    shapes.box({b.x - w, a.y + w, w, area.size.y - 2 * w}, color);
}

void Canvas::line(Vec2 from, Vec2 to, Color color, double width) {
    Vec2 side = (to - from).normalized().orthogonal() * (width / 2);
    if (from.x == to.x || from.y == to.y) {
        Vec2 half = side.abs(), low{std::min(from.x, to.x), std::min(from.y, to.y)},
             high{std::max(from.x, to.x), std::max(from.y, to.y)};
        Shapes(*_recording, 1, true, true).box({low - half, high - low + half * 2}, color);
    } else {
        Shapes(*_recording, 1, true, false).quad(from + side, to + side, to - side, from - side, color);
    }
}

void Canvas::polyline(std::span<const Vec2> points, Color color, double width, bool closed) {
    std::vector<Vec2> path;
    for (Vec2 p : points)
        if (path.empty() || path.back().distance_squared_to(p) > 1e-6)
            path.push_back(p);
    if (closed && path.size() > 1 && path.front().distance_squared_to(path.back()) <= 1e-6)
        path.pop_back();
    size_t count = path.size();
    if (count < 2)
        return;
    if (count == 2)
        return line(path[0], path[1], color, width);
    // `sides` leads from each point to one edge of the line, where the edges of both segments meet. At sharp corners
    // they would meet far away, so its length is limited.
    std::vector<Vec2> sides(count);
    for (size_t i = 0; i < count; i++) {
        bool first = !closed && i == 0, last = !closed && i + 1 == count;
        Vec2 in = first ? Vec2() : path[(i + count - 1) % count].direction_to(path[i]);
        Vec2 out = last ? Vec2() : path[i].direction_to(path[(i + 1) % count]);
        Vec2 along = (in + out).normalized();
        if (along == Vec2())
            along = out;
        double bend = std::max(0.4, along.dot(first ? out : in));
        sides[i] = along.orthogonal() * (width / 2 / bend);
    }
    size_t segments = closed ? count : count - 1;
    Shapes shapes(*_recording, int(segments), true, false);
    for (size_t i = 0; i < segments; i++) {
        size_t j = (i + 1) % count;
        shapes.quad(path[i] + sides[i], path[j] + sides[j], path[j] - sides[j], path[i] - sides[i], color);
    }
}

void Canvas::arc(Vec2 center, double radius, double from, double to, int points, Color color, double width) {
    int needed = int(std::ceil(corners_of_circle(radius) * std::fabs(to - from) / TAU));
    int segments = std::max(1, std::min(points - 1, needed));
    double inner = std::max(0.0, radius - width / 2), outer = radius + width / 2;
    Shapes shapes(*_recording, segments, true, false);
    Vec2 last = Vec2::from_angle(from);
    for (int i = 1; i <= segments; i++) {
        Vec2 next = Vec2::from_angle(from + (to - from) * i / segments);
        shapes.quad(center + last * outer, center + next * outer, center + next * inner, center + last * inner, color);
        last = next;
    }
}

void Canvas::ring(Vec2 center, double radius, Color color, double width, int points) {
    arc(center, radius, 0, TAU, points + 1, color, width);
}

void Canvas::circle(Vec2 center, double radius, Color color, int points) {
    if (radius <= 0)
        return;
    constexpr int ROUND = 16;  // with 3 to 15 points, the caller wants a polygon with visible corners
    bool is_round = points <= 2 || points >= ROUND;
    if (is_round && radius <= SMALL_DISC) {
        const Texture& disc = disc_image();
        pages::place(*disc.data());
        if (disc.data()->on_page())  // false if the pages are full
            return Shapes(*_recording, 1, true, false).disc(disc, center, radius, color);
    }
    int count = points > 2 ? points : corners_of_circle(radius);
    auto at = [&](int i) { return center + Vec2::from_angle(TAU * i / count) * radius; };
    Shapes shapes(*_recording, (count - 1) / 2, true, false);
    Vec2 first = at(0), last = at(1);
    for (int i = 2; i < count; i += 2) {
        Vec2 next = at(i), over = i + 1 < count ? at(i + 1) : next;
        shapes.quad(first, last, next, over, color);
        last = over;
    }
}

void Canvas::polygon(std::span<const Vec2> points, Color color) {
    size_t count = points.size();
    if (count < 3)
        return;
    // Convex polygons need about half as many quads, because each quad can cover two triangles.
    bool left = false, right = false;
    double turned = 0;
    for (size_t i = 0; i < count; i++) {
        Vec2 in = points[(i + 1) % count] - points[i], out = points[(i + 2) % count] - points[(i + 1) % count];
        double turn = in.cross(out);
        left = left || turn < 0;
        right = right || turn > 0;
        turned += std::fabs(in.angle_to(out));
    }
    if (!(left && right) && turned < TAU + 0.1) {
        Shapes shapes(*_recording, int(count - 1) / 2, true, false);
        for (size_t i = 2; i < count; i += 2)
            shapes.quad(points[0], points[i - 1], points[i], points[std::min(i + 1, count - 1)], color);
        return;
    }
    auto triangles = cut_ears(points);
    Shapes shapes(*_recording, int(triangles.size()), true, false);
    for (auto [a, b, c] : triangles)
        shapes.quad(points[size_t(a)], points[size_t(b)], points[size_t(c)], points[size_t(c)], color);
}

void Canvas::polygon(std::span<const Vec2> points, std::span<const Color> colors) {
    size_t count = std::min(points.size(), colors.size());
    if (count < 3)
        return;
    Shapes shapes(*_recording, int(count - 1) / 2, false, false);
    for (size_t i = 2; i < count; i += 2)
        for (size_t corner : {size_t(0), i - 1, i, std::min(i + 1, count - 1)})
            shapes.corner(points[corner], colors[corner]);
}

void Canvas::texture(const Texture& texture, Vec2 at, Color tint) {
    region(texture, {at, texture.size()}, {Vec2(), texture.size()}, tint);
}

void Canvas::texture(const Texture& texture, Rect to, Color tint) {
    region(texture, to, {Vec2(), texture.size()}, tint);
}

void Canvas::region(const Texture& texture, Rect to, Rect from, Color tint, bool transpose) {
    if (!texture || to.size.x == 0 || to.size.y == 0)
        return;
    // Draw only the part that is inside of the texture. On a page, there are other images around it.
    Rect inside = from.intersection({Vec2(), texture.size()});
    if (inside.size.x <= 0 || inside.size.y <= 0)
        return;
    if (inside != from && !transpose) {
        Vec2 per = to.size / from.size;
        to = {to.position + (inside.position - from.position) * per, inside.size * per};
    }
    // A negative size means that the texture is mirrored, not that it is drawn to the left of or above `to.position`.
    bool mirror_h = to.size.x < 0, mirror_v = to.size.y < 0;
    to.size = to.size.abs();

    Texture::Data& data = *texture.data();
    pages::place(data);
    float u[2] = {data.u + inside.position.x * data.u_per_px, data.u + inside.end().x * data.u_per_px};
    float v[2] = {data.v + inside.position.y * data.v_per_px, data.v + inside.end().y * data.v_per_px};
    auto page = uint16_t(std::max(0, data.place.page));
    uint16_t number = _recording->number_of(texture);
    QuadCorner* corners = _recording->add_quads(1, data.on_page() ? nullptr : &data, true, true);
    // For each corner of a quad: is it on the right, and is it below?
    constexpr int RIGHT[] = {0, 1, 1, 0}, BELOW[] = {0, 0, 1, 1};
    for (int i = 0; i < 4; i++) {
        int from_right = RIGHT[i] ^ int(mirror_h), from_below = BELOW[i] ^ int(mirror_v);
        if (transpose)
            std::swap(from_right, from_below);
        Vec2 position(RIGHT[i] ? to.end().x : to.position.x, BELOW[i] ? to.end().y : to.position.y);
        TexturePoint source{uint16_t(u[from_right] + 0.5f), uint16_t(v[from_below] + 0.5f), page, number};
        corners[i] = {_recording->placed(position), source, tint};
    }
}

// Finds out whether the middle of a frame can be stretched, which needs fewer quads than repeating it.
static Texture::Data::Stretchable stretchable_within(const Texture& texture, int border) {
    Texture::Data::Stretchable& result = texture.data()->stretchable;
    if (border <= 0 || std::exchange(result.border, border) == border)
        return result;
    const Image& image = texture.image();
    int right = image.width() - border, bottom = image.height() - border;
    auto pixel = [&](int x, int y) {
        uint32_t rgba = 0;
        std::memcpy(&rgba, image.bytes() + 4 * (y * image.width() + x), 4);
        return rgba;
    };
    result.width = result.height = !image.empty();
    for (int y = 0; y < image.height(); y++)
        for (int x = 0; x < image.width(); x++) {
            bool in_middle_column = x >= border && x < right, in_middle_row = y >= border && y < bottom;
            if (in_middle_column && pixel(x, y) != pixel(border, y))
                result.width = false;
            if (in_middle_row && pixel(x, y) != pixel(x, border))
                result.height = false;
        }
    return result;
}

void Canvas::nine_patch(const Texture& texture, Rect to, double border, Color tint, bool middle) {
    if (!texture || to.size.x <= 0 || to.size.y <= 0)
        return;
    float b = float(border);
    Vec2 inner = texture.size() - Vec2(2 * b, 2 * b);
    float left = std::min(b, to.size.x / 2), top = std::min(b, to.size.y / 2);
    struct Span {
        float to, size, from, length;
    };
    // Divides the width or height of `to` into a corner, the repeated or stretched middle, and the other corner.
    auto spans = [&](float start, float length, float corner, float tile, float full, bool plain) {
        std::vector<Span> result{{start, corner, 0, corner}};
        float end = start + length - corner, step = tile;
        // Also stretch the middle if it would need more than 64 tiles.
        if (plain || (tile > 0 && length / tile > 64))
            step = end - start;
        for (float at = start + corner; at < end - 0.001f && tile > 0; at += step) {
            float part = std::min(step, end - at);
            result.push_back({at, part, b, step == tile ? part : tile});
        }
        result.push_back({end, corner, full - corner, corner});
        return result;
    };
    Texture::Data::Stretchable stretchable = stretchable_within(texture, int(border));
    auto columns = spans(to.position.x, to.size.x, left, inner.x, float(texture.width()), stretchable.width);
    auto rows = spans(to.position.y, to.size.y, top, inner.y, float(texture.height()), stretchable.height);
    for (size_t y = 0; y < rows.size(); y++)
        for (size_t x = 0; x < columns.size(); x++) {
            bool inside = x > 0 && y > 0 && x + 1 < columns.size() && y + 1 < rows.size();
            if (middle || !inside)
                region(texture, {columns[x].to, rows[y].to, columns[x].size, rows[y].size},
                       {columns[x].from, rows[y].from, columns[x].length, rows[y].length}, tint);
        }
}

void Canvas::text(Vec2 at, std::string_view text, double size, Color color, double outline, Color outline_color) {
    if (text.empty() || size <= 0)
        return;
    if (_recording->text_count == _recording->texts.size())
        _recording->texts.emplace_back();
    // A text that is the same as in the last drawing keeps its letters, which saves time.
    TextLine& line = _recording->texts[_recording->text_count];
    if (line.text != text || line.size != float(size)) {
        line.text = text;
        line.size = float(size);
        line.glyph_size = 0;
        line.letters.clear();
        float x = 0;
        for (uint32_t character : text::characters(text)) {
            if (character != ' ')
                line.letters.push_back({character, x});
            x += float(glyph_advance(character) * size);
        }
        line.width = x;
    }
    line.outline = float(outline);
    line.color = color;
    line.outline_color = outline_color;
    line.transform = _recording->transform * Transform::make(at);
    Recording::Command command;
    command.text = int(_recording->text_count++);
    command.blend = _recording->blend;
    command.has_blend = _recording->has_blend;
    _recording->commands.push_back(command);
}

void Canvas::text(Vec2 at, double width, Align align, std::string_view text, double size, Color color, double outline,
                  Color outline_color) {
    double room = align == Align::LEFT ? 0 : width - Font::width(text, size);
    this->text(at + Vec2(align == Align::CENTER ? room / 2 : room, 0), text, size, color, outline, outline_color);
}
