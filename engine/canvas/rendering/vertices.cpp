#include "engine/canvas/rendering/vertices.h"

#include <cstdlib>

void VertexBuffer::_grow(size_t bytes) {
    _capacity = std::max(_capacity * 2, std::max(_size + bytes, size_t(1) << 20));
    _data = static_cast<uint8_t*>(std::realloc(_data, _capacity));
}

// Also releases the memory if it is larger than 2 MB and less than 1 MB of it was used: a frame that shows the map of a
// whole region needs much more memory than others.
void VertexBuffer::clear() {
    constexpr size_t USUAL = 2 << 20;
    if (_capacity > USUAL && _size < USUAL / 2) {
        std::free(_data);
        _data = nullptr;
        _capacity = 0;
    }
    _size = 0;
}
