#include "engine/canvas/material.h"

#include "engine/canvas/rendering/material_data.h"
#include "engine/canvas/rendering/shader_program.h"

#include <algorithm>
#include <array>
#include <map>
#include <regex>

// The data of new materials by their name and source. Each material gets a copy.
static std::map<std::pair<std::string, std::string>, Material::Data>& known_materials() {
    static auto* all = new std::map<std::pair<std::string, std::string>, Material::Data>;
    return *all;
}

std::vector<const Material::Data*> all_materials() {
    std::vector<const Material::Data*> result;
    for (auto& [key, data] : known_materials())
        result.push_back(&data);
    return result;
}

static uint32_t next_version() {
    static uint32_t last = 0;
    return ++last;
}

static Material::Data::Input::Kind kind_of(const std::string& type) {
    using Input = Material::Data::Input;
    static const std::map<std::string, Input::Kind> KINDS = {
        {"vec2", Input::VEC2}, {"vec3", Input::VEC3}, {"vec4", Input::VEC4}, {"sampler2D", Input::TEXTURE}};
    auto found = KINDS.find(type);
    return found == KINDS.end() ? Input::FLOAT : found->second;
}

// Removes the declarations of the inputs from the program's source, adds them to `program.uniforms` and stores their
// values in `data`. Per-item inputs don't become uniforms, because their values come with the vertices. Line breaks
// stay in the source, so that the compiler reports the right line numbers.
static void read_inputs(ShaderProgram& program, Material::Data& data) {
    static const std::regex DECLARATION(R"(uniform\s+(?:(?:highp|mediump|lowp)\s+)?(\w+)\s+(\w+)\s*(?:=\s*([^;]*))?;)");
    static const std::regex NUMBER(R"([-+]?(?:\d+\.?\d*|\.\d+)(?:[eE][-+]?\d+)?(?![\w(]))");
    static const std::regex COMMENT("//[^\n]*");
    std::string done;
    std::string rest = std::regex_replace(program.source, COMMENT, "");  // a comment could contain the word "uniform"
    std::smatch match;
    data.item_defaults.assign(program.per_item.size(), 0);
    while (std::regex_search(rest, match, DECLARATION)) {
        std::string all = match[0], type = match[1], name = match[2], value = match[3];
        Material::Data::Input input;
        input.name = Id(name);
        input.kind = kind_of(type);
        std::vector<float> numbers;
        for (std::sregex_iterator it(value.begin(), value.end(), NUMBER), end; it != end; ++it)
            numbers.push_back(std::stof(it->str()));
        for (size_t i = 0; i < 4 && !numbers.empty(); i++)  // vec3(0.5) has a single number for all components
            input.value[i] = numbers[std::min(i, numbers.size() - 1)];
        auto slot = std::find(program.per_item.begin(), program.per_item.end(), input.name);
        if (slot != program.per_item.end()) {
            data.item_defaults[size_t(slot - program.per_item.begin())] = input.value[0];
        } else {
            program.uniforms.push_back("uniform " + type + " " + name + ";");
            data.inputs.push_back(input);
        }
        done += match.prefix().str() + std::string(size_t(std::count(all.begin(), all.end(), '\n')), '\n');
        rest = match.suffix();
    }
    program.source = done + rest;
}

// Creates the program of a new material and fills `data`. `opengl` compiles the program later.
static std::shared_ptr<ShaderProgram> program_of(const Material::Code& code, Blend blend, Material::Data& data) {
    static const std::regex VERTEX(R"(void\s+vertex\s*\()"), TIME(R"(\btime\b)");
    static const std::regex READ_TEXTURE(R"(\btexture\s*\(\s*tex\s*,)"), READ_SCREEN(R"(\btexture\s*\(\s*screen\s*,)");
    constexpr size_t MAX_PER_ITEM = 16;
    auto program = std::make_shared<ShaderProgram>();
    program->name = code.name;
    program->source = code.source;
    program->per_item = code.per_item;
    program->per_item.resize(std::min(code.per_item.size(), MAX_PER_ITEM));
    program->per_item_floats = int(program->per_item.size() + 3) / 4 * 4;
    program->reads_whole_screen = code.reads_whole_screen;
    program->reads_screen = code.reads_screen || code.reads_whole_screen;
    program->opaque = code.opaque;
    program->large = code.large;
    program->multiply = blend == Blend::MULTIPLY;
    read_inputs(*program, data);
    program->reads_time = std::regex_search(program->source, TIME);
    program->moves_vertices = std::regex_search(program->source, VERTEX);
    program->source = std::regex_replace(program->source, READ_TEXTURE, "_texture(");
    program->source = std::regex_replace(program->source, READ_SCREEN, "_screen(");
    return program;
}

Material::Shared Material::make(const Code& code, Blend blend) {
    auto [known, is_new] = known_materials().try_emplace({code.name, code.source});
    if (is_new)
        known->second.program = program_of(code, blend, known->second);
    auto material = std::make_shared<Material>();
    material->blend = blend;
    material->_data = std::make_shared<Data>(known->second);
    material->_data->version = next_version();
    return material;
}

static std::vector<Material::Shared (*)()>& early_materials() {
    static auto* all = new std::vector<Material::Shared (*)()>;
    return *all;
}

bool Material::early(Shared (*make)()) {
    early_materials().push_back(make);
    return true;
}

Material::Shared early_material(size_t number) {
    return number < early_materials().size() ? early_materials()[number]() : nullptr;
}

Material::Shared Material::blend_only(Blend blend) {
    static auto* all = new std::map<Blend, Shared>;
    Shared& material = (*all)[blend];
    if (!material) {
        material = std::make_shared<Material>();
        material->blend = blend;
    }
    return material;
}

Material::Shared Material::copy() const {
    auto result = std::make_shared<Material>(*this);
    if (_data)
        result->_data = std::make_shared<Data>(*_data);
    return result;
}

static void set_input(Material::Data* data, Id name, std::array<float, 4> value, const Texture& texture = {}) {
    if (!data)
        return;
    for (Material::Data::Input& input : data->inputs)
        if (input.name == name) {
            input.texture = texture;
            std::copy(value.begin(), value.end(), input.value);
            data->version = next_version();
        }
    const std::vector<Id>& per_item = data->program->per_item;
    for (size_t i = 0; i < per_item.size(); i++)
        if (per_item[i] == name)
            data->item_defaults[i] = value[0];
}

void Material::set(Id input, double value) {
    float v = float(value);
    set_input(_data.get(), input, {v, v, v, v});
}
void Material::set(Id input, Vec2 value) { set_input(_data.get(), input, {value.x, value.y, 0, 0}); }
void Material::set(Id input, Color value) { set_input(_data.get(), input, {value.r, value.g, value.b, value.a}); }
void Material::set(Id input, const Texture& value) { set_input(_data.get(), input, {}, value); }
