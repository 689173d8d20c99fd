#include "engine/canvas/graphics.h"

#include "engine/app/log.h"

#include <GLES3/gl3.h>

#include <cstring>

namespace {

using namespace shaders;

bool running = false;
GLint screen_buffer = 0;
GLuint vertex_array = 0, vertex_buffer = 0, index_buffer = 0;
GLuint page_array = 0;
int page_room = 0;
GLuint screen_copy = 0;
int copy_width = 0, copy_height = 0;
bool copy_of_view = false;
struct Beside {  // the screen is drawn here while a material reads all of it
    GLuint texture = 0, frame_buffer = 0;
    int width = 0, height = 0;
} besides[2];
Program* plain = nullptr;    // for items without a shader
Program* written = nullptr;  // the same, for batches with letters
struct LetterSheet {         // used in turns, because the last frame may still be drawn from one
    GLuint texture = 0;
    int height = 0;
    std::vector<bool> behind;  // bands that haven't been uploaded to it yet
} letter_sheets[2];
std::vector<View::Body*> views;  // the views that have a frame buffer
int late = 0;                    // number of shaders compiled while drawing

constexpr int MOST_QUADS = 16384;  // limit of 16-bit indices

void make_room_for_pages(int count) {
    if (count <= page_room)
        return;
    int room = std::max(count, page_room ? page_room + 2 : pages::ROOM);
    GLuint larger = 0;
    glGenTextures(1, &larger);
    glBindTexture(GL_TEXTURE_2D_ARRAY, larger);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, 1, GL_RGBA8, pages::SIZE, pages::SIZE, room);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    if (page_array) {
        GLuint buffer = 0;
        glGenFramebuffers(1, &buffer);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, buffer);
        for (int i = 0; i < page_room; i++) {
            glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, page_array, 0, i);
            glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, i, 0, 0, pages::SIZE, pages::SIZE);
        }
        glBindFramebuffer(GL_READ_FRAMEBUFFER, GLuint(screen_buffer));
        glDeleteFramebuffers(1, &buffer);
        glDeleteTextures(1, &page_array);
    }
    page_array = larger;
    page_room = room;
}

void set_filter(bool smooth) {
    GLint filter = smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
}

void bind_view(View& view) {
    View::Body& body = view.body();
    Texture::Body& texture = *view.texture().body();
    if (!body.frame_buffer || body.width != texture.width || body.height != texture.height) {
        if (!body.frame_buffer) {
            glGenFramebuffers(1, &body.frame_buffer);
            views.push_back(&body);
        }
        if (texture.own)
            glDeleteTextures(1, &texture.own);
        texture.own = graphics::make_texture(texture.width, texture.height, nullptr, view.smooth);
        body.smooth = view.smooth;
        body.width = texture.width;
        body.height = texture.height;
        glBindFramebuffer(GL_FRAMEBUFFER, body.frame_buffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture.own, 0);
    }
    if (body.smooth != view.smooth) {
        glBindTexture(GL_TEXTURE_2D, texture.own);
        set_filter(body.smooth = view.smooth);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, body.frame_buffer);
}

GLuint input_texture(const Texture& texture) {
    Texture::Body* body = texture ? texture.body() : &pages::white();
    if (body->view)
        return body->own;
    if (!body->input) {
        const Image& image = texture ? texture.image() : body->image;
        body->input =
            graphics::make_texture(body->width, body->height, image.empty() ? nullptr : image.bytes(), body->smooth);
    }
    return body->input;
}

void set_inputs(Program::Made& made, const Material::Body& body) {
    bool changed = made.version != body.version;
    made.version = body.version;
    int unit = 2;
    for (size_t i = 0; i < body.inputs.size() && i < made.places.size(); i++) {
        const Material::Body::Input& input = body.inputs[i];
        int place = made.places[i];
        switch (input.kind) {
        case Material::Body::Input::TEXTURE: {
            GLuint name = input_texture(input.texture);
            glActiveTexture(GLenum(GL_TEXTURE0 + unit));
            glBindTexture(GL_TEXTURE_2D, name);
            glActiveTexture(GL_TEXTURE0);
            glUniform1i(place, unit++);
            break;
        }
        case Material::Body::Input::FLOAT:
            if (changed)
                glUniform1f(place, input.value[0]);
            break;
        case Material::Body::Input::VEC2:
            if (changed)
                glUniform2fv(place, 1, input.value);
            break;
        case Material::Body::Input::VEC3:
            if (changed)
                glUniform3fv(place, 1, input.value);
            break;
        case Material::Body::Input::VEC4:
            if (changed)
                glUniform4fv(place, 1, input.value);
            break;
        }
    }
}

