/*
 * Puts together the GLSL source of a `ShaderProgram` and turns it into a linked OpenGL program.
 * compile() gets a vertex and a fragment source from source_of(), which joins shared pieces of
 * text and switches parts of them on with preprocessor definitions. compile_shader() translates
 * each one, and the linked result and its uniform locations end up in the `Variant`. If a step
 * fails, the log gets a message and the variant keeps the id 0. compile() needs a current OpenGL
 * context on the calling thread.
 */
#include "engine/canvas/rendering/shader_program.h"

#include "engine/app/log.h"
#include "engine/canvas/rendering/texture_pages.h"
#include "engine/canvas/rendering/vertices.h"

#include <GLES3/gl3.h>

namespace {

// Code that all shaders share. The locations are the numbers of `ShaderProgram::Attribute`. OpenGL divides texture
// coordinates and colours by the highest possible number; after a multiplication by UV or COLOR, `FULL_UV` becomes 1,
// and so does the 2048 of a `VertexColor`.
const char* const START = R"(
precision highp float;
precision highp int;
precision highp sampler2DArray;
#ifdef PAGES
uniform sampler2DArray u_texture;
#else
uniform sampler2D u_texture;
#endif
uniform vec4 u_view;  // scale and offset from px to OpenGL's coordinates
const float UV = 65535.0 / 32768.0;
const float COLOR = 15.99951;
#ifdef VERTEX
#define PASSED out
layout(location=0) in vec2 a_position;
layout(location=1) in vec2 a_uv;
layout(location=2) in float a_page;
layout(location=3) in vec4 a_color;
#else
#define PASSED in
out vec4 o_color;
#endif
)";

// The rest of the shaders for items without a material. GLYPHS is defined for `Batch::letters`. In other batches, all
// corners of a quad have the same colour, which then needn't be interpolated.
const char* const PLAIN = R"(
#ifdef GLYPHS
uniform sampler2D u_glyphs;
#define COLOR_KIND smooth
#else
#define COLOR_KIND flat
#endif
PASSED vec2 v_uv;
flat PASSED float v_page;
COLOR_KIND PASSED vec4 v_color;
#ifdef VERTEX
void main() {
    v_uv = a_uv * UV;
    v_page = a_page;
    v_color = a_color * COLOR;
    gl_Position = vec4(a_position * u_view.xy + u_view.zw, 0.0, 1.0);
}
#else
void main() {
#if defined(GLYPHS)
    o_color = (v_page > 60000.0 ? vec4(texture(u_glyphs, v_uv).r) : texture(u_texture, vec3(v_uv, v_page))) * v_color;
#elif defined(PAGES)
    o_color = texture(u_texture, vec3(v_uv, v_page)) * v_color;
#else
    o_color = texture(u_texture, v_uv) * v_color;
#endif
}
#endif
)";

// Defines the variables and functions that the source of a material can use: see `Material`.
const char* const MATERIAL_START = R"(
flat PASSED vec4 v_texture_area;  // position and size of the texture on its page
flat PASSED vec4 v_region;
flat PASSED float v_page, v_flags;
PASSED vec4 v_uv_place;
PASSED vec4 v_color;
PASSED vec2 v_world;
uniform vec4 u_world_axes;  // axes of the transform from px to world coordinates
uniform vec2 u_world_origin;
uniform vec2 u_size;  // of the view or screen, px
uniform float u_flip;  // 1 for the screen, whose first row is the lowest one; 0 for views
uniform float time;
vec2 uv, texel, place, world, screen_uv;
vec4 tint, region;

vec4 _texture(vec2 at) {
#ifdef PAGES
    vec2 half_texel = texel * 0.5;
    vec2 inside = clamp(at, half_texel, 1.0 - half_texel);
    vec4 c = texture(u_texture, vec3(v_texture_area.xy + inside * v_texture_area.zw, v_page));
#else
    vec4 c = texture(u_texture, at);
#endif
#ifdef OPAQUE
    return c;
#else
    return c.a > 0.0 ? vec4(c.rgb / c.a, c.a) : c;
#endif
}
#ifdef READS_SCREEN
uniform sampler2D u_screen;
vec4 _screen(vec2 at) {
    return vec4(texture(u_screen, vec2(at.x, mix(at.y, 1.0 - at.y, u_flip))).rgb, 1.0);
}
#endif
void _set_variables() {
    uv = v_uv_place.xy;
    place = v_uv_place.zw;
    region = v_region;
    world = v_world;
    tint = v_color;
#ifdef PAGES
    texel = 1.0 / (v_texture_area.zw * PAGE_SIZE);
#else
    texel = 1.0 / vec2(textureSize(u_texture, 0));
#endif
}
#ifdef VERTEX
layout(location=4) in vec4 a_uv_place;
layout(location=5) in vec4 a_texture_area;
layout(location=6) in vec4 a_region;
layout(location=7) in vec4 a_axes;
layout(location=8) in float a_flags;
// These don't exist in vertex shaders. But if the material has a function `vertex`, its whole source is compiled here,
// too.
#define dFdx(x) (x)
#define dFdy(x) (x)
#define fwidth(x) (x)
#define discard
#endif
)";

