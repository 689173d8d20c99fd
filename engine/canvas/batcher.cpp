#include "engine/canvas/batcher.h"

#include <cstring>

namespace {

// These functions calculate in float. Converting to double and back would take a third of the time of the inner loops.
inline Vec2 apply(const Transform& t, Vec2 p) {
    Vec2 r;
    r.x = t.x.x * p.x + t.y.x * p.y + t.origin.x;
    r.y = t.x.y * p.x + t.y.y * p.y + t.origin.y;
    return r;
}

inline float whole(float v) {  // rounds to the nearest whole number
    return v > -16000 && v < 16000 ? float(int(v + 16384.5f) - 16384) : std::floor(v + 0.5f);
}

inline int16_t packed(float v) { return int16_t(std::min(std::max(v, 0.f) * 2047.9375f + 0.5f, 32767.f)); }

// Premultiplies a colour by its opacity. With additive blending its own opacity is 0, so it hides nothing.
inline void pack(int16_t* to, Color c, bool add) {
    to[0] = packed(c.r * c.a);
    to[1] = packed(c.g * c.a);
    to[2] = packed(c.b * c.a);
    to[3] = add ? int16_t(0) : packed(c.a);
}

inline Color times(Color a, Color b) {
    Color c;
    c.r = a.r * b.r;
    c.g = a.g * b.g;
    c.b = a.b * b.b;
    c.a = a.a * b.a;
    return c;
}

bool upright_axes(const Transform& t) { return t.x.y == 0 && t.y.x == 0; }

// Corners of a quad while it is cut to a rectangle. Their positions in px are known; everything else is
// interpolated along the edges.
struct Cut {
    Vec2 px;
    Corner corner;
};
int cut_along(const Cut* from, int count, Cut* to, float Vec2::*axis, float edge, float side) {
    int kept = 0;
    for (int i = 0; i < count; i++) {
        const Cut &a = from[i], &b = from[(i + 1) % count];
        float da = (a.px.*axis - edge) * side, db = (b.px.*axis - edge) * side;
        if (da >= 0)
            to[kept++] = a;
        if ((da >= 0) != (db >= 0)) {
            float t = da / (da - db);
            Cut& c = to[kept++];
            c = a;
            c.px = a.px + (b.px - a.px) * t;
            c.px.*axis = edge;
            c.corner.at = a.corner.at + (b.corner.at - a.corner.at) * t;
            c.corner.u = uint16_t(float(a.corner.u) + (float(b.corner.u) - float(a.corner.u)) * t + 0.5f);
            c.corner.v = uint16_t(float(a.corner.v) + (float(b.corner.v) - float(a.corner.v)) * t + 0.5f);
            c.corner.color = a.corner.color.lerp(b.corner.color, t);
        }
    }
    return kept;
}

}  // namespace

void Batcher::begin(Pass& pass) {
    _pass = &pass;
    _begun = pass.batches.size();
    _snap = pass.view && pass.view->snap;
    _generation = pages::generation();
    _width = float(pass.width);
    _height = float(pass.height);
}

