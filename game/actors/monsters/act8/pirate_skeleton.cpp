#include "game/actors/monsters/act8/pirate_skeleton.h"

#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/flying/fx_shards.h"

void PirateSkeleton::die() {
    if (dead)
        return;
    if (curse_on && !_reformed && !_dies_for_good && !_down)
        return _collapse();
    _down = false;
    Melee::die();
}

void PirateSkeleton::kill_for_good() {
    _dies_for_good = true;
    if (dead)
        return;
    life = 0;
    die();
}

void PirateSkeleton::_collapse() {
    _down = true;
    _down_t = 0;
    life = 1;
    clear_telegraphs();
    _reset_ai();
    stun_left = 0;
    _death_fx();
    visual->hide();
    shadow->hide();
    head_bar = false;
    mask = LAYER_WORLD;
    go("down"_id);
}

void PirateSkeleton::_tick(double delta) {
    if (dead || (!_down && _rising < 0))
        return Melee::_tick(delta);
    if (_down && !curse_on)
        return kill_for_good();
    if (_down) {
        _down_t += delta;
        if (_down_t >= prm("reform"_id, 3))
            _reform();
        return;
    }
    _rising -= delta;
    if (_rising <= 0)
        _stand();
}

void PirateSkeleton::_reform() {
    _down = false;
    _reformed = true;
    _rising = RISE;
    life = max_life * prm("reform_life"_id, 0.5);
    FxShards::assemble(this, RISE);
    Sfx::play("bones_reform"_id);
    go("reform"_id);
}

void PirateSkeleton::_stand() {
    _rising = -1;
    visual->show();
    shadow->show();
    head_bar = true;
    mask = LAYER_WORLD | LAYER_PLAYER;
    anim->flash(0.15, {0.7, 1.0, 0.75});
    go("idle"_id);
}

void PirateSkeleton::knockback(Vec2 dir, double px) {
    if (!_down)
        Melee::knockback(dir, px);
}

// Draws the heap of bones that the skeleton has become.
void PirateSkeleton::_draw_overlay(Canvas& canvas) {
    Melee::_draw_overlay(canvas);
    if (!_down)
        return;
    constexpr Rect BONES[] = {{-7, -3, 6, 2}, {1, -2, 7, 2}, {-4, -5, 5, 2},
                              {-2, -8, 5, 5}, {4, -5, 2, 4}, {-9, -1, 4, 1}};
    bool stirs = _down_t > prm("reform"_id, 3) - 0.6;
    for (Rect bone : BONES) {
        bone.position.x += stirs ? float(int(_down_t * 30) % 2) : 0;
        canvas.rect(bone.grow(1), {0.16, 0.14, 0.14});
        canvas.rect(bone, {0.86, 0.83, 0.74});
    }
}