void set_attributes(size_t offset, int stride, int inputs) {
    auto at = [&](size_t more) { return reinterpret_cast<const void*>(offset + more); };
    glVertexAttribPointer(AT, 2, GL_FLOAT, false, stride, at(0));
    glVertexAttribPointer(PAGE_UV, 2, GL_UNSIGNED_SHORT, true, stride, at(8));
    glVertexAttribPointer(PAGE, 1, GL_UNSIGNED_SHORT, false, stride, at(12));
    glVertexAttribPointer(COLOR, 4, GL_SHORT, true, stride, at(16));
    bool more = stride > int(sizeof(Vertex));
    for (GLuint slot = UV_PLACE; slot < GLuint(INPUTS + 4); slot++)
        if (more && int(slot) < INPUTS + inputs / 4)
            glEnableVertexAttribArray(slot);
        else
            glDisableVertexAttribArray(slot);
    if (!more)
        return;
    glVertexAttribPointer(UV_PLACE, 4, GL_FLOAT, false, stride, at(offsetof(RichVertex, uv)));
    glVertexAttribPointer(OWN, 4, GL_UNSIGNED_SHORT, true, stride, at(offsetof(RichVertex, own)));
    glVertexAttribPointer(REGION, 4, GL_UNSIGNED_SHORT, true, stride, at(offsetof(RichVertex, region)));
    glVertexAttribPointer(BASIS, 4, GL_FLOAT, false, stride, at(offsetof(RichVertex, basis)));
    glVertexAttribPointer(ADD, 1, GL_FLOAT, false, stride, at(offsetof(RichVertex, add)));
    for (int i = 0; i < inputs / 4; i++)
        glVertexAttribPointer(GLuint(INPUTS + i), 4, GL_FLOAT, false, stride, at(sizeof(RichVertex) + size_t(i) * 16));
}

// The copy of a view is RGBA like other textures. With another format, some drivers would compile the shader
// again in the middle of the game.
void copy_screen(int width, int height, bool of_view) {
    if (!screen_copy)
        glGenTextures(1, &screen_copy);
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, screen_copy);
    if (copy_width != width || copy_height != height || copy_of_view != of_view) {
        copy_of_view = of_view;
        copy_width = width;
        copy_height = height;
        glCopyTexImage2D(GL_TEXTURE_2D, 0, of_view ? GL_RGBA : GL_RGB, 0, 0, width, height, 0);
        set_filter(false);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    } else {
        glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 0, 0, width, height);
    }
    glActiveTexture(GL_TEXTURE0);
}

void set_blend(bool multiply) {
    if (multiply)
        glBlendFuncSeparate(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE);
    else
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

void aim_beside(Beside& beside, int width, int height) {
    if (beside.width != width || beside.height != height) {
        glDeleteTextures(1, &beside.texture);
        if (!beside.frame_buffer)
            glGenFramebuffers(1, &beside.frame_buffer);
        beside = {graphics::make_texture(width, height, nullptr, false), beside.frame_buffer, width, height};
        glBindFramebuffer(GL_FRAMEBUFFER, beside.frame_buffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, beside.texture, 0);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, beside.frame_buffer);
}

}  // namespace

void VertexStore::_grow(size_t bytes) {
    _room = std::max(_room * 2, std::max(_size + bytes, size_t(1) << 20));
    _data = static_cast<uint8_t*>(std::realloc(_data, _room));
}

// Empties the buffer. If it has become very large, its memory is released, because only the map of a whole
// land needs that much.
void VertexStore::clear() {
    constexpr size_t USUAL = 2 << 20;
    if (_room > USUAL && _size < USUAL / 2) {
        std::free(_data);
        _data = nullptr;
        _room = 0;
    }
    _size = 0;
}

bool graphics::on() { return running; }

