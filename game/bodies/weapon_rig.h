#pragma once
#include "engine/canvas/sprite.h"

#include <unordered_map>

class Actor;
struct WeaponArt;

// A key frame of a swing: the weapon's angle and the position of the hand at that moment.
struct SwingKey {
    double t = 0;      // s since the start of the swing
    double angle = 0;  // degrees, clockwise; 0: as in the weapon's image, which points to the right
    Vec2 offset;       // px from the hand's resting position
};
using SwingKeys = std::vector<SwingKey>;

// Draws and swings what an actor holds: the weapon (or a monster's swinging limb), a shield, and the weapon in the
// other hand. It is a child of `Actor::bob`, so it moves with the body. An attack calls play() with its key frames.
class WeaponRig : public Node2D {
public:
    static constexpr Vec2 OFF_POS{-7, -9};     // px from the feet, position of the other hand
    static constexpr double OFF_SWING = 0.22;  // s that a swing of the other hand takes

    Ref<Actor> actor;
    Vec2 hand{8, -11};  // px from the feet, position of the hand with the weapon
    Sprite* sprite = nullptr;
    Sprite* shield = nullptr;
    Id shield_art = "shield";
    int shield_tier = 1;
    bool two_handed = false;
    Sprite* off = nullptr;                 // the weapon in the other hand
    double off_angle = 140;                // degrees, of the weapon in the other hand at rest
    bool hide_shield = false;              // also hides `off`
    double idle_angle = -55, angle = -55;  // degrees, of the weapon at rest and now
    Vec2 hand_offset;                      // px, movement of the hand by the swing
    bool spinning = false;
    double spin_speed = 1080;  // degrees/s

    void setup(Actor* actor, Vec2 hand, bool with_shield = true);
    // `texture_path`: image of a better grade of the weapon; empty: the plain image.
    void set_weapon(const WeaponArt& art, const std::string& texture_path = "");
    // Holds a limb instead of a weapon. `grip`: px in the image; `idle`: its angle at rest in degrees.
    void set_part(const Texture& texture, Vec2 grip, double idle);
    void set_shield(Id art, int tier = 1);
    void set_off_weapon(const std::string& texture_path, Vec2 grip = {});  // an empty path removes it
    void swing_off();
    void set_pose_offset(Vec2 hand_px, Vec2 body_px);  // px by which the weapon, and the shield and `off`, are moved
    Vec2 hand_position() const { return hand + _pose_hand; }  // px from the feet, without lean and swing
    void play(SwingKeys keys);
    // Returns the angle at which the weapon points in this direction, in degrees. The drawn body is mirrored when it
    // faces left, so a direction to the left has the same angle as its mirror image to the right.
    static double aim_angle(Vec2 dir) { return std::atan2(dir.y, std::fabs(dir.x)) * 180 / PI; }
    void start_spin();
    void stop_spin();
    void refresh_shield();  // call it after changing a field that concerns the shield or `off`

private:
    void _frame(double delta) override;
    void _set_held(const Texture& texture, Vec2 grip, double idle);
    void _move_off_weapon(double delta);
    Texture _texture_of_tier(const std::string& path, int tier);

    bool _is_bow = false;  // a bow is drawn behind the body
    Vec2 _pose_hand, _pose_body;
    double _off_swing = 0, _spin_world = 0, _t = 0, _clock = 0;
    SwingKeys _keys;
    std::unordered_map<std::string, Texture> _tier_cache;
};
