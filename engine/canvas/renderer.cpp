#include "engine/canvas/renderer.h"

#include "engine/canvas/rendering/batcher.h"
#include "engine/canvas/rendering/draw_list.h"
#include "engine/canvas/rendering/glyph_sheet.h"
#include "engine/canvas/rendering/opengl.h"
#include "engine/canvas/rendering/shader_program.h"
#include "engine/canvas/rendering/texture_pages.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"

#include <chrono>

struct Renderer::State {
    bool running = false;
    int width = 1280, height = 720;  // device pixels
    Figures figures;
    DrawList list;
    Batcher batcher;
    std::vector<DrawList::Range> view_ranges;                   // for each view, its part of `list`
    std::vector<std::pair<int, DrawList::Range>> layer_ranges;  // for each layer, its number and its part of `list`
    std::vector<Pass> passes;       // one for each view, in the order of `view_ranges`, and one for the screen
    std::vector<Pass> last_passes;  // those of the last frame
    VertexBuffer last_vertices;
    bool vertices_are_uploaded = false;
    size_t compiled_materials = 0;  // index of the next one to compile, among those registered with `Material::early`
    double time = 0;                // time of materials and animated tiles, s; stops in pause
    int64_t last_draw = 0;          // `Clock::us()` when the last frame was drawn

    double scale() const { return std::min(width / 640.0, height / 360.0); }
    void prepare();
    void list_layer(const Layer& layer, const Node& top);
    void list_view(View& view);
    Pass& new_pass(size_t number);
    void add_to_pass(Pass& pass, DrawList::Range range);
    void draw_pass(Pass& pass);
    bool looks_the_same(const Pass& pass, const Pass& last) const;
    void count_pixels(const Pass& pass);
};

Renderer& Renderer::get() {
    static Renderer* one = new Renderer;
    return *one;
}

Renderer::Renderer() : _state(new State) {}

bool Renderer::start(Kind kind, std::string& error) {
    stop();
    pages::reset();
    glyph_sheet::reset();
    if (kind == GRAPHICS && !opengl::start(error))
        return false;
    _state->running = true;
    _state->compiled_materials = 0;
    _state->time = 0;
    _state->last_draw = Clock::us();
    return true;
}

bool Renderer::restart(std::string& error) {
    double time = _state->time;
    bool started = start(GRAPHICS, error);
    _state->time = time;
    return started;
}

void Renderer::stop() {
    if (!_state->running)
        return;
    opengl::stop();
    pages::reset();
    glyph_sheet::reset();
    _state->last_passes.clear();
    _state->running = false;
}

bool Renderer::running() const { return _state->running; }

void Renderer::set_screen(int width, int height) {
    _state->width = std::max(1, width);
    _state->height = std::max(1, height);
    _state->last_passes.clear();
}

double Renderer::scale() const { return _state->scale(); }
Vec2 Renderer::base_size() const { return Vec2(_state->width, _state->height) / scale(); }
Vec2 Renderer::to_base(Vec2 device) const { return device / scale(); }
Vec2 Renderer::to_device(Vec2 base) const { return base * scale(); }

bool Renderer::draw() {
    State& s = *_state;
    int64_t now = Clock::us();
    if (!tree().paused)
        s.time = std::fmod(s.time + std::clamp(double(now - s.last_draw) / 1e6, 0.0, 0.25), 3600);
    s.last_draw = now;
    s.figures = {};
    auto start = std::chrono::steady_clock::now();
    glyph_sheet::begin_frame();
    Texture::release_unused();
    s.prepare();
    s.figures.tree_ms = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();

    bool images_changed = pages::upload(), glyphs_changed = glyph_sheet::upload();
    if (images_changed || glyphs_changed)
        s.last_passes.clear();  // draws everything again, because the same vertices may now look different
    s.vertices_are_uploaded = false;
    for (Pass& pass : s.passes)
        s.draw_pass(pass);
    for (Pass& pass : s.passes)
        if (View* view = pass.view) {
            view->target().generation = pages::generation();
            if (view->update == View::ONCE)
                view->update = View::NEVER;
        }

    s.figures.pages = pages::count();
    s.figures.late_shaders = opengl::take_late_shaders();
    s.figures.items = int(s.list.entries.size());
    s.figures.quads = s.batcher.quads;
    s.figures.bytes = int64_t(s.batcher.vertices.size());
    bool screen_was_drawn = s.passes.back().is_redrawn;
    std::swap(s.passes, s.last_passes);
    std::swap(s.batcher.vertices, s.last_vertices);
    return screen_was_drawn;
}

