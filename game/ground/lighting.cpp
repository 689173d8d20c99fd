#include "game/ground/lighting.h"

#include "engine/tree/tree.h"
#include "game/core/game_feel.h"
#include "game/core/slow_clock.h"
#include "game/core/tuning.h"
#include "game/ground/light_source.h"
#include "game/ground/radial.h"

namespace {

struct Stop {
    double at, bright;
};

// Brightness at distance `d` (0: centre, 1: edge of the light), interpolated smoothly between the stops.
double along(std::span<const Stop> stops, double d) {
    size_t i = 1;
    while (i + 1 < stops.size() && d > stops[i].at)
        i++;
    double a = stops[i > 1 ? i - 2 : 0].bright, b = stops[i - 1].bright, c = stops[i].bright,
           e = stops[std::min(i + 1, stops.size() - 1)].bright;
    double t = (d - stops[i - 1].at) / (stops[i].at - stops[i - 1].at);
    return b + 0.5 * t * (c - a + t * (2 * a - 5 * b + 4 * c - e + t * (3 * (b - c) + e - a)));
}

constexpr Stop LIGHT[] = {{0, 1},      {Lighting::CORE, 1}, {0.45, 0.82}, {0.58, 0.55},
                          {0.7, 0.32}, {0.82, 0.14},        {0.92, 0.04}, {1, 0}};
constexpr Stop FIRE[] = {{0, 1}, {0.7 * Lighting::CORE, 1}, {0.33, 0.7}, {0.45, 0.3}, {0.55, 0.08}, {0.63, 0}, {1, 0}};
constexpr double FIRE_ENDS = 0.63;  // share of the radius beyond which FIRE is 0

// The light map stores darkness (1 - light). Each light source multiplies it by less than 1, so overlapping lights
// never make the world brighter than its own colours, and each keeps its hue. `spot_material` draws a light source into
// the map, `overlay_material` draws the map over the world.
const Material::Shared& spot_material() {
    static const auto* material = new Material::Shared(Material::make({.name = "light_spot",
                                                                       .source = R"(
void fragment(inout vec4 color) {
    vec3 light = color.rgb;
    vec3 hue = light / max(1.0, max(light.r, max(light.g, light.b)));
    color = vec4(1.0 - mix(min(light, 1.0), hue, 0.6), 1.0);       // clamping alone would make strong light white
})",
                                                                       .opaque = true},
                                                                      Blend::MULTIPLY));
    return *material;
}
const Material::Shared& overlay_material() {
    static const auto* material = new Material::Shared(Material::make({.name = "light_map",
                                                                       .source = R"(
void fragment(inout vec4 color) { color = vec4(1.0 - color.rgb, 1.0); })",
                                                                       .opaque = true,
                                                                       .large = true},
                                                                      Blend::MULTIPLY));
    return *material;
}
const bool early[] = {Material::early([] { return spot_material(); }),
                      Material::early([] { return overlay_material(); })};

// Factor on the energy of every light. Without it, lights would be too weak, because each removes only a share of the
// darkness.
constexpr double GAIN = 1.8;

Color inverse(Color c) { return {1 - c.r, 1 - c.g, 1 - c.b, 1}; }

// The ambient colour if the player has switched lighting off. It has a minimum, so that the hero stays visible.
Color unlit(Color land) {
    constexpr float MIN = 0.4f;
    return {std::max(land.r, MIN), std::max(land.g, MIN), std::max(land.b, MIN)};
}

}  // namespace

