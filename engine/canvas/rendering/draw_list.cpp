#include "engine/canvas/rendering/draw_list.h"

#include "engine/canvas/rendering/canvas_recording.h"
#include "engine/canvas/rendering/texture_pages.h"
#include "engine/canvas/rendering/tile_grid.h"

void DrawList::clear() {
    entries.clear();
    views.clear();
    layers.clear();
    clips.assign(1, Rect());  // never used, because the index 0 stands for "not clipped"
}

DrawList::Range DrawList::add_children(const Node& top, const Transform& transform, Vec2 size, const View* view) {
    _transform = transform;
    _size = size;
    _view = view;
    _first = entries.size();
    _is_ordered = true;
    _lowest = _highest = 0;
    State state;
    state.transform = transform;
    for (Node* child : top.children())
        _add_node(child, state);
    if (!_is_ordered)
        _sort_by_z();
    return {_first, entries.size()};
}

bool DrawList::_is_hidden(const CanvasItem& item) const {
    return !item._visible || (_view && _view->leaves_out && _view->leaves_out(item));
}

DrawList::State DrawList::_state_of(const CanvasItem& item, const State& parent) const {
    const Transform& above = item.top_level ? _transform : parent.transform;
    Transform own = item.transform();
    Vec2 offset = above.apply_to_vector(own.origin);
    // Positions are rounded relative to the parent, so that the parts of a moving body don't tremble.
    if (_view && _view->snap)
        offset = (offset + Vec2(0.5, 0.5)).floor();
    return {{above.apply_to_vector(own.x), above.apply_to_vector(own.y), above.origin + offset},
            parent.tint * item.modulate,
            parent.z + item.z,
            parent.clip};
}

void DrawList::_add_node(Node* node, const State& parent) {
    switch (node->_draw_kind) {
    case Node::NOT_DRAWN:
        for (Node* child : node->children())
            _add_node(child, parent);
        return;
    case Node::VIEW: views.push_back(static_cast<View*>(node)); return;
    case Node::LAYER: layers.push_back(static_cast<Layer*>(node)); return;
    default: break;
    }
    auto& item = static_cast<CanvasItem&>(*node);
    if (_is_hidden(item))
        return;
    State state = _state_of(item, parent);
    size_t item_entry = entries.size();
    _add_item(item, state);
    if (!item.children().empty())
        _add_children_of(item, state, item_entry);
}

// Adds the item without its children. If the item clips its children, `state` gets this clip.
void DrawList::_add_item(CanvasItem& item, State& state, int tile) {
    if (item._needs_redraw || (item._canvas && item._canvas->recording().generation != pages::generation()))
        _redraw(item);
    bool draws_something = item._draw_kind != Node::ITEM || item._canvas;
    if (draws_something && (state.tint.a > 0 || item.material)) {
        if (entries.size() > _first && entries.back().z > state.z)
            _is_ordered = false;
        _lowest = std::min(_lowest, state.z);
        _highest = std::max(_highest, state.z);
        entries.push_back({&item, state.transform, state.tint, int16_t(state.z), uint16_t(state.clip), tile});
    }
    if (item.clip)
        state.clip = _add_clip(item._clip_area(), state);
}

// Many items draw nothing themselves and need no canvas. So an item without one draws on the spare canvas first, and
// keeps it if it has drawn something.
void DrawList::_redraw(CanvasItem& item) {
    item._needs_redraw = false;
    if (item._canvas) {
        item._canvas->recording().clear();
        item._draw(*item._canvas);
        return;
    }
    if (!_spare_canvas)
        _spare_canvas = std::make_unique<Canvas>();
    _spare_canvas->recording().clear();
    item._draw(*_spare_canvas);
    if (!_spare_canvas->recording().empty())
        item._canvas = std::move(_spare_canvas);
}

int DrawList::_add_clip(Rect area, const State& state) {
    Rect clip = state.transform.bounds_of(area);
    if (state.clip)
        clip = clip.intersection(clips[size_t(state.clip)]);
    if (clips.size() > UINT16_MAX)
        return state.clip;
    clips.push_back(clip);
    return int(clips.size()) - 1;
}

// `item_entry` is the index of the item's entry; children with `behind_parent` are inserted there. If the item draws
// nothing, it is the index of the next entry.
void DrawList::_add_children_of(CanvasItem& item, const State& state, size_t item_entry) {
    if (item.y_sort)
        return _add_sorted(item, state);
    for (Node* child : item.children()) {
        size_t child_entry = entries.size();
        _add_node(child, state);
        bool is_item = child->_draw_kind != Node::NOT_DRAWN && child->_draw_kind < Node::VIEW;
        if (is_item && static_cast<CanvasItem*>(child)->behind_parent) {
            std::rotate(entries.begin() + long(item_entry), entries.begin() + long(child_entry), entries.end());
            item_entry += entries.size() - child_entry;
        }
    }
}