void Batcher::_open(Texture::Body* own, Pen& pen, uint32_t quads, bool solid, bool letters) {
    constexpr uint32_t FEW = 40, MOST_GUESTS = 96;
    bool multiply = pen.blend == Blend::MULTIPLY;
    pen.host = nullptr;
    if (!_pass->batches.empty()) {
        Batch& last = _pass->batches.back();
        bool alone = last.material && last.material->program->reads_screen;
        // A pixel takes slightly longer in a batch with letters. Images may follow letters there, but not the
        // first images of a layer, which are often large.
        bool fits = letters ? last.letters : !last.letters || _pass->batches.size() > _begun;
        if (last.own == own && last.material == pen.code && last.multiply == multiply && last.solid == solid &&
            !alone && fits) {
            _guests = 0;
            return;
        }
        // A few plain quads between others with a shader join their batch, so that it needn't end: a ring
        // around a champion, a health bar above each body.
        if (!pen.code && last.material && !alone && !letters && !own && !last.own && !multiply && !last.multiply &&
            !solid && quads <= FEW && _guests + quads <= MOST_GUESTS) {
            _guests += quads;
            pen.host = last.material;
            return;
        }
    }
    _guests = 0;
    _pass->batches.push_back(
        {uint32_t(vertices.size()), 0, own, pen.code, multiply, solid, letters, pen.code ? pen.code->version : 0});
    if (own && own->view)
        _pass->uses.push_back(own->view);
    if (pen.code)
        for (const Material::Body::Input& input : pen.code->inputs)
            if (Texture::Body* texture = input.texture.body(); texture && texture->view)
                _pass->uses.push_back(texture->view);
            else if (texture)
                pages::place(*texture);  // uploads it again if the graphics context has been replaced
}

bool Batcher::_in_sight(const Transform& at, Vec2 low, Vec2 high) const {
    Vec2 center = apply(at, (low + high) * 0.5), half = (high - low) * 0.5;
    float w = std::fabs(at.x.x * half.x) + std::fabs(at.y.x * half.y) + 1,
          h = std::fabs(at.x.y * half.x) + std::fabs(at.y.y * half.y) + 1;
    return center.x + w > 0 && center.y + h > 0 && center.x - w < _width && center.y - h < _height;
}

bool Batcher::_whole_in_sight(const Transform& at, Vec2 low, Vec2 high) const {
    for (Vec2 corner : {low, high, Vec2(low.x, high.y), Vec2(high.x, low.y)})
        if (Vec2 px = apply(at, corner); px.x < 0 || px.y < 0 || px.x > _width || px.y > _height)
            return false;
    return true;
}

// Returns true if a quad is completely on one side of the target.
bool Batcher::_beside(const Vec2* px) const {
    auto all = [px](auto test) { return test(px[0]) && test(px[1]) && test(px[2]) && test(px[3]); };
    return all([](Vec2 p) { return p.x < -1; }) || all([](Vec2 p) { return p.y < -1; }) ||
           all([this](Vec2 p) { return p.x > _width + 1; }) || all([this](Vec2 p) { return p.y > _height + 1; });
}

void Batcher::draw(const Drawing& drawing) {
    Pen pen{drawing.at,
            drawing.tint,
            drawing.material ? drawing.material->body() : nullptr,
            drawing.material ? drawing.material->blend : Blend::NORMAL,
            drawing.clip ? &clips[drawing.clip] : nullptr,
            nullptr,
            nullptr,
            drawing.item};
    CanvasItem& item = *drawing.item;
    if (item.self_modulate != WHITE)
        pen.tint = times(pen.tint, item.self_modulate);
    if (pen.code) {
        const auto& names = pen.code->program->per_item;
        for (size_t i = 0; i < names.size(); i++) {
            _inputs[i] = pen.code->item_defaults[i];
            for (const auto& [name, value] : item._inputs)
                if (name == names[i])
                    _inputs[i] = value;
        }
    }
    if (item._look == Node::SPRITE)
        _sprite(static_cast<const Sprite&>(item), pen);
    else if (item._look == Node::TILES)
        _tiles(static_cast<const TileLayer&>(item), pen, drawing.part);
    if (item._canvas && drawing.part < 0)
        _canvas(item._canvas->body(), pen);
}

