#pragma once
#include "engine/canvas/graphics.h"
#include "engine/canvas/sprite.h"
#include "engine/canvas/tiles.h"

// One thing to draw: an item with all that it got from those above it.
struct Drawing {
    CanvasItem* item;
    Transform at;                   // to px of the target
    Color tint;
    const Material* material;
    int16_t z;
    uint16_t clip;                  // place among the clips; 0: none
    int32_t part;                   // one tile of a sorted layer, by its place there; -1: all
};

// Turns drawings into vertices, and into a new batch only where texture, material or blending
// change. Quads out of sight are left out; those on the edge of a clip are cut.
class Batcher {
public:
    VertexStore vertices;
    std::vector<Rect> clips;        // px; the first one is none
    double time = 0;
    int quads = 0;

    struct Said {
        std::string text;
        Rect area;                  // px
    };
    std::vector<Said>* said = nullptr;      // takes down the words that are drawn

    void begin(Pass& pass);         // all that follows goes there, over what it has
    void draw(const Drawing& drawing);

private:
    struct Pen {                    // how the quads at hand are drawn
        Transform at;
        Color tint;
        Material::Body* code;              // of their material
        Blend blend;
        const Rect* clip;
        const Canvas::Body* canvas;
        const Texture::Body* texture;      // of all quads, when there is no canvas
        const CanvasItem* item;
        Sprite::Margin margin;             // of a sprite, where it has code
        Material::Body* host = nullptr;    // code whose batch they go to as guests, without being changed by it
    };
    void _open(Texture::Body* own, Pen& pen, uint32_t quads, bool solid = false, bool letters = false);
    void _sprite(const Sprite& sprite, Pen& pen);
    void _tiles(const TileLayer& layer, Pen& pen, int part);
    void _tile(const TileLayer& layer, const TileLayer::Body::Tile& tile, int x, int y, const Pen& pen);
    void _canvas(const Canvas::Body& canvas, Pen& pen);
    void _plain(const Canvas::Body::Run& run, const Corner* quad, const Pen& pen, bool whole_in_sight);
    void _words(const TextLine& words, const Transform& at, Color tint, Blend blend, const Rect* clip);
    void _words_of(const Texture::Body& picture, const Corner* quad, const Pen& pen);
    void _put(const Corner* quad, const Pen& pen, bool upright);         // clipped
    void _write(const Corner* quad, const Pen& pen, bool upright);       // with or without code
    bool _in_sight(const Transform& at, Vec2 low, Vec2 high) const;
    bool _whole_in_sight(const Transform& at, Vec2 low, Vec2 high) const;
    bool _beside(const Vec2* px) const;

    Pass* _pass = nullptr;
    bool _snap = false;
    uint32_t _generation = 0;
    float _width = 0, _height = 0;
    size_t _begun = 0;              // batches of the pass before
    uint32_t _guests = 0;           // quads since the last ones with code
    float _inputs[16] = {};         // of the item at hand
};
