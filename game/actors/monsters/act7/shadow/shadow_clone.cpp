#include "game/actors/monsters/act7/shadow/shadow_clone.h"

#include "game/actors/monsters/act7/shadow/shadow_body.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/looks/shadow_fx.h"
#include "game/fx/on_ground/fx_telegraph.h"

void ShadowClone::_setup() {
    head_bar = false;
    aware = true;
    walks = false;
    float_amp = 2;
    shadow->modulate.a = 0;  // players can tell it from the real demon because it casts no shadow
    dress_in_shadow(this);
}

// Cancels its explosion when the hero leaves the level, because the warning would be gone when he comes back.
void ShadowClone::_exit() {
    demon = nullptr;
    Monster::_exit();
}

Vec2 ShadowClone::_think(double, Actor* target) {
    if (target)
        face(target->global_position());
    return {};
}

double ShadowClone::take_damage(Hit) {
    if (dead || hidden || std::exchange(fused, true) || !demon)
        return 0;
    double fuse = demon->prm("clone_fuse"_id);
    // Not `telegraph_circle`: a curse on the clone would slow that warning, but not the fuse.
    FxTelegraph::circle(global_position(), demon->tiles("clone_radius"_id), fuse);
    anim->flash(fuse, ShadowFx::VIOLET_HI);
    anim->jitter(2, fuse);
    Combat::damage_text(global_position() - Vec2(0, body_height + 8), "假的", ShadowFx::VIOLET_HI);
    Sfx::play("shadow_fuse"_id);
    after(fuse, [this] { _burst(); });
    return 0;
}

void ShadowClone::_burst() {
    if (dead)
        return;
    if (demon && !demon->dead) {
        double r = demon->tiles("clone_radius"_id);
        ShadowFx::burst(global_position(), r);
        GameFeel::shake(0.4);
        for (Actor* victim : friends_in(global_position(), r))
            demon->hit_player(victim, demon->prm("clone_damage"_id), 16,
                              global_position().direction_to(victim->global_position()), "clone"_id);
    }
    queue_free();
}

void ShadowClone::fade() {
    if (fused || std::exchange(hidden, true))
        return;
    ShadowFx::smoke(global_position(), 12, 20, 40);
    tween().to(0.5, [this](double t) { modulate.a = float(1 - t); }).call([this] { queue_free(); });
}