void Batcher::_sprite(const Sprite& sprite, Pen& pen) {
    Texture::Body* texture = sprite.texture.body();
    if (!texture)
        return;
    if (texture->generation != _generation)
        pages::place(*texture);
    float x = 0, y = 0, w = float(texture->width), h = float(texture->height);
    if (sprite.region.size.x > 0) {
        x = sprite.region.position.x;
        y = sprite.region.position.y;
        w = sprite.region.size.x;
        h = sprite.region.size.y;
    }
    if (sprite.columns > 1 || sprite.rows > 1) {
        w /= float(sprite.columns);
        h /= float(sprite.rows);
        x += w * float(sprite.frame % sprite.columns);
        y += h * float(sprite.frame / sprite.columns);
    }
    Vec2 low = sprite.offset;
    if (sprite.centered) {
        low.x -= w / 2;
        low.y -= h / 2;
    }
    Vec2 high;
    high.x = low.x + w;
    high.y = low.y + h;
    Material::Body* code = pen.code;
    if (!(code && code->program->has_vertex) && !_in_sight(pen.at, low, high))
        return;
    float u0 = texture->u + x * texture->per_x, u1 = u0 + w * texture->per_x;
    float v0 = texture->v + y * texture->per_y, v1 = v0 + h * texture->per_y;
    if (sprite.flip_h)
        std::swap(u0, u1);
    if (sprite.flip_v)
        std::swap(v0, v1);
    uint16_t page = uint16_t(std::max(0, texture->spot.page));
    uint16_t left = uint16_t(u0 + 0.5f), right = uint16_t(u1 + 0.5f), top = uint16_t(v0 + 0.5f),
             bottom = uint16_t(v1 + 0.5f);
    _open(texture->on_page() ? nullptr : texture, pen, 1);
    if (code || pen.clip || pen.host) {
        Corner quad[4] = {{low, left, top, page, 1, WHITE},
                          {{high.x, low.y}, right, top, page, 1, WHITE},
                          {high, right, bottom, page, 1, WHITE},
                          {{low.x, high.y}, left, bottom, page, 1, WHITE}};
        pen.texture = texture;
        pen.margin = code && !pen.clip ? sprite.margin : Sprite::Margin();
        _put(quad, pen, true);
        return;
    }
    Vec2 a = apply(pen.at, low);
    float xx = pen.at.x.x * w, xy = pen.at.x.y * w, yx = pen.at.y.x * h, yy = pen.at.y.y * h;
    if (_snap && xy == 0 && yx == 0) {
        a.x = whole(a.x);
        a.y = whole(a.y);
    }
    union {
        int16_t parts[4];
        uint64_t all;
    } color;
    pack(color.parts, pen.tint, pen.blend == Blend::ADD);
    auto* to = reinterpret_cast<Vertex*>(vertices.add(4 * sizeof(Vertex)));
    auto corner = [&](Vertex& vertex, float px, float py, uint16_t u, uint16_t v) {
        vertex.x = px;
        vertex.y = py;
        vertex.u = u;
        vertex.v = v;
        vertex.page = page;
        vertex.unused = 0;
        std::memcpy(vertex.color, &color.all, 8);
    };
    corner(to[0], a.x, a.y, left, top);
    corner(to[1], a.x + xx, a.y + xy, right, top);
    corner(to[2], a.x + xx + yx, a.y + xy + yy, right, bottom);
    corner(to[3], a.x + yx, a.y + yy, left, bottom);
    _pass->batches.back().quads++;
    quads++;
}

void Batcher::_tile(const TileLayer& layer, const TileLayer::Body::Tile& tile, int x, int y, const Pen& pen) {
    const Texture::Body& atlas = *pen.texture;
    float cell = float(layer.cell);
    int column = tile.x + (tile.animation ? layer.body().frame_of(tile, x, y, time) : 0);
    float u[2] = {atlas.u + float(column) * cell * atlas.per_x, 0},
          v[2] = {atlas.v + float(tile.y) * cell * atlas.per_y, 0};
    u[1] = u[0] + cell * atlas.per_x;
    v[1] = v[0] + cell * atlas.per_y;
    constexpr int H[] = {0, 1, 1, 0}, V[] = {0, 0, 1, 1};
    Corner quad[4];
    for (int i = 0; i < 4; i++) {
        int h = H[i] ^ int((tile.turn & TileLayer::FLIP_H) != 0), w = V[i] ^ int((tile.turn & TileLayer::FLIP_V) != 0);
        if (tile.turn & TileLayer::TRANSPOSE)
            std::swap(h, w);
        quad[i].at = {float(x + H[i]) * cell, float(y + V[i]) * cell};
        quad[i].u = uint16_t(u[h] + 0.5f);
        quad[i].v = uint16_t(v[w] + 0.5f);
        quad[i].page = uint16_t(std::max(0, atlas.spot.page));
        quad[i].texture = 1;
    }
    _put(quad, pen, true);
}

