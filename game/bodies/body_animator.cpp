#include "game/bodies/body_animator.h"

#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "game/bodies/body_material.h"
#include "game/core/game_feel.h"
#include "game/core/tuning.h"

Material::Shared BodyAnimator::material() {
    static std::weak_ptr<Material> kept;
    if (auto material = kept.lock())
        return material;
    auto material =
        body_material("actor_body", "void fragment(inout vec4 color) { color = shown(by_night(posed())); }");
    kept = material;
    return material;
}

static const bool early = Material::early([] { return BodyAnimator::material(); });

void BodyAnimator::copy_silhouette(const Sprite* body, Sprite* copy, Color color) {
    copy_pose(*body, *copy);
    if (body->material != copy->material)
        copy->set_input("hat_row"_id, 999);
    copy->set_input("flash"_id, 1);
    copy->set_input("flash_r"_id, color.r);
    copy->set_input("flash_g"_id, color.g);
    copy->set_input("flash_b"_id, color.b);
}

void BodyAnimator::setup(Sprite* to_sprite, Node2D* bob, double height) {
    sprite = to_sprite;
    bob_node = bob;
    sprite->material = material();
    sprite->margin = 12;  // until _apply() computes it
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
    _apply();
}

void BodyAnimator::flash(double seconds, Color color) {
    _flash_left = seconds;
    _set("flash"_id, seconds > 0);
    _set("flash_r"_id, color.r);
    _set("flash_g"_id, color.g);
    _set("flash_b"_id, color.b);
}

void BodyAnimator::flash_hit(Color color) {
    constexpr double SECONDS = 0.08, RESTS = 0.2;
    if (_flash_left > 0)
        // The flash isn't prolonged, but takes the colour of the latest hit.
        return flash(_flash_left, color);
    if (_no_flash_left > 0)
        return;
    flash(SECONDS, color);
    _no_flash_left = SECONDS + RESTS;
}

void BodyAnimator::jitter(double px, double seconds) {
    _jitter_px = _jitter_left > 0 ? std::max(_jitter_px, px) : px;
    _jitter_left = std::max(_jitter_left, seconds);
    _apply();
}

void BodyAnimator::pose(Id pose, double hold) {
    if (!sprite)
        return;
    if (!poses.count(pose))
        pose = {};
    _pose_left = hold;
    if (pose == pose_name)
        return;
    pose_name = pose;
    _update_texture();
    pose_changed.emit(pose);
}

void BodyAnimator::set_base(const Texture& texture) {
    _base_texture = texture;
    _update_texture();
}

void BodyAnimator::show_back(bool away) {
    if (_walks_away == away)
        return;
    _walks_away = away;
    _update_texture();
}

void BodyAnimator::_update_texture() {
    if (!sprite)
        return;
    if (!_base_texture)
        _base_texture = sprite->texture;
    auto posing = poses.find(pose_name);
    const Texture& unposed = seen_from_behind() ? back : _base_texture;
    sprite->texture = posing != poses.end() ? posing->second : unposed;
    // The image of a pose can be larger than the plain one, for example with raised arms. This keeps the feet in place.
    Vec2 reach;
    if (posing != poses.end())
        reach = {posing->second.width() / 2 - _base_texture.width() / 2,
                 posing->second.height() - _base_texture.height()};
    sprite->offset -= reach - std::exchange(_pose_overhang, reach);
}

void BodyAnimator::apply_tint() {
    if (sprite)
        sprite->self_modulate = tint;
}

