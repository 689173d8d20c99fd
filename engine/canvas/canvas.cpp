#include "engine/canvas/canvas.h"

#include "engine/canvas/glyphs.h"
#include "engine/canvas/graphics.h"
#include "engine/values/text.h"

#include <array>

Canvas::Canvas() : _body(std::make_unique<Body>()) {}
Canvas::~Canvas() = default;

void Canvas::Body::clear() {
    corners.clear();
    runs.clear();
    lines = 0;
    textures.clear();
    low = {1e9, 1e9};
    high = {-1e9, -1e9};
    moved = has_blend = false;
    at = {};
    generation = pages::generation();
}

// Adds quads to the current run, or to a new one if they differ from it in texture, blending or shape.
Corner* Canvas::Body::add(int quads, Texture::Body* own, bool flat, bool upright) {
    upright = upright && (!moved || (at.x.y == 0 && at.y.x == 0));
    if (runs.empty() || runs.back().words >= 0 || runs.back().own != own || runs.back().has_blend != has_blend ||
        runs.back().blend != blend || runs.back().upright != upright || runs.back().flat != flat)
        runs.push_back({own, uint32_t(corners.size() / 4), 0, -1, blend, has_blend, flat, upright});
    runs.back().count += uint32_t(quads);
    corners.resize(corners.size() + size_t(quads) * 4);
    return &corners[corners.size() - size_t(quads) * 4];
}

int Canvas::Body::hold(const Texture& texture) {
    for (size_t i = textures.size(); i-- > 0;)
        if (textures[i] == texture)
            return int(i) + 1;
    textures.push_back(texture);
    return int(textures.size());
}

namespace {

// Adds plain shapes to a canvas.
class Shapes {
public:
    Shapes(Canvas::Body& body, int quads, bool flat, bool upright) : _body(body) {
        Texture::Body& white = pages::white();
        _plain.page = uint16_t(white.spot.page);
        _plain.u = uint16_t(white.u + 3 * white.per_x);
        _plain.v = uint16_t(white.v + 3 * white.per_y);
        _to = body.add(quads, nullptr, flat, upright);
    }
    void corner(Vec2 at, Color color) {
        if (_body.moved)
            at = _body.at * at;
        _body.low = {std::min(_body.low.x, at.x), std::min(_body.low.y, at.y)};
        _body.high = {std::max(_body.high.x, at.x), std::max(_body.high.y, at.y)};
        *_to = _plain;
        _to->at = at;
        _to++->color = color;
    }
    void quad(Vec2 a, Vec2 b, Vec2 c, Vec2 d, Color color) {
        corner(a, color);
        corner(b, color);
        corner(c, color);
        corner(d, color);
    }
    // Draws a disc as a single quad with an image of a disc.
    void disc(const Texture& image, Vec2 center, double radius, Color color) {
        Texture::Body& body = *image.body();
        pages::place(body);
        _plain.page = uint16_t(std::max(0, body.spot.page));
        _plain.texture = uint16_t(_body.hold(image));
        for (Vec2 side : {Vec2(-1, -1), Vec2(1, -1), Vec2(1, 1), Vec2(-1, 1)}) {
            _plain.u = uint16_t(body.u + (side.x > 0 ? float(body.width) * body.per_x : 0) + 0.5f);
            _plain.v = uint16_t(body.v + (side.y > 0 ? float(body.height) * body.per_y : 0) + 0.5f);
            corner(center + side * radius, color);
        }
    }
    void box(Rect r, Color color) {
        quad(r.position, {r.end().x, r.position.y}, r.end(), {r.position.x, r.end().y}, color);
    }

private:
    Canvas::Body& _body;
    Corner _plain;
    Corner* _to;
};

// The number of corners for a circle. Up to a radius of 256 px, its sides are at most about a seventh of a pixel away
// from the true circle.
int steps_of(double radius) { return std::clamp(int(std::sqrt(std::max(radius, 0.0)) * 6) / 2 * 2, 8, 96); }

// Small discs are drawn as an image. As polygons, they would be a third of everything that is drawn in a fight.
constexpr double SMALL_DISC = 32;  // px; the edge of larger ones would show steps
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

// Divides a polygon into triangles by ear clipping, and returns the numbers of their corners.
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
        if (ear == left.size())  // the polygon crosses itself: cut anywhere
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
    _body->at = transform;
    _body->moved = !(transform == Transform());
}

void Canvas::set_blend(Blend blend) {
    _body->blend = blend;
    _body->has_blend = true;
}

void Canvas::rect(Rect area, Color color) { Shapes(*_body, 1, true, true).box(area, color); }

