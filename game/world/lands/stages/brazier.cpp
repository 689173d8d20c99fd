#include "game/world/lands/stages/brazier.h"

#include "engine/canvas/sprite.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/looks/shadow_fx.h"
#include "game/fx/on_ground/fx_blaze.h"
#include "game/fx/prim_draw.h"
#include "game/ground/light_source.h"
#include "game/world/lands/stages/hall_darkness.h"
#include "game/world/lands/stages/shadow_hall.h"

using chance::from;

static constexpr Color FIRE{1, 0.62, 0.25}, GOLD{1, 0.9, 0.55};
static constexpr double SURE = 0.9;    // share of the radius that counts as lit, because the edge flickers
static constexpr Vec2 SEEN{330, 190};  // px around the hero within which embers are drawn

static Texture bowl(bool lit) {
    return Texture::load(std::string("assets/placeholder/monsters/act7/brazier") + (lit ? ".png" : "_out.png"));
}

void Brazier::_ready() {
    _bowl = add_child(new Sprite(bowl(lit)));
    _bowl->offset = {0, -_bowl->texture.height() / 2.0};
    _flame = add_child(new FxBlaze);
    _flame->set_position(FLAME - Vec2(0, 2));
    _halo = add_child(new SoftGlow);
    _halo->radius = 22;
    _halo->flicker = 0.12;
    _halo->set_position(FLAME - Vec2(0, 6));
    _source = LightSource::attach(this, {1, 0.7, 0.4}, 150, 0.9, 0.08, {0, -20});
}

// Returns true if a light of this radius reaches a place. The lit area is an oval, because the floor is seen at an
// angle.
bool Brazier::_covers(Vec2 at, double radius) const {
    Vec2 way = at - position() + Vec2(0, 6);
    return Vec2(way.x, way.y / HallDarkness::SQUASH).length() <= SURE * radius;
}

void Brazier::light() {
    if (lit)
        return;
    lit = true;
    _lighting_time = 0;
    _flare = 1;
    _bowl->texture = bowl(true);
    Sfx::play("brazier_ignite"_id, -4, 0.1);
    FxArt::bits(position() + FLAME, "fire"_id, "spark"_id, 10, {40, 110}, {0.3, 0.6}, 40);
    FxLib::glow(position() + FLAME, 36, FIRE);
}

void Brazier::snuff() {
    if (!lit)
        return;
    lit = false;
    _lighting_time = 0;
    _bowl->texture = bowl(false);
    Sfx::play("fire_extinguish"_id, -4, 0.1);
    ShadowFx::smoke(position() + FLAME, 10, 8, 40, true);
}

bool Brazier::_hero_lights_it(const Actor* hero) const {
    return !lit && hero && !hero->dead && hero->distance_to(this) <= LIGHTING_RANGE && ShadowHall::current &&
           ShadowHall::current->may_light;
}

void Brazier::_tick(double delta) {
    constexpr double PACE = 2.5 * LIGHT;  // px/s at which the radius of the light changes
    double full = lit ? LIGHT * (safe ? 1 : dim) * (1 + 0.25 * _flare) : 0;
    _radius = move_toward(_radius, full, PACE * delta);
    _glow = move_toward(_glow, safe || dim >= 0.99 ? 1 : 0.6, 2 * delta);
    _flare = move_toward(_flare, 0, 1.2 * delta);
    _lighting_time =
        _hero_lights_it(Combat::player) ? _lighting_time + delta : std::max(_lighting_time - 2 * delta, 0.0);
    if (_lighting_time >= LIGHTING_TIME)
        light();
}

void Brazier::_frame(double delta) {
    double share = std::clamp(_radius / LIGHT, 0.0, 1.3);
    _source->energy = 0.9 * share;
    _flame->set_visible(share > 0.05);
    _halo->set_visible(lit);
    _flame->heat = std::min(0.4 + 0.6 * share, 1.0);
    _flame->size = Vec2(20, 34) * (0.5 + 0.5 * share + 0.4 * _flare + 0.3 * safe);
    _flame->wind = 0;
    if (drawn_to.finite()) {
        _flame->wind = std::clamp((drawn_to.x - position().x) / 120.0, -1.0, 1.0);
        _flame->size.y *= 1.5f;
    }
    _halo->color = safe ? GOLD : FIRE;
    _halo->strength = 0.7 * share + 0.4 * safe;
    queue_redraw();
    if (lit && Combat::player)
        if (Vec2 away = (Combat::player->global_position() - position()).abs(); away.x < SEEN.x && away.y < SEEN.y)
            _add_embers(delta);
}

// Adds embers. The safe brazier also sends out rings, to call the hero.
void Brazier::_add_embers(double delta) {
    _ember -= delta;
    if (_ember <= 0 && FxAtmos::n(1) > 0) {
        _ember = safe ? 0.12 : 0.35;
        FxAtmos::make(position(), true)
            .add(FxAtmos::DOT, {from(-6, 6), 0}, {from(-6, 6), 0}, from(0.8, 1.5), safe ? 2 : 1, 1,
                 safe ? FxLib::GOLD : FxAtmos::EMBER, 0, -FLAME.y, from(18, 34), 0, 0.6, 1);
    }
    if (!safe)
        return;
    _ring -= delta;
    if (_ring > 0)
        return;
    _ring = 0.55;
    parts::ring(position(), FxLib::GOLD,
                {.from = 8, .to = 0.8 * LIGHT, .width = 3, .frames = 7, .fps = 16, .squash = HallDarkness::SQUASH});
    FxLib::glow(position() + FLAME, 30, GOLD);
}

// Draws a ring that fills while the hero lights the brazier.
void Brazier::_draw(Canvas& canvas) {
    if (lit || _lighting_time <= 0)
        return;
    PrimDraw::arc(canvas, {}, 16, 0, TAU, 32, {0, 0, 0, 0.6}, 4, {1, 0.6});
    PrimDraw::arc(canvas, {}, 16, -PI / 2, -PI / 2 + TAU * std::min(_lighting_time / LIGHTING_TIME, 1.0), 32, FIRE, 2,
                  {1, 0.6});
}
