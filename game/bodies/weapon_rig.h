#pragma once
#include "engine/canvas/sprite.h"

#include <unordered_map>

class Actor;
struct WeaponArt;

// One moment of a swing: the weapon's angle and how far the hand has moved by then.
struct SwingKey {
    double t = 0;      // s from the start of the swing
    double angle = 0;  // degrees, clockwise; 0 as the weapon is drawn
    Vec2 offset;       // px
};
using SwingKeys = std::vector<SwingKey>;

// The weapon in an actor's hand (or a monster's swinging limb), a shield, and a second weapon in
// the other hand. It hangs on the bobbing body and moves with it.
class WeaponRig : public Node2D {
public:
    static constexpr Vec2 OFF_POS{-7, -9};
    static constexpr double OFF_SWING = 0.22;  // s

    Ref<Actor> actor;
    Vec2 hand{8, -11};  // px, on the body
    Sprite* sprite = nullptr;
    Sprite* shield = nullptr;
    Id shield_art = "shield";
    int shield_tier = 1;
    bool two_handed = false;
    Sprite* off = nullptr;                 // the weapon in the other hand
    double off_angle = 140;                // degrees
    bool hide_shield = false;              // also hides the second weapon
    double idle_angle = -55, angle = -55;  // degrees
    Vec2 hand_offset;                      // of the swing, px
    bool spinning = false;
    double spin_speed = 1080;  // degrees/s

    void setup(Actor* actor, Vec2 hand, bool with_shield = true);
    // texture_path: another image, for a better grade of the weapon.
    void set_weapon(const WeaponArt& art, const std::string& texture_path = "");
    void set_part(const Texture& texture, Vec2 grip, double idle);
    void set_shield(Id art, int tier = 1);
    void set_off_weapon(const std::string& texture_path, Vec2 grip = {});  // an empty path removes it
    void swing_off();
    void set_pose_offset(Vec2 hand_px, Vec2 body_px);
    Vec2 hand_position() const { return hand + _pose_hand; }  // px, without lean and swing
    void play(SwingKeys keys);
    // The weapon's angle for hitting in this direction, in degrees. A body that faces left is mirrored, so left and
    // right give the same angle.
    static double aim_angle(Vec2 dir) { return std::atan2(dir.y, std::fabs(dir.x)) * 180 / PI; }
    void start_spin();
    void stop_spin();
    void refresh_shield();

private:
    void _frame(double delta) override;
    void _set_held(const Texture& texture, Vec2 grip, double idle);
    void _move_off_weapon(double delta);
    Texture _texture_of_tier(const std::string& path, int tier);

    bool _is_bow = false;  // held on the far side of the body: a bow
    Vec2 _pose_hand, _pose_body;
    double _off_swing = 0, _spin_world = 0, _t = 0, _clock = 0;
    SwingKeys _keys;
    std::unordered_map<std::string, Texture> _tier_cache;
};
