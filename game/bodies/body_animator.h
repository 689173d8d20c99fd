#pragma once
#include "engine/canvas/sprite.h"
#include "game/core/slow_clock.h"
#include "game/defs/walk_style.h"

#include <unordered_map>

// Brings a single still picture to life: steps, breath, lean, flash and shake, all through the
// body shader. Every fighting body has one.
class BodyAnimator : public Node {
public:
    static constexpr double KICK_DECAY = 14;        // 1/s
    static constexpr double HAT_LAG = 1.9;          // rad, behind the steps
    static constexpr double LARGE = 46;             // px: the ground feels his steps

    Sprite* sprite = nullptr;
    Node2D* bob_node = nullptr;
    double art_height = 26;                 // px
    double walk_scale = 1;                  // of the whole walk
    double lean_scale = 1, sway_scale = 1, feet_scale = 1;
    double hat_px = 0;
    double move_ratio = 0;                  // walking speed against the body's own; set every tick by its owner
    double heading = 1;                     // how much of the way goes where the body looks; less than 0: backwards
    double pose_lean = 0, pose_stretch = 0; // px, held
    double taller = 0;                      // px, than the picture
    double first_step = 0;                  // rad: where his walk begins, so that a crowd isn't in step
    double aura = 0;                        // px round the picture that its material paints on
    Color tint;
    bool calm = false;                      // it moves in steps of the slow clock
    bool still = false;                     // ice, stone: only flash and tint go on
    double phase = 0;                       // rad, of the walk
    std::unordered_map<Id, Texture> poses;
    Texture back;                           // shown instead of the plain picture while it walks away
    Id pose_name;                           // empty: the plain picture

    Signal<Id> pose_changed;
    Signal<Vec2> trod;                      // a large one has put his foot down there

    void setup(Sprite* sprite, Node2D* bob, double art_height);
    void set_art_height(double height);
    void apply_walk(const WalkStyle& style);
    void kick(double lean_px, double stretch_px = 0);         // decays; several add up
    void flash(double seconds = 0.05, Color color = WHITE);
    void struck(Color color = WHITE);                         // a short flash, and a rest: under a hail of blows he'd be one bright spot
    void jitter(double px, double seconds = 0.12);
    void pose(Id name, double hold = 0);                      // hold 0: until the next one
    void set_base(const Texture& texture);
    void turn_back(bool away);                                // from behind, if there is a picture
    Vec2 moved(double up) const;                              // where that is now which the picture shows so far above his soles
    bool seen_from_behind() const { return _away && back && !pose_name; }
    void apply_tint();

    static Material::Shared material();     // shared by all bodies: what differs are its per-item inputs
    // Gives another sprite of this material the same shape in one colour; also that of a weapon.
    static void paint_flat(const Sprite* body, Sprite* copy, Color color);

private:
    void _frame(double delta) override;
    void _show();
    void _dress();
    void _tread(int side);
    void _set(Id input, double value) { sprite->set_input(input, value); }

    Texture _base_texture;
    Vec2 _reach;                            // px that the pose shown is larger, to the left and up
    bool _away = false;
    double _walk_blend = 0, _breath = 0;    // 0 to 1, rad
    double _heading = 1;
    SlowClock _clock;
    double _beat = 0;                       // of the wings, -1 to 1
    double _kick_lean = 0, _kick_stretch = 0;
    double _lean = 0, _stretch = 0;         // px, as shown
    double _flash_left = 0, _jitter_left = 0, _jitter_px = 0;
    double _rest_left = 0;                  // s until a blow may flash again
    double _pose_left = 0;
};