void Batcher::_tiles(const TileLayer& layer, Pen& pen, int part) {
    Texture::Body* atlas = layer.atlas.body();
    const TileLayer::Body& body = layer.body();
    if (!atlas || !body.width || layer.cell <= 0)
        return;
    if (atlas->generation != _generation)
        pages::place(*atlas);
    pen.texture = atlas;
    _open(atlas->on_page() ? nullptr : atlas, pen, part >= 0 ? 1 : 1000);
    if (part >= 0)
        return _tile(layer, body.tiles[size_t(part)], body.left + part % body.width, body.top + part / body.width, pen);
    Rect seen = pen.at.inverse().around({0, 0, _width, _height});
    Vec2 low = seen.position, high = seen.end();
    auto cell_of = [&](float px) { return int(std::floor(std::clamp(px, -1e6f, 1e6f) / float(layer.cell))); };
    int left = std::max(body.left, cell_of(low.x - 1)),
        right = std::min(body.left + body.width - 1, cell_of(high.x + 1));
    int top = std::max(body.top, cell_of(low.y - 1)),
        bottom = std::min(body.top + body.height - 1, cell_of(high.y + 1));
    for (int y = top; y <= bottom; y++) {
        const TileLayer::Body::Tile* tile = body.at(left, y);
        for (int x = left; x <= right; x++, tile++)
            if (tile->x >= 0)
                _tile(layer, *tile, x, y, pen);
    }
}

void Batcher::_canvas(const Canvas::Body& canvas, Pen& pen) {
    pen.canvas = &canvas;
    Material::Body* code = pen.code;
    bool seen = canvas.low.x <= canvas.high.x &&
                ((code && code->program->has_vertex) || _in_sight(pen.at, canvas.low, canvas.high));
    bool whole_in_sight = seen && _whole_in_sight(pen.at, canvas.low, canvas.high);
    Blend own_blend = pen.blend;
    for (const Canvas::Body::Run& run : canvas.runs) {
        if (run.words >= 0) {
            const TextLine& words = canvas.words[size_t(run.words)];
            Blend blend = words.has_blend ? words.blend : own_blend;
            if (_pass->view && _pass->view->shown_by() && _pass->view->update == View::ALWAYS_DRAWN)
                _pass->view->body().words.push_back({&words, pen.at, pen.tint, blend});
            else
                _words(words, pen.at, pen.tint, blend, pen.clip);
            continue;
        }
        if (!seen)
            continue;
        pen.blend = run.has_blend ? run.blend : own_blend;
        const Corner* quad = &canvas.corners[size_t(run.first) * 4];
        bool solid = run.own && run.own->view && run.own->view->opaque && !code && pen.blend == Blend::NORMAL &&
                     pen.tint.a >= 1 && quad->color.a >= 1 && !pen.clip;
        _open(run.own, pen, run.count, solid, !run.flat && !code);
        if (code || pen.clip || pen.host) {
            for (uint32_t i = 0; i < run.count; i++, quad += 4)
                _put(quad, pen, run.upright);
        } else {
            _plain(run, quad, pen, whole_in_sight);
        }
        if (run.own && run.own->view && run.own->view->shown_by() == pen.item)
            _words_of(*run.own, &canvas.corners[size_t(run.first) * 4], pen);
    }
}

