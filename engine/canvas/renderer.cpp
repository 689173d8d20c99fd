#include "engine/canvas/renderer.h"

#include "engine/canvas/layer.h"
#include "engine/canvas/frame_builder.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"

#include <chrono>

struct Renderer::Body {
    bool running = false;
    int width = 1280, height = 720;
    Figures figures;
    FrameBuilder builder;
    std::vector<Pass> passes;       // that of the screen comes last
    std::vector<Pass> last_passes;  // those of the last frame
    VertexStore last_vertices;
    bool sent = false;  // the vertices of this frame have been uploaded
    size_t warm = 0;    // number of early materials that are compiled
    struct Part {
        size_t first, end, pass;
    };
    std::vector<Part> parts;
    double time = 0;
    int64_t last = 0;

    void build(double scale, std::vector<Batcher::Said>* said);
    Pass& next_pass(size_t number);
    void submit(Pass& pass);
    bool stands(Pass& pass) const;
};

Renderer& Renderer::get() {
    static Renderer* one = new Renderer;
    return *one;
}

Renderer::Renderer() : _body(new Body) {}

bool Renderer::start(Kind kind, std::string& error) {
    stop();
    pages::reset();
    letters::reset();
    if (kind == GRAPHICS && !graphics::start(error))
        return false;
    _body->running = true;
    _body->warm = 0;
    _body->time = 0;  // materials start their animations again
    _body->last = Clock::us();
    return true;
}

bool Renderer::start_anew(std::string& error) {
    double time = _body->time;
    bool well = start(GRAPHICS, error);
    _body->time = time;
    return well;
}

void Renderer::stop() {
    if (!_body->running)
        return;
    graphics::stop();
    pages::reset();
    letters::reset();
    _body->last_passes.clear();
    _body->running = false;
}

bool Renderer::running() const { return _body->running; }

void Renderer::set_screen(int width, int height) {
    _body->width = std::max(1, width);
    _body->height = std::max(1, height);
    _body->last_passes.clear();
}

double Renderer::scale() const { return std::min(_body->width / 640.0, _body->height / 360.0); }
Vec2 Renderer::base_size() const { return Vec2(_body->width, _body->height) / scale(); }
Vec2 Renderer::to_base(Vec2 device) const { return device / scale(); }
Vec2 Renderer::to_device(Vec2 base) const { return base * scale(); }

// Returns an empty pass. Passes are reused, because that keeps the memory of their batches.
Pass& Renderer::Body::next_pass(size_t number) {
    if (passes.size() <= number)
        passes.resize(number + 1);
    Pass& pass = passes[number];
    pass.batches.clear();
    pass.uses.clear();
    pass.done = pass.fresh = false;
    pass.time = time;
    return pass;
}

void Renderer::Body::build(double scale, std::vector<Batcher::Said>* said) {
    builder.clear();
    builder.batcher.time = time;
    builder.batcher.said = said;
    parts.clear();

    // Items outside of all views and layers belong to layer 0. Everything is listed before any vertices are
    // made, because the texts of a view are needed where the view is shown.
    static Layer* const BARE = new Layer;
    builder.layers.push_back(BARE);
    size_t views_done = 0, layers_done = 0;
    std::vector<std::pair<int, Part>> screen;
    while (views_done < builder.views.size() || layers_done < builder.layers.size()) {
        size_t first = builder.drawings.size();
        if (layers_done < builder.layers.size()) {
            Layer* layer = builder.layers[layers_done++];
            if (!layer->visible)
                continue;
            builder.target = Vec2(width, height);
            builder.list(layer == BARE ? tree().root() : layer,
                         Transform::make({}, 0, Vec2(scale, scale)) * layer->transform, false);
            screen.push_back({layer->number, {first, builder.drawings.size(), 0}});
        } else {
            View* view = builder.views[views_done++];
            view->texture();
            if (view->update == View::NEVER && view->body().generation == pages::generation())
                continue;
            view->body().generation = pages::generation();
            Texture::Body& image = *view->body().texture.body();
            Pass& pass = next_pass(parts.size());
            pass.view = view;
            pass.width = image.width;
            pass.height = image.height;
            pass.clear = view->opaque ? Color(view->clear, 1) : view->clear;
            pass.clears = view->clears;
            Transform root = view->canvas_transform;
            if (view->snap)
                root.origin = (root.origin + Vec2(0.5, 0.5)).floor();
            pass.world = root.inverse();
            view->body().words.clear();
            builder.target = Vec2(pass.width, pass.height);
            builder.leaves_out = view->leaves_out ? &view->leaves_out : nullptr;
            builder.list(view->land ? view->land.get() : view, root, view->snap);
            builder.leaves_out = nullptr;
            parts.push_back({first, builder.drawings.size(), parts.size()});
        }
    }
    // Inner views were found last, but their texts are needed first.
    for (size_t i = parts.size(); i-- > 0;) {
        Pass& pass = passes[parts[i].pass];
        pass.first = builder.batcher.vertices.size();
        builder.emit(pass, parts[i].first, parts[i].end);
        pass.end = builder.batcher.vertices.size();
    }
    Pass& pass = next_pass(parts.size());
    pass.view = nullptr;
    pass.clear = BLACK;
    pass.clears = true;
    pass.width = width;
    pass.height = height;
    pass.world = Transform::make({}, 0, Vec2(1 / scale, 1 / scale));
    std::stable_sort(screen.begin(), screen.end(), [](auto& a, auto& b) { return a.first < b.first; });
    pass.first = builder.batcher.vertices.size();
    for (auto& [number, part] : screen)
        builder.emit(pass, part.first, part.end);
    pass.end = builder.batcher.vertices.size();
    passes.resize(parts.size() + 1);
}

