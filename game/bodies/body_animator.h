#pragma once
#include "engine/canvas/sprite.h"
#include "game/core/slow_clock.h"
#include "game/defs/walk_style.h"

#include <unordered_map>

// Animates a body that is drawn as a still image: steps, breath, lean, flash and shake. The body shader does most of
// it. Every fighting body has one.
class BodyAnimator : public Node {
public:
    static constexpr double KICK_DECAY = 14;  // 1/s
    static constexpr double HAT_LAG = 1.9;    // rad by which the hat lags behind the steps
    static constexpr double LARGE = 46;       // px, height from which a body raises dust as it walks

    Sprite* sprite = nullptr;
    Node2D* bob_node = nullptr;
    double art_height = 26;  // px
    double walk_scale = 1;   // factor on the whole walking animation
    double lean_scale = 1, sway_scale = 1, feet_scale = 1;
    double hat_px = 0;
    double move_ratio = 0;                   // walking speed / the body's normal speed; set every tick by its owner
    double heading = 1;                      // 1: walks where it looks, 0: sideways, -1: backwards
    double pose_lean = 0, pose_stretch = 0;  // px, until changed
    double extra_height = 0;                 // px added to the body's height
    // rad, the phase in which the walk begins. It differs between bodies, so that a crowd isn't in step.
    double start_phase = 0;
    double aura = 0;  // px around the image on which its material also draws
    Color tint;
    bool calm = false;   // idle townspeople: moves in the steps of `SlowClock`, which saves battery
    bool still = false;  // turned to ice or stone: only flash and tint change
    double phase = 0;    // rad, of the walk
    std::unordered_map<Id, Texture> poses;
    Texture back;  // seen from behind; shown while the body walks up the screen
    Id pose_name;  // the pose that is shown; empty: the plain image

    Signal<Id> pose_changed;
    Signal<Vec2> foot_landed;  // position of a large body's foot when it touches the ground

    void setup(Sprite* sprite, Node2D* bob, double art_height);
    void set_art_height(double height);
    void apply_walk(const WalkStyle& style);
    void kick(double lean_px, double stretch_px = 0);  // decays; several add up
    void flash(double seconds = 0.05, Color color = WHITE);
    // A short flash. Hits right after it don't cause another one, because a body under many hits would stay white.
    void flash_hit(Color color = WHITE);
    void jitter(double px, double seconds = 0.12);
    void pose(Id name, double hold = 0);  // hold: s; 0: until the next pose
    void set_base(const Texture& texture);
    void show_back(bool away);  // shows `back` if it is set
    // px by which the animation moves a point that is `up` px above the soles.
    Vec2 offset_at(double up) const;
    bool seen_from_behind() const { return _walks_away && back && !pose_name; }
    void apply_tint();

    static Material::Shared material();  // shared by all bodies, which differ in their per-item inputs
    // Gives a copy of a body or a weapon the same shape in a single colour.
    static void copy_silhouette(const Sprite* body, Sprite* copy, Color color);

private:
    void _frame(double delta) override;
    void _apply();
    void _update_texture();
    void _emit_foot_landed(int side);
    void _set(Id input, double value) { sprite->set_input(input, value); }

    Texture _base_texture;
    Vec2 _pose_overhang;  // px by which the image of the pose is larger, to the left and upwards
    bool _walks_away = false;
    double _walk_blend = 0, _breath = 0;  // 0 to 1, rad
    double _heading = 1;
    SlowClock _clock;
    double _beat = 0;  // of the wings, -1 to 1
    double _kick_lean = 0, _kick_stretch = 0;
    double _lean = 0, _stretch = 0;  // px, as shown
    double _flash_left = 0, _jitter_left = 0, _jitter_px = 0;
    double _no_flash_left = 0;  // s until a hit may cause a flash again
    double _pose_left = 0;
};
