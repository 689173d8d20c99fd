#include "game/fx/on_ground/fx_liquid.h"

#include "game/core/land.h"
#include "game/fx/chance.h"
#include "game/fx/fx.h"
#include "game/fx/fx_layers.h"
#include "game/fx/shader_parts.h"
#include "game/ground/map_grid.h"

#include <utility>

static Material::Shared liquid_material() {
    static const auto* material = new Material::Shared([] {
        auto made = Material::make({.name = "liquid",
                                    .source = std::string(shader_parts::PATTERN) + shader_parts::NOISE + R"(
void fragment(inout vec4 color) {
    vec2 p = floor(place), share = abs(place) / vec2(wide, high);
    float out_ = circle > 0.5 ? length(share) : max(share.x, share.y),
          near = (1.0 - out_) * min(wide, high);            // distance to the edge, px
    if (circle > 0.5)                                       // the edge of a pool is uneven
        near -= min(wide, high) * (0.42 * max(pattern_at(p * 0.9 + seed * 53.0).g - 0.3, 0.0) +
                                   0.34 * max(pattern_at(p * 2.6 + seed * 91.0).g - 0.42, 0.0));
    if (hole_wide > 0.0) {
        vec2 dry = abs(p - vec2(hole_x, hole_y)) - vec2(hole_wide, hole_high);
        near = min(near, max(dry.x, dry.y));
    }
    // Large pools have larger waves.
    vec2 at = (p - vec2(flow * time, 0.0)) * clamp(50.0 / min(wide, high), 0.6, 1.0) + seed * 37.0;
    vec4 one = pattern_at(at * vec2(1.7, 2.3) + vec2(5.0, 3.0) * time),
         two = pattern_at(at * vec2(1.3, 2.0) - vec2(4.0, 5.0) * time + 80.0);
    float swell = one.g + two.g - 1.0, a = 0.0;
    vec3 light = color.rgb;
    if (hot > 0.5) {
        // A crust drifts on the hot liquid. Light shines through its cracks.
        float crack = one.b - 0.13 - 0.25 * swell;
        a = crack < 0.0 ? 0.9 : crack < 0.06 ? 0.45 : 0.0;
        light = crack < -0.07 ? mix(light, vec3(1.0, 0.95, 0.7), 0.7) : light;
    } else {
        a = min(one.r, two.r + 0.05) < 0.07 ? 0.55 : swell > 0.16 ? 0.22 : 0.0;
        if (swell < -0.16 && ground == 0.0) {
            light = vec3(0.0);
            a = 0.25;
        }
    }
    if (ground < 0.0) {
        // Scattered grains, fewer near the edge, with a little dust between them.
        bool lump = grain(floor(p / 2.0) + seed * 100.0) < 0.1 * clamp(near / 12.0, 0.0, 1.0);
        a = lump || grain(p + seed * 100.0) < 0.2 * clamp(near / 16.0, 0.0, 1.0) ? 0.75 : 0.12;
        light = color.rgb * (lump ? 1.0 : 0.82);
    } else if (ground > 0.0) {
        // The liquid is dark, darkest at its edge, and a little brighter in its lower half.
        float tone = near < 1.5   ? 0.16
                     : near < 4.0 ? 0.34
                                  : 0.46 + 0.12 * step(0.1, swell) + (place.y > 0.0 ? 0.06 : 0.0);
        light = mix(color.rgb * color.rgb * tone, light, a * clamp((near - 2.0) / 9.0, 0.0, 1.0));
        a = ground;
    } else if (near < 2.0 + 5.0 * two.g)                           // waves are more visible near the edge
        a = max(a, near < 1.0 + 3.0 * one.g ? 0.5 : 0.2);
    color = vec4(light, near < 0.0 || edge * (4.0 - near) < 0.0 ? 0.0 : a * color.a);
}
)",
                                    .per_item = {"wide", "high", "circle", "hot", "seed", "flow", "hole_x", "hole_y",
                                                 "hole_wide", "hole_high", "ground", "edge"}});
        made->set("pattern"_id, Texture::load("assets/tiles/shared/surface.png"));
        return made;
    }());
    return *material;
}

static const bool liquid_early = Material::early([] { return liquid_material(); });

FxLiquid::FxLiquid(Color light, bool round, bool hot, double flow) : _light(light) {
    material = liquid_material();
    set_input("circle"_id, round);
    set_input("hot"_id, hot);
    set_input("seed"_id, chance::from(0, 6));
    set_input("flow"_id, flow);
}

void FxLiquid::fill(double opacity) {
    set_input("ground"_id, opacity);
    _is_filled = true;
}

// The dark edge of a pool. It is a node of its own, so that the edges of all pools can be drawn before the pools. Pools
// that overlap then look like a single one.
class FxLiquid::Edge : public FxLiquid {
public:
    explicit Edge(FxLiquid* bed) : FxLiquid(bed->_light, true), _bed(bed) {
        for (Id alike : {"seed"_id, "hot"_id})
            set_input(alike, bed->input(alike));
        fill(bed->input("ground"_id));
        set_input("edge"_id, 1);
        bed->set_input("edge"_id, -1);
        bed->visibility_changed.connect(this, [this] { set_visible(_bed && _bed->visible()); });
        _has_edge = true;
    }

private:
    Ref<FxLiquid> _bed;
};

FxLiquid::~FxLiquid() {
    if (!_edge)
        return;
    _edge->set_visible(false);  // after `queue_free` alone, it would still be drawn in this frame
    _edge->queue_free();
}

void FxLiquid::resize(Vec2 half, Rect dry) {
    if (half == _half && dry == _dry)
        return;
    if (_is_filled && !std::exchange(_has_edge, true)) {
        _edge = FxLayers::add_ground(new Edge(this), global_position());
        for (Node* effect : FxLayers::fx_ground ? FxLayers::fx_ground->children_copy() : std::vector<Node*>())
            if (auto* edge = dynamic_cast<Edge*>(effect))  // an older edge may be drawn after the new pool
                Fx::lay_beneath(edge);
    }
    if (_edge)
        _edge->resize(half, dry);
    _half = half;
    _dry = dry;
    set_input("wide"_id, std::max<double>(half.x, 1));
    set_input("high"_id, std::max<double>(half.y, 1));
    set_input("hole_x"_id, dry.center().x);
    set_input("hole_y"_id, dry.center().y);
    set_input("hole_wide"_id, dry.size.x / 2);
    set_input("hole_high"_id, dry.size.y / 2);
    queue_redraw();
}

// Indoors, a filled pool is drawn only on map cells that are ground, so that it doesn't cover walls.
void FxLiquid::_draw(Canvas& canvas) {
    const Rect all{-_half, _half * 2};
    const MapGrid* map = Land::here().grid.get();
    if (!_is_filled || !map || map->outdoor)
        return canvas.rect(all, _light);
    const Vec2 here = global_position(), tile = Vec2(1, 1) * MapGrid::TILE;
    const Cell from = MapGrid::cell_of(here - _half), to = MapGrid::cell_of(here + _half);
    for (int y = from.y; y <= to.y; y++)
        for (int x = from.x; x <= to.x; x++)
            if (MapGrid::is_ground(map->at({x, y})))
                canvas.rect(Rect(Vec2(x, y) * MapGrid::TILE - here, tile).intersection(all), _light);
}
