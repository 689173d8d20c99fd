#pragma once
#include "engine/canvas/canvas_item.h"
#include "engine/canvas/letters.h"
#include "engine/canvas/page_room.h"
#include "engine/canvas/view.h"

#include <unordered_map>

// What the source files of engine/canvas share. Nobody else includes it.
//
// The way of a picture to the screen: FrameBuilder walks the tree and lists what is to be drawn,
// in order; Batcher turns the list into vertices and as few batches as can be; graphics (OpenGL
// ES) draws them. Small textures share pages of one size, which are the layers of one array
// texture: what comes from a page needs no new batch. Letters have a sheet of their own.

// Places in a texture are whole numbers: 32768 is its full width or height.
constexpr float FULL = 32768;

struct Texture::Body {
    std::string path;
    int width = 0, height = 0;
    bool smooth = false, kept = false;      // kept: somebody needs its pixels, or they came from code
    Picture picture;                        // empty when nobody needs it
    Rect changed;                           // part of the picture that has to be uploaded again
    int scene = 0;                          // the last one in which somebody held it

    // Where the graphics have it: on a page, or as a texture of its own.
    uint32_t generation = 0;                // of the graphics that know it; 0: none yet
    PageSpot spot;
    uint32_t own = 0;                       // name in OpenGL, 0 on a page or when not yet uploaded
    uint32_t input = 0;                     // a copy for materials that read it as an input, colours not multiplied
    float u = 0, v = 0, per_x = 0, per_y = 0;      // of its upper left corner, and for each px
    View* view = nullptr;                   // whose picture it is
    struct Alike {                          // between corners of that size all its columns, or rows, are the same
        int border = -1;
        bool columns = false, rows = false;
    } alike;

    ~Body();
    bool on_page() const { return spot.page >= 0; }
};

// A corner of a quad as recorded by a canvas, in the item's own space. Corners go clockwise from
// the upper left; a triangle has its last one twice.
struct Corner {
    Vec2 at;
    uint16_t u = 0, v = 0;
    uint16_t page = 0;
    uint16_t texture = 0;           // place among the canvas's textures + 1; 0: a plain shape
    Color color;
};

// A line of text on a canvas. Which glyphs it needs depends on the size it has in the end.
struct TextLine {
    struct Place {
        uint32_t character;
        float x;                    // in the item's own units
    };
    std::string text;
    std::vector<Place> places;
    Transform at;                   // its pen, within the item
    float size = 0, outline = 0, width = 0;
    Color color, outline_color;
    Blend blend = Blend::NORMAL;
    bool has_blend = false;
    // Kept from the last drawing.
    mutable int pixels = 0, edge = 0;
    mutable uint32_t generation = 0;
    mutable std::vector<const Glyph*> glyphs, edges;
};

struct Canvas::Body {
    struct Run {                    // quads that can be drawn at once, or one line of words
        Texture::Body* own = nullptr;       // a texture with no place on a page
        uint32_t first = 0, count = 0;      // quads
        int words = -1;
        Blend blend = Blend::NORMAL;
        bool has_blend = false;
        bool flat = true;           // every quad has one colour
        bool upright = true;        // every quad is an upright rectangle
    };
    std::vector<Corner> corners;
    std::vector<Run> runs;
    std::vector<TextLine> words;        // those behind `lines` are left from the last drawing
    size_t lines = 0;
    std::vector<Texture> textures;
    Vec2 low{1e9, 1e9}, high{-1e9, -1e9};      // the box around all quads
    Transform at;
    bool moved = false, has_blend = false;
    Blend blend = Blend::NORMAL;
    uint32_t generation = 0;        // of the pages that its corners speak of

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
    std::shared_ptr<Program> program;          // shared by all materials with the same code
    std::vector<Input> inputs;
    std::vector<float> item_defaults;
    uint32_t version = 0;                      // a new number after every change of an input
};

struct ItemWords {                  // words in a view: drawn after its enlargement
    const TextLine* words;
    Transform at;                   // from the item to the view's pixels
    Color tint;
    Blend blend;
};

struct View::Body {
    Texture texture;                // its picture
    uint32_t frame_buffer = 0;
    int width = 0, height = 0;      // of the frame buffer
    bool smooth = false;
    uint32_t generation = 0;        // of the graphics that have drawn it
    std::vector<ItemWords> words;
};

// Vertices as the graphics get them.
struct Vertex {
    float x, y;                     // px of the target
    uint16_t u, v, page, unused;
    int16_t color[4];               // 1 is 2048: leaves room for 16 times as bright
};
static_assert(sizeof(Vertex) == 24);

