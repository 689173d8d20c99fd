#include "engine/canvas/graphics.h"

#include "engine/app/log.h"

#include <GLES3/gl3.h>

// Makes the source for the shader compiler: a material's own functions, and around them the code that sets
// their variables.
namespace {

using namespace shaders;

// If all quads have only one colour each, TINT is `flat`: the colour needn't be interpolated.
const char* const PLAIN_VERTEX = R"(
out vec2 v_uv;
flat out float v_page;
TINT out vec4 v_color;
void main() {
    v_uv = a_page_uv * (65535.0 / 32768.0);
    v_page = a_page;
    v_color = a_color * 15.99951;
    gl_Position = vec4(a_at * u_view.xy + u_view.zw, 0.0, 1.0);
})";

const char* const PLAIN_FRAGMENT = R"(
in vec2 v_uv;
flat in float v_page;
TINT in vec4 v_color;
out vec4 o_color;
void main() {
#if defined(LETTERS)
    o_color = (v_page > 60000.0 ? vec4(texture(u_letters, v_uv).r) : texture(u_tex, vec3(v_uv, v_page))) * v_color;
#elif defined(PAGES)
    o_color = texture(u_tex, vec3(v_uv, v_page)) * v_color;
#else
    o_color = texture(u_tex, v_uv) * v_color;
#endif
})";

std::string head(const Program& program, bool on_pages, bool vertex) {
    std::string text = "#version 300 es\nprecision highp float;\nprecision highp int;\n"
                       "precision highp sampler2DArray;\n";
    if (on_pages)
        text += "#define PAGES\nuniform sampler2DArray u_tex;\n";
    else
        text += "uniform sampler2D u_tex;\n";
    if (program.letters)
        text += "#define LETTERS\n#define TINT smooth\nuniform sampler2D u_letters;\n";
    else
        text += "#define TINT flat\n";
    text += "uniform vec4 u_view;\n";
    if (vertex)
        text += "layout(location=0) in vec2 a_at;\nlayout(location=1) in vec2 a_page_uv;\n"
                "layout(location=2) in float a_page;\n"
                "layout(location=3) in vec4 a_color;\n";
    return text;
}

// The source of a shader with a material's own functions.
std::string rich(const Program& program, bool on_pages, bool vertex) {
    std::string text = head(program, on_pages, vertex);
    std::string way = vertex ? "out " : "in ";
    text += "flat " + way + "vec4 v_own;\nflat " + way + "vec4 v_region;\nflat " + way + "vec2 v_page_add;\n" + way +
            "vec4 v_uv_place;\n" + way + "vec4 v_color;\n" + way + "vec2 v_world;\n";
    for (int i = 0; i < program.inputs / 4; i++)
        text += "flat " + way + "vec4 v_in" + std::to_string(i) + ";\n";
    for (const std::string& uniform : program.uniforms)
        text += uniform + "\n";
    for (Id input : program.per_item)
        text += "float " + input.text() + ";\n";
    text += "uniform vec4 u_world_x;\nuniform vec2 u_world_at;\nuniform float time;\nuniform vec2 u_size;\n"
            "uniform float u_flip;\n"
            "vec2 uv, texel, place, world, screen_uv;\nvec4 tint, region, _own;\nfloat _page;\n"
            "vec4 _tex(vec2 at) {\n"
            "#ifdef PAGES\n"
            "    vec2 half_texel = texel * 0.5;\n"
            "    vec4 c = texture(u_tex, vec3(_own.xy + clamp(at, half_texel, 1.0 - half_texel) * _own.zw, _page));\n"
            "#else\n"
            "    vec4 c = texture(u_tex, at);\n"
            "#endif\n"
            "    return " +
            std::string(program.opaque ? "c" : "c.a > 0.0 ? vec4(c.rgb / c.a, c.a) : c") + ";\n}\n";
    if (program.reads_screen)
        text += "uniform sampler2D u_screen;\n"
                "vec4 _screen(vec2 at) {"
                " return vec4(texture(u_screen, vec2(at.x, mix(at.y, 1.0 - at.y, u_flip))).rgb, 1.0); }\n";
    std::string known = "    uv = v_uv_place.xy;\n    place = v_uv_place.zw;\n    region = v_region;\n"
                        "    _own = v_own;\n"
                        "    _page = v_page_add.x;\n    world = v_world;\n    tint = v_color;\n"
                        "#ifdef PAGES\n    texel = 1.0 / (v_own.zw * " +
                        std::to_string(pages::SIZE) +
                        ".0);\n#else\n"
                        "    texel = 1.0 / vec2(textureSize(u_tex, 0));\n#endif\n";
    for (size_t i = 0; i < program.per_item.size(); i++)
        known += "    " + program.per_item[i].text() + " = v_in" + std::to_string(i / 4) + "." + "xyzw"[i % 4] + ";\n";

    if (vertex) {
        text += "layout(location=4) in vec4 a_uv_place;\nlayout(location=5) in vec4 a_own;\n"
                "layout(location=6) in vec4 a_region;\n"
                "layout(location=7) in vec4 a_basis;\nlayout(location=8) in float a_add;\n";
        for (int i = 0; i < program.inputs / 4; i++)
            text += "layout(location=" + std::to_string(INPUTS + i) + ") in vec4 a_in" + std::to_string(i) + ";\n";
        if (program.has_vertex)
            text += "#define dFdx(x) (x)\n#define dFdy(x) (x)\n#define fwidth(x) (x)\n#define discard\n#line 1\n" +
                    program.source + "\n";
        text += "void main() {\n    v_uv_place = a_uv_place;\n    v_own = a_own * (65535.0 / 32768.0);\n"
                "    v_region = a_region * (65535.0 / 32768.0);\n    v_page_add = vec2(a_page, a_add);\n"
                "    v_color = a_color * 15.99951;\n    vec2 at = a_at;\n"
                "    v_world = u_world_x.xy * at.x + u_world_x.zw * at.y + u_world_at;\n";
        for (int i = 0; i < program.inputs / 4; i++)
            text += "    v_in" + std::to_string(i) + " = a_in" + std::to_string(i) + ";\n";
        if (program.has_vertex)
            text += known + "    vec2 moved = place;\n    if (a_add < 1.5)\n        vertex(moved);\n"
                            "    vec2 by = moved - place;\n"
                            "    at += a_basis.xy * by.x + a_basis.zw * by.y;\n";
        text += "    gl_Position = vec4(at * u_view.xy + u_view.zw, 0.0, 1.0);\n}\n";
    } else {
        text += "out vec4 o_color;\n#line 1\n" + program.source + "\nvoid main() {\n" + known +
                "    screen_uv = gl_FragCoord.xy / u_size;\n"
                "    screen_uv.y = mix(screen_uv.y, 1.0 - screen_uv.y, u_flip);\n"
                "    vec4 color = _tex(uv) * v_color;\n" +
                (program.reads_screen ? "" : "    if (v_page_add.y < 1.5)\n") +
                "        fragment(color);\n"
                "    o_color = vec4(color.rgb * color.a, color.a * (1.0 - mod(v_page_add.y, 2.0)));\n}\n";
    }
    return text;
}

