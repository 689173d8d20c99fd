#include "engine/canvas/rendering/opengl.h"

#include "engine/canvas/rendering/glyph_sheet.h"
#include "engine/canvas/rendering/shader_program.h"
#include "engine/canvas/rendering/texture_pages.h"

#include <GLES3/gl3.h>

#include <cstring>

namespace {

bool running = false;
GLuint vertex_array = 0, vertex_buffer = 0, index_buffer = 0;
constexpr int MAX_QUADS = 16384;  // in one draw call: each has 4 vertices, and the indices of vertices have 16 bits

// The shaders for items without a material: the second one for batches with letters, the first one for the others.
ShaderProgram *plain_program = nullptr, *glyphs_program = nullptr;
int late_shaders = 0;  // number of shaders that were compiled while drawing

GLuint page_array = 0;  // array texture whose layers are the pages
int allocated_pages = 0;

// The glyph sheet. There are two copies, which are changed in turns: the graphics card may still draw the last frame
// from the other one.
struct GlyphTexture {
    GLuint id = 0;
    int height = 0;
    std::vector<bool> outdated_bands;  // true for bands whose last changes this texture lacks: see `glyph_sheet::BAND`
} glyph_textures[2];

struct FrameBuffer {
    GLuint id = 0, texture = 0;
    int width = 0, height = 0;
};
GLint screen_buffer = 0;                  // number of the window's frame buffer
std::vector<View::Target*> view_targets;  // all that have a frame buffer
// For materials that read the whole screen: what comes before them is drawn into one of these images, and they draw
// from there into the other one or into the window.
FrameBuffer screen_images[2];

// A copy of what has been drawn so far, for materials that read the screen.
struct ScreenCopy {
    GLuint id = 0;
    int width = 0, height = 0;
    bool of_view = false;
} screen_copy;

void set_filter(bool smooth) {
    GLint filter = smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
}

void allocate_pages(int count) {
    if (count <= allocated_pages)
        return;
    count = std::max(count, allocated_pages ? allocated_pages + 2 : pages::FIRST_PAGES);
    GLuint larger = 0;
    glGenTextures(1, &larger);
    glBindTexture(GL_TEXTURE_2D_ARRAY, larger);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, 1, GL_RGBA8, pages::SIZE, pages::SIZE, count);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    if (page_array) {  // copies the pages from the old texture
        GLuint buffer = 0;
        glGenFramebuffers(1, &buffer);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, buffer);
        for (int i = 0; i < allocated_pages; i++) {
            glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, page_array, 0, i);
            glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, i, 0, 0, pages::SIZE, pages::SIZE);
        }
        glBindFramebuffer(GL_READ_FRAMEBUFFER, GLuint(screen_buffer));
        glDeleteFramebuffers(1, &buffer);
        glDeleteTextures(1, &page_array);
    }
    page_array = larger;
    allocated_pages = count;
}

// Makes OpenGL draw into the view's texture, which gets the view's current size.
void bind_view(View& view) {
    View::Target& target = view.target();
    Texture::Data& texture = *view.texture().data();
    if (!target.frame_buffer || target.width != texture.width || target.height != texture.height) {
        if (!target.frame_buffer) {
            glGenFramebuffers(1, &target.frame_buffer);
            view_targets.push_back(&target);
        }
        opengl::delete_texture(texture.own_texture);
        texture.own_texture = opengl::make_texture(texture.width, texture.height, nullptr, view.smooth);
        target.smooth = view.smooth;
        target.width = texture.width;
        target.height = texture.height;
        glBindFramebuffer(GL_FRAMEBUFFER, target.frame_buffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture.own_texture, 0);
    }
    if (target.smooth != view.smooth) {
        glBindTexture(GL_TEXTURE_2D, texture.own_texture);
        set_filter(view.smooth);
        target.smooth = view.smooth;
    }
    glBindFramebuffer(GL_FRAMEBUFFER, target.frame_buffer);
}

