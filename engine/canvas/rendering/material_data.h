#pragma once
#include "engine/canvas/material.h"

struct ShaderProgram;

// The shader of a material and the values of its inputs.
struct Material::Data {
    struct Input {
        Id name;
        enum Kind : uint8_t { FLOAT, VEC2, VEC3, VEC4, TEXTURE } kind = FLOAT;
        float value[4] = {0, 0, 0, 0};
        Texture texture;
    };
    std::shared_ptr<ShaderProgram> program;  // shared by all materials with the same name and source
    std::vector<Input> inputs;
    std::vector<float> item_defaults;  // values of the per-item inputs, for items that don't set them
    uint32_t version = 0;              // changes when `inputs` change
};

// Both are defined in engine/canvas/material.cpp.
std::vector<const Material::Data*> all_materials();  // of materials with a shader; one for each pair of name and source
// Makes the material that was the `number`th to be registered with Material::early(), counted from 0. Returns null if
// there are fewer.
Material::Shared early_material(size_t number);