bool graphics::start(std::string& error) {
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
    std::vector<uint16_t> indices;
    indices.reserve(size_t(MOST_QUADS) * 6);
    for (int i = 0; i < MOST_QUADS; i++)
        for (int corner : {0, 1, 2, 0, 2, 3})
            indices.push_back(uint16_t(i * 4 + corner));
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, index_buffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * 2), indices.data(), GL_STATIC_DRAW);
    glBindBuffer(GL_ARRAY_BUFFER, vertex_buffer);
    for (GLuint slot = AT; slot <= GLuint(COLOR); slot++)
        glEnableVertexAttribArray(slot);
    if (!plain) {
        plain = new Program;
        plain->name = "plain";
        plain->bare = true;
        written = new Program(*plain);
        written->name = "letters";
        written->letters = true;
    }
    make(*plain, plain->on_pages, true);
    make(*plain, plain->alone, false);
    make(*written, written->on_pages, true);
    if (!plain->on_pages.id || !plain->alone.id || !written->on_pages.id) {
        error = "图形驱动不可用：着色器无法编译";
        stop();
        return false;
    }
    return true;
}

void graphics::stop() {
    if (!running)
        return;
    for (View::Body* view : views) {
        glDeleteFramebuffers(1, &view->frame_buffer);
        if (view->texture.body()) {
            glDeleteTextures(1, &view->texture.body()->own);
            view->texture.body()->own = 0;
        }
        view->frame_buffer = 0;
    }
    views.clear();
    auto forget = [](Program& program) {
        glDeleteProgram(program.on_pages.id);
        glDeleteProgram(program.alone.id);
        program.on_pages = program.alone = {};
    };
    for (const Material::Body* material : all_materials())
        forget(*material->program);
    forget(*plain);
    forget(*written);
    for (LetterSheet& sheet : letter_sheets) {
        glDeleteTextures(1, &sheet.texture);
        sheet = {};
    }
    glDeleteTextures(1, &page_array);
    glDeleteTextures(1, &screen_copy);
    for (Beside& beside : besides) {
        glDeleteTextures(1, &beside.texture);
        glDeleteFramebuffers(1, &beside.frame_buffer);
        beside = {};
    }
    glDeleteBuffers(1, &vertex_buffer);
    glDeleteBuffers(1, &index_buffer);
    glDeleteVertexArrays(1, &vertex_array);
    page_array = screen_copy = 0;
    page_room = copy_width = copy_height = 0;
    running = false;
}

void graphics::upload_page(int page, int x, int y, int width, int height, const uint8_t* rgba) {
    make_room_for_pages(page + 1);
    glBindTexture(GL_TEXTURE_2D_ARRAY, page_array);
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, x, y, page, width, height, 1, GL_RGBA, GL_UNSIGNED_BYTE, rgba);
}

uint32_t graphics::make_texture(int width, int height, const uint8_t* rgba, bool smooth) {
    GLuint name = 0;
    if (!running)
        return 0;
    glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D, name);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, rgba);
    set_filter(smooth);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    return name;
}

void graphics::change_texture(uint32_t texture, int x, int y, int width, int height, int stride, const uint8_t* rgba) {
    glBindTexture(GL_TEXTURE_2D, texture);
    glPixelStorei(GL_UNPACK_ROW_LENGTH, stride);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, rgba);
    glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
}

void graphics::drop_texture(uint32_t texture) {
    if (running && texture)
        glDeleteTextures(1, &texture);
}

void graphics::set_letters(int width, int height, const uint8_t* cover, const std::vector<bool>& changed) {
    for (LetterSheet& sheet : letter_sheets) {
        sheet.behind.resize(changed.size());
        for (size_t i = 0; i < changed.size(); i++)
            sheet.behind[i] = sheet.behind[i] || changed[i];
    }
    std::swap(letter_sheets[0], letter_sheets[1]);
    LetterSheet& sheet = letter_sheets[0];
    glActiveTexture(GL_TEXTURE0 + shaders::LETTERS_UNIT);
    if (sheet.height != height) {
        glDeleteTextures(1, &sheet.texture);
        glGenTextures(1, &sheet.texture);
        glBindTexture(GL_TEXTURE_2D, sheet.texture);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, width, height, 0, GL_RED, GL_UNSIGNED_BYTE, nullptr);
        set_filter(false);
        std::fill_n(sheet.behind.begin(), sheet.height / letters::BAND, true);  // all that the smaller one had
        sheet.height = height;
    }
    glBindTexture(GL_TEXTURE_2D, sheet.texture);
    for (int y = 0; y < height; y += letters::BAND)
        if (sheet.behind[size_t(y / letters::BAND)])
            glTexSubImage2D(GL_TEXTURE_2D, 0, 0, y, width, letters::BAND, GL_RED, GL_UNSIGNED_BYTE,
                            cover + size_t(y) * size_t(width));
    sheet.behind.assign(changed.size(), false);
    glActiveTexture(GL_TEXTURE0);
}