// Makes OpenGL draw into this frame buffer, which gets the given size.
void bind_frame_buffer(FrameBuffer& buffer, int width, int height) {
    if (!buffer.id)
        glGenFramebuffers(1, &buffer.id);
    glBindFramebuffer(GL_FRAMEBUFFER, buffer.id);
    if (buffer.width == width && buffer.height == height)
        return;
    glDeleteTextures(1, &buffer.texture);
    buffer.texture = opengl::make_texture(width, height, nullptr, false);
    buffer.width = width;
    buffer.height = height;
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, buffer.texture, 0);
}

void bind_to_unit(int unit, GLuint texture) {
    glActiveTexture(GLenum(GL_TEXTURE0 + unit));
    glBindTexture(GL_TEXTURE_2D, texture);
    glActiveTexture(GL_TEXTURE0);
}

// Fills `screen_copy`. The copy of a view has the format RGBA like other textures, because some drivers compile a
// shader again when it gets a texture of another format.
void copy_screen(int width, int height, bool of_view) {
    ScreenCopy& copy = screen_copy;
    if (!copy.id)
        glGenTextures(1, &copy.id);
    glActiveTexture(GL_TEXTURE0 + ShaderProgram::SCREEN_UNIT);
    glBindTexture(GL_TEXTURE_2D, copy.id);
    if (copy.width == width && copy.height == height && copy.of_view == of_view) {
        glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 0, 0, width, height);
    } else {
        copy.width = width;
        copy.height = height;
        copy.of_view = of_view;
        glCopyTexImage2D(GL_TEXTURE_2D, 0, of_view ? GL_RGBA : GL_RGB, 0, 0, width, height, 0);
        set_filter(false);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    }
    glActiveTexture(GL_TEXTURE0);
}

// Returns the OpenGL texture for an input of a material: a white one if the input is empty.
GLuint input_texture(const Texture& texture) {
    Texture::Data& data = texture ? *texture.data() : pages::white();
    if (data.view)
        return data.own_texture;
    if (!data.input_texture) {
        const Image& image = texture ? texture.image() : data.image;
        data.input_texture =
            opengl::make_texture(data.width, data.height, image.empty() ? nullptr : image.bytes(), data.smooth);
    }
    return data.input_texture;
}

// Gives the inputs of a material to its shader, which must be in use.
void set_inputs(ShaderProgram::Variant& variant, const Material::Data& material) {
    using Input = Material::Data::Input;
    bool changed = variant.version != material.version;
    variant.version = material.version;
    int unit = ShaderProgram::FIRST_INPUT_UNIT;
    for (size_t i = 0; i < material.inputs.size() && i < variant.inputs.size(); i++) {
        const Input& input = material.inputs[i];
        int location = variant.inputs[i];
        if (input.kind == Input::TEXTURE) {  // must always be set, because other materials use the same texture units
            bind_to_unit(unit, input_texture(input.texture));
            glUniform1i(location, unit++);
            continue;
        }
        if (!changed)
            continue;
        switch (input.kind) {
        case Input::VEC2: glUniform2fv(location, 1, input.value); break;
        case Input::VEC3: glUniform3fv(location, 1, input.value); break;
        case Input::VEC4: glUniform4fv(location, 1, input.value); break;
        default: glUniform1f(location, input.value[0]);
        }
    }
}

