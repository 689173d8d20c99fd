#pragma once
#include "engine/canvas/rendering/pass.h"
#include "engine/canvas/rendering/vertices.h"
#include "engine/canvas/rendering/view_target.h"

// Draws with OpenGL ES. Shaders are compiled by `ShaderProgram`.
namespace opengl {

bool start(std::string& error);
bool is_running();

// While OpenGL isn't running, the next six functions do nothing, and return an empty text or image.
void stop();
std::string name();                     // of the graphics card or its driver
void delete_texture(uint32_t texture);  // the number of an OpenGL texture; 0 is ignored
void delete_target(View::Target& target);
Image read_pixels(const View::Target* view, int width, int height);  // `view` null: reads the screen
void finish();                                                       // waits until everything is drawn

// Compiling a shader can make the game hang for a moment. The first two functions do it in advance; other shaders are
// compiled when something is first drawn with them. The third function returns how many those were since its last call.
void compile(const Material::Data& material);
void compile_plain_shaders();  // for items without a material
int take_late_shaders();

// The following functions need OpenGL to be running. `pixels` has 4 bytes for each pixel (RGBA), or 1 for glyphs.
uint32_t make_texture(int width, int height, const uint8_t* pixels, bool smooth);  // `pixels` null: undefined content
void update_texture(uint32_t texture, int x, int y, int width, int height, const uint8_t* pixels);
void upload_to_page(int page, int x, int y, int width, int height, const uint8_t* pixels);
void upload_glyphs(int width, int height, const uint8_t* pixels, const std::vector<bool>& changed_bands);

// Call upload_vertices() before the first draw() of a frame. `time` is the time that materials see, s.
void upload_vertices(const VertexBuffer& vertices);
void draw(const Pass& pass, double time);

}  // namespace opengl