void graphics::drop_view(View::Body& view) {
    if (!running || !view.frame_buffer)
        return;
    std::erase(views, &view);
    glDeleteFramebuffers(1, &view.frame_buffer);
    if (Texture::Body* texture = view.texture.body()) {
        glDeleteTextures(1, &texture->own);
        texture->own = 0;
    }
}

void graphics::begin(const VertexStore& vertices) {
    glBindVertexArray(vertex_array);
    glBindBuffer(GL_ARRAY_BUFFER, vertex_buffer);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size()), vertices.data(), GL_STREAM_DRAW);
    glEnable(GL_BLEND);
}

void graphics::draw(Pass& pass, double time) {
    bool flipped = !pass.view;  // a view begins with its upper row, the screen with its lower one
    auto made_of = [](Program& program, const Batch& batch) -> Program::Made& {
        Program::Made& made = batch.own ? program.alone : program.on_pages;
        if (!made.tried) {
            make(program, made, !batch.own);
            late++;
        }
        return made;
    };
    auto reads_all = [&](const Batch& batch) {
        Program* program = pass.view || !batch.material ? nullptr : batch.material->program.get();
        return program && program->reads_whole_screen && made_of(*program, batch).id;
    };
    long readers = std::count_if(pass.batches.begin(), pass.batches.end(), reads_all);
    auto aim = [&] {  // after each batch that reads the whole screen, the target changes
        if (pass.view)
            bind_view(*pass.view);
        else if (readers)
            aim_beside(besides[readers % 2], pass.width, pass.height);
        else
            glBindFramebuffer(GL_FRAMEBUFFER, GLuint(screen_buffer));
    };
    aim();
    glViewport(0, 0, pass.width, pass.height);
    if (pass.clears) {
        float a = pass.clear.a;
        glClearColor(pass.clear.r * a, pass.clear.g * a, pass.clear.b * a, a);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    float sx = 2.f / float(pass.width), sy = 2.f / float(pass.height);
    const Program::Made* in_use = nullptr;
    GLuint own = 0;
    bool array = false, solid = false;
    int blend = -1;
    for (const Batch& batch : pass.batches) {
        Program* program = batch.material ? batch.material->program.get() : batch.letters ? written : plain;
        int stride = batch.material ? program->stride() : int(sizeof(Vertex));
        Program::Made* made = &made_of(*program, batch);
        bool broken = !made->id;
        if (broken)  // it couldn't be compiled (see the log): draw it plainly
            made = &made_of(*plain, batch);
        if (made != in_use) {
            in_use = made;
            glUseProgram(made->id);
            glUniform4f(made->view, sx, flipped ? -sy : sy, -1, flipped ? 1 : -1);
            if (batch.material && !broken) {
                glUniform4f(made->world_x, pass.world.x.x, pass.world.x.y, pass.world.y.x, pass.world.y.y);
                glUniform2f(made->world_at, pass.world.origin.x, pass.world.origin.y);
                glUniform1f(made->time, float(time));
                glUniform2f(made->size, float(pass.width), float(pass.height));
                glUniform1f(made->flip, flipped);
            }
        }
        bool covers = reads_all(batch);
        if (batch.material && !broken) {
            set_inputs(*made, *batch.material);
            if (covers) {
                glActiveTexture(GL_TEXTURE1);
                glBindTexture(GL_TEXTURE_2D, besides[readers-- % 2].texture);
                glActiveTexture(GL_TEXTURE0);
                aim();
            } else if (program->reads_screen) {
                copy_screen(pass.width, pass.height, pass.view);
            }
            own = 0;  // other textures were bound for the material
            array = false;
        }
        if (batch.own && (own != batch.own->own || !own)) {
            own = batch.own->own;
            glBindTexture(GL_TEXTURE_2D, own);
        }
        if (!batch.own && !array) {
            glBindTexture(GL_TEXTURE_2D_ARRAY, page_array);
            array = true;
        }
        if (blend != int(batch.multiply)) {
            blend = batch.multiply;
            set_blend(batch.multiply);
        }
        if (solid != (batch.solid || covers)) {
            solid = !solid;
            solid ? glDisable(GL_BLEND) : glEnable(GL_BLEND);
        }
        for (uint32_t done = 0; done < batch.quads; done += MOST_QUADS) {
            uint32_t now = std::min(batch.quads - done, uint32_t(MOST_QUADS));
            set_attributes(batch.offset + size_t(done) * 4 * size_t(stride), stride, broken ? 0 : program->inputs);
            glDrawElements(GL_TRIANGLES, GLsizei(now * 6), GL_UNSIGNED_SHORT, nullptr);
        }
    }
    if (solid)
        glEnable(GL_BLEND);
}

int graphics::take_late() { return std::exchange(late, 0); }

Image graphics::read(const View::Body* view, int width, int height) {
    if (!running || (view && !view->frame_buffer))
        return {};
    Image image(width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, view ? view->frame_buffer : GLuint(screen_buffer));
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, image.bytes());
    glBindFramebuffer(GL_FRAMEBUFFER, GLuint(screen_buffer));
    size_t row = size_t(width) * 4;
    for (int y = 0; !view && y < height / 2; y++)
        std::swap_ranges(image.bytes() + size_t(y) * row, image.bytes() + size_t(y + 1) * row,
                         image.bytes() + size_t(height - 1 - y) * row);
    if (!view)
        for (size_t i = 3; i < size_t(height) * row; i += 4)
            image.bytes()[i] = 255;
    return image;
}

