#pragma once
#include "engine/canvas/graphics.h"
#include "engine/canvas/sprite.h"
#include "engine/canvas/tiles.h"

// An item to be drawn, with everything it inherits from the nodes above it.
struct Drawing {
    CanvasItem* item;
    Transform at;  // from item coordinates to px of the target
    Color tint;
    const Material* material;
    int16_t z;
    uint16_t clip;  // index in `Batcher::clips`; 0: none
    int32_t part;   // index of a single tile of a sorted layer; -1: the whole item
};

// Turns drawings into vertices and groups them into batches (draw calls). A new batch begins where a draw call
// can't go on, mostly at another texture or material. Quads outside the target are left out; those at the edge of a
// clip are cut.
class Batcher {
public:
    VertexStore vertices;
    std::vector<Rect> clips;  // px; the first one means "no clip"
    double time = 0;
    int quads = 0;

    struct Said {
        std::string text;
        Rect area;  // px
    };
    std::vector<Said>* said = nullptr;  // if set, all texts that are drawn are added here

    void begin(Pass& pass);  // later calls of draw() add to this pass
    void draw(const Drawing& drawing);

private:
    struct Pen {  // how the current quads are drawn
        Transform at;
        Color tint;
        Material::Body* code;  // of their material; null: no shader
        Blend blend;
        const Rect* clip;
        const Canvas::Body* canvas;
        const Texture::Body* texture;  // of all quads, if there is no canvas
        const CanvasItem* item;
        Sprite::Margin margin;           // of a sprite with a shader
        Material::Body* host = nullptr;  // shader of another batch that plain quads join; it leaves them unchanged
    };
    void _open(Texture::Body* own, Pen& pen, uint32_t quads, bool solid = false, bool letters = false);
    void _sprite(const Sprite& sprite, Pen& pen);
    void _tiles(const TileLayer& layer, Pen& pen, int part);
    void _tile(const TileLayer& layer, const TileLayer::Body::Tile& tile, int x, int y, const Pen& pen);
    void _canvas(const Canvas::Body& canvas, Pen& pen);
    void _plain(const Canvas::Body::Run& run, const Corner* quad, const Pen& pen, bool whole_in_sight);
    void _words(const TextLine& words, const Transform& at, Color tint, Blend blend, const Rect* clip);
    void _words_of(const Texture::Body& image, const Corner* quad, const Pen& pen);
    void _put(const Corner* quad, const Pen& pen, bool upright);    // clips the quad and writes it
    void _write(const Corner* quad, const Pen& pen, bool upright);  // adds the vertices, with or without shader inputs
    bool _in_sight(const Transform& at, Vec2 low, Vec2 high) const;
    bool _whole_in_sight(const Transform& at, Vec2 low, Vec2 high) const;
    bool _beside(const Vec2* px) const;

    Pass* _pass = nullptr;
    bool _snap = false;
    uint32_t _generation = 0;
    float _width = 0, _height = 0;
    size_t _begun = 0;  // number of batches in the pass at begin()
    // Plain quads that have joined the last batch (see `Pen::host`) since the last quad that has its material.
    uint32_t _guests = 0;
    float _inputs[16] = {};  // per-item inputs of the current item
};
