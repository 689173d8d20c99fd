#pragma once
#include "engine/values/id.h"

#include <string>
#include <vector>

// The shader of a material, or one of the two shaders for items without a material.
struct ShaderProgram {
    std::string name;
    std::string source;                 // the material's source without the declarations of its inputs
    std::vector<Id> per_item;           // names of the per-item inputs
    int per_item_floats = 0;            // space for them after each vertex: their number, rounded up to a multiple of 4
    std::vector<std::string> uniforms;  // GLSL declarations of the other inputs
    bool has_material = true;           // false: one of the two shaders for items without a material
    bool draws_glyphs = false;          // true for the shader that draws batches with `Batch::letters`
    bool reads_screen = false, reads_whole_screen = false, opaque = false, large = false;  // see `Material::Code`
    bool reads_time = false;
    bool moves_vertices = false;  // the source has a function `vertex`
    bool multiply = false;        // the first material with this shader was made for `Blend::MULTIPLY`

    // The compiled program. There are two variants, because images on pages are read by other code than other textures.
    struct Variant {
        uint32_t id = 0;         // OpenGL's number for it; 0: it isn't compiled yet, or the source has an error
        bool was_tried = false;  // true after compile(), even if the source has an error
        uint32_t version = 0;    // `Material::Data::version` of the material whose inputs were last set
        // Locations of the uniforms. `inputs` has those of the material's inputs.
        int view = -1, world_axes = -1, world_origin = -1, time = -1, size = -1, flip = -1;
        std::vector<int> inputs;
    };
    Variant for_pages;
    Variant for_own_textures;

    // Numbers of the vertex attributes. Only `ShaderVertex` has those from UV_PLACE on.
    enum Attribute { POSITION, UV, PAGE, COLOR, UV_PLACE, TEXTURE_AREA, REGION, AXES, FLAGS, FIRST_INPUT };
    enum TextureUnit { TEXTURE_UNIT = 0, SCREEN_UNIT = 1, FIRST_INPUT_UNIT = 2, GLYPHS_UNIT = 15 };

    int vertex_size() const;  // bytes
    void compile(Variant& variant);
};