void graphics::finish() {
    if (running)
        glFinish();
}

std::string graphics::name() {
    const char* name = running ? reinterpret_cast<const char*>(glGetString(GL_RENDERER)) : nullptr;
    return name ? name : "";
}

// Drivers finish a shader only when something is drawn with it, and separately for each kind of texture,
// blending and target. So an invisible quad is drawn in advance.
struct First {
    // Size of the texture. Some drivers treat powers of two differently; most textures have other sizes.
    int size = 5;
    bool smooth = false, on_screen = false;  // on_screen: else into a view
};
static void draw_first(Program& program, Program::Made& made, const Material::Body* material, First kind) {
    GLuint own = graphics::make_texture(kind.size, kind.size, nullptr, kind.smooth);
    GLuint target = graphics::make_texture(kind.size, kind.size, nullptr, false), buffer = 0;
    if (!kind.on_screen) {
        glGenFramebuffers(1, &buffer);
        glBindFramebuffer(GL_FRAMEBUFFER, buffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target, 0);
    }
    glViewport(0, 0, kind.size, kind.size);
    static VertexStore nothing;  // never freed
    nothing.cut(0);
    std::memset(nothing.add(size_t(program.stride()) * 4), 0, size_t(program.stride()) * 4);
    graphics::begin(nothing);
    set_blend(program.multiply);
    set_attributes(0, program.stride(), program.inputs);
    for (GLenum unit : {GL_TEXTURE3, GL_TEXTURE2, GL_TEXTURE1, GL_TEXTURE0}) {
        glActiveTexture(unit);
        glBindTexture(GL_TEXTURE_2D, own);
    }
    glBindTexture(GL_TEXTURE_2D_ARRAY, page_array);
    if (!made.tried)
        make(program, made, &made == &program.on_pages);
    if (made.id) {
        glUseProgram(made.id);
        if (material)
            set_inputs(made, *material);
        glDrawElements(GL_TRIANGLES, 6, GL_UNSIGNED_SHORT, nullptr);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, GLuint(screen_buffer));
    glDeleteFramebuffers(1, &buffer);
    glDeleteTextures(1, &target);
    glDeleteTextures(1, &own);
}

// Only one variant of each shader is compiled, because each takes memory. Nearly all materials draw only from
// pages, or only from other textures.
void graphics::compile(const Material::Body& material) {
    Program& program = *material.program;
    Program::Made& made = program.large ? program.alone : program.on_pages;
    if (running && !made.tried)
        draw_first(program, made, &material, {});
}

void graphics::compile_plain() {
    constexpr First KINDS[] = {
        {.size = 8},                          // ground of the lands
        {.size = 5},                          // ground of the bosses' painted arenas
        {.smooth = true, .on_screen = true},  // red edge of the screen when the hero is hit
    };
    for (First kind : KINDS)
        if (running)
            draw_first(*plain, plain->alone, nullptr, kind);
}
