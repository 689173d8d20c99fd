#include "engine/canvas/glyphs.h"
#include "engine/canvas/graphics.h"

#include <array>
#include <cstring>
#include <map>

namespace {

struct Shelf {
    int page, y, height, x;
};

// Pictures stand on shelves of about their height. Glyphs have pages of their own, which are
// emptied when there are too many.
struct Pages {
    enum Kind { PICTURES, GLYPHS };
    std::vector<Shelf> shelves[2];
    std::vector<int> filled_to, kind_of;                       // by page
    std::map<std::pair<int, int>, std::vector<PageSpot>> free;
    uint32_t generation = 1, glyph_generation = 1;
    std::unordered_map<uint64_t, Glyph> glyphs;
    std::vector<Texture::Body*> waiting;
    bool glyphs_full = false;
    Texture white;
};

constexpr int MOST_GLYPH_PAGES = 8;

Pages& all() {
    static auto* one = new Pages;
    return *one;
}

PageSpot find_room(int width, int height, Pages::Kind kind) {
    Pages& p = all();
    if (kind == Pages::PICTURES) {
        auto left = p.free.find({width, height});
        if (left != p.free.end() && !left->second.empty()) {
            PageSpot spot = left->second.back();
            left->second.pop_back();
            return spot;
        }
    }
    Shelf* best = nullptr;
    for (Shelf& shelf : p.shelves[kind])
        if (shelf.height >= height && shelf.height <= height + height / 4 + 4 && shelf.x + width <= pages::SIZE &&
            (!best || shelf.height < best->height))
            best = &shelf;
    if (!best) {
        int tall = (height + 3) / 4 * 4, page = -1;
        for (int i = 0; i < int(p.filled_to.size()) && page < 0; i++)
            if (p.kind_of[size_t(i)] == kind && p.filled_to[size_t(i)] + tall <= pages::SIZE)
                page = i;
        if (page < 0) {
            page = int(p.filled_to.size());
            p.filled_to.push_back(0);
            p.kind_of.push_back(kind);
            if (kind == Pages::GLYPHS && std::count(p.kind_of.begin(), p.kind_of.end(), int(kind)) > MOST_GLYPH_PAGES)
                p.glyphs_full = true;
        }
        p.shelves[kind].push_back({page, p.filled_to[size_t(page)], tall, 0});
        p.filled_to[size_t(page)] += tall;
        best = &p.shelves[kind].back();
    }
    best->x += width;
    return {best->page, best->x - width, best->y};
}

// Bytes as the graphics want them: multiplied by their opacity, and on a page with a rim that
// repeats the edge, so that a turned sprite doesn't show its neighbour.
std::vector<uint8_t> prepared(const Picture& picture, int rim) {
    int width = picture.width() + 2 * rim, height = picture.height() + 2 * rim;
    std::vector<uint8_t> result(size_t(width) * size_t(height) * 4);
    uint8_t* to = result.data();
    for (int y = 0; y < height; y++) {
        int from_y = std::clamp(y - rim, 0, picture.height() - 1);
        for (int x = 0; x < width; x++, to += 4) {
            int from_x = std::clamp(x - rim, 0, picture.width() - 1);
            const uint8_t* from = picture.bytes() + (size_t(from_y) * size_t(picture.width()) + size_t(from_x)) * 4;
            unsigned alpha = from[3];
            for (int i = 0; i < 3; i++)
                to[i] = uint8_t((from[i] * alpha + 127) / 255);
            to[3] = uint8_t(alpha);
        }
    }
    return result;
}

void upload_one(Texture::Body& body) {
    if (body.picture.empty() && !body.path.empty())
        body.picture = Picture::load(body.path);
    if (body.picture.empty())
        body.picture = Picture(body.width, body.height);
    if (body.picture.width() == body.width && body.picture.height() == body.height) {
        if (body.on_page()) {
            auto bytes = prepared(body.picture, 1);
            graphics::upload_page(body.spot.page, body.spot.x, body.spot.y, body.width + 2, body.height + 2, bytes.data());
        } else if (!body.own) {
            body.own = graphics::make_texture(body.width, body.height, prepared(body.picture, 0).data(), body.smooth);
        } else {
            Rect area = body.changed.cut({0, 0, body.width, body.height});
            Picture part(int(area.size.x), int(area.size.y));
            if (!part.empty()) {
                part.paste(body.picture, area, {0, 0});
                graphics::change_texture(body.own, int(area.position.x), int(area.position.y), part.width(), part.height(),
                                         part.width(), prepared(part, 0).data());
            }
        }
        if (body.input) {
            graphics::drop_texture(body.input);
            body.input = 0;
        }
    }
    body.changed = {};
    if (!body.kept)
        body.picture = Picture();
}

}  // namespace

uint32_t pages::generation() { return all().generation; }
uint32_t pages::glyph_generation() { return all().glyph_generation; }

