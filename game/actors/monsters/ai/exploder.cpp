#include "game/actors/monsters/ai/exploder.h"

#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_telegraph.h"

void Exploder::_setup() {
    Fighter::_setup();
    chained = false;
    _left = -1;
}

// Cancels the explosion when the hero leaves the level, because its warning would be gone when he comes back.
void Exploder::_exit() {
    _left = -1;
    Fighter::_exit();
}

void Exploder::_on_died() {
    _clear_statuses();
    _begin_death();
    _left = _total = chained ? prm("chain_swell"_id, 0.35) : prm("swell"_id, 1);
    _warning = telegraph_circle(global_position(), tiles("blast_radius"_id, 1.5), _total);
    Sfx::play("corpse_swell"_id, -2);
}

void Exploder::_tick_dead(double delta) {
    if (_left < 0)
        return Monster::_tick_dead(delta);
    _swell(delta);
    _left -= delta;
    if (_left < 0)
        _explode();
}

void Exploder::_swell(double delta) {
    double u = 1 - _left / _total;
    anim->pose_stretch = std::round(4 * u);
    anim->jitter(u, 0.05);
    if (int(u * 10) % 2 == 0)
        anim->flash(0.04, {1.0, 0.25, 0.2});
    mask = LAYER_WORLD;  // a hit can still push it, but not through a wall
    move_with({}, delta);
    if (_warning)
        _warning->set_global_position(global_position());
}

void Exploder::_explode() {
    Vec2 here = global_position();
    double r = tiles("blast_radius"_id, 1.5);
    Id look = def.id("blast_fx"_id);
    if (look == "toad"_id)
        FxLib::toad_burst(here, r);
    else if (look == "fire"_id)
        FxLib::fire_burst(here, r);
    else if (look == "shock"_id)
        FxLib::shock_burst(here, r);
    else
        FxLib::corpse_explode(here, r);
    FxShards::burst(this, last_hit_dir, 1.6, to_color(value("blast_tint"_id), {1.0, 0.7, 0.7}));
    mask = 0;
    clear_telegraphs();
    _death_hazards();
    Player* hero = _player();
    if (hero && dist_to(hero) <= r + hero->radius && take_turn("corpse_blast"_id, HERO_GAP_MS))
        hit_player(hero, prm("blast_damage"_id, 0.15), tiles("blast_knock"_id, 1), {}, "blast"_id);
    _blast_monsters(r);
    _finish_death(false);
}

void Exploder::_blast_monsters(double r) {
    Vec2 here = global_position();
    for (Actor* actor : Combat::in_circle(here, r)) {
        auto* monster = static_cast<Monster*>(actor);
        if (monster->dead || monster->corpse_blast())
            continue;
        auto* other = dynamic_cast<Exploder*>(monster);
        if (other)
            other->chained = true;
        monster->take_damage({max_life * prm("blast_monster"_id, 2), false, here});
        if (other && !other->dead)
            other->chained = false;
        monster->knockback(here.direction_to(monster->global_position()), 20);
        monster->launch(120);
    }
}
