#include "engine/canvas/texture.h"

#include "engine/app/log.h"
#include "engine/canvas/rendering/image_loader.h"
#include "engine/canvas/rendering/texture_pages.h"
#include "engine/files/files.h"

#include <unordered_map>
#include <utility>

// The loaded textures by their paths. A missing file is remembered as an empty texture, so that it is looked up and
// reported only once.
static std::unordered_map<std::string, Texture>& loaded_textures() {
    static auto* all = new std::unordered_map<std::string, Texture>;
    return *all;
}

static int scene = 0;               // number of the current scene
static bool scene_changed = false;  // the scene has changed since the last frame

// Releases the loaded textures that nobody uses and for which the condition is true. Returns false if there are none.
template <class Condition>
static bool release_if(Condition condition) {
    return std::erase_if(loaded_textures(), [&](auto& entry) {
               const Texture& texture = entry.second;
               return texture && texture.is_unused() && condition(*texture.data());
           }) > 0;
}

void Texture::change_scene() {
    scene++;
    scene_changed = true;
}

void Texture::release_unused() {
    // For how many more scenes unused images stay in memory. Large ones are those with an OpenGL texture of their own.
    constexpr int SCENES = 3, SCENES_IF_LARGE = 0;
    if (!std::exchange(scene_changed, false))
        return;
    for (auto& [path, texture] : loaded_textures())
        if (texture && !texture.is_unused())
            texture.data()->scene = scene;
    release_if([](const Data& data) { return data.scene + (data.own_texture ? SCENES_IF_LARGE : SCENES) < scene; });
}

bool Texture::release_oldest_unused() {
    int oldest = scene + 1;
    for (auto& [path, texture] : loaded_textures())
        if (texture && texture.is_unused() && texture.data()->on_page())
            oldest = std::min(oldest, texture.data()->scene);
    return release_if([&](const Data& data) { return data.on_page() && data.scene == oldest; });
}

// Reads only the size of an image, from the first bytes of its PNG file. Returns false if that fails.
static bool size_of(const std::string& path, int& width, int& height) {
    uint8_t head[24];
    if (!files::read_head(path, head, sizeof head) || head[1] != 'P' || head[2] != 'N' || head[3] != 'G')
        return false;
    width = head[16] << 24 | head[17] << 16 | head[18] << 8 | head[19];
    height = head[20] << 24 | head[21] << 16 | head[22] << 8 | head[23];
    return width > 0 && height > 0 && width <= 8192 && height <= 8192;
}

void Texture::Data::load_image() {
    if (image.empty() && !path.empty() && !image_loader().take(path, image))
        image = Image::load(path);
    if (image.empty())
        image = Image(width, height);
}

Texture Texture::load(const std::string& path) {
    auto [place, is_new] = loaded_textures().try_emplace(path);
    if (!is_new || path.empty()) {
        if (place->second)
            place->second._data->scene = scene;
        return place->second;
    }
    int width = 0, height = 0;
    if (!size_of(path, width, height)) {
        Log::warn((files::exists(path) ? "image broken: " : "image missing: ") + path);
        return {};
    }
    Texture texture;
    texture._data = std::make_shared<Data>();
    texture._data->path = path;
    texture._data->width = width;
    texture._data->height = height;
    texture._data->scene = scene;
    pages::load_early(*texture._data);
    return place->second = texture;
}

Texture Texture::make(const Image& image, bool smooth) {
    if (image.empty())
        return {};
    Texture texture;
    texture._data = std::make_shared<Data>();
    texture._data->width = image.width();
    texture._data->height = image.height();
    texture._data->image = image;
    texture._data->keeps_image = true;
    texture._data->smooth = smooth;
    pages::place(*texture._data);
    return texture;
}

bool Texture::exists(const std::string& path) {
    static auto* answers = new std::unordered_map<std::string, bool>;
    auto [place, is_new] = answers->try_emplace(path);
    if (is_new)
        place->second = files::exists(path);
    return place->second;
}

int Texture::width() const { return _data ? _data->width : 0; }
int Texture::height() const { return _data ? _data->height : 0; }

const std::string& Texture::path() const {
    static const std::string NONE;
    return _data ? _data->path : NONE;
}

const Image& Texture::image() const {
    static const Image NOTHING;
    if (!_data)
        return NOTHING;
    if (!_data->view)
        _data->load_image();
    _data->keeps_image = true;
    return _data->image;
}

void Texture::update(const Image& image) { update(image, {0, 0, image.width(), image.height()}); }

void Texture::update(const Image& image, Rect area) {
    if (!_data || _data->view)
        return;
    this->image();
    _data->image.paste(image, area, {int(area.position.x), int(area.position.y)});
    _data->changed = _data->changed.size.x > 0 ? _data->changed.merge(area) : area;
    pages::place(*_data);
}
