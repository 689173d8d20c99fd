#pragma once
#include "engine/canvas/canvas_item.h"
#include "engine/canvas/letters.h"
#include "engine/canvas/page_room.h"
#include "engine/canvas/view.h"

#include <unordered_map>

// Shared by the source files of engine/canvas. No other code includes this file.
//
// How a frame is drawn: `FrameBuilder` walks the tree and lists what is to be drawn, in order. `Batcher`
// turns the list into vertices and as few batches as possible. `graphics` draws them with OpenGL ES. Small
// textures share pages of one size, which are the layers of one array texture, so that changing between them
// needs no new batch. Letters have a texture of their own.

// Texture coordinates are stored as whole numbers: 32768 is the full width or height.
constexpr float FULL = 32768;

struct Texture::Body {
    std::string path;
    int width = 0, height = 0;
    bool smooth = false, kept = false;  // kept: the pixels stay in memory, because code uses or made them
    Image image;                        // empty unless its pixels are needed
    Rect changed;                       // the part of `image` that has to be uploaded again
    int scene = 0;                      // number of the last scene that used it

    // Where it is in graphics memory: on a page, or in a texture of its own.
    uint32_t generation = 0;  // `pages::generation()` when it got its place; 0: it has none yet
    PageSpot spot;
    uint32_t own = 0;                          // its OpenGL texture; 0 if it is on a page or not uploaded yet
    uint32_t input = 0;                        // a copy for materials that use it as an input, not premultiplied
    float u = 0, v = 0, per_x = 0, per_y = 0;  // texture coordinates of its upper left corner, and per px
    View* view = nullptr;                      // the view that draws into this texture, if any
    // For Canvas::nine_patch(): whether all pixel columns (or rows) between the borders are equal. The middle can
    // then be stretched instead of tiled.
    struct Alike {
        int border = -1;  // px, the width of the borders; -1: not examined yet
        bool columns = false, rows = false;
    } alike;

    ~Body();
    bool on_page() const { return spot.page >= 0; }
};

// A corner of a quad on a canvas, in the item's own coordinates. Corners go clockwise from the upper left; a
// triangle repeats its last corner.
struct Corner {
    Vec2 at;
    uint16_t u = 0, v = 0;
    uint16_t page = 0;
    uint16_t texture = 0;  // index in the canvas's textures + 1; 0: a plain shape
    Color color;
};

// A line of text on a canvas. Its glyphs are chosen when it is drawn, because they depend on its size on the screen.
struct TextLine {
    struct Place {
        uint32_t character;
        float x;  // in the item's own units
    };
    std::string text;
    std::vector<Place> places;
    Transform at;  // from text to item coordinates
    float size = 0, outline = 0, width = 0;
    Color color, outline_color;
    Blend blend = Blend::NORMAL;
    bool has_blend = false;
    // Remembered from the last time it was drawn.
    mutable int pixels = 0, edge = 0;
    mutable uint32_t generation = 0;
    mutable std::vector<const Glyph*> glyphs, edges;
};

struct Canvas::Body {
    struct Run {                        // quads that can be drawn together, or a line of text
        Texture::Body* own = nullptr;   // a texture that isn't on a page; null: the pages
        uint32_t first = 0, count = 0;  // quads
        int words = -1;                 // index in Body::words; -1: quads
        Blend blend = Blend::NORMAL;
        bool has_blend = false;
        bool flat = true;     // every quad has one colour
        bool upright = true;  // every quad is an upright rectangle
    };
    std::vector<Corner> corners;
    std::vector<Run> runs;
    std::vector<TextLine> words;  // only the first `lines` are in use; the others are kept to be reused
    size_t lines = 0;
    std::vector<Texture> textures;
    Vec2 low{1e9, 1e9}, high{-1e9, -1e9};  // the bounds of all quads
    Transform at;
    bool moved = false, has_blend = false;
    Blend blend = Blend::NORMAL;
    uint32_t generation = 0;  // `pages::generation()` to which its texture coordinates belong

    void clear();
    bool empty() const { return runs.empty(); }
    Corner* add(int quads, Texture::Body* own, bool flat, bool upright);
    int hold(const Texture& texture);
};

struct Program;

struct Material::Body {
    struct Input {
        Id name;
        enum Kind : uint8_t { FLOAT, VEC2, VEC3, VEC4, TEXTURE } kind = FLOAT;
        float value[4] = {0, 0, 0, 0};
        Texture texture;
    };
    std::shared_ptr<Program> program;  // shared by all materials with the same code
    std::vector<Input> inputs;
    std::vector<float> item_defaults;
    uint32_t version = 0;  // a new number after every change of an input
};

struct ItemWords {  // a text in a view, to be drawn after the view has been enlarged
    const TextLine* words;
    Transform at;  // from the item to the view's pixels
    Color tint;
    Blend blend;
};

struct View::Body {
    Texture texture;  // what the view draws into
    uint32_t frame_buffer = 0;
    int width = 0, height = 0;  // of the frame buffer
    bool smooth = false;
    uint32_t generation = 0;  // `pages::generation()` when it was last drawn
    std::vector<ItemWords> words;
};

// A vertex, as OpenGL gets it.
struct Vertex {
    float x, y;  // px of the target
    uint16_t u, v, page, unused;
    int16_t color[4];  // 1 is stored as 2048, which allows colours up to 16
};
static_assert(sizeof(Vertex) == 24);

