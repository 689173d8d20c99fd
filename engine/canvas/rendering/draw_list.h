#pragma once
#include "engine/canvas/layer.h"
#include "engine/canvas/tile_layer.h"
#include "engine/canvas/view.h"

// Lists everything that is to be drawn in a frame, in the right order: that of the tree, changed by `behind_parent`,
// `y_sort` and `z`. Calls `_draw` for visible items that need a redraw.
class DrawList {
public:
    // An item that is to be drawn. Its transform, tint, z and clip take the nodes above it into account.
    struct Entry {
        CanvasItem* item;
        Transform transform;  // from the item's own coordinates to px
        Color tint;
        int16_t z;
        uint16_t clip;  // index in `clips`; 0: not clipped
        int32_t tile;   // index of a single tile of a sorted layer; -1: the whole item
    };
    struct Range {  // the entries from `first` up to the one before `end`
        size_t first = 0, end = 0;
    };

    std::vector<Entry> entries;
    std::vector<Rect> clips;  // px; an entry is drawn only inside of its clip
    // The views and layers that add_children() has found. It doesn't add their content: the renderer calls it again for
    // each view or layer whose content must be drawn.
    std::vector<View*> views;
    std::vector<Layer*> layers;

    void clear();

    // Adds the visible items below the node `top`, except for the content of views and layers. Returns the new entries.
    // `view` is the view into which they will be drawn, or null for the screen. `size` is its size in px, and
    // `transform` leads from the node's coordinates to px.
    Range add_children(const Node& top, const Transform& transform, Vec2 size, const View* view);

private:
    struct State {  // what an item passes on to its children
        Transform transform;
        Color tint;
        int z = 0;
        int clip = 0;
    };
    struct Sortable {  // an item or a tile that is sorted by its y
        float y;
        int number;  // its position in the tree, which decides where `y` is equal
        CanvasItem* item;
        size_t state;        // index in `_states`
        int tile;            // index of a tile; -1: the whole item
        bool with_children;  // true: its children are drawn directly after it
    };
    bool _is_hidden(const CanvasItem& item) const;
    State _state_of(const CanvasItem& item, const State& parent) const;
    void _add_node(Node* node, const State& parent);
    void _add_item(CanvasItem& item, State& state, int tile = -1);
    void _add_children_of(CanvasItem& item, const State& state, size_t item_entry);
    void _add_sorted(CanvasItem& item, const State& state);
    void _collect(Node& parent, const State& state, std::vector<Sortable>& found);
    void _collect_tiles(TileLayer& layer, const State& state, size_t state_index, std::vector<Sortable>& found);
    void _redraw(CanvasItem& item);
    int _add_clip(Rect area, const State& state);
    void _sort_by_z();

    // Arguments of the last call of add_children().
    Transform _transform;
    Vec2 _size;
    const View* _view = nullptr;

    size_t _first = 0;              // index of the first entry that add_children() has added
    bool _is_ordered = true;        // the new entries are already in the order of their z
    int _lowest = 0, _highest = 0;  // no new entry has a z below or above these

    // Temporary data. It is kept from frame to frame, because allocating memory takes time.
    std::unique_ptr<Canvas> _spare_canvas;
    std::vector<State> _states;                     // those of the items in `_sortables`
    std::vector<std::vector<Sortable>> _sortables;  // one list for each level of nested y-sorted items
    size_t _depth = 0;                              // number of lists in `_sortables` that are used now
    std::vector<uint32_t> _positions;
    std::vector<Entry> _sorted_entries;
};