void Canvas::frame(Rect area, Color color, double width) {
    float w = float(std::min({width, area.size.x / 2.0, area.size.y / 2.0}));
    Vec2 a = area.position, b = area.end();
    Shapes shapes(*_body, 4, true, true);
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
        Shapes(*_body, 1, true, true).box({low - half, high - low + half * 2}, color);
    } else {
        Shapes(*_body, 1, true, false).quad(from + side, to + side, to - side, from - side, color);
    }
}

void Canvas::polyline(std::span<const Vec2> points, Color color, double width, bool closed) {
    std::vector<Vec2> way;
    for (Vec2 p : points)
        if (way.empty() || way.back().distance_squared_to(p) > 1e-6)
            way.push_back(p);
    if (closed && way.size() > 1 && way.front().distance_squared_to(way.back()) <= 1e-6)
        way.pop_back();
    size_t count = way.size();
    if (count < 2)
        return;
    if (count == 2)
        return line(way[0], way[1], color, width);
    // At each point, the sides of both segments meet where their lines cross; at sharp corners, nearer to the point.
    std::vector<Vec2> sides(count);
    for (size_t i = 0; i < count; i++) {
        bool first = !closed && i == 0, last = !closed && i + 1 == count;
        Vec2 in = first ? Vec2() : way[(i + count - 1) % count].direction_to(way[i]);
        Vec2 out = last ? Vec2() : way[i].direction_to(way[(i + 1) % count]);
        Vec2 along = (in + out).normalized();
        if (along == Vec2())
            along = out;
        double bend = std::max(0.4, along.dot(first ? out : in));
        sides[i] = along.orthogonal() * (width / 2 / bend);
    }
    size_t segments = closed ? count : count - 1;
    Shapes shapes(*_body, int(segments), true, false);
    for (size_t i = 0; i < segments; i++) {
        size_t j = (i + 1) % count;
        shapes.quad(way[i] + sides[i], way[j] + sides[j], way[j] - sides[j], way[i] - sides[i], color);
    }
}

void Canvas::arc(Vec2 center, double radius, double from, double to, int points, Color color, double width) {
    int enough = int(std::ceil(steps_of(radius) * std::fabs(to - from) / TAU));
    int segments = std::max(1, std::min(points - 1, enough));
    double inner = std::max(0.0, radius - width / 2), outer = radius + width / 2;
    Shapes shapes(*_body, segments, true, false);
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
    constexpr int ROUND = 16;  // a polygon with fewer points is meant to show its corners
    if (radius <= SMALL_DISC && (points <= 2 || points >= ROUND))
        return Shapes(*_body, 1, true, false).disc(disc_image(), center, radius, color);
    int count = points > 2 ? points : steps_of(radius);
    auto at = [&](int i) { return center + Vec2::from_angle(TAU * i / count) * radius; };
    Shapes shapes(*_body, (count - 1) / 2, true, false);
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
    // Most polygons are convex, and then need half as many quads.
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
        Shapes shapes(*_body, int(count - 1) / 2, true, false);
        for (size_t i = 2; i < count; i += 2)
            shapes.quad(points[0], points[i - 1], points[i], points[std::min(i + 1, count - 1)], color);
        return;
    }
    auto triangles = cut_ears(points);
    Shapes shapes(*_body, int(triangles.size()), true, false);
    for (auto [a, b, c] : triangles)
        shapes.quad(points[size_t(a)], points[size_t(b)], points[size_t(c)], points[size_t(c)], color);
}