// Tells OpenGL where the vertices begin (`offset` in bytes) and how they are stored: as `Vertex`, or as `ShaderVertex`
// with the per-item inputs.
void set_attributes(size_t offset, const ShaderProgram& program) {
    using Program = ShaderProgram;
    int stride = program.vertex_size();
    int input_vectors = program.per_item_floats / 4;
    auto at = [offset](size_t field) { return reinterpret_cast<const void*>(offset + field); };
    glVertexAttribPointer(Program::POSITION, 2, GL_FLOAT, false, stride, at(0));
    glVertexAttribPointer(Program::UV, 2, GL_UNSIGNED_SHORT, true, stride, at(offsetof(Vertex, source.u)));
    glVertexAttribPointer(Program::PAGE, 1, GL_UNSIGNED_SHORT, false, stride, at(offsetof(Vertex, source.page)));
    glVertexAttribPointer(Program::COLOR, 4, GL_SHORT, true, stride, at(offsetof(Vertex, color)));
    for (int i = Program::UV_PLACE; i < Program::FIRST_INPUT + 4; i++)
        if (program.has_material && i < Program::FIRST_INPUT + input_vectors)
            glEnableVertexAttribArray(GLuint(i));
        else
            glDisableVertexAttribArray(GLuint(i));
    if (!program.has_material)
        return;
    glVertexAttribPointer(Program::UV_PLACE, 4, GL_FLOAT, false, stride, at(offsetof(ShaderVertex, uv)));
    glVertexAttribPointer(Program::TEXTURE_AREA, 4, GL_UNSIGNED_SHORT, true, stride,
                          at(offsetof(ShaderVertex, texture_area)));
    glVertexAttribPointer(Program::REGION, 4, GL_UNSIGNED_SHORT, true, stride, at(offsetof(ShaderVertex, region)));
    glVertexAttribPointer(Program::AXES, 4, GL_FLOAT, false, stride, at(offsetof(ShaderVertex, x_axis)));
    glVertexAttribPointer(Program::FLAGS, 1, GL_FLOAT, false, stride, at(offsetof(ShaderVertex, flags)));
    for (int i = 0; i < input_vectors; i++)
        glVertexAttribPointer(GLuint(Program::FIRST_INPUT + i), 4, GL_FLOAT, false, stride,
                              at(sizeof(ShaderVertex) + size_t(i) * 16));
}

void set_blending(bool multiply) {
    if (multiply)
        glBlendFuncSeparate(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE);
    else
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

// Draws the batches of a pass one after the other. Most settings of OpenGL are changed only if the batch needs others
// than the batch before it.
class PassDrawer {
public:
    PassDrawer(const Pass& pass, double time) : _pass(pass), _time(time) {}

    void draw() {
        _readers = std::count_if(_pass.batches.begin(), _pass.batches.end(),
                                 [this](const Batch& batch) { return _reads_whole_screen(batch); });
        _bind_target();
        glViewport(0, 0, _pass.width, _pass.height);
        if (_pass.clears) {
            Color clear = _pass.clear;
            glClearColor(clear.r * clear.a, clear.g * clear.a, clear.b * clear.a, clear.a);
            glClear(GL_COLOR_BUFFER_BIT);
        }
        for (const Batch& batch : _pass.batches)
            _draw(batch);
        _set_opaque(false);
    }

private:
    static ShaderProgram::Variant& _compiled(ShaderProgram& program, const Batch& batch) {
        ShaderProgram::Variant& variant = batch.own_texture ? program.for_own_textures : program.for_pages;
        if (!variant.was_tried) {
            program.compile(variant);
            late_shaders++;
        }
        return variant;
    }

    bool _reads_whole_screen(const Batch& batch) const {
        return !_pass.view && batch.material && batch.material->program->reads_whole_screen &&
               _compiled(*batch.material->program, batch).id;
    }

    void _bind_target() {
        if (_pass.view)
            bind_view(*_pass.view);
        else if (_readers)
            bind_frame_buffer(screen_images[_readers % 2], _pass.width, _pass.height);
        else
            glBindFramebuffer(GL_FRAMEBUFFER, GLuint(screen_buffer));
    }

    void _draw(const Batch& batch) {
        ShaderProgram* program = batch.letters ? glyphs_program : plain_program;
        if (batch.material)
            program = batch.material->program.get();
        ShaderProgram::Variant* variant = &_compiled(*program, batch);
        bool is_broken = !variant->id;  // the shader has an error (see the log): draw without the material
        if (is_broken)
            variant = &_compiled(*plain_program, batch);
        bool has_material = batch.material && !is_broken;
        _use(*variant, has_material);
        bool covers_screen = _reads_whole_screen(batch);
        if (has_material) {
            set_inputs(*variant, *batch.material);
            if (covers_screen) {
                bind_to_unit(ShaderProgram::SCREEN_UNIT, screen_images[_readers % 2].texture);
                _readers--;
                _bind_target();
            } else if (program->reads_screen) {
                copy_screen(_pass.width, _pass.height, _pass.view);
            }
            _own_texture = 0;  // the calls above may have bound other textures
            _pages_are_bound = false;
        }
        _bind_texture(batch);
        if (_multiply != int(batch.multiply)) {
            _multiply = batch.multiply;
            set_blending(batch.multiply);
        }
        _set_opaque(batch.opaque || covers_screen);
        for (uint32_t done = 0; done < batch.quads; done += MAX_QUADS) {
            uint32_t quads = std::min(batch.quads - done, uint32_t(MAX_QUADS));
            set_attributes(batch.offset + size_t(done) * 4 * size_t(program->vertex_size()), *program);
            glDrawElements(GL_TRIANGLES, GLsizei(quads * 6), GL_UNSIGNED_SHORT, nullptr);
        }
    }

    void _use(const ShaderProgram::Variant& variant, bool has_material) {
        if (_variant == &variant)
            return;
        _variant = &variant;
        glUseProgram(variant.id);
        bool flipped = !_pass.view;  // the first row of the screen is its lowest one; that of a view is its highest one
        float scale_x = 2.f / float(_pass.width), scale_y = 2.f / float(_pass.height);
        glUniform4f(variant.view, scale_x, flipped ? -scale_y : scale_y, -1, flipped ? 1 : -1);
        if (!has_material)
            return;
        const Transform& world = _pass.to_world;
        glUniform4f(variant.world_axes, world.x.x, world.x.y, world.y.x, world.y.y);
        glUniform2f(variant.world_origin, world.origin.x, world.origin.y);
        glUniform1f(variant.time, float(_time));
        glUniform2f(variant.size, float(_pass.width), float(_pass.height));
        glUniform1f(variant.flip, flipped);
    }

    void _bind_texture(const Batch& batch) {
        if (!batch.own_texture) {
            if (!_pages_are_bound)
                glBindTexture(GL_TEXTURE_2D_ARRAY, page_array);
            _pages_are_bound = true;
        } else if (!_own_texture || _own_texture != batch.own_texture->own_texture) {
            _own_texture = batch.own_texture->own_texture;
            glBindTexture(GL_TEXTURE_2D, _own_texture);
        }
    }

    void _set_opaque(bool opaque) {
        if (_opaque == opaque)
            return;
        _opaque = opaque;
        if (opaque)
            glDisable(GL_BLEND);
        else
            glEnable(GL_BLEND);
    }

    const Pass& _pass;
    double _time;
    long _readers = 0;  // number of batches that read the whole screen and aren't drawn yet

    // Current settings of OpenGL.
    const ShaderProgram::Variant* _variant = nullptr;
    GLuint _own_texture = 0;
    bool _pages_are_bound = false;
    int _multiply = -1;  // 0 or 1; -1: unknown
    bool _opaque = false;
};

}  // namespace

