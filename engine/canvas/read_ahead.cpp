#include "engine/canvas/read_ahead.h"

MadeAhead<std::string, Picture>& read_ahead() {
    constexpr size_t MOST = 64;
    static auto* one = new MadeAhead<std::string, Picture>(Picture::load, MOST);         // the thread may outlast static objects
    return *one;
}
