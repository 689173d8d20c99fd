#include "game/actors/monsters/elites/fire_douser.h"

#include "game/actors/player/player.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"

namespace {
// Shows within which distance the fire douser puts out fires: a faint disc, two dashed rings that turn, and falling
// snow.
class AuraRing : public Node2D {
public:
    explicit AuraRing(double radius) : _radius(radius) {
        name = "AuraRing";
        behind_parent = true;
    }

private:
    void _frame(double delta) override {
        _clock += delta;
        auto* owner = static_cast<Monster*>(parent());
        set_visible(!owner->dead && !owner->statue);
        queue_redraw();
    }
    void _draw(Canvas& canvas) override {
        canvas.set_transform({}, 0, {1, 0.5});
        canvas.circle({}, _radius, {0.6, 0.8, 1.0, 0.07}, 48);
        for (int i = 0; i < 24; i++)
            for (int ring = 0; ring < 2; ring++) {
                double from = TAU * i / 24 + _clock * (ring ? -0.3 : 0.2);
                canvas.arc({}, _radius - 5 * ring, from, from + TAU / 48, 4, {0.75, 0.9, 1.0, 0.45});
            }
        canvas.set_transform(Vec2());
        for (int i = 0; i < 18; i++) {
            double fall = std::fmod(_clock * 0.5 + i * 0.37, 1), out = _radius * std::sqrt((i + 0.5) / 18);
            Vec2 at = Vec2::from_angle(i * 2.4) * out * Vec2(1, 0.5) - Vec2(0, 26 * (1 - fall));
            canvas.rect({at.round(), {1, 1}}, {0.9, 0.97, 1.0, 0.8 * (1 - fall)});
        }
    }
    double _radius, _clock = 0;
};
}  // namespace

void FireDouser::_setup() {
    Melee::_setup();
    if (!find("AuraRing"_id))
        add_child(new AuraRing(tiles("aura"_id, 4)));
}

void FireDouser::_after_move(double delta) {
    Frost* frost = Frost::current;
    if (!frost)
        return;
    double r = tiles("aura"_id, 4);
    for (Campfire* fire : frost->fires)
        if (fire && distance_to(fire) <= r)
            fire->douse(0.4);
    if (Player* hero = _player(); hero && aware && dist_to(hero) <= r)
        frost->chill(prm("aura_chill"_id, 0.05) * delta);
}

void FireDouser::_on_heavy_attack(Vec2 dir) {
    Dict heavy = def.dict("heavy"_id);
    double r = heavy.num("radius"_id, 2) * TILE, half = radians(heavy.num("angle"_id, 120) / 2);
    for (int i = FxLib::n(14); i > 0; i--)
        FxLib::dust(global_position() + dir.rotated(between(-half, half)) * between(0.2, 1) * r, 1);
    FxLib::glow(global_position() + dir * (r / 2), r / 2, {0.75, 0.9, 1.0});
    Sfx::play("water_splash"_id, -4);
}