void pages::place(Texture::Body& body) {
    Pages& p = all();
    if (body.view)
        return;
    bool known = body.generation == p.generation;
    if (known && body.changed.size.x <= 0)
        return;
    if (!known) {
        body.generation = p.generation;
        body.own = body.input = 0;
        body.spot = {};
        if (!body.smooth && body.width <= MOST && body.height <= MOST && body.width * body.height <= MOST * MOST / 2) {
            body.spot = find_room(body.width + 2, body.height + 2, Pages::PICTURES);
            body.per_x = body.per_y = FULL / SIZE;
            body.u = float(body.spot.x + 1) * body.per_x;
            body.v = float(body.spot.y + 1) * body.per_y;
        } else {
            body.u = body.v = 0;
            body.per_x = FULL / float(body.width);
            body.per_y = FULL / float(body.height);
        }
    }
    if (std::find(p.waiting.begin(), p.waiting.end(), &body) == p.waiting.end())
        p.waiting.push_back(&body);
}

bool pages::give_back(Texture::Body& body) {
    Pages& p = all();
    std::erase(p.waiting, &body);
    if (body.generation != p.generation)
        return false;
    if (body.on_page())
        p.free[{body.width + 2, body.height + 2}].push_back(body.spot);
    return true;
}

Texture::Body::~Body() {
    if (pages::give_back(*this)) {
        graphics::drop_texture(own);
        graphics::drop_texture(input);
    }
}

Texture::Body& pages::white() {
    Pages& p = all();
    if (!p.white)
        p.white = Texture::make(Picture(6, 6, WHITE));
    place(*p.white.body());
    return *p.white.body();
}

void pages::begin_frame() {
    Pages& p = all();
    if (!p.glyphs_full)
        return;
    p.glyphs_full = false;
    p.glyphs.clear();
    p.glyph_generation++;
    p.shelves[Pages::GLYPHS].clear();
    for (size_t i = 0; i < p.kind_of.size(); i++)
        if (p.kind_of[i] == Pages::GLYPHS)
            p.filled_to[i] = 0;
}

void pages::upload() {
    Pages& p = all();
    if (!graphics::on())
        return p.waiting.clear();
    std::vector<Texture::Body*> now;
    now.swap(p.waiting);
    for (Texture::Body* body : now)
        upload_one(*body);
}

void pages::reset() {
    Pages& p = all();
    p.generation++;
    p.glyph_generation++;
    p.glyphs.clear();
    p.shelves[0].clear();
    p.shelves[1].clear();
    p.filled_to.clear();
    p.kind_of.clear();
    p.free.clear();
    p.waiting.clear();
    p.glyphs_full = false;
}

const Glyph* pages::glyph(uint32_t character, int pixels, int edge) {
    Pages& p = all();
    uint64_t key = uint64_t(character) << 32 | uint64_t(pixels) << 16 | uint64_t(edge);
    auto [place, is_new] = p.glyphs.try_emplace(key);
    Glyph& glyph = place->second;
    if (!is_new)
        return &glyph;
    GlyphPicture picture;
    if (graphics::on()) {
        picture = draw_glyph(character, pixels, edge);
    } else {                                    // only counting: its size is enough
        picture.width = picture.height = character == ' ' ? 0 : pixels;
        picture.top = pixels;
    }
    if (!picture.width || !picture.height)
        return &glyph;
    PageSpot spot = find_room(picture.width + 2, picture.height + 2, Pages::GLYPHS);
    if (graphics::on()) {
        // Letters are mostly light on dark: half covered pixels are strengthened, or thin strokes pale.
        static const auto STRONGER = [] {
            std::array<uint8_t, 256> table{};
            for (size_t i = 0; i < 256; i++)
                table[i] = uint8_t(std::pow(double(i) / 255, 0.75) * 255 + 0.5);
            return table;
        }();
        std::vector<uint8_t> bytes(size_t(picture.width + 2) * size_t(picture.height + 2) * 4);
        for (int y = 0; y < picture.height; y++)
            for (int x = 0; x < picture.width; x++)
                std::memset(&bytes[(size_t(y + 1) * size_t(picture.width + 2) + size_t(x + 1)) * 4],
                            STRONGER[picture.cover[size_t(y) * size_t(picture.width) + size_t(x)]], 4);
        graphics::upload_page(spot.page, spot.x, spot.y, picture.width + 2, picture.height + 2, bytes.data());
    }
    constexpr float PER = FULL / SIZE;
    glyph.u = float(spot.x + 1) * PER;
    glyph.v = float(spot.y + 1) * PER;
    glyph.u_end = glyph.u + float(picture.width) * PER;
    glyph.v_end = glyph.v + float(picture.height) * PER;
    glyph.page = uint16_t(spot.page);
    glyph.left = float(picture.left);
    glyph.top = float(picture.top);
    glyph.width = float(picture.width);
    glyph.height = float(picture.height);
    return &glyph;
}
