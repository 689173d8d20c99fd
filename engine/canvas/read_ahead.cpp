#include "engine/canvas/read_ahead.h"

MadeAhead<std::string, Picture>& read_ahead() {
    constexpr size_t MOST = 64;
    // Never destroyed, because the thread may outlive static objects.
    static auto* one = new MadeAhead<std::string, Picture>(Picture::load, MOST);
    return *one;
}
