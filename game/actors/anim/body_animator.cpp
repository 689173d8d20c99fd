#include "game/actors/anim/body_animator.h"

#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "game/actors/anim/body_material.h"
#include "game/core/game_feel.h"
#include "game/core/tuning.h"

Material::Shared BodyAnimator::material() {
    static std::weak_ptr<Material> kept;
    if (auto material = kept.lock())
        return material;
    auto material = body_material("actor_body", "void fragment(inout vec4 color) { color = shown(art(posed())); }");
    kept = material;
    return material;
}

void BodyAnimator::setup(Sprite* to_sprite, Node2D* bob, double height) {
    sprite = to_sprite;
    bob_node = bob;
    sprite->material = material();
    sprite->margin = 12;
    _set("hat_row"_id, 999);
    set_art_height(height);
    _breath = Random::shared().range(0, TAU);
}

void BodyAnimator::set_art_height(double height) {
    art_height = height;
    _set("art_height"_id, height);
    _set("feet_rows"_id, std::round(height * 0.22));
}

void BodyAnimator::apply_walk(const WalkStyle& style) {
    lean_scale = style.lean;
    sway_scale = style.sway;
    feet_scale = style.feet;
    hat_px = style.hat_px;
    if (style.feet_rows >= 0)
        _set("feet_rows"_id, style.feet_rows);
    _set("hat_row"_id, style.hat_row);
}

void BodyAnimator::kick(double lean_px, double stretch_px) {
    _kick_lean += lean_px;
    _kick_stretch += stretch_px;
    _show();
}

void BodyAnimator::flash(double seconds, Color color) {
    _flash_left = seconds;
    _set("flash"_id, seconds > 0);
    _set("flash_r"_id, color.r);
    _set("flash_g"_id, color.g);
    _set("flash_b"_id, color.b);
}

void BodyAnimator::jitter(double px, double seconds) {
    _jitter_px = _jitter_left > 0 ? std::max(_jitter_px, px) : px;
    _jitter_left = std::max(_jitter_left, seconds);
    _show();
}

void BodyAnimator::pose(Id pose, double hold) {
    if (!sprite)
        return;
    if (!_base_texture)
        _base_texture = sprite->texture;
    auto found = poses.find(pose);
    if (found == poses.end())
        pose = {};
    _pose_left = hold;
    if (pose == pose_name)
        return;
    pose_name = pose;
    sprite->texture = pose ? found->second : _base_texture;
    pose_changed.emit(pose);
}

void BodyAnimator::set_base(const Texture& texture) {
    _base_texture = texture;
    if (!pose_name && sprite)
        sprite->texture = texture;
}

void BodyAnimator::apply_tint() {
    if (sprite)
        sprite->self_modulate = tint;
}

void BodyAnimator::_frame(double delta) {
    if (!sprite)
        return;
    if (_pose_left > 0 && (_pose_left -= delta) <= 0)
        pose({});

    apply_tint();
    _flash_left = std::max(_flash_left - delta, 0.0);
    _set("flash"_id, _flash_left > 0);
    if (still)
        return;

    _jitter_left = std::max(_jitter_left - GameFeel::real_dt, 0.0);       // goes on through a hit stop
    bool walking = move_ratio > 0.05;
    _walk_blend = move_toward(_walk_blend, walking ? 1 : 0, 8 * delta);
    if (walking)
        phase += delta * Tuning::f("step_rate"_id) * PI * std::clamp(move_ratio, 0.5, 1.5);
    else if (_walk_blend == 0)
        phase = 0;
    _breath += PI * delta;
    for (double* kick : {&_kick_lean, &_kick_stretch}) {
        *kick *= std::exp(-KICK_DECAY * delta);
        if (std::fabs(*kick) < 0.3)
            *kick = 0;
    }
    _show();
}

// Also called between two frames: whatever strikes a body, the same picture shows it.
void BodyAnimator::_show() {
    if (!sprite || still)
        return;
    double side = _jitter_left > 0 ? std::round(_jitter_px * (Clock::ms() / 30 % 2 ? 1 : -1)) : 0;
    sprite->set_position({side, sprite->position().y});

    double step = std::sin(phase), w = _walk_blend * walk_scale;
    double rise = std::fabs(step) * Tuning::f("walk_bob_px"_id) * w;
    double footfall = _walk_blend > 0.5 && std::fabs(step) < 0.25 && Tuning::f("walk_bob_px"_id) >= 1 ? -1 : 0;
    double breath = (std::sin(_breath) * 0.5 + 0.5) * Tuning::f("breath_px"_id) * (1 - _walk_blend);

    bob_node->set_position({bob_node->position().x, -std::round(rise)});
    _set("lean"_id, Tuning::f("walk_lean_px"_id) * w * lean_scale + pose_lean + _kick_lean);
    _set("sway"_id, step * Tuning::f("walk_sway_px"_id) * w * sway_scale);
    _set("feet"_id, -step * Tuning::f("walk_feet_px"_id) * w * feet_scale);
    if (hat_px > 0)
        _set("hat"_id, std::round(std::sin(2 * phase - HAT_LAG) * hat_px * w));
    _set("stretch"_id, std::round(breath + footfall + pose_stretch + _kick_stretch));
}
