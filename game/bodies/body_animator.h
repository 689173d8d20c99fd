#pragma once
#include "engine/canvas/sprite.h"
#include "game/core/slow_clock.h"
#include "game/defs/walk_style.h"

#include <unordered_map>

// Animates a body that is drawn as a still image: steps, breath, lean, flash and shake. It sets the inputs of the
// body's shader (see body_material.h), which moves the pixels. Actors and townspeople have one.
class BodyAnimator : public Node {
public:
    static constexpr double KICK_DECAY = 14;  // 1/s, the rate at which a kick() fades
    static constexpr double HAT_LAG = 1.9;    // rad by which the hat lags behind the steps
    static constexpr double LARGE = 46;       // px, minimum `art_height` of a body whose steps emit `foot_landed`

    Sprite* sprite = nullptr;
    Node2D* bob_node = nullptr;                             // moves up and down with the steps
    double art_height = 26;                                 // px, from the soles to the top of the head
    double walk_scale = 1;                                  // factor on the movements of a walking body
    double lean_scale = 1, sway_scale = 1, feet_scale = 1;  // factors; see `WalkStyle`
    double hat_px = 0;
    double move_ratio = 0;                   // walking speed / normal speed of the body; set by its owner
    double heading = 1;                      // 1: walks forwards, 0: straight up or down the screen, -1: backwards
    double pose_lean = 0, pose_stretch = 0;  // px by which the body leans and is stretched, for example in an attack
    double extra_height = 0;                 // px by which the body is stretched all the time
    // `phase` at which the body begins to walk. It differs between monsters, so that a pack doesn't walk in step.
    double start_phase = 0;
    double aura = 0;     // px around the image that the body's shader also fills, for example with flames
    Color tint;          // colour by which the image is multiplied
    bool calm = false;   // for townspeople: moves in the steps of `SlowClock`, which saves battery
    bool still = false;  // for a frozen or petrified body: it doesn't move, but can flash and change its tint
    double phase = 0;    // rad, of the walk; a double step is 2 PI
    std::unordered_map<Id, Texture> poses;  // other images of the body, for pose()
    Texture back;                           // the body seen from behind; may be missing
    Id pose_name;                           // the pose that is shown; empty: the plain image

    Signal<Id> pose_changed;
    Signal<Vec2> foot_landed;  // a large body has put down a foot at this position

    void setup(Sprite* sprite, Node2D* bob, double art_height);
    void set_art_height(double height);
    void apply_walk(const WalkStyle& style);
    void kick(double lean_px, double stretch_px = 0);  // a short jerk that fades; several add up
    void flash(double seconds = 0.05, Color color = WHITE);
    // The flash of a hit. Until 0.2 s after it, further hits don't start another one. Otherwise a body that is hit all
    // the time would stay white.
    void flash_hit(Color color = WHITE);
    void jitter(double px, double seconds = 0.12);
    // Shows an image of `poses`, or the plain one if `name` is empty. `hold`: s; 0: until the next call.
    void pose(Id name, double hold = 0);
    void set_base(const Texture& texture);  // changes the plain image
    void show_back(bool away);              // true: shows `back`, if there is one, instead of the plain image
    // Returns by how many px leaning and stretching move a point of the body that is `up` px above the soles.
    Vec2 offset_at(double up) const;
    bool seen_from_behind() const { return _walks_away && back && !pose_name; }
    void apply_tint();

    static Material::Shared material();  // the shader of all bodies without a special one
    // Gives `copy` the pose of `body` and paints it in shades of `color`. `body` can also be a weapon.
    static void copy_silhouette(const Sprite* body, Sprite* copy, Color color);

private:
    void _frame(double delta) override;
    void _apply();
    void _update_texture();
    void _emit_foot_landed(int side);
    void _set(Id input, double value) { sprite->set_input(input, value); }

    Texture _base_texture;
    Vec2 _pose_overhang;  // px by which the pose's image reaches further to the left and upwards than the plain one
    bool _walks_away = false;             // set by show_back()
    double _walk_blend = 0, _breath = 0;  // 0: stands, 1: walks; phase of the breath in rad
    double _heading = 1;                  // follows `heading` smoothly
    SlowClock _clock;
    double _beat = 0;  // position of the wings, -1 to 1
    double _kick_lean = 0, _kick_stretch = 0;
    double _lean = 0, _stretch = 0;  // px, sums of all leans and stretches in this frame
    double _flash_left = 0, _jitter_left = 0, _jitter_px = 0;
    double _no_flash_left = 0;  // s until flash_hit() can start another flash
    double _pose_left = 0;      // s until the pose ends; 0: no time limit
};
