#include "game/ui/hud/map_land.h"

#include "game/bodies/actor.h"
#include "game/fx/shader_parts.h"
#include "game/ui/hud/minimap.h"
#include "game/world/things/town_npc.h"

namespace {

constexpr double MOST = 2048;  // largest side of the rendered texture, px

// The material that draws clouds over the unexplored part.
Material::Shared known_land() {
    return Material::make({.name = "known_land",
                           .source = std::string(shader_parts::NOISE) + R"(
uniform sampler2D known;
void fragment(inout vec4 color) {
    vec2 p = floor(place);
    float mist = 0.6 * cloud(p / 31.0) + 0.4 * cloud(p / 12.0 + 7.0);
    float lit = smoothstep(0.35, 0.8, texture(known, uv).r + 0.5 * (mist - 0.5));
    vec3 dark = mix(vec3(0.03, 0.03, 0.05), vec3(0.09, 0.09, 0.14), floor(mist * 6.0) / 6.0);
    // Dark ground is brightened most; snow is bright enough.
    vec3 day = color.rgb * (1.4 - 0.5 * color.g);
    color.rgb = mix(dark, day, lit);
}
)",
                           .large = true});
}

const bool known_land_early = Material::early(known_land);

}  // namespace

MapLand::MapLand() {
    filter = IGNORE;
    material = known_land();
}

void MapLand::free_texture() {
    if (_view)
        _view->free_now();
}

void MapLand::render(Node* land, const Minimap& known) {
    free_texture();
    _view = add_child(new View);
    _view->snap = false;
    _view->smooth = true;
    _view->leaves_out = [](const CanvasItem& item) {
        return dynamic_cast<const Actor*>(&item) || dynamic_cast<const TownNpc*>(&item);
    };

    set_explored(known);
    Cell cells = known.grid->size;
    double cell = MapGrid::TILE;  // size of a map cell in the texture, px
    while (cell * std::max(cells.x, cells.y) > MOST)
        cell /= 2;
    _view->size = Vec2(cells.x, cells.y) * cell;
    _view->canvas_transform = Transform::make({}, 0, Vec2(1, 1) * (cell / MapGrid::TILE));
    _view->source = land;
    _view->update = View::ONCE;
    queue_redraw();
}

void MapLand::set_explored(const Minimap& known) {
    Cell cells = known.grid->size;
    Image seen(cells.x, cells.y);
    for (int y = 0; y < cells.y; y++)
        for (int x = 0; x < cells.x; x++)
            seen.set(x, y, known.is_seen({x, y}) ? WHITE : BLACK);
    material->set("known"_id, Texture::make(seen, true));
}

void MapLand::_draw(Canvas& canvas) {
    if (_view)
        canvas.texture(_view->texture(), Rect(Vec2(), size()));
}
