#include "engine/app/device.h"

#include "engine/app/app.h"
#include "engine/app/log.h"
#include "engine/canvas/renderer.h"

#include <SDL.h>
#ifdef __GLIBC__
#include <malloc.h>
#endif
#include <sys/utsname.h>
#include <unistd.h>

#include <fstream>

namespace {
bool has_window() { return SDL_WasInit(SDL_INIT_VIDEO) && !App::options().off_screen; }
}  // namespace

bool Device::is_phone() { return false; }

Rect Device::safe_area() { return {Vec2(), Renderer::get().base_size()}; }

void Device::vibrate(int) {}

void Device::set_clipboard(const std::string& text) {
    if (has_window())
        SDL_SetClipboardText(text.c_str());
}

bool Device::open_link(const std::string& url) {
    if (!url.starts_with("https://") && !url.starts_with("http://"))
        return false;
    if (!has_window()) {
        Log::info("link: " + url);
        return true;
    }
    return SDL_OpenURL(url.c_str()) == 0;
}

void Device::keep_screen_on(bool on) {
    if (has_window())
        on ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

void Device::set_frame_cap(int per_second) { App::frame_cap = per_second; }

double Device::fps() { return App::fps(); }

int64_t Device::memory() {
    std::ifstream file("/proc/self/statm");
    int64_t all = 0, resident = 0;
    file >> all >> resident;
    return resident * sysconf(_SC_PAGESIZE);
}

// By default, the heap of a background thread grows in small steps, which slows down loading.
void Device::grow_heap_in_large_steps() {
#ifdef __GLIBC__
    constexpr int MB = 1 << 20;
    mallopt(M_ARENA_MAX, 1);  // a single heap, because the main thread often frees what other threads have allocated
    mallopt(M_TOP_PAD, 8 * MB);
    mallopt(M_TRIM_THRESHOLD, 64 * MB);
    // Blocks above this size, such as large images, usually go back to the system as soon as they are freed.
    mallopt(M_MMAP_THRESHOLD, 4 * MB);
#endif
}

void Device::release_free_memory() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}

std::string Device::system() {
    utsname name{};
    uname(&name);
    std::string release = name.release;
    size_t dot = release.find('.');
    if (dot != release.npos)
        dot = release.find_first_not_of("0123456789", dot + 1);
    return std::string(name.sysname) + " " + release.substr(0, dot);
}

std::string Device::model() {
    std::ifstream file("/sys/devices/virtual/dmi/id/product_name");
    std::string name;
    std::getline(file, name);
    return name.empty() ? "PC" : name;
}

std::string Device::graphics() { return Renderer::get().graphics_name(); }

Vec2 Device::window_size() { return Renderer::get().to_device(Renderer::get().base_size()); }

bool Device::exit_records(std::vector<ExitRecord>&) { return false; }