bool opengl::is_running() { return running; }

bool opengl::start(std::string& error) {
    const char* version = reinterpret_cast<const char*>(glGetString(GL_VERSION));
    if (!version) {
        error = "没有可用的图形环境（需要 OpenGL ES 3.0）";
        return false;
    }
    running = true;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &screen_buffer);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glDisable(GL_DITHER);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glGenVertexArrays(1, &vertex_array);
    glBindVertexArray(vertex_array);
    glGenBuffers(1, &vertex_buffer);
    glGenBuffers(1, &index_buffer);
    std::vector<uint16_t> indices;  // for each quad, the corners of two triangles
    indices.reserve(size_t(MAX_QUADS) * 6);
    for (int i = 0; i < MAX_QUADS; i++)
        for (int corner : {0, 1, 2, 0, 2, 3})
            indices.push_back(uint16_t(i * 4 + corner));
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, index_buffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * 2), indices.data(), GL_STATIC_DRAW);
    glBindBuffer(GL_ARRAY_BUFFER, vertex_buffer);
    for (int i = ShaderProgram::POSITION; i <= ShaderProgram::COLOR; i++)
        glEnableVertexAttribArray(GLuint(i));
    if (!plain_program) {
        plain_program = new ShaderProgram;
        plain_program->name = "plain";
        plain_program->has_material = false;
        glyphs_program = new ShaderProgram(*plain_program);
        glyphs_program->name = "letters";
        glyphs_program->draws_glyphs = true;
    }
    plain_program->compile(plain_program->for_pages);
    plain_program->compile(plain_program->for_own_textures);
    glyphs_program->compile(glyphs_program->for_pages);
    if (!plain_program->for_pages.id || !plain_program->for_own_textures.id || !glyphs_program->for_pages.id) {
        error = "图形驱动不可用：着色器无法编译";
        stop();
        return false;
    }
    return true;
}

