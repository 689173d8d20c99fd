#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"

// Screen effects that give a fight weight: a hit stop (a freeze of a few frames), camera shake and kick,
// flashes and coloured screen edges. They run on real time, also while the game is paused.
class GameFeel {
public:
    static constexpr double FRAME = 1.0 / 60;  // s, the unit of hit_stop()
    static constexpr double MAX_SHAKE_PX = 7;
    static constexpr double TRAUMA_DECAY = 2.2;  // 1/s; how fast a shake fades
    static constexpr double KICK_RETURN = 16;    // 1/s; how fast the camera returns after a kick
    static constexpr double OPENING = 0.55;      // s to fade in from black
    static constexpr double MAX_KICK_PX = 10;

    static inline bool hit_stop_enabled = false;
    static inline double night = 0.76;  // brightness of the wilds at night, 0 to 1
    static inline double night_town = 0.76;
    // Factors on the hero's walking speed during most melee attacks, and during most shots and spells.
    static inline double attack_move_melee = 0.85;
    static inline double attack_move_ranged = 0.7;
    static inline double melee_chase_range = 160;  // px; the hero can walk up to a melee target this far away; 0: never
    static inline Vec2 shake_offset;               // px by which the view is moved in this frame
    static inline bool frozen = false;             // true during a hit stop
    static inline double real_dt = 0;              // s since the last frame, at most 0.1

    static void hit_stop(int frames);
    static void shake(double amount);
    static void kick(Vec2 direction, double px);
    static void flash(Color color = WHITE, double strength = 0.15);
    static void vignette(Color color, double strength = 0.4);

    static void fade_from_black();  // call it after a change of level

    static void start();  // adds the layer that draws these effects to the tree
    static void reset();
};
