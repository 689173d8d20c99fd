#include "engine/canvas/graphics.h"

#include <map>
#include <regex>

// For each name and source, a material as it is when it has just been made.
static std::map<std::pair<std::string, std::string>, Material::Body>& programs() {
    static auto* all = new std::map<std::pair<std::string, std::string>, Material::Body>;
    return *all;
}

std::vector<const Material::Body*> all_materials() {
    std::vector<const Material::Body*> result;
    for (auto& [key, fresh] : programs())
        result.push_back(&fresh);
    return result;
}

static uint32_t next_version() {
    static uint32_t last = 0;
    return ++last;
}

// Removes the declarations of inputs from the source and stores them. Inputs that are set on items come with
// the vertices instead. Line breaks stay, so that the compiler reports the right line numbers.
static void read_inputs(Program& program, Material::Body& body) {
    static const std::regex LINE(R"(uniform\s+(?:(?:highp|mediump|lowp)\s+)?(\w+)\s+(\w+)\s*(?:=\s*([^;]*))?;)");
    static const std::regex NUMBER(R"([-+]?(?:\d+\.?\d*|\.\d+)(?:[eE][-+]?\d+)?(?![\w(]))");
    static const std::regex COMMENT("//[^\n]*");
    std::string rest;
    std::string source = std::regex_replace(program.source, COMMENT, "");  // comments could contain declarations, too
    std::smatch match;
    body.item_defaults.assign(program.per_item.size(), 0);
    program.uniforms.clear();
    while (std::regex_search(source, match, LINE)) {
        std::string type = match[1], given = match[3];
        Material::Body::Input input;
        input.name = Id(match[2].str());
        std::vector<float> numbers;
        for (std::sregex_iterator it(given.begin(), given.end(), NUMBER), end; it != end; ++it)
            numbers.push_back(std::stof(it->str()));
        for (size_t i = 0; i < 4 && !numbers.empty(); i++)
            input.value[i] = numbers[std::min(i, numbers.size() - 1)];
        input.kind = type == "vec2"        ? Material::Body::Input::VEC2
                     : type == "vec3"      ? Material::Body::Input::VEC3
                     : type == "vec4"      ? Material::Body::Input::VEC4
                     : type == "sampler2D" ? Material::Body::Input::TEXTURE
                                           : Material::Body::Input::FLOAT;
        auto slot = std::find(program.per_item.begin(), program.per_item.end(), input.name);
        if (slot != program.per_item.end()) {
            body.item_defaults[size_t(slot - program.per_item.begin())] = input.value[0];
        } else {
            program.uniforms.push_back("uniform " + type + " " + match[2].str() + ";");
            body.inputs.push_back(input);
        }
        std::string whole = match[0];
        rest += match.prefix().str() + std::string(size_t(std::count(whole.begin(), whole.end(), '\n')), '\n');
        source = match.suffix();
    }
    program.source = rest + source;
}

Material::Shared Material::make(const Code& code, Blend blend) {
    auto material = std::make_shared<Material>();
    material->blend = blend;
    auto [known, is_new] = programs().try_emplace({code.name, code.source});
    if (!is_new) {
        material->_body = std::make_shared<Body>(known->second);
        material->_body->version = next_version();
        return material;
    }
    material->_body = std::make_shared<Body>();
    auto program = std::make_shared<Program>();
    program->name = code.name;
    program->source = code.source;
    program->per_item = code.per_item;
    if (program->per_item.size() > 16)
        program->per_item.resize(16);
    program->reads_whole_screen = code.reads_whole_screen;
    program->reads_screen = code.reads_screen || code.reads_whole_screen;
    program->opaque = code.opaque;
    program->large = code.large;
    program->multiply = blend == Blend::MULTIPLY;
    program->inputs = int(program->per_item.size() + 3) / 4 * 4;
    read_inputs(*program, *material->_body);
    static const std::regex VERTEX(R"(void\s+vertex\s*\()"), OWN(R"(\btexture\s*\(\s*tex\s*,)"),
        SCREEN(R"(\btexture\s*\(\s*screen\s*,)"), TIME(R"(\btime\b)");
    program->reads_time = std::regex_search(program->source, TIME);
    program->has_vertex = std::regex_search(program->source, VERTEX);
    program->source = std::regex_replace(program->source, OWN, "_tex(");
    program->source = std::regex_replace(program->source, SCREEN, "_screen(");
    material->_body->program = program;
    known->second = *material->_body;
    material->_body->version = next_version();
    return material;
}

static std::vector<Material::Shared (*)()>& early_ones() {
    static auto* all = new std::vector<Material::Shared (*)()>;
    return *all;
}

bool Material::early(Shared (*make)()) {
    early_ones().push_back(make);
    return true;
}

Material::Shared early_material(size_t number) {
    return number < early_ones().size() ? early_ones()[number]() : nullptr;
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
    if (_body)
        result->_body = std::make_shared<Body>(*_body);
    return result;
}

static void change(Material::Body* body, Id name, float x, float y, float z, float w,
                   const Texture* texture = nullptr) {
    if (!body)
        return;
    for (Material::Body::Input& input : body->inputs)
        if (input.name == name) {
            if (texture)
                input.texture = *texture;
            float value[4] = {x, y, z, w};
            std::copy_n(value, 4, input.value);
            body->version = next_version();
        }
    auto& slots = body->program->per_item;
    for (size_t i = 0; i < slots.size(); i++)
        if (slots[i] == name)
            body->item_defaults[i] = x;
}

void Material::set(Id input, double value) {
    float v = float(value);
    change(_body.get(), input, v, v, v, v);
}
void Material::set(Id input, Vec2 value) { change(_body.get(), input, value.x, value.y, 0, 0); }
void Material::set(Id input, Color value) { change(_body.get(), input, value.r, value.g, value.b, value.a); }
void Material::set(Id input, const Texture& value) { change(_body.get(), input, 0, 0, 0, 0, &value); }