class Lighting::Painter : public Node2D {
public:
    Painter() { material = spot_material(); }
    Lighting* owner = nullptr;
    bool all = true;  // false: draws only lights with `always_drawn`

protected:
    void _draw(Canvas& canvas) override {
        static const auto* light = new Texture(radial_texture([](double d) { return along(LIGHT, d); }));
        static const auto* core = new Texture(radial_texture([](double d) { return along(FIRE, d * FIRE_ENDS); }));
        if (!owner->view)
            return;
        double k = owner->view->canvas_transform.x.x * SCALE;
        Rect map({}, owner->_map->size);
        for (Node* node : tree().group_ref("lights"_id)) {
            auto* source = static_cast<LightSource*>(node);
            if (source->energy <= 0 || !(all || source->always_drawn))
                continue;
            auto [radius, energy] = source->sample(SlowClock::now());
            energy *= GAIN;
            Vec2 half(radius * k, radius * SQUASH * k);
            Rect area(owner->to_map(source->global_position()) - half, half * 2);
            if (!area.overlaps(map) || !source->visible_in_tree())
                continue;
            bool fire = is_fire(source->color);
            Color c = fire ? source->color.lerp(FIRE_CORE, FIRE_OUTER_MIX) : source->color;
            canvas.texture(*light, area, Color(c * energy, 1));
            if (fire)
                canvas.texture(*core, Rect(area.center() - half * FIRE_ENDS, half * (2 * FIRE_ENDS)),
                               Color(Color(std::max(FIRE_CORE.r - c.r, 0.f), std::max(FIRE_CORE.g - c.g, 0.f),
                                           std::max(FIRE_CORE.b - c.b, 0.f)) *
                                         energy,
                                     1));
        }
    }
};

// Draws the light map over the visible part of the world.
class Lighting::Overlay : public Node2D {
public:
    explicit Overlay(Lighting* owner) : owner(owner) { material = overlay_material(); }
    Ref<Lighting> owner;

protected:
    void _draw(Canvas& canvas) override {
        if (owner && owner->view)
            canvas.region(owner->_map->texture(), owner->view->world_rect(), {{}, owner->view->size * SCALE});
    }
};

void Lighting::setup(View* world_view) {
    current = this;
    view = world_view;
    _map = new View;
    _map->smooth = true;
    _map->snap = false;
    _map->update = View::NEVER;
    _painter = new Painter;
    _painter->owner = this;
    _map->add_child(_painter);
    add_child(_map);
    _overlay = new Overlay(this);
    _overlay->z = OVERLAY_Z;
    _overlay->hide();
    world_view->add_child(_overlay.get());
}

void Lighting::_exit() {
    if (current.get() == this)
        current = nullptr;
}

void Lighting::set_ambient(Color color, Id kind) {
    stop_tween("fade"_id);
    enabled = true;
    ambient = color;
    night_kind = kind;
    _map->size = {};  // so that the next _frame() redraws it
    _overlay->show();
}

void Lighting::disable_darkness() {
    stop_tween("fade"_id);
    enabled = false;
    _map->update = View::NEVER;
    _overlay->hide();
}

void Lighting::fade_to(Color color, double seconds) {
    if (!enabled)
        return;
    tween("fade"_id).to(seconds, [this, from = ambient, color](double t) { ambient = from.lerp(color, t); });
}

double Lighting::night_k() const {
    if (night_kind == "day"_id)
        return 1;
    return std::clamp(night_kind == "town"_id ? GameFeel::night_town : GameFeel::night, 0.0, 1.0);
}

Color Lighting::dark(Color color) const {
    double n = night_k();
    if (n >= 1)
        return color;
    Color darker(color.r * n, color.g * n, color.b * n, color.a);
    return Color(darker.lerp(NIGHT_TINT, NIGHT_TINT_MIX * std::clamp((1 - n) / 0.45, 0.0, 1.0)), color.a);
}

bool Lighting::is_fire(Color c) { return c.r >= 0.9f && c.r - c.b >= 0.45f && c.g - c.b >= 0.15f; }

void Lighting::_frame(double) {
    if (!enabled || !view)
        return;
    bool all = Tuning::b("lighting"_id),
         lit = all || std::ranges::any_of(tree().group_ref("lights"_id), [](Node*node) {
                   auto* source = static_cast<LightSource*>(node);
                   return source->always_drawn && source->energy > 0 && source->visible_in_tree();
               });
    Vec2 size(std::ceil(view->size.x * SCALE), std::ceil(view->size.y * SCALE));
    Color base = inverse(all ? dark(ambient) : unlit(ambient));
    // Without lights the map has a single colour, so it is redrawn only when that colour or the size changes.
    if (lit || size != _map->size || base != _map->clear || lit != _painter->visible())
        _map->update = lit ? View::ALWAYS_DRAWN : View::ONCE;
    _map->size = size;
    _map->clear = base;
    _painter->all = all;
    _painter->set_visible(lit);
    _painter->queue_redraw();
    _overlay->queue_redraw();
}
