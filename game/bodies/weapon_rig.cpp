#include "game/bodies/weapon_rig.h"

#include "engine/values/text.h"
#include "game/bodies/actor.h"
#include "game/bodies/body_animator.h"
#include "game/defs/weapon_defs.h"

namespace {
struct Shield {
    Id id;
    const char* texture;
    Vec2 at;  // px from the feet
};
const std::vector<Shield>& shields() {
    // clang-format off
    static const std::vector<Shield> SHIELDS = {
        {"shield",       "assets/placeholder/weapons/shield.png",       {5, -13}},
        {"tower_shield", "assets/placeholder/weapons/tower_shield.png", {5, -14}},
        {"orb",          "assets/placeholder/weapons/orb.png",          {-7, -18}},
        {"skull",        "assets/placeholder/weapons/skull.png",        {5, -12}},
    };
    // clang-format on
    return SHIELDS;
}
const Shield* find_shield(Id id) {
    for (const Shield& shield : shields())
        if (shield.id == id)
            return &shield;
    return nullptr;
}
}  // namespace

void WeaponRig::setup(Actor* owner, Vec2 hand_at, bool with_shield) {
    actor = owner;
    hand = hand_at;
    if (with_shield) {
        shield = owner->bob->add_child(new Sprite);
        off = new Sprite;
        off->centered = false;
        off->behind_parent = true;
        off->hide();
        owner->bob->add_child(off);
    }
    sprite = add_child(new Sprite);
    sprite->centered = false;
    owner->bob->add_child(this);
    if (with_shield)
        refresh_shield();
}

void WeaponRig::_set_held(const Texture& texture, Vec2 grip, double idle) {
    sprite->texture = texture;
    sprite->offset = -grip;
    idle_angle = angle = idle;
    _keys.clear();
}

void WeaponRig::set_weapon(const WeaponArt& art, const std::string& texture_path) {
    two_handed = art.two_handed;
    _is_bow = art.id == "bow"_id;
    double idle = two_handed ? -75 : -55;
    if (_is_bow)
        idle = -15;
    _set_held(Texture::load(texture_path.empty() ? art.tex : texture_path), art.grip, idle);
    refresh_shield();
}

void WeaponRig::set_part(const Texture& texture, Vec2 grip, double idle) { _set_held(texture, grip, idle); }

void WeaponRig::set_shield(Id art, int tier) {
    shield_art = art;
    shield_tier = tier;
    refresh_shield();
}

void WeaponRig::set_off_weapon(const std::string& texture_path, Vec2 grip) {
    if (!off)
        return;
    off->texture = texture_path.empty() ? Texture() : Texture::load(texture_path);
    off->offset = -grip;
    refresh_shield();
}

void WeaponRig::swing_off() { _off_swing = OFF_SWING; }

void WeaponRig::set_pose_offset(Vec2 hand_px, Vec2 body_px) {
    _pose_hand = hand_px;
    _pose_body = body_px;
    set_position(hand_position());  // now, not in the next _frame(), because a shot may start there before
    refresh_shield();
}

Texture WeaponRig::_texture_of_tier(const std::string& path, int tier) {
    std::string better = tier <= 1 ? path : text::replace(path, ".png", "_" + std::to_string(tier) + ".png");
    auto [found, added] = _tier_cache.try_emplace(better);
    if (added)
        found->second = Texture::load(Texture::exists(better) ? better : path);
    return found->second;
}

void WeaponRig::refresh_shield() {
    if (!shield)
        return;
    const Shield* art = find_shield(shield_art);
    shield->set_visible(!hide_shield && !two_handed && art);
    off->set_visible(!hide_shield && !two_handed && off->texture);
    if (art) {
        shield->texture = _texture_of_tier(art->texture, shield_tier);
        shield->set_position(art->at + _pose_body);
    }
}

void WeaponRig::play(SwingKeys keys) {
    stop_spin();
    keys.insert(keys.begin(), SwingKey{0, angle, hand_offset});
    _keys = std::move(keys);
    _t = 0;
}

void WeaponRig::start_spin() {
    spinning = true;
    _spin_world = -90;
    _keys.clear();
}

void WeaponRig::stop_spin() {
    if (!spinning)
        return;
    spinning = false;
    angle = std::remainder(angle, 360);
}

void WeaponRig::_frame(double delta) {
    if (!actor)
        return;
    _clock += delta;
    double phase = actor->anim ? actor->anim->phase : 0;
    double pace = actor->anim ? std::clamp(actor->anim->move_ratio, 0.0, 1.0) : 0;
    if (spinning) {
        _spin_world = std::fmod(_spin_world + spin_speed * delta, 360);
        actor->set_facing(std::cos(radians(_spin_world)) >= 0 ? 1 : -1);
        angle = actor->facing > 0 ? _spin_world : 180 - _spin_world;
        hand_offset = {-7, 1};
    } else if (!_keys.empty()) {
        _t += delta;
        const SwingKey& last = _keys.back();
        if (_t >= last.t) {
            angle = last.angle;
            hand_offset = last.offset;
            _keys.clear();
        } else {
            size_t next = 1;
            while (_t >= _keys[next].t)
                next++;
            const SwingKey &a = _keys[next - 1], &b = _keys[next];
            double u = (_t - a.t) / std::max(b.t - a.t, 0.001);
            u = 1 - (1 - u) * (1 - u);
            angle = lerp(a.angle, b.angle, u);
            hand_offset = a.offset.lerp(b.offset, u);
        }
    } else {
        double rest = idle_angle + std::sin(phase) * 6 * pace + std::round(std::sin(_clock * 2) * 2);
        angle = move_toward(angle, rest, 500 * delta);
        hand_offset = hand_offset.move_toward({}, 40 * delta);
    }
    bool from_behind = actor->anim && actor->anim->seen_from_behind();
    // A weapon is drawn in front of the body, but behind it if the body is seen from behind. A bow is always behind.
    behind_parent = from_behind || _is_bow;
    if (shield)
        shield->behind_parent = from_behind;
    // While an actor sinks into the ground, its weapon sinks with it and fades out.
    double sunk = actor->anim && actor->anim->pose_stretch < -4 ? -actor->anim->pose_stretch : 0;
    modulate.a = float(std::clamp(1 + sunk / std::min<double>(hand.y, -1), 0.0, 1.0));
    Vec2 at = hand_position();
    if (!shield && actor->anim)  // the weapon follows the hand when the body leans or stretches
        at += actor->anim->offset_at(-at.y);
    set_position((at + hand_offset).round() + Vec2(0, sunk));
    set_rotation(radians(angle));
    if (off && off->visible())
        _move_off_weapon(delta);
}

// Moves the weapon in the other hand. Its swing goes up, then down, and back to rest.
void WeaponRig::_move_off_weapon(double delta) {
    double phase = actor->anim ? actor->anim->phase : 0;
    double pace = actor->anim ? std::clamp(actor->anim->move_ratio, 0.0, 1.0) : 0;
    double turn = off_angle + std::sin(phase) * 5 * pace;
    if (_off_swing > 0) {
        _off_swing = std::max(_off_swing - delta, 0.0);
        double u = std::clamp(1 - _off_swing / OFF_SWING, 0.0, 1.0);
        if (u < 0.3)
            turn = lerp(off_angle, -70, u / 0.3);
        else if (u < 0.7)
            turn = lerp(-70, 40, std::sin((u - 0.3) / 0.4 * PI / 2));
        else
            turn = lerp(40, off_angle, (u - 0.7) / 0.3);
    }
    off->set_rotation(radians(turn));
    off->set_position((OFF_POS + _pose_body).round());
}
