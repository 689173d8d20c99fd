#include "engine/canvas/rendering/image_loader.h"

BackgroundWorker<std::string, Image>& image_loader() {
    constexpr size_t MAX_WAITING = 64;
    // Never destroyed, because the thread may outlive static objects.
    static auto* loader = new BackgroundWorker<std::string, Image>(Image::load, MAX_WAITING);
    return *loader;
}