// Adds quads without shader or clip. Leaves out those outside the target: most of a canvas as large as a land is.
void Batcher::_plain(const Canvas::Body::Run& run, const Corner* quad, const Pen& pen, bool whole_in_sight) {
    auto* to = reinterpret_cast<Vertex*>(vertices.add(size_t(run.count) * 4 * sizeof(Vertex)));
    bool snap = _snap && run.upright && upright_axes(pen.at), add = pen.blend == Blend::ADD;
    uint32_t seen = 0;
    int16_t color[4];
    for (uint32_t i = 0; i < run.count; i++, quad += 4) {
        if (run.flat && quad->color.a * pen.tint.a <= 0)  // transparent: it changes nothing
            continue;
        Vec2 at[4] = {apply(pen.at, quad[0].at), apply(pen.at, quad[1].at), apply(pen.at, quad[2].at),
                      apply(pen.at, quad[3].at)};
        if (!whole_in_sight && _beside(at))
            continue;
        seen++;
        for (int k = 0; k < 4; k++, to++) {
            to->x = snap ? whole(at[k].x) : at[k].x;
            to->y = snap ? whole(at[k].y) : at[k].y;
            std::memcpy(&to->u, &quad[k].u, 8);
            if (!run.flat || k == 0)
                pack(color, times(quad[k].color, pen.tint), add);
            std::memcpy(to->color, color, 8);
        }
    }
    vertices.cut(vertices.size() - size_t(run.count - seen) * 4 * sizeof(Vertex));
    _pass->batches.back().quads += seen;
    quads += int(seen);
}

// Draws the texts of a view over its enlarged image.
void Batcher::_words_of(const Texture::Body& image, const Corner* quad, const Pen& pen) {
    Vec2 size = quad[2].at - quad[0].at;
    Transform enlarged = pen.at * Transform::make(quad[0].at, 0, size / Vec2(image.width, image.height));
    for (const ItemWords& said : image.view->body().words)
        _words(*said.words, enlarged * said.at, times(said.tint, pen.tint), said.blend, pen.clip);
}

void Batcher::_words(const TextLine& words, const Transform& at, Color tint, Blend blend, const Rect* clip) {
    Transform to = at * words.at;
    double scale = to.y.length();
    double exact = words.size * scale;
    if (exact < 1 || tint.a <= 0 ||
        !_in_sight(to, {-words.outline, -words.size - words.outline}, {words.width + words.outline, words.size / 2}))
        return;
    if (said) {
        Vec2 a = to * Vec2(0, -words.size * 0.9f), b = to * Vec2(words.width, words.size * 0.2f);
        said->push_back({words.text, {a, b - a}});
    }
    // Large letters come in steps of 4 px, so that a growing text doesn't fill the sheet with letters of all sizes.
    int pixels = std::min(exact <= 40 ? int(exact + 0.5) : int(exact / 4 + 0.5) * 4, 240);
    int edge = words.outline > 0 ? std::max(1, int(words.outline * scale * 2 + 0.5)) : 0;
    if (words.pixels != pixels || words.edge != edge || words.generation != letters::generation()) {
        words.pixels = 0;
        words.edge = edge;
        words.generation = letters::generation();
        words.glyphs.clear();
        words.edges.clear();
        bool whole_line = true;
        for (const TextLine::Place& place : words.places) {
            words.glyphs.push_back(letters::find(place.character, pixels, 0));
            whole_line = whole_line && words.glyphs.back();
            if (edge) {
                words.edges.push_back(letters::find(place.character, pixels, edge));
                whole_line = whole_line && words.edges.back();
            }
        }
        if (!whole_line)
            return;
        words.pixels = pixels;
    }
    // Upright letters in their exact size are placed on whole pixels, which keeps them sharp.
    bool sharp = upright_axes(to) && to.x.x > 0 && to.y.y > 0 && std::fabs(to.x.x - to.y.y) < 0.01f * to.y.y &&
                 std::fabs(exact - pixels) < 0.8;
    Pen pen{sharp ? Transform() : to, tint, nullptr, blend, clip, nullptr, nullptr, nullptr};
    float unit = sharp ? 1 : words.size / float(pixels);
    _open(nullptr, pen, uint32_t(words.glyphs.size() + words.edges.size()), false, true);
    float per_x = letters::per_x(), per_y = letters::per_y();
    auto draw = [&](const std::vector<const Glyph*>& glyphs, Color color) {
        for (size_t i = 0; i < glyphs.size(); i++) {
            const Glyph& glyph = *glyphs[i];
            glyph.drawn = letters::frame();
            if (glyph.width == 0)
                continue;
            Vec2 pen_at = sharp ? Vec2(whole(to.origin.x + words.places[i].x * to.x.x), whole(to.origin.y))
                                : Vec2(words.places[i].x, 0);
            Vec2 low = pen_at + Vec2(glyph.left, -glyph.top) * unit,
                 high = low + Vec2(glyph.width, glyph.height) * unit;
            auto u = uint16_t(float(glyph.x) * per_x), u_end = uint16_t((float(glyph.x) + glyph.width) * per_x);
            auto v = uint16_t(float(glyph.y) * per_y), v_end = uint16_t((float(glyph.y) + glyph.height) * per_y);
            Corner quad[4] = {{low, u, v, letters::PAGE, 0, color},
                              {{high.x, low.y}, u_end, v, letters::PAGE, 0, color},
                              {high, u_end, v_end, letters::PAGE, 0, color},
                              {{low.x, high.y}, u, v_end, letters::PAGE, 0, color}};
            _put(quad, pen, false);
        }
    };
    draw(words.edges, words.outline_color);
    draw(words.glyphs, words.color);
}