struct RichVertex {  // for materials with a shader; the per-item inputs follow it
    Vertex base;     // its colour isn't premultiplied
    float uv[2], place[2];
    uint16_t own[4], region[4];  // the texture on its page; the drawn part of the texture
    float basis[4];              // axes of the transform from the item to px
    float add;                   // 1: additive blending; 2 is added for plain quads that the shader leaves unchanged
};
static_assert(sizeof(RichVertex) == 76);

struct Batch {
    uint32_t offset = 0;  // bytes
    uint32_t quads = 0;
    Texture::Body* own = nullptr;  // texture of its own; null: the pages
    Material::Body* material = nullptr;
    bool multiply = false, solid = false;  // solid: drawn without blending
    bool letters = false;                  // has letters, or quads with more than one colour
    uint32_t version = 0;                  // of the material's inputs
};

struct Pass {  // everything that is drawn into one view, or on the screen
    View* view = nullptr;
    int width = 0, height = 0;
    Transform world;  // from px to the world
    Color clear = BLACK;
    bool clears = true;
    std::vector<Batch> batches;
    std::vector<View*> uses;    // views that it shows
    size_t first = 0, end = 0;  // range of its bytes among the vertices
    bool done = false;          // it has been handled in this frame
    bool fresh = false;         // it differs from the last frame and was drawn again
    double time = 0;            // the time of its materials when it was last drawn
};

// A buffer that can grow and doesn't initialise its new bytes.
class VertexStore {
public:
    uint8_t* add(size_t bytes) {
        if (_size + bytes > _room)
            _grow(bytes);
        _size += bytes;
        return _data + _size - bytes;
    }
    void cut(size_t size) { _size = size; }
    void clear();  // for the next frame
    uint8_t* data() const { return _data; }
    size_t size() const { return _size; }

private:
    void _grow(size_t bytes);
    uint8_t* _data = nullptr;
    size_t _size = 0, _room = 0;
};

// Places textures on the shared pages and uploads them.
namespace pages {
constexpr int SIZE = PageRoom::SIZE;
constexpr int MOST = 1000;  // px; wider or higher textures aren't put on pages, nor those of over 250 000 px
// Pages allocated at the start. Adding more copies all of them, which stops the game for a moment.
constexpr int ROOM = 4;
uint32_t generation();             // changes when all textures have lost their places
void place(Texture::Body& body);   // gives it a place on a page, and uploads it before the next frame
void expect(Texture::Body& body);  // reads it in the background and uploads it when there is time
bool upload();                     // uploads what is waiting; true if frames drawn before may look different now
void reset();                      // all textures lose their places; called when the graphics stop or start
Texture::Body& white();            // texture of plain shapes
bool give_back(Texture::Body& body);
int count();
}  // namespace pages

// The calls of OpenGL ES. Without graphics they do nothing.
namespace graphics {
bool start(std::string& error);
void stop();
bool on();
void upload_page(int page, int x, int y, int width, int height, const uint8_t* rgba);
uint32_t make_texture(int width, int height, const uint8_t* rgba, bool smooth);
void change_texture(uint32_t texture, int x, int y, int width, int height, int stride, const uint8_t* rgba);
void drop_texture(uint32_t texture);
// Uploads the bands of the letter sheet that have changed.
void set_letters(int width, int height, const uint8_t* cover, const std::vector<bool>& changed);
void begin(const VertexStore& vertices);
void draw(Pass& pass, double time);
int take_late();  // number of shaders compiled while drawing, since the last call
void drop_view(View::Body& view);
Image read(const View::Body* view, int width, int height);  // null: the screen
void finish();
std::string name();
void compile(const Material::Body& material);
void compile_plain();
}  // namespace graphics

// The shader of a material, ready to be compiled.
struct Program {
    std::string name, source;
    std::vector<Id> per_item;
    std::vector<std::string> uniforms;   // their declarations in GLSL
    bool bare = false, letters = false;  // bare: without code of a material; letters: can draw letters
    bool reads_screen = false, reads_whole_screen = false, reads_time = false, has_vertex = false, opaque = false,
         large = false, multiply = false;
    int inputs = 0;  // per-item inputs, as floats in each vertex; a multiple of 4
    // A compiled shader. There are two: for textures on pages, and for a texture that isn't on a page.
    struct Made {
        uint32_t id = 0;
        bool tried = false;
        int view = -1, world_x = -1, world_at = -1, time = -1, size = -1, flip = -1;
        std::vector<int> places;  // uniform locations of the inputs
        uint32_t version = 0;     // version of the inputs that it was given last
    } on_pages, alone;
    int stride() const { return int(sizeof(RichVertex)) + inputs * 4; }
};
std::vector<const Material::Body*> all_materials();  // one for each shader source
Material::Shared early_material(size_t number);      // null if there are fewer

namespace shaders {
enum Slot { AT, PAGE_UV, PAGE, COLOR, UV_PLACE, OWN, REGION, BASIS, ADD, INPUTS };  // attributes of a vertex
constexpr int LETTERS_UNIT = 15;                                                    // texture unit of the letters
void make(Program& program, Program::Made& made, bool on_pages);
}  // namespace shaders
