#include "engine/canvas/renderer.h"

#include "engine/canvas/batcher.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"

#include <chrono>
#include <cstring>

// Walks the tree and lists all drawings in their order: as the nodes stand, with behind_parent,
// y_sort and then z minded.
class FrameBuilder {
public:
    struct Inherited {
        Transform at;
        Color tint;
        const Material* material = nullptr;
        int z = 0;
        int clip = 0;
    };
    Batcher batcher;
    std::vector<Drawing> drawings;
    std::vector<View*> views;
    std::vector<Layer*> layers;

    void clear() {
        drawings.clear();
        views.clear();
        layers.clear();
        batcher.clips.assign(1, Rect());
        batcher.vertices.cut(0);
        batcher.quads = 0;
    }

    // All below a node, for one target. Views and layers met on the way wait for their turn.
    void list(Node* top, const Transform& root, bool snap) {
        _root = root;
        _snap = snap;
        Inherited start;
        start.at = root;
        _first = drawings.size();
        _lowest = _highest = 0;
        _ordered = true;
        for (Node* child : top->children())
            _visit(child, start);
        if (!_ordered)
            _sort_by_z();
    }

    void emit(Pass& pass, size_t first, size_t end) {
        batcher.begin(pass);
        for (size_t i = first; i < end; i++)
            batcher.draw(drawings[i]);
    }

private:
    struct Unit {                   // what is sorted by y as one
        float y;
        int order;
        CanvasItem* item;
        size_t state;               // place of what it inherits
        int part;                   // a tile of a layer; -1: with its children, -2: without
    };

    Inherited _enter(const CanvasItem& item, const Inherited& from) const {
        Inherited own;
        Transform t = item.transform();
        const Transform& above = item.top_level ? _root : from.at;
        own.at.x.x = above.x.x * t.x.x + above.y.x * t.x.y;
        own.at.x.y = above.x.y * t.x.x + above.y.y * t.x.y;
        own.at.y.x = above.x.x * t.y.x + above.y.x * t.y.y;
        own.at.y.y = above.x.y * t.y.x + above.y.y * t.y.y;
        float x = above.x.x * t.origin.x + above.y.x * t.origin.y, y = above.x.y * t.origin.x + above.y.y * t.origin.y;
        // Each item stands on whole pixels relative to its parent: the parts of a body that moves don't tremble.
        own.at.origin.x = above.origin.x + (_snap ? std::floor(x + 0.5f) : x);
        own.at.origin.y = above.origin.y + (_snap ? std::floor(y + 0.5f) : y);
        own.tint.r = from.tint.r * item.modulate.r;
        own.tint.g = from.tint.g * item.modulate.g;
        own.tint.b = from.tint.b * item.modulate.b;
        own.tint.a = from.tint.a * item.modulate.a;
        own.material = item.material ? item.material.get() : item.inherit_material ? from.material : nullptr;
        own.z = item.z_relative ? from.z + item.z : item.z;
        own.clip = from.clip;
        return own;
    }

    void _show(CanvasItem& item, Inherited& own, int part = -1) {
        if (item._stale || (item._canvas && item._canvas->body().generation != pages::generation()))
            _redraw(item);
        bool has_picture = item._look != Node::ITEM || item._canvas;
        if (has_picture && (own.tint.a > 0 || own.material)) {
            if (!drawings.empty() && drawings.size() > _first && drawings.back().z > own.z)
                _ordered = false;
            _lowest = std::min(_lowest, own.z);
            _highest = std::max(_highest, own.z);
            drawings.push_back({&item, own.at, own.tint, own.material, int16_t(own.z), uint16_t(own.clip), part});
        }
        if (item.clip)
            own.clip = _cut(item._clip_area(), own);
    }

    void _redraw(CanvasItem& item) {
        item._stale = false;
        if (item._canvas) {
            item._canvas->body().clear();
            item._draw(*item._canvas);
            return;
        }
        if (!_spare)
            _spare = std::make_unique<Canvas>();
        _spare->body().clear();
        item._draw(*_spare);
        if (!_spare->body().empty())
            item._canvas = std::move(_spare);
    }

    int _cut(Rect area, const Inherited& own) {
        Vec2 a = own.at * area.position, b = own.at * area.end();
        Vec2 low{std::min(a.x, b.x), std::min(a.y, b.y)}, high{std::max(a.x, b.x), std::max(a.y, b.y)};
        Rect clip(low, high - low);
        if (own.clip)
            clip = clip.cut(batcher.clips[size_t(own.clip)]);
        if (batcher.clips.size() >= 65535)
            return own.clip;
        batcher.clips.push_back(clip);
        return int(batcher.clips.size()) - 1;
    }

    void _visit(Node* node, const Inherited& from) {
        switch (node->_look) {
        case Node::UNSEEN:
            for (Node* child : node->children())
                _visit(child, from);
            return;
        case Node::VIEW: views.push_back(static_cast<View*>(node)); return;
        case Node::LAYER: layers.push_back(static_cast<Layer*>(node)); return;
        default: break;
        }
        auto& item = static_cast<CanvasItem&>(*node);
        if (!item._visible)
            return;
        Inherited own = _enter(item, from);
        size_t mine = drawings.size();
        _show(item, own);
        if (!item.children().empty())
            _children(item, own, mine);
    }