struct RichVertex {                 // for materials with code; the per-item inputs follow
    Vertex base;                    // the colour isn't multiplied by its opacity
    float uv[2], place[2];
    uint16_t own[4], region[4];     // the texture on its page; the drawn part in the texture
    float basis[4];                 // from the item's own space to px
    float add;                      // 1: added to what is below; 2 more: a guest, which the code leaves as it is
};
static_assert(sizeof(RichVertex) == 76);

struct Batch {
    uint32_t offset = 0;            // bytes
    uint32_t quads = 0;
    Texture::Body* own = nullptr;   // none: the pages
    Material::Body* material = nullptr;
    bool multiply = false, solid = false;      // solid: hides all below it
    bool letters = false;                      // some of its quads are, or change their colour from corner to corner
    uint32_t version = 0;                      // of the material's inputs
};

struct Pass {                       // all that is drawn into one view, or on the screen
    View* view = nullptr;
    int width = 0, height = 0;
    Transform world;                // from px to the world
    Color clear = BLACK;
    bool clears = true;
    std::vector<Batch> batches;
    std::vector<View*> uses;        // views whose pictures it shows
    size_t first = 0, end = 0;      // its bytes among the vertices
    bool done = false;              // it stands
    bool fresh = false;             // it had to be drawn: something differs from last time
    double time = 0;                // by the clock of materials, when it was drawn
};

// Bytes that grow but are never filled with zeros.
class VertexStore {
public:
    uint8_t* add(size_t bytes) {
        if (_size + bytes > _room)
            _grow(bytes);
        _size += bytes;
        return _data + _size - bytes;
    }
    void cut(size_t size) { _size = size; }
    void clear();                       // for the next frame
    uint8_t* data() const { return _data; }
    size_t size() const { return _size; }

private:
    void _grow(size_t bytes);
    uint8_t* _data = nullptr;
    size_t _size = 0, _room = 0;
};

// Pages and textures.
namespace pages {
constexpr int SIZE = PageRoom::SIZE;
constexpr int MOST = 1000;          // larger textures get one of their own
constexpr int ROOM = 4;             // pages from the start: more cost a copy of all, which stops the game for a moment
uint32_t generation();              // changes when all places are lost
void place(Texture::Body& body);    // finds it a place; uploaded before the next drawing
void expect(Texture::Body& body);   // it is being read ahead, and uploaded when there is time
bool upload();                      // all that waits; tells whether some may be seen where others stood
void reset();                       // the graphics are gone, or new
Texture::Body& white();             // for plain shapes
bool give_back(Texture::Body& body);
int count();
}  // namespace pages

// OpenGL ES. Nothing happens while only counting.
namespace graphics {
bool start(std::string& error);
void stop();
bool on();
void upload_page(int page, int x, int y, int width, int height, const uint8_t* rgba);
uint32_t make_texture(int width, int height, const uint8_t* rgba, bool smooth);
void change_texture(uint32_t texture, int x, int y, int width, int height, int stride, const uint8_t* rgba);
void drop_texture(uint32_t texture);
void set_letters(int width, int height, const uint8_t* cover, const std::vector<bool>& changed);    // by bands
void begin(const VertexStore& vertices);
void draw(Pass& pass, double time);
int take_late();                    // programs that were made only when something was drawn with them
void drop_view(View::Body& view);
Picture read(const View::Body* view, int width, int height);      // none: the screen
void finish();
std::string name();
void compile(const Material::Body& material);
void compile_plain();
}  // namespace graphics

// The code of a material, made ready for the compiler.
struct Program {
    std::string name, source;
    std::vector<Id> per_item;
    std::vector<std::string> uniforms;         // their declarations
    bool bare = false, letters = false;        // no code of its own; some quads are letters
    bool reads_screen = false, reads_whole_screen = false, reads_time = false, has_vertex = false, opaque = false, large = false, multiply = false;
    int inputs = 0;                 // floats that travel with each vertex, a multiple of 4
    struct Made {
        uint32_t id = 0;
        bool tried = false;
        int view = -1, world_x = -1, world_at = -1, time = -1, size = -1, flip = -1;
        std::vector<int> places;    // of the inputs
        uint32_t version = 0;       // of the inputs that it has
    } on_pages, alone;
    int stride() const { return int(sizeof(RichVertex)) + inputs * 4; }
};
std::vector<const Material::Body*> all_materials();     // one of each code
Material::Shared early_material(size_t number);         // none: there aren't so many

namespace shaders {
enum Slot { AT, PAGE_UV, PAGE, COLOR, UV_PLACE, OWN, REGION, BASIS, ADD, INPUTS };      // of a vertex
constexpr int LETTERS_UNIT = 15;               // keeps their sheet
void make(Program& program, Program::Made& made, bool on_pages);
}  // namespace shaders