void Canvas::polygon(std::span<const Vec2> points, std::span<const Color> colors) {
    size_t count = std::min(points.size(), colors.size());
    if (count < 3)
        return;
    Shapes shapes(*_body, int(count - 1) / 2, false, false);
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
    // Only the part inside the texture is drawn: outside of it, the page has other textures.
    Rect inside = from.cut({Vec2(), texture.size()});
    if (inside.size.x <= 0 || inside.size.y <= 0)
        return;
    if (inside != from && !transpose) {
        Vec2 per = to.size / from.size;
        to = {to.position + (inside.position - from.position) * per, inside.size * per};
    }
    Vec2 a = to.position, b = to.end();
    bool mirror_h = to.size.x < 0, mirror_v = to.size.y < 0;
    if (mirror_h) {
        a.x = to.position.x;
        b.x = to.position.x - to.size.x;
    }
    if (mirror_v) {
        a.y = to.position.y;
        b.y = to.position.y - to.size.y;
    }

    Texture::Body& body = *texture.body();
    pages::place(body);
    float u[2] = {body.u + inside.position.x * body.per_x, body.u + inside.end().x * body.per_x};
    float v[2] = {body.v + inside.position.y * body.per_y, body.v + inside.end().y * body.per_y};
    int held = _body->hold(texture);
    Corner* corners = _body->add(1, body.on_page() ? nullptr : &body, true, true);
    constexpr int H[] = {0, 1, 1, 0}, V[] = {0, 0, 1, 1};
    for (int i = 0; i < 4; i++) {
        int h = H[i] ^ int(mirror_h), w = V[i] ^ int(mirror_v);
        if (transpose)
            std::swap(h, w);
        Corner& corner = corners[i];
        corner.at = {H[i] ? b.x : a.x, V[i] ? b.y : a.y};
        if (_body->moved)
            corner.at = _body->at * corner.at;
        _body->low = {std::min(_body->low.x, corner.at.x), std::min(_body->low.y, corner.at.y)};
        _body->high = {std::max(_body->high.x, corner.at.x), std::max(_body->high.y, corner.at.y)};
        corner.u = uint16_t(u[h] + 0.5f);
        corner.v = uint16_t(v[w] + 0.5f);
        corner.page = uint16_t(std::max(0, body.spot.page));
        corner.texture = uint16_t(held);
        corner.color = tint;
    }
}

// Finds out whether the sides of a frame are plain, as most are. Such a side is one quad instead of a row of tiles.
static Texture::Body::Alike alike_within(const Texture& texture, int border) {
    Texture::Body::Alike& alike = texture.body()->alike;
    if (border <= 0 || std::exchange(alike.border, border) == border)
        return alike;
    const Image& image = texture.image();
    auto same = [&](int x, int y, int as_x, int as_y) {
        return std::equal(image.bytes() + 4 * (y * image.width() + x), image.bytes() + 4 * (y * image.width() + x) + 4,
                          image.bytes() + 4 * (as_y * image.width() + as_x));
    };
    alike.columns = alike.rows = !image.empty();
    for (int y = 0; y < image.height(); y++)
        for (int x = 0; x < image.width(); x++) {
            alike.columns = alike.columns && (x < border || x >= image.width() - border || same(x, y, border, y));
            alike.rows = alike.rows && (y < border || y >= image.height() - border || same(x, y, x, border));
        }
    return alike;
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
    // Divides a side into a corner, whole tiles, a part of a tile, and a corner.
    auto spans = [&](float start, float length, float corner, float tile, float full, bool plain) {
        std::vector<Span> result{{start, corner, 0, corner}};
        float end = start + length - corner, step = tile;
        // If the middle has only a few pixels, it would need very many tiles, so it is stretched instead.
        if (plain || (tile > 0 && length / tile > 64))
            step = end - start;
        for (float at = start + corner; at < end - 0.001f && tile > 0; at += step) {
            float part = std::min(step, end - at);
            result.push_back({at, part, b, step == tile ? part : tile});
        }
        result.push_back({end, corner, full - corner, corner});
        return result;
    };
    Texture::Body::Alike alike = alike_within(texture, int(border));
    auto columns = spans(to.position.x, to.size.x, left, inner.x, float(texture.width()), alike.columns);
    auto rows = spans(to.position.y, to.size.y, top, inner.y, float(texture.height()), alike.rows);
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
    if (_body->lines == _body->words.size())
        _body->words.emplace_back();
    // Most texts are the same as in the last drawing: their letters are known.
    TextLine& words = _body->words[_body->lines];
    if (words.text != text || words.size != float(size)) {
        words.text = text;
        words.size = float(size);
        words.pixels = 0;
        words.places.clear();
        float x = 0;
        for (uint32_t character : text::characters(text)) {
            if (character != ' ')
                words.places.push_back({character, x});
            x += float(glyph_advance(character) * size);
        }
        words.width = x;
    }
    words.outline = float(outline);
    words.color = color;
    words.outline_color = outline_color;
    words.at = {{1, 0}, {0, 1}, at};
    if (_body->moved)
        words.at = _body->at * words.at;
    words.blend = _body->blend;
    words.has_blend = _body->has_blend;
    Canvas::Body::Run run;
    run.words = int(_body->lines++);
    _body->runs.push_back(run);
}

void Canvas::text(Vec2 at, double width, Align align, std::string_view text, double size, Color color, double outline,
                  Color outline_color) {
    double room = align == Align::LEFT ? 0 : width - Font::width(text, size);
    this->text(at + Vec2(align == Align::CENTER ? room / 2 : room, 0), text, size, color, outline, outline_color);
}