// Returns true if the pass would look the same as when it was last drawn, like the world under an open menu.
// The views that it shows have been compared before. If only the time of a material has changed, as on water,
// it is drawn about 20 times a second.
bool Renderer::Body::stands(Pass& pass) const {
    constexpr double FLOWS = 0.045;  // s
    if (!pass.clears ||
        (pass.view && (!pass.view->body().frame_buffer || pass.view->body().smooth != pass.view->smooth)))
        return false;
    auto last =
        std::find_if(last_passes.begin(), last_passes.end(), [&](const Pass& one) { return one.view == pass.view; });
    if (last == last_passes.end() || last->width != pass.width || last->height != pass.height ||
        last->clear != pass.clear || !(last->world == pass.world) || last->batches.size() != pass.batches.size() ||
        last->end - last->first != pass.end - pass.first)
        return false;
    bool flowed = std::fabs(time - last->time) > FLOWS;
    for (size_t i = 0; i < pass.batches.size(); i++) {
        const Batch &now = pass.batches[i], &then = last->batches[i];
        if (now.offset - pass.first != then.offset - last->first || now.quads != then.quads || now.own != then.own ||
            now.material != then.material || now.version != then.version || now.multiply != then.multiply ||
            now.solid != then.solid || now.letters != then.letters ||
            (now.material && now.material->program->reads_time && flowed))
            return false;
    }
    const uint8_t* vertices = builder.batcher.vertices.data();
    if (!std::equal(vertices + pass.first, vertices + pass.end, last_vertices.data() + last->first))
        return false;
    pass.time = last->time;
    return true;
}

// Draws a pass, after the views that it shows.
void Renderer::Body::submit(Pass& pass) {
    if (pass.done)
        return;
    pass.done = true;
    for (View* view : pass.uses)
        for (Pass& other : passes)
            if (other.view == view) {
                submit(other);
                pass.fresh = pass.fresh || other.fresh;
            }
    figures.draw_calls += int(pass.batches.size());
    if (graphics::on()) {
        pass.fresh = pass.fresh || !stands(pass);
        if (pass.fresh) {
            if (!std::exchange(sent, true))
                graphics::begin(builder.batcher.vertices);
            graphics::draw(pass, time);
        }
        return;
    }
    for (const Batch& batch : pass.batches) {
        size_t stride = batch.material ? size_t(batch.material->program->stride()) : sizeof(Vertex);
        const uint8_t* quad = builder.batcher.vertices.data() + batch.offset;
        for (uint32_t i = 0; i < batch.quads; i++, quad += 4 * stride) {
            auto corner = [&](size_t k) {
                auto* v = reinterpret_cast<const Vertex*>(quad + k * stride);
                return Vec2(std::clamp(v->x, 0.f, float(pass.width)), std::clamp(v->y, 0.f, float(pass.height)));
            };
            figures.pixels += int64_t(std::fabs((corner(2) - corner(0)).cross(corner(3) - corner(1))) / 2);
        }
    }
}

bool Renderer::draw() {
    Body& b = *_body;
    int64_t now = Clock::us();
    if (!tree().paused)
        b.time = std::fmod(b.time + std::clamp(double(now - b.last) / 1e6, 0.0, 0.25), 3600);
    b.last = now;
    b.figures = {};
    auto start = std::chrono::steady_clock::now();
    letters::begin_frame();
    Texture::release_unused();
    b.build(scale(), nullptr);
    b.figures.tree_ms = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    bool new_images = pages::upload(), new_letters = letters::upload();
    if (new_images || new_letters)
        b.last_passes.clear();
    b.sent = false;
    for (Pass& pass : b.passes)
        b.submit(pass);
    for (Pass& pass : b.passes)
        if (pass.view && pass.view->update == View::ONCE)
            pass.view->update = View::NEVER;
    b.figures.pages = pages::count();
    b.figures.late = graphics::take_late();
    b.figures.items = int(b.builder.drawings.size());
    b.figures.quads = b.builder.batcher.quads;
    b.figures.bytes = int64_t(b.builder.batcher.vertices.size());
    bool fresh = b.passes.back().fresh;
    std::swap(b.passes, b.last_passes);
    std::swap(b.builder.batcher.vertices, b.last_vertices);
    return fresh;
}

void Renderer::draw_anew() {
    constexpr int MOST = 50;  // tries; more letters than the sheet can hold would always be missing
    for (int i = 0; i == 0 || (letters::missing() && i < MOST); i++) {
        _body->last_passes.clear();
        draw();
    }
}

std::vector<Renderer::Words> Renderer::words() {
    std::vector<Batcher::Said> said;
    _body->build(scale(), &said);
    std::vector<Words> result;
    for (const Batcher::Said& one : said)
        result.push_back({one.text, {to_base(one.area.position), to_base(one.area.size)}});
    return result;
}

Image Renderer::read_screen() { return graphics::read(nullptr, _body->width, _body->height); }

void Renderer::finish() { graphics::finish(); }

bool Renderer::warm_up() {
    if (_body->warm == 0)
        graphics::compile_plain();
    Material::Shared next = early_material(_body->warm++);
    if (next)
        graphics::compile(*next->body());
    return bool(next);
}

const Renderer::Figures& Renderer::figures() const { return _body->figures; }
std::string Renderer::graphics_name() const { return graphics::name(); }