void BodyAnimator::_frame(double delta) {
    if (calm)
        delta = _clock.step();
    if (!sprite || (calm && delta <= 0))
        return;
    if (_pose_left > 0) {
        _pose_left -= delta;
        if (_pose_left <= 0)
            pose({});
    }

    apply_tint();
    _flash_left = std::max(_flash_left - delta, 0.0);
    _no_flash_left = std::max(_no_flash_left - delta, 0.0);
    _set("flash"_id, _flash_left > 0);
    if (still)
        return;

    // Jitter runs in real time, so that it goes on while a hit stop halts the game.
    _jitter_left = std::max(_jitter_left - GameFeel::real_dt, 0.0);
    bool walking = move_ratio > 0.05;
    _walk_blend = move_toward(_walk_blend, walking ? 1 : 0, 8 * delta);
    int steps = int(phase / PI);
    if (walking)
        phase += delta * Tuning::f("step_rate"_id) * PI * std::clamp(move_ratio, 0.5, 1.5);
    else if (_walk_blend == 0)
        phase = start_phase;
    if (walking && int(phase / PI) != steps)
        _emit_foot_landed(steps % 2 ? 1 : -1);
    _heading = move_toward(_heading, heading, 8 * delta);
    _breath += PI * delta;
    // The wings of a standing body beat in the steps of `SlowClock`, which saves battery.
    if (walking || calm || _clock.step() > 0)
        _beat = std::sin(7 * _breath);
    for (double* kick : {&_kick_lean, &_kick_stretch}) {
        *kick *= std::exp(-KICK_DECAY * delta);
        if (std::fabs(*kick) < 0.3)
            *kick = 0;
    }
    _apply();
}

// Sinking into the ground is left out, because `WeaponRig` adds it itself.
Vec2 BodyAnimator::offset_at(double up) const {
    return {std::round(_lean * std::clamp(up / art_height, 0.0, 1.2)), _stretch < -4 ? 0 : -_stretch};
}

void BodyAnimator::_emit_foot_landed(int side) {
    auto* visual = static_cast<Node2D*>(bob_node->parent());
    if (art_height >= LARGE && visual->position().y >= 0)
        foot_landed.emit(visual->global_position() + Vec2(side * visual->scale().x * art_height * 0.14, 0));
}

// Passes the current movement to the shader. kick() and jitter() also call this, so that the hit is visible in the
// frame that is drawn next.
void BodyAnimator::_apply() {
    if (!sprite || still)
        return;
    double side = _jitter_left > 0 ? std::round(_jitter_px * (Clock::ms() / 30 % 2 ? 1 : -1)) : 0;
    sprite->set_position({side, sprite->position().y});

    double step = std::sin(phase), w = _walk_blend * walk_scale;
    double bob = Tuning::f("walk_bob_px"_id), feet = Tuning::f("walk_feet_px"_id) * w * feet_scale;
    double footfall = _walk_blend > 0.5 && std::fabs(step) < 0.25 && bob >= 1 ? -1 : 0;
    double breath = (std::sin(_breath) * 0.5 + 0.5) * Tuning::f("breath_px"_id) * (1 - _walk_blend);
    double lean = Tuning::f("walk_lean_px"_id) * w * lean_scale + pose_lean + _kick_lean;
    double stretch = std::round(extra_height + breath + footfall + pose_stretch + _kick_stretch);

    bob_node->set_position({bob_node->position().x, -std::round(std::fabs(step) * bob * w)});
    // `margin` is the space around the image into which the shader may move pixels: leaning and limbs to the sides,
    // limbs and stretching at the top, and only the feet at the bottom. `limbs` isn't reduced at the top for a standing
    // body, because its wings still beat.
    double limbs = art_height * 0.09, edge = aura + 2;
    sprite->margin = {edge + std::ceil(limbs * std::min(w, 1.0) + std::fabs(lean) * 1.2),
                      edge + std::ceil(limbs + std::max(stretch, 0.0)), edge + std::ceil(feet)};
    _lean = lean;
    _stretch = stretch;
    _set("lean"_id, lean);
    _set("sway"_id, step * Tuning::f("walk_sway_px"_id) * w * sway_scale);
    _set("feet"_id, -step * feet);
    _set("stretch"_id, stretch);
    _set("stride"_id, std::cos(phase) * feet * _heading);
    _set("trail"_id, w * _heading);
    _set("beat"_id, _beat);
    if (hat_px > 0)
        _set("hat"_id, std::round(std::sin(2 * phase - HAT_LAG) * hat_px * w));
}