// Goes through the tree and fills `passes` with everything that is to be drawn.
void Renderer::State::prepare() {
    list.clear();
    batcher.clear();
    batcher.time = time;
    view_ranges.clear();
    layer_ranges.clear();

    // List the items. While this is done, further layers and views are found in the tree.
    static const Layer* const OUTSIDE = new Layer;  // stands for all items that are in no layer or view
    list_layer(*OUTSIDE, *tree().root());
    for (size_t views = 0, layers = 0; views < list.views.size() || layers < list.layers.size();)
        if (layers < list.layers.size()) {
            const Layer& layer = *list.layers[layers++];
            list_layer(layer, layer);
        } else {
            list_view(*list.views[views++]);
        }

    // Make the batches. If a view is inside of another one, it was found later but must come first, because the
    // outer view can draw texts of the inner one. The screen comes last.
    for (size_t i = view_ranges.size(); i-- > 0;) {
        passes[i].first = batcher.vertices.size();
        batcher.add(list, view_ranges[i], passes[i]);
        passes[i].end = batcher.vertices.size();
    }
    Pass& screen = new_pass(view_ranges.size());
    screen.width = width;
    screen.height = height;
    screen.to_world = Transform::make({}, 0, Vec2(1 / scale(), 1 / scale()));
    std::stable_sort(layer_ranges.begin(), layer_ranges.end(), [](auto& a, auto& b) { return a.first < b.first; });
    screen.first = batcher.vertices.size();
    for (auto& [number, range] : layer_ranges)
        batcher.add(list, range, screen);
    screen.end = batcher.vertices.size();
    passes.resize(view_ranges.size() + 1);
}

// If the layer is visible, adds the visible items below `top` to the list, but not those in other layers or in views.
void Renderer::State::list_layer(const Layer& layer, const Node& top) {
    if (!layer.visible)
        return;
    Transform transform = Transform::make({}, 0, Vec2(scale(), scale())) * layer.transform;
    layer_ranges.push_back({layer.number, list.add_children(top, transform, Vec2(width, height), nullptr)});
}

void Renderer::State::list_view(View& view) {
    if (view.update == View::NEVER && view.target().generation == pages::generation())
        return;
    const Texture::Data& texture = *view.texture().data();
    view.target().texts.clear();
    Transform transform = view.canvas_transform;
    if (view.snap)
        transform.origin = (transform.origin + Vec2(0.5, 0.5)).floor();
    Pass& pass = new_pass(view_ranges.size());
    pass.view = &view;
    pass.width = texture.width;
    pass.height = texture.height;
    pass.to_world = transform.inverse();
    pass.clear = view.opaque ? Color(view.clear, 1) : view.clear;
    pass.clears = view.clears;
    const Node& top = view.source ? *view.source : view;
    view_ranges.push_back(list.add_children(top, transform, Vec2(pass.width, pass.height), &view));
}

// Returns an empty pass. It gets the memory that the batches of an earlier pass have allocated.
Pass& Renderer::State::new_pass(size_t number) {
    if (passes.size() <= number)
        passes.resize(number + 1);
    Pass empty;
    empty.batches.swap(passes[number].batches);
    empty.batches.clear();
    empty.time = time;
    return passes[number] = std::move(empty);
}