// Adds the children of a y-sorted item, in the order of their y.
void DrawList::_add_sorted(CanvasItem& item, const State& state) {
    size_t first_state = _states.size();
    if (_sortables.size() <= _depth)
        _sortables.resize(_depth + 1);
    std::vector<Sortable> found = std::move(_sortables[_depth++]);
    found.clear();
    _collect(item, state, found);
    std::sort(found.begin(), found.end(),
              [](const Sortable& a, const Sortable& b) { return a.y != b.y ? a.y < b.y : a.number < b.number; });
    for (const Sortable& one : found) {
        State own = _states[one.state];
        size_t item_entry = entries.size();
        _add_item(*one.item, own, one.tile);
        if (one.with_children && !one.item->children().empty())
            _add_children_of(*one.item, own, item_entry);
    }
    _states.resize(first_state);
    _sortables[--_depth] = std::move(found);
}

// Finds the children that are sorted together. If a child is y-sorted itself, its children are sorted with the others.
void DrawList::_collect(Node& parent, const State& state, std::vector<Sortable>& found) {
    for (Node* child : parent.children()) {
        if (child->_draw_kind == Node::NOT_DRAWN) {
            _collect(*child, state, found);
            continue;
        }
        if (child->_draw_kind >= Node::VIEW) {
            _add_node(child, state);
            continue;
        }
        auto& item = static_cast<CanvasItem&>(*child);
        if (_is_hidden(item))
            continue;
        State own = _state_of(item, state);
        size_t index = _states.size();
        _states.push_back(own);
        if (item._draw_kind == Node::TILES && static_cast<TileLayer&>(item).sorted) {
            _collect_tiles(static_cast<TileLayer&>(item), own, index, found);
            continue;
        }
        // `own.transform` may be rounded to whole px, but the order depends on the exact position.
        float y = item.top_level ? own.transform.origin.y : (state.transform * item.transform().origin).y;
        found.push_back({y, int(found.size()), &item, index, -1, !item.y_sort});
        if (item.y_sort)
            _collect(item, own, found);
    }
}

void DrawList::_collect_tiles(TileLayer& layer, const State& state, size_t state_index, std::vector<Sortable>& found) {
    const TileLayer::Grid& grid = layer.grid();
    const Transform& transform = state.transform;
    float cell = float(layer.cell);
    if (transform.y.y * cell <= 0)
        return;
    Transform to_layer = transform.inverse();
    Vec2 low = to_layer * Vec2(), high = to_layer * _size;  // the corners of the visible part of the layer
    int left = std::max(grid.left, int(std::floor(low.x / cell))),
        right = std::min(grid.left + grid.width - 1, int(high.x / cell));
    int top = std::max(grid.top, int(std::floor(low.y / cell))),
        bottom = std::min(grid.top + grid.height - 1, int(high.y / cell));
    for (int y = top; y <= bottom; y++)
        for (int x = left; x <= right; x++) {
            const TileLayer::Grid::Tile& tile = *grid.at(x, y);
            if (tile.x < 0)
                continue;
            float line = size_t(tile.y) < grid.sort_lines.size() ? grid.sort_lines[size_t(tile.y)] : 0;
            float at = transform.origin.y + (float(y) * cell + line) * transform.y.y;
            int index = (y - grid.top) * grid.width + x - grid.left;
            found.push_back({at, int(found.size()), &layer, state_index, index, false});
        }
}

// Sorts the new entries by their z. Those with the same z keep their order.
void DrawList::_sort_by_z() {
    // Counts the entries with each z. The sum of all lower counts is then the position of the first entry with that z.
    _positions.assign(size_t(_highest - _lowest) + 2, 0);
    for (size_t i = _first; i < entries.size(); i++)
        _positions[size_t(entries[i].z - _lowest) + 1]++;
    for (size_t i = 1; i < _positions.size(); i++)
        _positions[i] += _positions[i - 1];
    _sorted_entries.resize(entries.size() - _first);
    for (size_t i = _first; i < entries.size(); i++)
        _sorted_entries[_positions[size_t(entries[i].z - _lowest)]++] = entries[i];
    std::copy(_sorted_entries.begin(), _sorted_entries.end(), entries.begin() + long(_first));
}