void opengl::stop() {
    if (!running)
        return;
    for (View::Target* target : std::exchange(view_targets, {}))
        delete_target(*target);
    auto delete_programs = [](ShaderProgram& program) {
        glDeleteProgram(program.for_pages.id);
        glDeleteProgram(program.for_own_textures.id);
        program.for_pages = program.for_own_textures = {};
    };
    for (const Material::Data* material : all_materials())
        delete_programs(*material->program);
    delete_programs(*plain_program);
    delete_programs(*glyphs_program);
    for (GlyphTexture& texture : glyph_textures) {
        glDeleteTextures(1, &texture.id);
        texture = {};
    }
    for (FrameBuffer& buffer : screen_images) {
        glDeleteTextures(1, &buffer.texture);
        glDeleteFramebuffers(1, &buffer.id);
        buffer = {};
    }
    glDeleteTextures(1, &screen_copy.id);
    screen_copy = {};
    glDeleteTextures(1, &page_array);
    page_array = 0;
    allocated_pages = 0;
    glDeleteBuffers(1, &vertex_buffer);
    glDeleteBuffers(1, &index_buffer);
    glDeleteVertexArrays(1, &vertex_array);
    running = false;
}

std::string opengl::name() {
    const char* name = running ? reinterpret_cast<const char*>(glGetString(GL_RENDERER)) : nullptr;
    return name ? name : "";
}

uint32_t opengl::make_texture(int width, int height, const uint8_t* pixels, bool smooth) {
    GLuint texture = 0;
    if (!running)
        return 0;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    set_filter(smooth);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    return texture;
}

void opengl::update_texture(uint32_t texture, int x, int y, int width, int height, const uint8_t* pixels) {
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

void opengl::delete_texture(uint32_t texture) {
    if (running && texture)
        glDeleteTextures(1, &texture);
}

void opengl::upload_to_page(int page, int x, int y, int width, int height, const uint8_t* pixels) {
    allocate_pages(page + 1);
    glBindTexture(GL_TEXTURE_2D_ARRAY, page_array);
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, x, y, page, width, height, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

void opengl::upload_glyphs(int width, int height, const uint8_t* pixels, const std::vector<bool>& changed_bands) {
    constexpr int BAND = glyph_sheet::BAND;
    for (GlyphTexture& texture : glyph_textures) {
        texture.outdated_bands.resize(changed_bands.size());
        for (size_t i = 0; i < changed_bands.size(); i++)
            texture.outdated_bands[i] = texture.outdated_bands[i] || changed_bands[i];
    }
    std::swap(glyph_textures[0], glyph_textures[1]);
    GlyphTexture& texture = glyph_textures[0];
    glActiveTexture(GL_TEXTURE0 + ShaderProgram::GLYPHS_UNIT);
    if (texture.height != height) {  // the texture is new, or the sheet has grown
        glDeleteTextures(1, &texture.id);
        glGenTextures(1, &texture.id);
        glBindTexture(GL_TEXTURE_2D, texture.id);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, width, height, 0, GL_RED, GL_UNSIGNED_BYTE, nullptr);
        set_filter(false);
        std::fill_n(texture.outdated_bands.begin(), texture.height / BAND, true);
        texture.height = height;
    }
    glBindTexture(GL_TEXTURE_2D, texture.id);
    for (int y = 0; y < height; y += BAND)
        if (texture.outdated_bands[size_t(y / BAND)])
            glTexSubImage2D(GL_TEXTURE_2D, 0, 0, y, width, BAND, GL_RED, GL_UNSIGNED_BYTE,
                            pixels + size_t(y) * size_t(width));
    texture.outdated_bands.assign(changed_bands.size(), false);
    glActiveTexture(GL_TEXTURE0);
}

void opengl::delete_target(View::Target& target) {
    if (!running || !target.frame_buffer)
        return;
    std::erase(view_targets, &target);
    glDeleteFramebuffers(1, &target.frame_buffer);
    target.frame_buffer = 0;
    if (Texture::Data* texture = target.texture.data()) {
        glDeleteTextures(1, &texture->own_texture);
        texture->own_texture = 0;
    }
}

void opengl::upload_vertices(const VertexBuffer& vertices) {
    glBindVertexArray(vertex_array);
    glBindBuffer(GL_ARRAY_BUFFER, vertex_buffer);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size()), vertices.data(), GL_STREAM_DRAW);
    glEnable(GL_BLEND);
}

