#include "engine/canvas/rendering/batcher.h"

#include "engine/canvas/rendering/shader_program.h"
#include "engine/canvas/rendering/texture_pages.h"
#include "engine/canvas/rendering/view_target.h"

void Batcher::clear() {
    vertices.clear();
    quads = 0;
}

void Batcher::add(const DrawList& list, DrawList::Range range, Pass& pass) {
    _pass = &pass;
    _first_batch = pass.batches.size();
    _generation = pages::generation();
    _snap = pass.view && pass.view->snap;
    _width = float(pass.width);
    _height = float(pass.height);
    for (size_t i = range.first; i < range.end; i++) {
        const DrawList::Entry& entry = list.entries[i];
        _add_entry(entry, entry.clip ? &list.clips[entry.clip] : nullptr);
    }
}

void Batcher::_add_entry(const DrawList::Entry& entry, const Rect* clip) {
    const CanvasItem& item = *entry.item;
    Brush brush;
    brush.transform = entry.transform;
    brush.tint = entry.tint * item.self_modulate;
    brush.clip = clip;
    if (item.material) {
        brush.blend = item.material->blend;
        brush.material = item.material->data();
    }
    if (brush.material) {
        const std::vector<Id>& names = brush.material->program->per_item;
        for (size_t i = 0; i < names.size(); i++) {
            _item_inputs[i] = brush.material->item_defaults[i];
            for (const auto& [name, value] : item._inputs)
                if (name == names[i])
                    _item_inputs[i] = value;
        }
    }
    if (item._draw_kind == Node::SPRITE)
        _add_sprite(static_cast<const Sprite&>(item), brush);
    else if (item._draw_kind == Node::TILES)
        _add_tiles(static_cast<const TileLayer&>(item), entry.tile, brush);
    if (item._canvas && entry.tile < 0)
        _add_canvas(item, item._canvas->recording(), brush);
}

// Begins a new batch unless the next quads can be added to the last one.
void Batcher::_choose_batch(Texture::Data* own_texture, Brush& brush, uint32_t quads, bool opaque, bool letters) {
    constexpr uint32_t MAX_JOINING = 40, MAX_GUESTS = 96;
    bool multiply = brush.blend == Blend::MULTIPLY;
    brush.batch_material = brush.material;
    if (!_pass->batches.empty()) {
        const Batch& last = _pass->batches.back();
        bool same_settings =
            last.own_texture == own_texture && last.multiply == multiply && last.opaque == opaque &&
            !(last.material && last.material->program->reads_screen);  // each batch may need a new screen copy
        // Drawing a pixel takes slightly longer in a batch with letters. Images may join it all the same, except for
        // the first images of a layer, which are often large.
        bool letters_fit = letters ? last.letters : !last.letters || _pass->batches.size() > _first_batch;
        if (same_settings && last.material == brush.material && letters_fit) {
            _guests = 0;
            return;
        }
        // A few quads without a material may join a batch that has one: otherwise, each health bar between two bodies
        // would begin a new batch.
        bool may_join = last.material && !brush.material && !own_texture && !multiply && !opaque && !letters;
        if (same_settings && may_join && quads <= MAX_JOINING && _guests + quads <= MAX_GUESTS) {
            _guests += quads;
            brush.batch_material = last.material;
            return;
        }
    }
    _guests = 0;
    Batch& batch = _pass->batches.emplace_back();
    batch.offset = uint32_t(vertices.size());
    batch.own_texture = own_texture;
    batch.material = brush.material;
    batch.multiply = multiply;
    batch.opaque = opaque;
    batch.letters = letters;
    batch.version = brush.material ? brush.material->version : 0;
    _list_shown_views(batch);
}

// Tells the pass which views the batch shows, as its texture or as inputs of its material. Other textures among the
// inputs get a place in graphics memory.
void Batcher::_list_shown_views(const Batch& batch) {
    if (batch.own_texture && batch.own_texture->view)
        _pass->shown_views.push_back(batch.own_texture->view);
    if (!batch.material)
        return;
    for (const Material::Data::Input& input : batch.material->inputs) {
        Texture::Data* texture = input.texture.data();
        if (texture && texture->view)
            _pass->shown_views.push_back(texture->view);
        else if (texture)
            pages::place(*texture);
    }
}

void Batcher::_add_sprite(const Sprite& sprite, Brush& brush) {
    Texture::Data* texture = sprite.texture.data();
    if (!texture)
        return;
    if (texture->generation != _generation)
        pages::place(*texture);
    Rect from = sprite.shown();
    Vec2 low = sprite.offset;
    if (sprite.centered)
        low = low - from.size * 0.5;
    Vec2 high = low + from.size;
    bool may_move = brush.material && brush.material->program->moves_vertices;
    if (!may_move && !_is_visible(brush.transform, low, high))
        return;
    float left = texture->u + from.position.x * texture->u_per_px, right = left + from.size.x * texture->u_per_px;
    float top = texture->v + from.position.y * texture->v_per_px, bottom = top + from.size.y * texture->v_per_px;
    if (sprite.flip_h)
        std::swap(left, right);
    if (sprite.flip_v)
        std::swap(top, bottom);
    auto page = uint16_t(std::max(0, texture->place.page));
    auto corner = [&](float x, float y, float u, float v) -> QuadCorner {
        return {{x, y}, {uint16_t(u + 0.5f), uint16_t(v + 0.5f), page, 1}, WHITE};
    };
    QuadCorner quad[4] = {corner(low.x, low.y, left, top), corner(high.x, low.y, right, top),
                          corner(high.x, high.y, right, bottom), corner(low.x, high.y, left, bottom)};
    _choose_batch(texture->on_page() ? nullptr : texture, brush, 1);
    if (!brush.batch_material && !brush.clip)
        return _write_plain_sprite(quad, brush);
    brush.texture = texture;
    if (brush.material && !brush.clip)
        brush.margin = sprite.margin;
    _add_quad(quad, brush, true);
}

