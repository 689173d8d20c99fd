#pragma once

// GLSL functions that several materials use. To use one, put the constant in front of the material's own source.
namespace shader_parts {

// Noise.
//     float grain(vec2 cell)       a random value, 0 to 1, that is the same within each square of size 1
//     float cloud(vec2 at)         smooth noise, 0 to 1, with spots about 1 wide
inline constexpr char NOISE[] = R"(
float grain(vec2 cell) {
    uvec2 c = uvec2(ivec2(floor(cell)));
    uint h = c.x * 374761393u + c.y * 668265263u;
    h = (h ^ (h >> 13u)) * 1274126177u;
    return float((h >> 8u) & 65535u) / 65535.0;
}
float cloud(vec2 at) {
    vec2 cell = floor(at), k = at - cell;
    k = k * k * (3.0 - 2.0 * k);
    return mix(mix(grain(cell), grain(cell + vec2(1.0, 0.0)), k.x),
               mix(grain(cell + vec2(0.0, 1.0)), grain(cell + vec2(1.0, 1.0)), k.x), k.y);
}
)";

// The texture from which surfaces such as water and lava are made. It repeats every 256 px.
// art/pictures/tiles/surfaces.cpp paints it.
//     vec4 pattern_at(vec2 px)     red: a net of light lines, green: smooth noise, blue: the plates of a crust
// The material must set "pattern" to "assets/tiles/shared/surface.png".
inline constexpr char PATTERN[] = R"(
uniform sampler2D pattern;
vec4 pattern_at(vec2 px) { return texture(pattern, fract((floor(px) + 0.5) / 256.0)); }
)";

// The seven colours of painted water. Shaders that use them match the images.
//     vec3 water(float tone)       the colour of a tone: 0 is deep water, 5 highlights, 6 foam
//     float water_tone(vec3 color) the tone of a painted pixel, a whole number from 0 to 5
inline constexpr char WATER[] = R"(
vec3 water(float tone) {
    vec3 color = vec3(0.031, 0.071, 0.165);
    color = tone > 0.5 ? vec3(0.063, 0.165, 0.275) : color;
    color = tone > 1.5 ? vec3(0.102, 0.267, 0.376) : color;
    color = tone > 2.5 ? vec3(0.165, 0.384, 0.478) : color;
    color = tone > 3.5 ? vec3(0.298, 0.557, 0.596) : color;
    color = tone > 4.5 ? vec3(0.643, 0.831, 0.769) : color;
    return tone > 5.5 ? vec3(0.937, 1.0, 0.957) : color;
}
float water_tone(vec3 color) {
    vec4 over = step(vec4(0.118, 0.216, 0.325, 0.47), vec4(color.g));
    return dot(over, vec4(1.0)) + step(0.694, color.g);
}
)";

// The six colours of painted fire.
//     vec3 fire(float tone)        the colour of a tone: 0 is dying embers, 5 the almost white core
inline constexpr char FIRE[] = R"(
vec3 fire(float tone) {
    vec3 color = vec3(0.165, 0.031, 0.086);
    color = tone > 0.5 ? vec3(0.369, 0.071, 0.125) : color;
    color = tone > 1.5 ? vec3(0.69, 0.165, 0.11) : color;
    color = tone > 2.5 ? vec3(0.941, 0.416, 0.125) : color;
    color = tone > 3.5 ? vec3(1.0, 0.698, 0.235) : color;
    return tone > 4.5 ? vec3(1.0, 0.941, 0.627) : color;
}
)";

}  // namespace shader_parts