void opengl::draw(const Pass& pass, double time) { PassDrawer(pass, time).draw(); }

void opengl::finish() {
    if (running)
        glFinish();
}

Image opengl::read_pixels(const View::Target* view, int width, int height) {
    if (!running || (view && !view->frame_buffer))
        return {};
    Image image(width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, view ? view->frame_buffer : GLuint(screen_buffer));
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, image.bytes());
    glBindFramebuffer(GL_FRAMEBUFFER, GLuint(screen_buffer));
    if (view)
        return image;
    size_t row = size_t(width) * 4;
    for (int y = 0; y < height / 2; y++)  // swaps the rows, because OpenGL returns the lowest one first
        std::swap_ranges(image.bytes() + size_t(y) * row, image.bytes() + size_t(y + 1) * row,
                         image.bytes() + size_t(height - 1 - y) * row);
    for (size_t i = 3; i < size_t(height) * row; i += 4)
        image.bytes()[i] = 255;
    return image;
}

// Some drivers finish compiling a shader only when something is drawn with it, and do it again for another kind of
// texture or target. So draw_first() draws something invisible with it. These are the properties that matter.
struct FirstDrawing {
    int size = 5;  // width and height of the texture in px: drivers may treat powers of two in another way
    bool smooth = false;
    bool on_screen = false;  // false: into a view
};
static void draw_first(ShaderProgram& program, ShaderProgram::Variant& variant, const Material::Data* material,
                       FirstDrawing kind) {
    GLuint texture = opengl::make_texture(kind.size, kind.size, nullptr, kind.smooth);
    FrameBuffer view;
    if (!kind.on_screen)
        bind_frame_buffer(view, kind.size, kind.size);
    glViewport(0, 0, kind.size, kind.size);
    static VertexBuffer vertices;
    size_t size = size_t(program.vertex_size()) * 4;
    vertices.shrink(0);
    std::memset(vertices.add(size), 0, size);  // a quad without an area
    opengl::upload_vertices(vertices);
    set_blending(program.multiply);
    set_attributes(0, program);
    for (int unit : {3, 2, 1, 0})
        bind_to_unit(unit, texture);
    glBindTexture(GL_TEXTURE_2D_ARRAY, page_array);
    if (!variant.was_tried)
        program.compile(variant);
    if (variant.id) {
        glUseProgram(variant.id);
        if (material)
            set_inputs(variant, *material);
        glDrawElements(GL_TRIANGLES, 6, GL_UNSIGNED_SHORT, nullptr);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, GLuint(screen_buffer));
    glDeleteFramebuffers(1, &view.id);
    glDeleteTextures(1, &view.texture);
    glDeleteTextures(1, &texture);
}

// Compiles only one variant of the shader, because each takes memory: most materials are used either only for images on
// pages or only for other textures.
void opengl::compile(const Material::Data& material) {
    ShaderProgram& program = *material.program;
    ShaderProgram::Variant& variant = program.large ? program.for_own_textures : program.for_pages;
    if (running && !variant.was_tried)
        draw_first(program, variant, &material, {});
}

void opengl::compile_plain_shaders() {
    constexpr FirstDrawing KINDS[] = {
        {.size = 8},                          // a power of two
        {.size = 5},                          // not a power of two
        {.smooth = true, .on_screen = true},  // a smooth image, drawn directly on the screen
    };
    for (FirstDrawing kind : KINDS)
        if (running)
            draw_first(*plain_program, plain_program->for_own_textures, nullptr, kind);
}

int opengl::take_late_shaders() { return std::exchange(late_shaders, 0); }