// Follows the source of the material. The flags are those of `ShaderVertex`.
const char* const MATERIAL_MAIN = R"(
#ifdef VERTEX
void main() {
    v_uv_place = a_uv_place;
    v_texture_area = a_texture_area * UV;
    v_region = a_region * UV;
    v_page = a_page;
    v_flags = a_flags;
    v_color = a_color * COLOR;
    v_world = u_world_axes.xy * a_position.x + u_world_axes.zw * a_position.y + u_world_origin;
    _pass_inputs();
    vec2 position = a_position;
#ifdef MOVES_VERTICES
    _set_variables();
    _set_inputs();
    vec2 moved = place;
    if (a_flags < 1.5)
        vertex(moved);
    moved -= place;
    position += a_axes.xy * moved.x + a_axes.zw * moved.y;
#endif
    gl_Position = vec4(position * u_view.xy + u_view.zw, 0.0, 1.0);
}
#else
void main() {
    _set_variables();
    _set_inputs();
    screen_uv = gl_FragCoord.xy / u_size;
    screen_uv.y = mix(screen_uv.y, 1.0 - screen_uv.y, u_flip);
    vec4 color = _texture(uv) * v_color;
#ifndef READS_SCREEN
    if (v_flags < 1.5)
#endif
        fragment(color);
    o_color = vec4(color.rgb * color.a, color.a * (1.0 - mod(v_flags, 2.0)));
}
#endif
)";

// Returns the declarations of a material's inputs. The vertex shader passes the per-item inputs on to the fragment
// shader in groups of four.
std::string code_of_inputs(const ShaderProgram& program, bool vertex) {
    // `pass` becomes the body of _pass_inputs() and `set` that of _set_inputs(). MATERIAL_MAIN
    // calls these by name, so they are defined even for a material without per-item inputs, with
    // empty bodies.
    std::string declarations, pass, set;
    for (const std::string& uniform : program.uniforms)
        declarations += uniform + "\n";
    // `per_item_floats` is a multiple of 4, so the division loses nothing: 5 inputs take 8 floats
    // and give v_inputs0 and v_inputs1. Attributes continue at FIRST_INPUT, which is 9, so
    // a_inputs1 has location 10.
    for (int i = 0; i < program.per_item_floats / 4; i++) {
        std::string number = std::to_string(i);
        declarations += "flat PASSED vec4 v_inputs" + number + ";\n";
        if (vertex)
            declarations += "layout(location=" + std::to_string(ShaderProgram::FIRST_INPUT + i) + ") in vec4 a_inputs" +
                            number + ";\n";
        pass += "    v_inputs" + number + " = a_inputs" + number + ";\n";
    }
    // Each input becomes a global float, which the material's source can read by its name. With 5
    // inputs, the last has i = 4 and is read from v_inputs1.x. In the vertex shader the v_inputs
    // are outputs, so _pass_inputs() has to fill them before _set_inputs() reads them.
    for (size_t i = 0; i < program.per_item.size(); i++) {
        const std::string& name = program.per_item[i].text();
        declarations += "float " + name + ";\n";
        set += "    " + name + " = v_inputs" + std::to_string(i / 4) + "." + "xyzw"[i % 4] + ";\n";
    }
    return declarations + "void _set_inputs() {\n" + set + "}\n" +
           (vertex ? "void _pass_inputs() {\n" + pass + "}\n" : "");
}

// Returns the complete source of the vertex or fragment shader.
std::string source_of(const ShaderProgram& program, bool for_pages, bool vertex) {
    // GLSL ES accepts #version only at the very start of the source. The ".0" makes PAGE_SIZE a
    // float, because GLSL ES doesn't convert integers in a multiplication with floats.
    std::string text = "#version 300 es\n#define PAGE_SIZE " + std::to_string(pages::SIZE) + ".0\n";
    auto define = [&](bool condition, const char* name) {
        if (condition)
            text += std::string("#define ") + name + "\n";
    };
    // The definitions must come before START, whose #ifdef lines already depend on VERTEX and
    // PAGES. In PLAIN, GLYPHS needs PAGES as well, because that branch samples `u_texture` with
    // three coordinates.
    define(vertex, "VERTEX");
    define(for_pages, "PAGES");
    define(program.draws_glyphs, "GLYPHS");
    define(program.opaque, "OPAQUE");
    define(program.reads_screen, "READS_SCREEN");
    define(program.moves_vertices, "MOVES_VERTICES");
    text += START;
    // PLAIN has its own main() for both kinds of shader, so nothing may follow it.
    if (!program.has_material)
        return text + PLAIN;
    text += MATERIAL_START + code_of_inputs(program, vertex);
    // The fragment shader always contains the material's source, the vertex shader only if there
    // is a `vertex` function to call. The source must stand between the declarations it uses and
    // MATERIAL_MAIN, which calls its functions. MATERIAL_MAIN begins with a line break, so a
    // source that doesn't end with one can't run into its first #ifdef.
    if (!vertex || program.moves_vertices)
        text += "#line 1\n" + program.source;  // makes the compiler count the lines from here
    return text + MATERIAL_MAIN;
}

