#include "engine/canvas/graphics.h"

#include "engine/app/log.h"
#include "engine/canvas/read_ahead.h"
#include "engine/files/files.h"

// Textures by their paths. A missing file is remembered as an empty texture, so that it is looked up only once.
static std::unordered_map<std::string, Texture>& known() {
    static auto* all = new std::unordered_map<std::string, Texture>;
    return *all;
}

static int scene = 0;
static bool scene_changed = false;  // the scene has changed since the last frame

template <class Test>
static bool forget(Test test) {
    return std::erase_if(known(), [&](auto& entry) {
               const Texture& texture = entry.second;
               return texture && texture.is_unused() && test(*texture.body());
           }) > 0;
}

void Texture::change_scene() {
    scene++;
    scene_changed = true;
}

void Texture::release_unused() {
    constexpr int STAY = 3, LARGE_STAY = 0;  // scenes; LARGE_STAY: for images that aren't on a page
    if (!std::exchange(scene_changed, false))
        return;
    for (auto& [path, texture] : known())
        if (texture && !texture.is_unused())
            texture.body()->scene = scene;
    forget([](const Body& body) { return body.scene + (body.own ? LARGE_STAY : STAY) < scene; });
}

bool Texture::release_oldest_unused() {
    int oldest = scene + 1;
    for (auto& [path, texture] : known())
        if (texture && texture.is_unused() && texture.body()->on_page())
            oldest = std::min(oldest, texture.body()->scene);
    return forget([&](const Body& body) { return body.on_page() && body.scene == oldest; });
}

// Reads the size of an image from the first bytes of its PNG file. The rest is read when it is needed.
static bool size_of(const std::string& path, int& width, int& height) {
    uint8_t head[24];
    if (!files::read_head(path, head, sizeof head) || head[1] != 'P' || head[2] != 'N' || head[3] != 'G')
        return false;
    width = head[16] << 24 | head[17] << 16 | head[18] << 8 | head[19];
    height = head[20] << 24 | head[21] << 16 | head[22] << 8 | head[23];
    return width > 0 && height > 0 && width <= 8192 && height <= 8192;
}

Texture Texture::load(const std::string& path) {
    auto [place, is_new] = known().try_emplace(path);
    if (!is_new || path.empty()) {
        if (place->second)
            place->second._body->scene = scene;
        return place->second;
    }
    int width = 0, height = 0;
    if (!size_of(path, width, height)) {
        Log::warn((files::exists(path) ? "image broken: " : "image missing: ") + path);
        return {};
    }
    Texture texture;
    texture._body = std::make_shared<Body>();
    texture._body->path = path;
    texture._body->width = width;
    texture._body->height = height;
    texture._body->scene = scene;
    pages::expect(*texture._body);
    return place->second = texture;
}

Texture Texture::make(const Image& image, bool smooth) {
    if (image.empty())
        return {};
    Texture texture;
    texture._body = std::make_shared<Body>();
    texture._body->width = image.width();
    texture._body->height = image.height();
    texture._body->image = image;
    texture._body->kept = true;
    texture._body->smooth = smooth;
    pages::place(*texture._body);
    return texture;
}

bool Texture::exists(const std::string& path) {
    static auto* answers = new std::unordered_map<std::string, bool>;
    auto [place, is_new] = answers->try_emplace(path);
    if (is_new)
        place->second = files::exists(path);
    return place->second;
}

int Texture::width() const { return _body ? _body->width : 0; }
int Texture::height() const { return _body ? _body->height : 0; }

const std::string& Texture::path() const {
    static const std::string NONE;
    return _body ? _body->path : NONE;
}

const Image& Texture::image() const {
    static const Image NOTHING;
    if (!_body)
        return NOTHING;
    if (_body->image.empty() && !_body->path.empty()) {
        if (!read_ahead().take(_body->path, _body->image))
            _body->image = Image::load(_body->path);
        if (_body->image.empty())
            _body->image = Image(_body->width, _body->height);
    }
    _body->kept = true;
    return _body->image;
}

void Texture::update(const Image& image) { update(image, {0, 0, image.width(), image.height()}); }

void Texture::update(const Image& image, Rect area) {
    if (!_body || _body->view)
        return;
    this->image();
    _body->image.paste(image, area, {int(area.position.x), int(area.position.y)});
    _body->changed = _body->changed.size.x > 0 ? _body->changed.merge(area) : area;
    pages::place(*_body);
}
