#include "engine/canvas/rendering/texture_pages.h"

#include "engine/canvas/rendering/image_loader.h"
#include "engine/canvas/rendering/opengl.h"

#include <cstring>

namespace {

struct Pages {
    PageAllocator space;
    uint32_t generation = 1;
    std::vector<Texture::Data*> to_upload;     // the next upload() uploads these
    std::vector<Texture::Data*> loaded_early;  // see load_early(); they leave this list when they get a place
    bool old_image_changed = false;            // an image that earlier frames may have shown was changed or released
    Texture white;
};

// When this many px of images that were loaded early are uploaded, the others wait for the next frame.
constexpr int MAX_EARLY_PX = 256 * 1024;

Pages& pages_state() {
    static auto* one = new Pages;
    return *one;
}

// Finds a place on the pages. If there is none on the first `FIRST_PAGES` pages, releases unused images. If that
// doesn't help, adds a page for a small image, but returns no place for a large one, because adding a page takes long.
PagePlace find_place(int width, int height) {
    PageAllocator& space = pages_state().space;
    while (true) {
        if (PagePlace place = space.take(width, height); place.page >= 0)
            return place;
        if (space.pages() >= pages::FIRST_PAGES && Texture::release_oldest_unused())
            continue;
        if (space.pages() >= pages::FIRST_PAGES && width * height >= PageAllocator::LARGE)
            return {};
        space.add_page();
    }
}

// Multiplies red, green and blue by the opacity, which blending requires.
void premultiply(uint8_t* pixel, const uint8_t* end) {
    constexpr uint64_t OPAQUE = 0xff000000ff000000;  // the opacity of two opaque pixels, which need no change
    while (pixel != end) {
        uint64_t two = 0;
        if (end - pixel >= 8)
            std::memcpy(&two, pixel, 8);
        if ((two & OPAQUE) == OPAQUE) {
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

// Returns a premultiplied copy of the pixels, with a border that is `border` px wide and repeats the pixels at the
// edge. Without a border, a rotated sprite would show a line of the next image on the page. The result is valid until
// the next call.
const uint8_t* premultiplied(const Image& image, int border) {
    static std::vector<uint8_t> buffer;  // kept, because allocating memory would take longer than the rest
    size_t from_row = size_t(image.width()) * 4, row = from_row + size_t(border) * 8,
           size = row * size_t(image.height() + 2 * border);
    buffer.resize(std::max(buffer.size(), size));
    for (int y = 0; y < image.height(); y++) {
        uint8_t *start = &buffer[size_t(y + border) * row], *to = start + size_t(border) * 4;
        std::memcpy(to, image.bytes() + size_t(y) * from_row, from_row);
        premultiply(to, to + from_row);
        if (border) {
            std::memcpy(start, to, 4);
            std::memcpy(to + from_row, to + from_row - 4, 4);
        }
    }
    if (border) {
        std::memcpy(buffer.data(), &buffer[row], row);
        std::memcpy(&buffer[size - row], &buffer[size - 2 * row], row);
    }
    return buffer.data();
}

// Uploads only the changed part of an image that has an OpenGL texture of its own.
void upload_changed_part(Texture::Data& texture) {
    Rect area = texture.changed.intersection({0, 0, texture.width, texture.height});
    Image part(int(area.size.x), int(area.size.y));
    if (part.empty())
        return;
    part.paste(texture.image, area, {0, 0});
    opengl::update_texture(texture.own_texture, int(area.position.x), int(area.position.y), part.width(), part.height(),
                           premultiplied(part, 0));
}

void upload_texture(Texture::Data& texture) {
    Image& image = texture.image;
    texture.load_image();
    if (image.width() == texture.width && image.height() == texture.height) {
        if (texture.on_page()) {
            const PagePlace& place = texture.place;
            opengl::upload_to_page(place.page, place.x, place.y, texture.width + 2, texture.height + 2,
                                   premultiplied(image, 1));
        } else if (texture.own_texture) {
            upload_changed_part(texture);
        } else {
            const uint8_t* bytes = image.bytes();
            if (texture.keeps_image)
                bytes = premultiplied(image, 0);
            else
                premultiply(image.bytes(), image.bytes() + size_t(image.width()) * size_t(image.height()) * 4);
            texture.own_texture = opengl::make_texture(texture.width, texture.height, bytes, texture.smooth);
        }
        opengl::delete_texture(texture.input_texture);
        texture.input_texture = 0;
    }
    texture.changed = {};
    if (!texture.keeps_image)
        image = Image();
}

}  // namespace

uint32_t pages::generation() { return pages_state().generation; }

void pages::place(Texture::Data& texture) {
    Pages& p = pages_state();
    if (texture.view)
        return;
    bool has_place = texture.generation == p.generation;
    if (has_place && texture.changed.size.x <= 0)
        return;
    p.old_image_changed = p.old_image_changed || has_place;
    if (!has_place) {
        texture.generation = p.generation;
        texture.own_texture = texture.input_texture = 0;
        texture.place = {};
        int width = texture.width, height = texture.height;
        if (!texture.smooth && width <= MAX_SIDE && height <= MAX_SIDE && width * height <= MAX_AREA)
            texture.place = find_place(width + 2, height + 2);  // with a border: see premultiplied()
        if (texture.on_page()) {
            texture.u_per_px = texture.v_per_px = FULL_UV / SIZE;
            texture.u = float(texture.place.x + 1) * texture.u_per_px;
            texture.v = float(texture.place.y + 1) * texture.v_per_px;
        } else {
            texture.u = texture.v = 0;
            texture.u_per_px = FULL_UV / float(width);
            texture.v_per_px = FULL_UV / float(height);
        }
    }
    if (std::find(p.to_upload.begin(), p.to_upload.end(), &texture) == p.to_upload.end())
        p.to_upload.push_back(&texture);
}

void pages::release(Texture::Data& texture) {
    Pages& p = pages_state();
    std::erase(p.to_upload, &texture);
    if (std::erase(p.loaded_early, &texture))
        image_loader().take(texture.path, texture.image);
    if (texture.generation != p.generation)
        return;
    p.old_image_changed = true;
    if (texture.on_page())
        p.space.release(texture.place, texture.width + 2, texture.height + 2);
    opengl::delete_texture(texture.own_texture);
    opengl::delete_texture(texture.input_texture);
}

Texture::Data::~Data() { pages::release(*this); }

void pages::load_early(Texture::Data& texture) {
    if (!opengl::is_running())
        return;
    pages_state().loaded_early.push_back(&texture);
    image_loader().request(texture.path);
}

bool pages::upload() {
    Pages& p = pages_state();
    if (!opengl::is_running()) {
        p.to_upload.clear();
        return false;
    }
    int px_left = MAX_EARLY_PX;
    std::vector<Texture> ready;  // they count as used, so that find_place() doesn't release them
    std::erase_if(p.loaded_early, [&](Texture::Data* texture) {
        if (texture->generation == p.generation)  // it was drawn before the file was read, and already has a place
            return true;
        if (px_left <= 0 || !image_loader().is_ready(texture->path))
            return false;
        px_left -= texture->width * texture->height;
        ready.push_back(Texture::load(texture->path));
        return true;
    });
    for (const Texture& texture : ready)
        place(*texture.data());
    std::vector<Texture::Data*> now;
    now.swap(p.to_upload);
    for (Texture::Data* texture : now)
        upload_texture(*texture);
    return !now.empty() && std::exchange(p.old_image_changed, false);
}

void pages::reset() {
    Pages& p = pages_state();
    p.generation++;
    p.space = {};
    p.to_upload.clear();
    p.loaded_early.clear();
    image_loader().stop();
}

Texture::Data& pages::white() {
    Pages& p = pages_state();
    if (!p.white)
        p.white = Texture::make(Image(6, 6, WHITE));
    place(*p.white.data());
    return *p.white.data();
}

int pages::count() { return pages_state().space.pages(); }