void Batcher::_put(const Corner* quad, const Pen& pen, bool upright) {
    if (!pen.clip)
        return _write(quad, pen, upright);
    const Rect& clip = *pen.clip;
    Vec2 end = clip.end();
    Cut a[12], b[12];
    Vec2 low{1e9, 1e9}, high{-1e9, -1e9};
    for (int i = 0; i < 4; i++) {
        a[i] = {apply(pen.at, quad[i].at), quad[i]};
        low = {std::min(low.x, a[i].px.x), std::min(low.y, a[i].px.y)};
        high = {std::max(high.x, a[i].px.x), std::max(high.y, a[i].px.y)};
    }
    if (low.x >= end.x || low.y >= end.y || high.x <= clip.position.x || high.y <= clip.position.y)
        return;
    if (low.x >= clip.position.x && low.y >= clip.position.y && high.x <= end.x && high.y <= end.y)
        return _write(quad, pen, upright);
    int count = cut_along(a, 4, b, &Vec2::x, clip.position.x, 1);
    count = cut_along(b, count, a, &Vec2::x, end.x, -1);
    count = cut_along(a, count, b, &Vec2::y, clip.position.y, 1);
    count = cut_along(b, count, a, &Vec2::y, end.y, -1);
    for (int i = 2; i < count; i += 2) {
        Corner part[4] = {a[0].corner, a[i - 1].corner, a[i].corner, a[std::min(i + 1, count - 1)].corner};
        _write(part, pen, false);
    }
}