// Turns the compiler's "0:12(5): error: text" into "line 12: text".
std::string first_error(const std::string& log) {
    size_t start = log.find("error");
    // If the error is in the first line of the log, rfind() returns npos, and adding 1 wraps
    // around to 0, the start of the text.
    start = start == std::string::npos ? 0 : log.rfind('\n', start) + 1;  // there may be warnings before the error
    std::string line = log.substr(start, log.find('\n', start) - start);
    size_t colon = line.find(':');
    if (colon == std::string::npos)
        return line;
    // In "0:12(5): error: text", the first colon is at index 1, and atoi() reads 12 and stops at
    // the bracket. The 7 is the length of "error: ". Without that word, the whole line is kept
    // behind the number.
    size_t error = line.find("error: ");
    return "line " + std::to_string(std::atoi(line.c_str() + colon + 1)) + ": " +
           (error == std::string::npos ? line : line.substr(error + 7));
}

// Returns 0 and writes to the log if the source has an error.
GLuint compile_shader(GLenum kind, const std::string& source, const std::string& name) {
    GLuint shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint good = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
    if (good)
        return shader;
    // Starts as an empty text, so that it can be read even if OpenGL writes nothing. A longer log
    // is cut off and still ends with a zero.
    char log[1024] = "";
    glGetShaderInfoLog(shader, sizeof log, nullptr, log);
    Log::error("shader " + name + " broken, " + first_error(log));
    glDeleteShader(shader);
    return 0;
}

}  // namespace

int ShaderProgram::vertex_size() const {
    // The per-item floats directly follow each `ShaderVertex`, 4 bytes each. 5 inputs are padded
    // to 8 floats and add 32 bytes.
    return has_material ? int(sizeof(ShaderVertex)) + per_item_floats * 4 : int(sizeof(Vertex));
}

// `variant` must be a member of this same object, because its address decides which source is
// built. A copy would get the code for own textures.
void ShaderProgram::compile(Variant& variant) {
    // Clears the locations of an earlier attempt, too; otherwise `inputs` would grow with every
    // call. `was_tried` is set before the first return, so it also holds after a failure.
    variant = {};
    variant.was_tried = true;
    bool is_for_pages = &variant == &for_pages;
    GLuint vertex = compile_shader(GL_VERTEX_SHADER, source_of(*this, is_for_pages, true), name);
    // Stopping here means that an error in a source which both shaders contain is logged only
    // once.
    if (!vertex)
        return;
    GLuint fragment = compile_shader(GL_FRAGMENT_SHADER, source_of(*this, is_for_pages, false), name);
    if (!fragment)
        return glDeleteShader(vertex);
    GLuint id = glCreateProgram();
    glAttachShader(id, vertex);
    glAttachShader(id, fragment);
    glLinkProgram(id);
    // OpenGL only marks attached shaders for deletion. They disappear together with the program,
    // so from here on only `id` needs to be deleted.
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    GLint good = 0;
    glGetProgramiv(id, GL_LINK_STATUS, &good);
    if (!good) {
        char log[512] = "";
        glGetProgramInfoLog(id, sizeof log, nullptr, log);
        Log::error("shader " + name + " broken: " + log);
        return glDeleteProgram(id);
    }
    variant.id = id;
    // glUniform1i() changes the program in use, so this has to come first. The program stays in
    // use after the return.
    glUseProgram(id);
    // The program remembers these units, so they are set only once. A uniform that the program
    // doesn't use has the location -1, which OpenGL ignores; this is why no check for `u_screen`
    // or `u_glyphs` is needed.
    glUniform1i(glGetUniformLocation(id, "u_texture"), TEXTURE_UNIT);
    glUniform1i(glGetUniformLocation(id, "u_screen"), SCREEN_UNIT);
    glUniform1i(glGetUniformLocation(id, "u_glyphs"), GLYPHS_UNIT);
    variant.view = glGetUniformLocation(id, "u_view");
    variant.world_axes = glGetUniformLocation(id, "u_world_axes");
    variant.world_origin = glGetUniformLocation(id, "u_world_origin");
    variant.time = glGetUniformLocation(id, "time");
    variant.size = glGetUniformLocation(id, "u_size");
    variant.flip = glGetUniformLocation(id, "u_flip");
    for (const std::string& uniform : uniforms) {  // such as "uniform float heat;"
        // In the example, the last space is at index 13, so the name starts at 14 and has 19 - 14
        // - 1 = 4 letters: "heat". The declaration must end directly with the semicolon. Unused
        // inputs are stored as -1, so `inputs` keeps the same order and length as `uniforms`.
        size_t start = uniform.rfind(' ') + 1;
        std::string input = uniform.substr(start, uniform.size() - start - 1);
        variant.inputs.push_back(glGetUniformLocation(id, input.c_str()));
    }
}
