#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"

// Turns short requests of a fight into what one feels on the screen: a freeze of a few frames, a
// shake, a push of the picture, a flash, coloured edges. It runs on real time, also in pause.
class GameFeel {
public:
    static constexpr double FRAME = 1.0 / 60;         // s, of a hit stop
    static constexpr double MAX_SHAKE_PX = 7;
    static constexpr double TRAUMA_DECAY = 2.2;       // 1/s
    static constexpr double KICK_RETURN = 16;         // 1/s
    static constexpr double OPENING = 0.55;           // s, until one sees a new place
    static constexpr double MAX_KICK_PX = 10;

    static inline bool hit_stop_enabled = false;
    static inline double night = 0.76;                // brightness of the wilds, 0 to 1
    static inline double night_town = 0.76;
    static inline double attack_move_melee = 0.85;    // of the hero's walk while he strikes
    static inline double attack_move_ranged = 0.7;
    static inline double melee_chase_range = 160;     // px, 0: he stays where he is
    static inline Vec2 shake_offset;                  // px, of this frame
    static inline bool frozen = false;
    static inline double real_dt = 0;                 // s since the last frame, at most 0.1

    static void hit_stop(int frames);
    static void shake(double amount);
    static void kick(Vec2 direction, double px);
    static void flash(Color color = WHITE, double strength = 0.15);
    static void vignette(Color color, double strength = 0.4);

    static void open_eyes();                          // another place: it comes out of the dark

    static void start();                              // puts its screen layer into the tree
    static void reset();
};