    void _children(CanvasItem& item, const Inherited& own, size_t mine) {
        if (item.y_sort)
            return _sorted(item, own);
        for (Node* child : item.children()) {
            size_t before = drawings.size();
            _visit(child, own);
            if (child->_look != Node::UNSEEN && child->_look < Node::VIEW && static_cast<CanvasItem*>(child)->behind_parent) {
                std::rotate(drawings.begin() + long(mine), drawings.begin() + long(before), drawings.end());
                mine += drawings.size() - before;
            }
        }
    }

    void _gather(Node& parent, const Inherited& own, std::vector<Unit>& units) {
        for (Node* child : parent.children()) {
            if (child->_look == Node::UNSEEN) {
                _gather(*child, own, units);
                continue;
            }
            if (child->_look >= Node::VIEW) {
                _visit(child, own);
                continue;
            }
            auto& item = static_cast<CanvasItem&>(*child);
            if (!item._visible)
                continue;
            Inherited mine = _enter(item, own);
            size_t state = _states.size();
            _states.push_back(mine);
            if (item._look == Node::TILES && static_cast<TileLayer&>(item).sorted) {
                _gather_tiles(static_cast<TileLayer&>(item), mine, state, units);
                continue;
            }
            Vec2 at = item.transform().origin;
            float y = item.top_level ? mine.at.origin.y : own.at.x.y * at.x + own.at.y.y * at.y + own.at.origin.y;
            units.push_back({y, int(units.size()), &item, state, item.y_sort ? -2 : -1});
            if (item.y_sort)
                _gather(item, mine, units);
        }
    }

    void _gather_tiles(TileLayer& layer, const Inherited& own, size_t state, std::vector<Unit>& units) {
        const TileLayer::Body& body = layer.body();
        float cell = float(layer.cell), tall = own.at.y.y * cell;
        if (tall <= 0)
            return;
        Transform back = own.at.inverse();
        Vec2 low = back * Vec2(), high = back * target;
        int left = std::max(body.left, int(std::floor(low.x / cell))), right = std::min(body.left + body.width - 1, int(high.x / cell));
        int top = std::max(body.top, int(std::floor(low.y / cell))), bottom = std::min(body.top + body.height - 1, int(high.y / cell));
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++) {
                const TileLayer::Body::Tile& tile = *body.at(x, y);
                if (tile.x < 0)
                    continue;
                float line = size_t(tile.y) < body.sort_rows.size() ? body.sort_rows[size_t(tile.y)] : 0;
                float at = own.at.origin.y + (float(y) * cell + line) * own.at.y.y;
                units.push_back({at, int(units.size()), &layer, state, (y - body.top) * body.width + x - body.left});
            }
    }

    void _sorted(CanvasItem& item, const Inherited& own) {
        size_t first_state = _states.size();
        if (_unit_lists.size() <= _depth)
            _unit_lists.resize(_depth + 1);
        std::vector<Unit> units = std::move(_unit_lists[_depth++]);
        units.clear();
        _gather(item, own, units);
        std::sort(units.begin(), units.end(), [](const Unit& a, const Unit& b) { return a.y != b.y ? a.y < b.y : a.order < b.order; });
        for (const Unit& unit : units) {
            Inherited state = _states[unit.state];
            size_t mine = drawings.size();
            _show(*unit.item, state, std::max(-1, unit.part));
            if (unit.part == -1 && !unit.item->children().empty())
                _children(*unit.item, state, mine);
        }
        _states.resize(first_state);
        _unit_lists[--_depth] = std::move(units);
    }

    void _sort_by_z() {
        size_t count = drawings.size() - _first;
        _starts.assign(size_t(_highest - _lowest) + 2, 0);
        for (size_t i = _first; i < drawings.size(); i++)
            _starts[size_t(drawings[i].z - _lowest) + 1]++;
        for (size_t i = 1; i < _starts.size(); i++)
            _starts[i] += _starts[i - 1];
        _by_z.resize(count);
        for (size_t i = _first; i < drawings.size(); i++)
            _by_z[_starts[size_t(drawings[i].z - _lowest)]++] = drawings[i];
        std::copy(_by_z.begin(), _by_z.end(), drawings.begin() + long(_first));
    }

public:
    Vec2 target;                    // px

private:
    Transform _root;
    bool _snap = false, _ordered = true;
    int _lowest = 0, _highest = 0;
    size_t _first = 0, _depth = 0;
    std::unique_ptr<Canvas> _spare;
    std::vector<Inherited> _states;
    std::vector<std::vector<Unit>> _unit_lists;
    std::vector<uint32_t> _starts;
    std::vector<Drawing> _by_z;
};

