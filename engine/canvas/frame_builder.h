#pragma once
#include "engine/canvas/layer.h"
#include "engine/canvas/batcher.h"

// Walks the tree and lists everything that is to be drawn, in the right order: that of the tree, changed by
// `behind_parent`, `y_sort` and `z`.
class FrameBuilder {
public:
    struct Inherited {  // what the children of an item get from it
        Transform at;
        Color tint;
        const Material* material = nullptr;
        int z = 0;
        int clip = 0;
    };
    Vec2 target;                                                         // px
    const std::function<bool(const CanvasItem&)>* leaves_out = nullptr;  // see `View::leaves_out`
    Batcher batcher;
    std::vector<Drawing> drawings;
    std::vector<View*> views;
    std::vector<Layer*> layers;

    void clear() {
        drawings.clear();
        views.clear();
        layers.clear();
        batcher.clips.assign(1, Rect());
        batcher.vertices.clear();
        batcher.quads = 0;
    }

    // Adds everything below the node `top` to `drawings`. `root` leads from the node's coordinates to px of the
    // target; `snap` rounds positions to whole px. Views and layers below the node are only added to `views` and
    // `layers`, because each of them needs a list of its own.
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

    // Turns the drawings from `first` up to, but not including, `end` into batches of this pass.
    void emit(Pass& pass, size_t first, size_t end) {
        batcher.begin(pass);
        for (size_t i = first; i < end; i++)
            batcher.draw(drawings[i]);
    }

private:
    struct Unit {  // an item or tile that is sorted by y
        float y;
        int order;
        CanvasItem* item;
        size_t state;  // index in `_states` of what it inherits
        int part;      // index of a tile; -1: an item with its children, -2: without
    };

    bool _seen(const CanvasItem& item) const { return item._visible && !(leaves_out && (*leaves_out)(item)); }

    Inherited _enter(const CanvasItem& item, const Inherited& from) const {
        Inherited own;
        Transform t = item.transform();
        const Transform& above = item.top_level ? _root : from.at;
        own.at.x.x = above.x.x * t.x.x + above.y.x * t.x.y;
        own.at.x.y = above.x.y * t.x.x + above.y.y * t.x.y;
        own.at.y.x = above.x.x * t.y.x + above.y.x * t.y.y;
        own.at.y.y = above.x.y * t.y.x + above.y.y * t.y.y;
        float x = above.x.x * t.origin.x + above.y.x * t.origin.y, y = above.x.y * t.origin.x + above.y.y * t.origin.y;
        // Positions are rounded relative to the parent, so that the parts of a moving body don't tremble.
        own.at.origin.x = above.origin.x + (_snap ? std::floor(x + 0.5f) : x);
        own.at.origin.y = above.origin.y + (_snap ? std::floor(y + 0.5f) : y);
        own.tint.r = from.tint.r * item.modulate.r;
        own.tint.g = from.tint.g * item.modulate.g;
        own.tint.b = from.tint.b * item.modulate.b;
        own.tint.a = from.tint.a * item.modulate.a;
        own.material = item.material.get();
        own.z = from.z + item.z;
        own.clip = from.clip;
        return own;
    }

    void _show(CanvasItem& item, Inherited& own, int part = -1) {
        if (item._stale || (item._canvas && item._canvas->body().generation != pages::generation()))
            _redraw(item);
        bool has_image = item._look != Node::ITEM || item._canvas;
        if (has_image && (own.tint.a > 0 || own.material)) {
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
        Rect clip = own.at.around(area);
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
        if (!_seen(item))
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
            if (child->_look != Node::UNSEEN && child->_look < Node::VIEW &&
                static_cast<CanvasItem*>(child)->behind_parent) {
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
            if (!_seen(item))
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
        int left = std::max(body.left, int(std::floor(low.x / cell))),
            right = std::min(body.left + body.width - 1, int(high.x / cell));
        int top = std::max(body.top, int(std::floor(low.y / cell))),
            bottom = std::min(body.top + body.height - 1, int(high.y / cell));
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
        std::sort(units.begin(), units.end(),
                  [](const Unit& a, const Unit& b) { return a.y != b.y ? a.y < b.y : a.order < b.order; });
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
