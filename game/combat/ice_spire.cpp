#include "game/combat/ice_spire.h"

#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/fx_spell.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/fx/prim_draw.h"
#include "game/ground/light_source.h"

static constexpr double FALL_HEIGHT = 320;  // px above the ground at which a pillar begins to fall
static constexpr double BRIEF_TIME = 0.2;   // s that a `brief` pillar stands
static constexpr Color SHINE{0.6, 0.85, 1};
static const std::string PILLAR = "assets/placeholder/monsters/act7/ice_pillar";

void IceSpire::_enter() {
    if (_pillar)
        return;
    _pillar = add_child(new Sprite(PILLAR + ".png"));
    _pillar->centered = false;
    _pillar->offset = {-_pillar->texture.width() / 2, 2 - _pillar->texture.height()};
    _pillar->set_position({0, -FALL_HEIGHT});
    Sfx::play("ice_pillar_fall"_id, brief ? -7 : -2);
    if (brief)
        return;
    auto* warning = new FxTelegraph;
    warning->radius = radius;
    warning->duration = fall;
    Combat::add_ground(warning, global_position());
}

void IceSpire::_tick(double delta) {
    _age += delta;
    if (landed) {
        if (brief && _age >= fall + BRIEF_TIME)
            return shatter();
        if (!brief)
            for (Actor* target : Combat::friends())
                Combat::push_out(target, global_position(), BLOCK_R);
        return;
    }
    if (follow && !follow->dead)
        set_position(follow->position());
    double share = std::min(_age / fall, 1.0), high = FALL_HEIGHT * (1 - share * share);
    _pillar->set_position({0, -std::round(high)});
    queue_redraw();
    _glint_in -= delta;
    if (_glint_in <= 0 && high >= 20 && FxAtmos::n(1) > 0) {
        _glint_in = 0.04;
        FxAtmos::make(global_position(), true)
            .add(FxAtmos::DOT, {chance::from(-8, 8), 0}, {}, 0.5, 1, 1, FxAtmos::ICE_GLINT, 0, high + 30, -40);
    }
    if (_age >= fall)
        _land();
}

void IceSpire::_land() {
    landed = true;
    Vec2 here = global_position();
    _pillar->set_position({});
    queue_redraw();
    FxSpell::burst(here, radius, "cold"_id);
    FxArt::ring(here, "cold"_id, 1.4 * radius);
    parts::cracks(here, {.radius = radius, .count = 7, .hold = 1.2, .color = {0.2, 0.34, 0.48}, .edge = {0.7, 0.9, 1}});
    FxLib::dust(here, 8, 0.5 * radius);
    GameFeel::shake(brief ? 0.15 : 0.35);
    LightSource::attach(this, SHINE, 48, 0.35, 0, {0, -14});
    if (on_land)
        on_land(here, radius);
}

void IceSpire::_draw(Canvas& canvas) {
    double share = std::min(_age / fall, 1.0);
    if (share > 0.3)
        PrimDraw::disc(canvas, {}, landed ? 12 : lerp(6, 14, (share - 0.3) / 0.7), Color(BLACK, 0.35), {1, 0.4}, 16);
}

void IceSpire::crack() {
    if (!landed || cracked)
        return;
    cracked = true;
    _pillar->texture = Texture::load(PILLAR + "_cracked.png");
    FxArt::icebits(global_position(), 24, 4);
    Sfx::play("ice_shatter"_id, -10);
}

void IceSpire::shatter(Vec2 push) {
    if (!landed || is_freeing())
        return;
    Vec2 here = global_position();
    Sfx::play("ice_pillar_shatter"_id, brief ? -8 : -1);
    FxArt::shatter(here - Vec2(0, 20), here, brief ? 8 : 16);
    FxAtmos::mist(here + push * 10, 20, 5);
    FxLib::glow(here - Vec2(0, 20), 30, SHINE);
    GameFeel::shake(0.25);
    queue_free();
}
