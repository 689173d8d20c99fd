#pragma once
#include "engine/canvas/rendering/texture_data.h"

#include <cstddef>

// A colour as it is stored in vertices: 1 becomes 2048, so that a tint can be up to 16.
struct VertexColor {
    int16_t r, g, b, a;
};

// A corner of a quad as OpenGL gets it.
struct Vertex {
    Vec2 position;  // px of the view or screen
    TexturePoint source;
    VertexColor color;  // red, green and blue are multiplied by the opacity
};
static_assert(sizeof(Vertex) == 24);

// A corner of a quad that is drawn with a material's shader. `Material` explains what the shader sees of it. In the
// buffer, the values of the per-item inputs follow after each corner.
struct ShaderVertex {
    Vertex base;  // here, the colour isn't multiplied by the opacity
    Vec2 uv, place;
    uint16_t texture_area[4];                // position and size of the whole texture, in texture coordinates
    uint16_t region[4];                      // `region` of the shader, where FULL_UV stands for 1
    Vec2 x_axis, y_axis;                     // of the transform from the item to px
    float flags;                             // the sum of ADD and NO_MATERIAL, or 0
    static constexpr float ADD = 1;          // additive blending
    static constexpr float NO_MATERIAL = 2;  // the shader must not change this quad, which only shares the batch
};
static_assert(sizeof(ShaderVertex) == 76);

// The vertices of a frame. Adding to it is fast, because new bytes aren't initialised.
class VertexBuffer {
public:
    uint8_t* add(size_t bytes) {  // returns where these bytes begin; valid until the next add() or clear()
        if (_size + bytes > _capacity)
            _grow(bytes);
        _size += bytes;
        return _data + _size - bytes;
    }
    void shrink(size_t size) { _size = size; }
    void clear();
    uint8_t* data() const { return _data; }
    size_t size() const { return _size; }

private:
    void _grow(size_t bytes);
    uint8_t* _data = nullptr;
    size_t _size = 0, _capacity = 0;
};