void Batcher::_add_tiles(const TileLayer& layer, int tile, Brush& brush) {
    Texture::Data* atlas = layer.atlas.data();
    const TileLayer::Grid& grid = layer.grid();
    if (!atlas || !grid.width || layer.cell <= 0)
        return;
    if (atlas->generation != _generation)
        pages::place(*atlas);
    brush.texture = atlas;
    uint32_t quads = tile >= 0 ? 1 : 1000;  // 1000 stands for "many"
    _choose_batch(atlas->on_page() ? nullptr : atlas, brush, quads);
    if (tile >= 0) {
        int x = grid.left + tile % grid.width, y = grid.top + tile / grid.width;
        return _add_tile(layer, grid.tiles[size_t(tile)], x, y, brush);
    }
    Rect visible = brush.transform.inverse().bounds_of({0, 0, _width, _height});
    auto cell_of = [&](float px) { return int(std::floor(std::clamp(px, -1e6f, 1e6f) / float(layer.cell))); };
    int left = std::max(grid.left, cell_of(visible.position.x - 1)),
        right = std::min(grid.left + grid.width - 1, cell_of(visible.end().x + 1));
    int top = std::max(grid.top, cell_of(visible.position.y - 1)),
        bottom = std::min(grid.top + grid.height - 1, cell_of(visible.end().y + 1));
    for (int y = top; y <= bottom; y++)
        for (int x = left; x <= right; x++)
            if (const TileLayer::Grid::Tile* one = grid.at(x, y); one->x >= 0)
                _add_tile(layer, *one, x, y, brush);
}

void Batcher::_add_tile(const TileLayer& layer, const TileLayer::Grid::Tile& tile, int x, int y, const Brush& brush) {
    const Texture::Data& atlas = *brush.texture;
    float cell = float(layer.cell);
    int column = tile.x + (tile.animation ? layer.grid().frame_of(tile, x, y, time) : 0);
    float u[2] = {atlas.u + float(column) * cell * atlas.u_per_px, 0},
          v[2] = {atlas.v + float(tile.y) * cell * atlas.v_per_px, 0};
    u[1] = u[0] + cell * atlas.u_per_px;
    v[1] = v[0] + cell * atlas.v_per_px;
    // For each corner of a quad: is it on the right, and is it below?
    constexpr int RIGHT[] = {0, 1, 1, 0}, BELOW[] = {0, 0, 1, 1};
    QuadCorner quad[4];
    for (int i = 0; i < 4; i++) {
        int from_right = RIGHT[i] ^ int((tile.turn & TileLayer::FLIP_H) != 0),
            from_below = BELOW[i] ^ int((tile.turn & TileLayer::FLIP_V) != 0);
        if (tile.turn & TileLayer::TRANSPOSE)
            std::swap(from_right, from_below);
        quad[i].position = {float(x + RIGHT[i]) * cell, float(y + BELOW[i]) * cell};
        quad[i].source = {uint16_t(u[from_right] + 0.5f), uint16_t(v[from_below] + 0.5f),
                          uint16_t(std::max(0, atlas.place.page)), 1};
    }
    _add_quad(quad, brush, true);
}

void Batcher::_add_canvas(const CanvasItem& item, const Canvas::Recording& canvas, Brush& brush) {
    brush.canvas = &canvas;
    brush.margin = {};
    bool may_move = brush.material && brush.material->program->moves_vertices;
    bool visible = canvas.low.x <= canvas.high.x && (may_move || _is_visible(brush.transform, canvas.low, canvas.high));
    bool all_visible = visible && _is_all_visible(brush.transform, canvas.low, canvas.high);
    Blend item_blend = brush.blend;
    for (const Canvas::Recording::Command& command : canvas.commands) {
        brush.blend = command.has_blend ? command.blend : item_blend;
        if (command.text >= 0) {
            const TextLine& line = canvas.texts[size_t(command.text)];
            View* view = _pass->view;
            if (view && view->shown_by() && view->update == View::ALWAYS_DRAWN)
                view->target().texts.push_back({&line, brush.transform, brush.tint, brush.blend});
            else
                _add_text(line, brush.transform, brush.tint, brush.blend, brush.clip);
            continue;
        }
        if (!visible)
            continue;
        const QuadCorner* quad = &canvas.corners[size_t(command.first) * 4];
        View* shown_view = command.own_texture ? command.own_texture->view : nullptr;
        // A view with an opaque background hides everything below it, and so needs no blending.
        bool opaque = shown_view && shown_view->opaque && !brush.material && brush.blend == Blend::NORMAL &&
                      brush.tint.a >= 1 && quad->color.a >= 1 && !brush.clip;
        _choose_batch(command.own_texture, brush, command.count, opaque, !command.one_color && !brush.material);
        if (brush.batch_material || brush.clip)
            for (uint32_t i = 0; i < command.count; i++)
                _add_quad(quad + 4 * i, brush, command.upright);
        else
            _write_plain_quads(command, quad, brush, all_visible);
        if (shown_view && shown_view->shown_by() == &item)
            _add_texts_of_view(*command.own_texture, quad, brush);
    }
}