struct Renderer::Body {
    bool running = false;
    int width = 1280, height = 720;
    Figures figures;
    FrameBuilder builder;
    std::vector<Pass> passes;               // the screen's comes last
    std::vector<Pass> last_passes;          // as they were drawn before
    VertexStore last_vertices;
    double last_time = -1;
    bool sent = false;                      // the graphics have this frame's vertices
    struct Part { size_t first, end, pass; };
    std::vector<Part> parts;
    double time = 0;
    int64_t last = 0;

    void build(double scale, std::vector<Batcher::Said>* said);
    Pass& next_pass(size_t number);
    void submit(Pass& pass);
    bool stands(const Pass& pass) const;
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
    return true;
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

// Batches keep their room from frame to frame.
Pass& Renderer::Body::next_pass(size_t number) {
    if (passes.size() <= number)
        passes.resize(number + 1);
    Pass& pass = passes[number];
    pass.batches.clear();
    pass.uses.clear();
    pass.done = pass.fresh = false;
    return pass;
}

void Renderer::Body::build(double scale, std::vector<Batcher::Said>* said) {
    builder.clear();
    builder.batcher.time = time;
    builder.batcher.said = said;
    parts.clear();

    // What stands outside of all views and layers belongs to the layer 0. All is listed first,
    // since a view's words are needed where the view is shown.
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
            builder.list(layer == BARE ? tree().root() : layer, Transform::make({}, 0, Vec2(scale, scale)) * layer->transform, false);
            screen.push_back({layer->number, {first, builder.drawings.size(), 0}});
        } else {
            View* view = builder.views[views_done++];
            view->texture();
            if (view->update == View::NEVER && view->body().generation == pages::generation())
                continue;
            view->body().generation = pages::generation();
            Texture::Body& picture = *view->body().texture.body();
            Pass& pass = next_pass(parts.size());
            pass.view = view;
            pass.width = picture.width;
            pass.height = picture.height;
            pass.clear = view->opaque ? Color(view->clear, 1) : view->clear;
            pass.clears = view->clears;
            Transform root = view->canvas_transform;
            if (view->snap)
                root.origin = (root.origin + Vec2(0.5, 0.5)).floor();
            pass.world = root.inverse();
            view->body().words.clear();
            builder.target = Vec2(pass.width, pass.height);
            builder.list(view, root, view->snap);
            parts.push_back({first, builder.drawings.size(), parts.size()});
        }
    }
    // Inner views have been found last: their words are needed first.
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

// Whether its last picture would come out the same: under an open menu the world stands still. What it shows
// and uses has been looked at before.
bool Renderer::Body::stands(const Pass& pass) const {
    if (!pass.clears || (pass.view && (!pass.view->body().frame_buffer || pass.view->body().smooth != pass.view->smooth)))
        return false;
    auto last = std::find_if(last_passes.begin(), last_passes.end(), [&](const Pass& one) { return one.view == pass.view; });
    if (last == last_passes.end() || last->width != pass.width || last->height != pass.height || last->clear != pass.clear ||
        !(last->world == pass.world) || last->batches.size() != pass.batches.size() || last->end - last->first != pass.end - pass.first)
        return false;
    for (size_t i = 0; i < pass.batches.size(); i++) {
        const Batch &now = pass.batches[i], &then = last->batches[i];
        if (now.offset - pass.first != then.offset - last->first || now.quads != then.quads || now.own != then.own ||
            now.material != then.material || now.version != then.version || now.multiply != then.multiply || now.solid != then.solid ||
            now.letters != then.letters || (now.material && now.material->program->reads_time && time != last_time))
            return false;
    }
    return std::memcmp(builder.batcher.vertices.data() + pass.first, last_vertices.data() + last->first, pass.end - pass.first) == 0;
}

// First the views whose pictures it shows.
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
    b.build(scale(), nullptr);
    b.figures.tree_ms = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    bool new_pictures = pages::upload(), new_letters = letters::upload();
    if (new_pictures || new_letters)
        b.last_passes.clear();
    b.sent = false;
    for (Pass& pass : b.passes)
        b.submit(pass);
    for (Pass& pass : b.passes)
        if (pass.view && pass.view->update == View::ONCE)
            pass.view->update = View::NEVER;
    b.figures.items = int(b.builder.drawings.size());
    b.figures.quads = b.builder.batcher.quads;
    b.figures.bytes = int64_t(b.builder.batcher.vertices.size());
    bool fresh = b.passes.back().fresh;
    b.last_time = b.time;
    std::swap(b.passes, b.last_passes);
    std::swap(b.builder.batcher.vertices, b.last_vertices);
    return fresh;
}

void Renderer::draw_anew() {
    constexpr int MOST = 50;                // more letters than a sheet can hold never come together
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

Picture Renderer::read_screen() {
    return graphics::read(nullptr, _body->width, _body->height);
}

void Renderer::finish() { graphics::finish(); }

void Renderer::warm_up() {
    pages::upload();
    for (auto& program : all_programs())
        graphics::compile(*program);
}

const Renderer::Figures& Renderer::figures() const { return _body->figures; }
std::string Renderer::graphics_name() const { return graphics::name(); }
