#include "game/world/things/ground_loot.h"

#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/defs/quality_colors.h"
#include "game/ground/light_source.h"
#include "game/items/items.h"
#include "game/trade/shop.h"

#include <array>
#include <cmath>

namespace {

constexpr double ARC = 18;         // px: height of the arc in which loot flies
constexpr double LEGEND_H = 120;   // px: height of the pillar of light above a unique
constexpr double GROW_TIME = 0.3;  // s in which the pillar rises
constexpr int SPARKS = 9;

Texture icon_of(const DropEntry& drop) {
    switch (drop.type) {
    case DropEntry::GOLD: return Items::icon_named("gold");
    case DropEntry::POTION: return Items::icon_named("potion");
    case DropEntry::MATERIAL: return Items::icon(Items::material(drop.id, 1));
    case DropEntry::ITEM: return drop.item ? Items::icon(*drop.item) : Texture();
    }
    return {};
}

// Draws a vertical strip that stands on the ground.
void upright(Canvas& canvas, double width, double height, Color color) {
    canvas.rect({-width / 2, -height, width, height}, color);
}

}  // namespace

bool GroundLoot::in_pick_range(Vec2 at, Vec2 hero) {
    return pick_px < 0 ? screen.has(at) : at.distance_to(hero) <= pick_px;
}

void GroundLoot::reset() {
    pick_px = 64;
    screen = {};
}

GroundLoot::GroundLoot(const DropEntry& drop, Vec2 from, Vec2 to, double after)
    : drop(drop),
      _from(from),
      _to(to),
      _icon(icon_of(drop)),
      _wait(after) {
    set_position(from);
    set_visible(_wait <= 0);
    add_to_group("loot");
    if (quality() >= 2)
        LightSource::attach(this, QUALITY_COLORS[quality()], 30, 0.7);
}

void GroundLoot::_frame(double delta) {
    if (_wait > 0) {
        _wait -= delta;
        return set_visible(_wait <= 0);
    }
    _age += delta;
    if (!landed()) {
        _toss = std::min(_toss + delta, TOSS_TIME);
        double k = _toss / TOSS_TIME;
        set_position(_from.lerp(_to, k) - Vec2(0, std::sin(k * PI) * ARC));
        if (landed() && drop.type == DropEntry::ITEM) {
            if (quality() == 3)
                legend_landed.emit(this);
            else if (quality() == 4)
                Sfx::play("item_drop_legend", -3, 0);
            else
                Sfx::play("item_drop", -8);
        }
    } else if (auto_pickup()) {
        _fly(delta);
    }
    queue_redraw();
}

void GroundLoot::_fly(double delta) {
    auto* hero = static_cast<Player*>(Combat::player.get());
    if (!hero || hero->dead || (drop.type == DropEntry::POTION && Shop::potions() >= Shop::POTION_MAX))
        return;  // nothing flies to a dead hero, and no potion to one who can't carry more
    double distance = distance_to(hero);
    if (distance >= MAGNET && !in_pick_range(position(), hero->position()))
        return;
    double speed = std::max((MAGNET - distance + 40) * 4, distance * 4);
    set_position(position().move_toward(hero->position(), speed * delta));
}

void GroundLoot::_draw(Canvas& canvas) {
    if (landed() && quality() >= 2) {
        Color color = QUALITY_COLORS[quality()];
        if (quality() == 3)
            _draw_pillar(canvas, color);
        else
            _draw_beam(canvas, color, quality() == 2 ? 2 : 4, quality() == 2 ? 40 : 70);
    }
    if (_icon)
        canvas.texture(_icon, (Vec2(0, -4) - _icon.size() * 0.5).round());
}

void GroundLoot::_draw_beam(Canvas& canvas, Color color, double width, double height) {
    double alpha = 0.35 + 0.1 * std::sin(_age * 3);
    for (int i = 0; i < 4; i++)
        upright(canvas, width, height * (1 - i / 4.0), color.with_alpha(alpha * 0.35));
    upright(canvas, width / 2, height, color.lightened(0.4).with_alpha(alpha));
}

void GroundLoot::_draw_pillar(Canvas& canvas, Color color) {
    double pulse = 0.5 + 0.5 * std::sin(_age * 3);
    double height = LEGEND_H * (0.94 + 0.06 * pulse) * std::clamp((_age - TOSS_TIME) / GROW_TIME, 0.0, 1.0);
    for (int i = 0; i < 4; i++)
        upright(canvas, 16 - 3.5 * i, height * (1 - 0.1 * i), color.with_alpha((0.13 + 0.06 * pulse) * (1 + 0.5 * i)));
    upright(canvas, 4, height, color.lightened(0.5).with_alpha(0.6 + 0.25 * pulse));
    upright(canvas, 1, height * 0.97, Color(1, 0.97, 0.88, 0.8));

    std::array<Vec2, 25> ring;
    for (size_t k = 0; k < ring.size(); k++)
        ring[k] = (Vec2::from_angle(TAU * double(k) / 24) * Vec2(1, 0.4) * (13 + 3 * pulse) - Vec2(0, 1)).round();
    canvas.polyline(ring, color.lightened(0.3).with_alpha(0.6 + 0.3 * pulse));

    for (int k = 0; k < SPARKS; k++) {
        double t = std::fmod(_age * 0.55 + 0.111 * k, 1);
        double x = std::sin(_age * 2 + 1.7 * k) * (3 + k % 3), size = k % 3 == 0 ? 2 : 1;
        canvas.rect({std::round(x), std::round(-t * height), size, size}, Color(1, 0.85, 0.5, (1 - t) * 0.9));
    }
}
