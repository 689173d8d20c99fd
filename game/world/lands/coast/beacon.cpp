#include "game/world/lands/coast/beacon.h"

#include "engine/canvas/sprite.h"
#include "engine/tree/tree.h"
#include "game/actors/monsters/monster.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/shader_parts.h"
#include "game/ground/lighting.h"
#include "game/ground/map_grid.h"
#include "game/world/level.h"
#include "game/world/story/quest_spots.h"
#include "game/world/things/standing_sprite.h"

// Material of the beam, in which dust drifts. It multiplies the colours that it covers, because adding light to them
// would make bodies pale.
static Material::Shared dusty_light() {
    static const auto* material = new Material::Shared([] {
        auto made = Material::make({.name = "beacon", .source = std::string(shader_parts::PATTERN) + R"(
void fragment(inout vec4 color) {
    vec2 p = floor(world);
    vec4 haze = pattern_at(p * vec2(0.6, 1.0) + vec2(7.0, 3.0) * time),
         fine = pattern_at(p * 1.9 - vec2(4.0, 9.0) * time);
    color = vec4(2.9, 2.6, 2.1, color.a * (0.7 + 0.6 * floor(5.0 * haze.g) / 5.0 + (fine.r > 0.93 ? 1.0 : 0.0)));
}
)"},
                                   Blend::MULTIPLY);
        made->set("pattern"_id, Texture::load("assets/tiles/shared/surface.png"));
        return made;
    }());
    return *material;
}

static const bool early = Material::early([] { return dusty_light(); });

namespace {

// Draws glowing eyes on monsters that stand in the dark.
class EyesInTheDark : public Node2D {
    static constexpr Color GLOW{0.35, 0.85, 0.6, 0.6}, CORE{0.9, 1.0, 0.75, 1};

    void _frame(double) override { queue_redraw(); }

    void _draw(Canvas& canvas) override {
        for (Node* node : tree().group("enemies"_id)) {
            auto* enemy = dynamic_cast<Monster*>(node);
            if (!enemy || enemy->dead || enemy->hidden || enemy->emerge_left > 0 ||
                Ground::here().light(enemy->position()) != Ground::DARK)
                continue;
            const Vec2 brow = (enemy->bob->global_transform() * Vec2(2, -0.7 * enemy->body_height)).round();
            for (int x : {-3, 1}) {
                canvas.rect({brow + Vec2(x, -1), {2, 2}}, GLOW);
                canvas.rect({brow + Vec2(x, 0), {2, 1}}, CORE);
            }
        }
    }
};

}  // namespace

void Beacon::build(Level& level) {
    const MapGrid& grid = *level.grid;
    _origin = grid.size_px() / 2;
    _reach = grid.size_px().length();
    z = Lighting::OVERLAY_Z + 1;
    material = dusty_light();
    level.add_after(new EyesInTheDark, this)->z = z;
    // The lens stands in the middle of the map. It is left out if there is no ground.
    if (MapGrid::is_ground(grid.at(MapGrid::cell_of(_origin)))) {
        auto* lens = level.add_after(new Sprite("assets/quest/beacon_lens.png"), this);
        lens->z = z;
        lens->offset = -LENS_LIGHT;
        lens->centered = false;
        lens->set_position(_origin);
        auto* shine = add_child(new SoftGlow);
        shine->color = {1.0, 0.9, 0.6};
        shine->radius = 60;
        shine->strength = 0.4;
        shine->set_position(_origin);
    }
    for (size_t i = 0; i < grid.route.size(); i += 2) {
        Vec2 at = QuestSpots::middle_of_block(grid, grid.route[i]);
        _lamps.push_back(at);
        level.actors->add_child(new StandingSprite("assets/quest/floor_lamp.png", at));
        auto* glow = add_child(new SoftGlow);
        glow->color = {1.0, 0.82, 0.45};
        glow->radius = LAMP;
        glow->strength = 0.3;
        glow->squash = 0.6;
        glow->flicker = 0.08;
        glow->set_position(at);
    }
}

bool Beacon::lit(Vec2 point) const {
    return point.distance_to(_origin) <= FOOT ||
           std::ranges::any_of(_lamps, [point](Vec2 lamp) { return point.distance_to(lamp) <= LAMP; }) ||
           std::fabs(Vec2::from_angle(_angle).angle_to(point - _origin)) <= HALF;
}

void Beacon::_frame(double delta) {
    _angle = std::remainder(_angle + TAU * delta / TURN, TAU);
    queue_redraw();
}

void Beacon::_draw(Canvas& canvas) {
    constexpr double SOFT = 0.7 * PI / 180;  // rad: width of each step of the beam's soft edge
    for (int i = 0; i < 4; i++)
        _fan(canvas, HALF + i * SOFT, {1, 1, 1, 0.04});
    for (double share : {0.36, 0.42, 0.48, 0.54})
        _fan(canvas, HALF * share, {1, 1, 1, 0.02});
}

void Beacon::_fan(Canvas& canvas, double half, Color color) const {
    std::vector<Vec2> corners{_origin};
    for (int i = 0; i <= 10; i++)
        corners.push_back(_origin + Vec2::from_angle(_angle + half * (i / 5.0 - 1)) * _reach);
    canvas.polygon(corners, color);
}
