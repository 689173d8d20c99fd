#pragma once
#include "engine/canvas/rendering/canvas_recording.h"
#include "engine/canvas/rendering/draw_list.h"
#include "engine/canvas/rendering/pass.h"
#include "engine/canvas/rendering/tile_grid.h"
#include "engine/canvas/rendering/vertices.h"
#include "engine/canvas/sprite.h"

// Turns the entries of a draw list into vertices and groups them into batches, each of which is usually one draw call.
// A new batch mostly begins where the next quad needs another texture, material or blending. Most quads outside of the
// view or screen are left out; quads at the edge of a clipped area are cut.
//
// batcher.cpp chooses the batches, batcher_quads.cpp writes the vertices, and batcher_text.cpp draws texts.
class Batcher {
public:
    VertexBuffer vertices;  // those of all passes of a frame
    int quads = 0;          // number of quads in `vertices`
    double time = 0;        // determines the frames of animated tiles, s

    struct DrawnText {
        std::string text;
        Rect area;  // px
    };
    std::vector<DrawnText>* texts = nullptr;  // if it isn't null, all texts that are drawn are added to this list

    void clear();
    void add(const DrawList& list, DrawList::Range range, Pass& pass);

private:
    struct Brush {            // how the current quads are drawn
        Transform transform;  // from the item to px
        Color tint;
        Blend blend = Blend::NORMAL;
        const Rect* clip = nullptr;          // px; null: not clipped
        Material::Data* material = nullptr;  // null: no shader of its own
        // The material of the batch to which the quads are added. It can differ from `material`: a few quads without a
        // material may join a batch that has one.
        Material::Data* batch_material = nullptr;
        const Canvas::Recording* canvas = nullptr;  // the recording with the quads; null for sprites, tiles and letters
        const Texture::Data* texture = nullptr;     // the texture of a sprite or of tiles
        Sprite::Margin margin;                      // only for sprites with a material
    };
    void _add_entry(const DrawList::Entry& entry, const Rect* clip);
    void _add_sprite(const Sprite& sprite, Brush& brush);
    void _add_tiles(const TileLayer& layer, int tile, Brush& brush);
    void _add_tile(const TileLayer& layer, const TileLayer::Grid::Tile& tile, int x, int y, const Brush& brush);
    void _add_canvas(const CanvasItem& item, const Canvas::Recording& canvas, Brush& brush);
    void _choose_batch(Texture::Data* own_texture, Brush& brush, uint32_t quads, bool opaque = false,
                       bool letters = false);
    void _list_shown_views(const Batch& batch);

    void _add_text(const TextLine& line, const Transform& transform, Color tint, Blend blend, const Rect* clip);
    void _add_glyphs(const TextLine& line, const std::vector<const Glyph*>& glyphs, Color color, const Brush& brush,
                     const Transform* sharp);
    void _add_texts_of_view(const Texture::Data& texture, const QuadCorner* quad, const Brush& brush);

    void _add_quad(const QuadCorner* quad, const Brush& brush, bool upright);
    void _write_quad(const QuadCorner* quad, const Brush& brush, bool upright);
    void _write_shader_quad(const QuadCorner* quad, const Brush& brush, bool snap);
    void _write_plain_sprite(const QuadCorner* quad, const Brush& brush);
    void _write_plain_quads(const Canvas::Recording::Command& command, const QuadCorner* quad, const Brush& brush,
                            bool all_visible);
    bool _is_visible(const Transform& transform, Vec2 low, Vec2 high) const;
    bool _is_all_visible(const Transform& transform, Vec2 low, Vec2 high) const;
    bool _is_outside(const Vec2* px) const;

    static bool _is_upright(const Transform& t) { return t.x.y == 0 && t.y.x == 0; }
    static float _rounded(float v) {  // faster than std::round
        return v > -16000 && v < 16000 ? float(int(v + 16384.5f) - 16384) : std::floor(v + 0.5f);
    }
    static Vec2 _rounded(Vec2 v) { return {_rounded(v.x), _rounded(v.y)}; }

    Pass* _pass = nullptr;
    size_t _first_batch = 0;        // number of batches that the pass had when add() was called
    uint32_t _generation = 0;       // `pages::generation()`
    bool _snap = false;             // rounds positions to whole px
    float _width = 0, _height = 0;  // px of the view or screen
    uint32_t _guests = 0;           // how many quads without a material are at the end of a batch that has one
    float _item_inputs[16] = {};    // values of the current item's per-item inputs
};