void Batcher::_write(const Corner* quad, const Pen& pen, bool upright) {
    Material::Body* code = pen.host ? pen.host : pen.code;
    bool snap = _snap && upright && upright_axes(pen.at), add = pen.blend == Blend::ADD;
    size_t stride = code ? size_t(code->program->stride()) : sizeof(Vertex);
    uint8_t* to = vertices.add(4 * stride);
    _pass->batches.back().quads++;
    quads++;

    // For the shader: where the texture is on its page, and which part of it is drawn.
    const Texture::Body* texture = nullptr;
    float own[4], region[4] = {0, 0, 1, 1};
    Vec2 low, size{1, 1};
    if (code) {
        texture = quad->texture == 0 ? nullptr
                  : pen.canvas       ? pen.canvas->textures[size_t(quad->texture - 1)].body()
                                     : pen.texture;
        if (texture) {
            own[0] = texture->u;
            own[1] = texture->v;
            own[2] = float(texture->width) * texture->per_x;
            own[3] = float(texture->height) * texture->per_y;
            region[0] = (float(std::min(quad[0].u, quad[2].u)) - own[0]) / own[2];
            region[1] = (float(std::min(quad[0].v, quad[2].v)) - own[1]) / own[3];
            region[2] = std::fabs(float(quad[0].u) - float(quad[2].u)) / own[2];
            region[3] = std::fabs(float(quad[0].v) - float(quad[2].v)) / own[3];
        } else {  // a plain shape: white; uv covers the whole drawing
            own[0] = float(quad->u) - 16;
            own[1] = float(quad->v) - 16;
            own[2] = own[3] = 32;
            low = pen.canvas->low;
            size = pen.canvas->high - low;
        }
    }
    for (int i = 0; i < 4; i++, to += stride) {
        const Corner& corner = quad[i];
        auto& vertex = *reinterpret_cast<Vertex*>(to);
        Vec2 local = corner.at, at = apply(pen.at, local);
        vertex.x = snap ? whole(at.x) : at.x;
        vertex.y = snap ? whole(at.y) : at.y;
        vertex.u = corner.u;
        vertex.v = corner.v;
        vertex.page = corner.page;
        vertex.unused = 0;
        Color color = times(corner.color, pen.tint);
        if (!code) {
            pack(vertex.color, color, add);
            continue;
        }
        auto& rich = *reinterpret_cast<RichVertex*>(to);
        vertex.color[0] = packed(color.r);
        vertex.color[1] = packed(color.g);
        vertex.color[2] = packed(color.b);
        vertex.color[3] = packed(color.a);
        bool shape = !texture;
        rich.uv[0] = shape ? (corner.at.x - low.x) / size.x : (float(corner.u) - own[0]) / own[2];
        rich.uv[1] = shape ? (corner.at.y - low.y) / size.y : (float(corner.v) - own[1]) / own[3];
        if (pen.margin.sides > 0) {
            bool right = i == 1 || i == 2, low_half = i >= 2;
            Vec2 out(right ? pen.margin.sides : -pen.margin.sides, low_half ? pen.margin.below : -pen.margin.above);
            at = apply(pen.at, corner.at + out);
            vertex.x = snap ? whole(at.x) : at.x;
            vertex.y = snap ? whole(at.y) : at.y;
            if (snap)  // uv follows the rounded corner, or the image would tremble
                out += Vec2((vertex.x - at.x) / pen.at.x.x, (vertex.y - at.y) / pen.at.y.y);
            local = corner.at + out;
            rich.uv[0] += out.x / float(texture->width) * (quad[1].u >= quad[0].u ? 1.f : -1.f);
            rich.uv[1] += out.y / float(texture->height) * (quad[2].v >= quad[1].v ? 1.f : -1.f);
        }
        rich.place[0] = local.x;
        rich.place[1] = local.y;
        for (int k = 0; k < 4; k++) {
            rich.own[k] = uint16_t(own[k] + 0.5f);
            rich.region[k] = uint16_t(std::clamp(region[k], 0.f, 1.f) * FULL + 0.5f);
        }
        rich.basis[0] = pen.at.x.x;
        rich.basis[1] = pen.at.x.y;
        rich.basis[2] = pen.at.y.x;
        rich.basis[3] = pen.at.y.y;
        rich.add = (add ? 1.f : 0.f) + (pen.host ? 2.f : 0.f);
        std::memcpy(to + sizeof(RichVertex), _inputs, size_t(code->program->inputs) * 4);
    }
}