// Draws the views that the pass shows, and then the pass itself, if they have changed since the last frame.
void Renderer::State::draw_pass(Pass& pass) {
    if (pass.is_done)
        return;
    pass.is_done = true;
    for (View* view : pass.shown_views)
        for (Pass& other : passes)
            if (other.view == view) {
                draw_pass(other);
                pass.is_redrawn = pass.is_redrawn || other.is_redrawn;
            }
    figures.draw_calls += int(pass.batches.size());
    if (!opengl::is_running())
        return count_pixels(pass);
    auto last = std::find_if(last_passes.begin(), last_passes.end(),
                             [&](const Pass& other) { return other.view == pass.view; });
    if (!pass.is_redrawn && last != last_passes.end() && looks_the_same(pass, *last)) {
        pass.time = last->time;
        return;
    }
    pass.is_redrawn = true;
    if (!vertices_are_uploaded)
        opengl::upload_vertices(batcher.vertices);
    vertices_are_uploaded = true;
    opengl::draw(pass, time);
}

// Returns true if the pass would look the same as in the last frame, like the world under an open menu. A change of the
// time only counts after 45 ms: so animated materials, such as flowing water, are drawn about 20 times a second if
// nothing else moves. The content of the views that the pass shows isn't compared here.
bool Renderer::State::looks_the_same(const Pass& pass, const Pass& last) const {
    constexpr double MAX_AGE = 0.045;  // s
    if (pass.view) {
        const View::Target& target = pass.view->target();
        if (!target.frame_buffer || target.smooth != pass.view->smooth)
            return false;
    }
    if (!pass.clears || last.width != pass.width || last.height != pass.height || last.clear != pass.clear ||
        last.to_world != pass.to_world || last.batches.size() != pass.batches.size() ||
        last.end - last.first != pass.end - pass.first)
        return false;
    bool is_old = std::fabs(time - last.time) > MAX_AGE;
    for (size_t i = 0; i < pass.batches.size(); i++) {
        Batch expected = last.batches[i];
        expected.offset += uint32_t(pass.first - last.first);
        const Material::Data* material = pass.batches[i].material;
        if (pass.batches[i] != expected || (is_old && material && material->program->reads_time))
            return false;
    }
    const uint8_t *vertices = batcher.vertices.data(), *old_vertices = last_vertices.data();
    return std::equal(vertices + pass.first, vertices + pass.end, old_vertices + last.first);
}

void Renderer::State::count_pixels(const Pass& pass) {
    for (const Batch& batch : pass.batches) {
        size_t size = batch.material ? size_t(batch.material->program->vertex_size()) : sizeof(Vertex);
        const uint8_t* quad = batcher.vertices.data() + batch.offset;
        for (uint32_t i = 0; i < batch.quads; i++, quad += 4 * size) {
            auto corner = [&](size_t number) {
                auto* vertex = reinterpret_cast<const Vertex*>(quad + number * size);
                return vertex->position.clamp({}, Vec2(pass.width, pass.height));
            };
            figures.pixels += int64_t(std::fabs((corner(2) - corner(0)).cross(corner(3) - corner(1))) / 2);
        }
    }
}

void Renderer::draw_completely() {
    constexpr int MAX_FRAMES = 50;  // otherwise it might never end: the glyph sheet can be too small for all texts
    for (int i = 0; i == 0 || (glyph_sheet::is_incomplete() && i < MAX_FRAMES); i++) {
        _state->last_passes.clear();
        draw();
    }
}

std::vector<Renderer::ShownText> Renderer::texts() {
    std::vector<Batcher::DrawnText> drawn;
    _state->batcher.texts = &drawn;
    _state->prepare();
    _state->batcher.texts = nullptr;
    std::vector<ShownText> result;
    for (const Batcher::DrawnText& one : drawn)
        result.push_back({one.text, {to_base(one.area.position), to_base(one.area.size)}});
    return result;
}

Image Renderer::read_screen() { return opengl::read_pixels(nullptr, _state->width, _state->height); }

void Renderer::finish() { opengl::finish(); }

bool Renderer::compile_next_shader() {
    if (_state->compiled_materials == 0)
        opengl::compile_plain_shaders();
    Material::Shared next = early_material(_state->compiled_materials++);
    if (next)
        opengl::compile(*next->data());
    return bool(next);
}

const Renderer::Figures& Renderer::figures() const { return _state->figures; }
std::string Renderer::graphics_name() const { return opengl::name(); }
