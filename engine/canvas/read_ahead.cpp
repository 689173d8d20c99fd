#include "engine/canvas/read_ahead.h"

MadeAhead<std::string, Image>& read_ahead() {
    constexpr size_t MOST = 64;
    // Never destroyed, because the thread may outlive static objects.
    static auto* one = new MadeAhead<std::string, Image>(Image::load, MOST);
    return *one;
}
