#include "engine/canvas/graphics.h"
#include "engine/canvas/read_ahead.h"

#include <cstring>

namespace {

struct Pages {
    PageRoom room;
    uint32_t generation = 1;
    std::vector<Texture::Body*> waiting;   // to be uploaded before the next frame is drawn
    std::vector<Texture::Body*> expected;  // being read in the background
    bool others = false;                   // the next upload may change what earlier frames show
    Texture white;
};

constexpr int AHEAD_IN_A_FRAME = 256 * 1024;  // px that are uploaded in a frame before they are needed

Pages& all() {
    static auto* one = new Pages;
    return *one;
}

// Finds a place and releases unused images if necessary. Large images get none if all pages are full, because
// adding a page means copying all of them.
PageSpot find_place(int width, int height) {
    PageRoom& room = all().room;
    while (true) {
        if (PageSpot spot = room.take(width, height); spot.page >= 0)
            return spot;
        if (room.pages() >= pages::ROOM && Texture::release_oldest_unused())
            continue;
        if (room.pages() >= pages::ROOM && width * height >= PageRoom::LARGE)
            return {};
        room.add_page();
    }
}

// Premultiplies colours by their opacity, as OpenGL needs them.
void multiply(uint8_t* pixel, const uint8_t* end) {
    constexpr uint64_t COVERS = 0xff000000ff000000;  // opacity of two pixels at once: most are opaque
    while (pixel != end) {
        uint64_t two = 0;
        if (end - pixel >= 8)
            std::memcpy(&two, pixel, 8);
        if ((two & COVERS) == COVERS) {
            pixel += 8;
            continue;
        }
        if (unsigned alpha = pixel[3]; !alpha)
            std::memset(pixel, 0, 4);
        else if (alpha != 255)
            for (int i = 0; i < 3; i++)
                pixel[i] = uint8_t((pixel[i] * alpha + 127) / 255);
        pixel += 4;
    }
}

// Makes an image ready to be uploaded. On a page it gets a rim that repeats its edge, so that a rotated
// sprite doesn't show its neighbour. The result is valid until the next call.
const uint8_t* prepared(const Image& image, int rim) {
    static std::vector<uint8_t> room;  // reused, because allocating takes longer than the work
    size_t from_row = size_t(image.width()) * 4, row = from_row + size_t(rim) * 8,
           size = row * size_t(image.height() + 2 * rim);
    room.resize(std::max(room.size(), size));
    for (int y = 0; y < image.height(); y++) {
        uint8_t *start = &room[size_t(y + rim) * row], *to = start + size_t(rim) * 4;
        std::memcpy(to, image.bytes() + size_t(y) * from_row, from_row);
        multiply(to, to + from_row);
        if (rim) {
            std::memcpy(start, to, 4);
            std::memcpy(to + from_row, to + from_row - 4, 4);
        }
    }
    if (rim) {
        std::memcpy(room.data(), &room[row], row);
        std::memcpy(&room[size - row], &room[size - 2 * row], row);
    }
    return room.data();
}

// The same without a copy, for large images whose pixels aren't needed afterwards.
const uint8_t* prepared(Image&& image) {
    multiply(image.bytes(), image.bytes() + size_t(image.width()) * size_t(image.height()) * 4);
    return image.bytes();
}

void upload_one(Texture::Body& body) {
    if (body.image.empty() && !body.path.empty() && !read_ahead().take(body.path, body.image))
        body.image = Image::load(body.path);
    if (body.image.empty())
        body.image = Image(body.width, body.height);
    if (body.image.width() == body.width && body.image.height() == body.height) {
        if (body.on_page()) {
            graphics::upload_page(body.spot.page, body.spot.x, body.spot.y, body.width + 2, body.height + 2,
                                  prepared(body.image, 1));
        } else if (!body.own) {
            const uint8_t* bytes = body.kept ? prepared(body.image, 0) : prepared(std::move(body.image));
            body.own = graphics::make_texture(body.width, body.height, bytes, body.smooth);
        } else {
            Rect area = body.changed.cut({0, 0, body.width, body.height});
            Image part(int(area.size.x), int(area.size.y));
            if (!part.empty()) {
                part.paste(body.image, area, {0, 0});
                graphics::change_texture(body.own, int(area.position.x), int(area.position.y), part.width(),
                                         part.height(), part.width(), prepared(part, 0));
            }
        }
        if (body.input) {
            graphics::drop_texture(body.input);
            body.input = 0;
        }
    }
    body.changed = {};
    if (!body.kept)
        body.image = Image();
}

}  // namespace

uint32_t pages::generation() { return all().generation; }

void pages::place(Texture::Body& body) {
    Pages& p = all();
    if (body.view)
        return;
    bool known = body.generation == p.generation;
    if (known && body.changed.size.x <= 0)
        return;
    p.others = p.others || known;
    if (!known) {
        body.generation = p.generation;
        body.own = body.input = 0;
        body.spot = {};
        if (!body.smooth && body.width <= MOST && body.height <= MOST && body.width * body.height <= MOST * MOST / 4)
            body.spot = find_place(body.width + 2, body.height + 2);
        if (body.on_page()) {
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

void pages::expect(Texture::Body& body) {
    if (!graphics::on())
        return;
    all().expected.push_back(&body);
    read_ahead().ask(body.path);
}

bool pages::give_back(Texture::Body& body) {
    Pages& p = all();
    std::erase(p.waiting, &body);
    if (std::erase(p.expected, &body))
        read_ahead().take(body.path, body.image);
    if (body.generation != p.generation)
        return false;
    p.others = true;
    if (body.on_page())
        p.room.give_back(body.spot, body.width + 2, body.height + 2);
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
        p.white = Texture::make(Image(6, 6, WHITE));
    place(*p.white.body());
    return *p.white.body();
}

bool pages::upload() {
    Pages& p = all();
    if (!graphics::on()) {
        p.waiting.clear();
        return false;
    }
    int left = AHEAD_IN_A_FRAME;
    std::vector<Texture> ready;  // kept in use: making room for one mustn't free another
    std::erase_if(p.expected, [&](Texture::Body* body) {
        if (body->generation == p.generation)  // it was needed earlier and has its place
            return true;
        if (left <= 0 || !read_ahead().ready(body->path))
            return false;
        left -= body->width * body->height;
        ready.push_back(Texture::load(body->path));
        return true;
    });
    for (const Texture& texture : ready)
        place(*texture.body());
    std::vector<Texture::Body*> now;
    now.swap(p.waiting);
    for (Texture::Body* body : now)
        upload_one(*body);
    return !now.empty() && std::exchange(p.others, false);
}

int pages::count() { return all().room.pages(); }

void pages::reset() {
    Pages& p = all();
    p.generation++;
    p.room = {};
    p.waiting.clear();
    p.expected.clear();
    read_ahead().stop();
}
