#include "game/actors/monsters/act7/warlock/altar_demon.h"

#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/body_material.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/defs/monster_defs.h"
#include "game/fx/chance.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_spell.h"

static constexpr Color WOKEN{0.5, 1, 0.55}, STONE_FLASH{0.9, 0.9, 0.85};

// Material that smooths the outlines of an enlarged body, whose pixels would otherwise look like bricks next to other
// bodies. If the two neighbours at a corner of a pixel have the same colour, the corner usually takes it.
static Material::Shared grown_body() {
    static const auto* material = new Material::Shared(body_material("grown_body", R"(
void fragment(inout vec4 color) {
    vec2 px = posed(), to = sign(floor(fract((uv - region.xy) / texel) * 12.0 + 0.5) - 6.0),
         x = vec2(to.x, 0.0), y = vec2(0.0, to.y);
    vec4 beside = by_night(px + x);
    bool corner = beside == by_night(px + y) && beside != by_night(px - x) && beside != by_night(px - y);
    color = shown(corner ? beside : by_night(px));
}
)"));
    return *material;
}

static const bool early = Material::early([] { return grown_body(); });

void AltarDemon::_setup() {
    revivable = false;
    body->material = grown_body();
    _rest = 1;
    _first_life = max_life;
}

void AltarDemon::set_level(int new_level) {
    Monster::set_level(new_level);
    _first_life = max_life;
}

void AltarDemon::_set_size(int grown) {
    grow = grown;
    int k = 1 + grow;
    bob->set_scale(k);
    radius = def.num("radius"_id) * k;
    body_height = def.num("art_height"_id) * k;
    shadow->width = def.num("shadow"_id) * k;
    shadow->queue_redraw();
    move_speed = tiles("speed"_id) * (1 + 0.15 * grow);
    knockback_resist = std::min(0.8 + 0.1 * grow, 1.0);
    max_life = life = _first_life * std::pow(prm("grow_life"_id, 1.8), grow);
    damage_mult = std::pow(prm("grow_dmg"_id, 1.6), grow);
}

// --- alive

Vec2 AltarDemon::_think(double delta, Actor* target) {
    if (!target)
        return {};
    _rest -= delta;
    double reach = tiles("reach"_id) * (1 + 0.6 * grow);
    if (state == "smash"_id) {
        anim->pose_stretch = -3;
        if (state_t >= prm("windup"_id))
            _smash();
        return {};
    }
    if (!in_reach(target, reach))
        return chase(target);
    face(target->global_position());
    if (_rest <= 0) {
        _aim = target->global_position() == global_position()
                   ? Vec2(facing, 0)
                   : global_position().direction_to(target->global_position());
        telegraph_cone(_aim, reach + radius, SWING_HALF, prm("windup"_id));
        go("smash"_id);
    }
    return {};
}

void AltarDemon::_smash() {
    double r = tiles("reach"_id) * (1 + 0.6 * grow) + radius;
    anim->pose_stretch = 0;
    anim->kick(6, -3);
    _rest = prm("cooldown"_id);
    go("idle"_id);
    Sfx::play("golem_slam"_id, -4 + 2 * grow);
    FxLib::enemy_cleave(global_position(), _aim, r, SWING_HALF);
    FxLib::dust(global_position() + _aim * (0.6 * r), 6 + 4 * grow, 0.3 * r);
    GameFeel::shake(0.15 + 0.15 * grow);
    hit_cone(_aim, r, SWING_HALF + cone_margin(r), prm("damage"_id), 18 + 8 * grow);
}

// --- stone

void AltarDemon::die() {
    if (stone)
        return;
    if (!lord || lord->dead)
        return Monster::die();
    _turn_to_stone();
    Sfx::play("rock_spikes"_id, -2);
    Sfx::play("golem_groan"_id, -6);
    GameFeel::shake(0.3 + 0.15 * grow);
    _break_off(8 + 4 * grow, 12 + 6 * grow);
}

void AltarDemon::_turn_to_stone() {
    static const std::string STATUE = "assets/placeholder/monsters/act7/altar_demon_statue.png";
    stone = dead = true;
    life = 0;
    _clear_statuses();
    _begin_death();
    anim->set_base(Texture::load(STATUE));
    anim->tint = WHITE;
    anim->flash(0.15, STONE_FLASH);
    anim->still = true;
}

void AltarDemon::_break_off(int rocks, int dust) {
    std::vector<Vec2> at;
    for (int i = FxLib::n(rocks); i > 0; i--)
        at.push_back(chance::direction() * (chance::from(6, 16) * (1 + grow)));
    FxLib::rocks(global_position(), at);
    FxLib::dust_ring(global_position(), dust, radius);
}

void AltarDemon::_tick_dead(double delta) {
    if (!stone)
        Monster::_tick_dead(delta);
    else if (Player* hero = _player())
        Combat::push_out(hero, global_position(), radius);
}

void AltarDemon::wake() {
    if (!stone || (lord && lord->dead))
        return;
    stone = dead = false;
    anim->still = false;
    anim->set_base(Texture::load(MonsterDefs::texture_path(kind)));
    anim->tint = own_tint;
    hide_away(false);
    _set_size(std::min(grow + 1, MAX_GROW));
    _rest = 1.2;
    go("idle"_id);
    anim->flash(0.3, WOKEN);
    anim->kick(0, 8);
    Sfx::play("brute_roar"_id, -2 + 2 * grow);
    Sfx::play("rock_spikes"_id);
    GameFeel::shake(0.4 + 0.25 * grow);
    FxLib::glow(center(), (1.5 + grow) * TILE, WOKEN);
    FxSpell::burst(global_position(), (1 + grow) * TILE, "spirit"_id);
    _break_off(12 + 6 * grow, 10);
}

void AltarDemon::crumble() {
    if (is_freeing())
        return;
    _turn_to_stone();
    after(chance::from(0.3, 0.8), [this] {
        Sfx::play("rock_spikes"_id, -2);
        _break_off(14 + 6 * grow, 18);
        queue_free();
    });
}