GLuint compile_one(GLenum kind, const std::string& source, const std::string& name) {
    GLuint shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint good = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
    if (good)
        return shader;
    char log[1024] = "";
    glGetShaderInfoLog(shader, sizeof log, nullptr, log);
    // "0:12(5): error: what" becomes "line 12: what"
    std::string what = log;
    size_t first = what.find("error");
    first = first == std::string::npos ? 0 : what.rfind('\n', first) + 1;  // warnings may come before it
    what = what.substr(first, what.find('\n', first) - first);
    if (size_t colon = what.find(':'); colon != std::string::npos) {
        int line = std::atoi(what.c_str() + colon + 1);
        size_t error = what.find("error: ");
        what = "line " + std::to_string(line) + ": " + (error == std::string::npos ? what : what.substr(error + 7));
    }
    Log::error("shader " + name + " broken, " + what);
    glDeleteShader(shader);
    return 0;
}

}  // namespace

void shaders::make(Program& program, Program::Made& made, bool on_pages) {
    made = {};
    made.tried = true;
    bool bare = program.bare;
    GLuint vertex =
        compile_one(GL_VERTEX_SHADER,
                    bare ? head(program, on_pages, true) + PLAIN_VERTEX : rich(program, on_pages, true), program.name);
    GLuint fragment =
        vertex ? compile_one(GL_FRAGMENT_SHADER,
                             bare ? head(program, on_pages, false) + PLAIN_FRAGMENT : rich(program, on_pages, false),
                             program.name)
               : 0;
    if (!vertex || !fragment) {
        glDeleteShader(vertex);
        return;
    }
    made.id = glCreateProgram();
    glAttachShader(made.id, vertex);
    glAttachShader(made.id, fragment);
    glLinkProgram(made.id);
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    GLint good = 0;
    glGetProgramiv(made.id, GL_LINK_STATUS, &good);
    if (!good) {
        char log[512] = "";
        glGetProgramInfoLog(made.id, sizeof log, nullptr, log);
        Log::error("shader " + program.name + " broken: " + log);
        glDeleteProgram(made.id);
        made.id = 0;
        return;
    }
    glUseProgram(made.id);
    glUniform1i(glGetUniformLocation(made.id, "u_tex"), 0);
    glUniform1i(glGetUniformLocation(made.id, "u_screen"), 1);
    glUniform1i(glGetUniformLocation(made.id, "u_letters"), LETTERS_UNIT);
    made.view = glGetUniformLocation(made.id, "u_view");
    made.world_x = glGetUniformLocation(made.id, "u_world_x");
    made.world_at = glGetUniformLocation(made.id, "u_world_at");
    made.time = glGetUniformLocation(made.id, "time");
    made.size = glGetUniformLocation(made.id, "u_size");
    made.flip = glGetUniformLocation(made.id, "u_flip");
    for (const std::string& uniform : program.uniforms) {
        size_t start = uniform.rfind(' ') + 1;
        made.places.push_back(glGetUniformLocation(made.id, uniform.substr(start, uniform.size() - start - 1).c_str()));
    }
}
