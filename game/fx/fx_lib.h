#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"

class Actor;

// Effects drawn in code, one call for an event.
class FxLib {
public:
    static constexpr Color BONE{0.86, 0.83, 0.75}, BONE_DARK{0.55, 0.52, 0.45};
    static constexpr Color BLOOD{0.78, 0.1, 0.14}, BLOOD_DARK{0.38, 0.03, 0.06};
    static constexpr Color GORE{0.62, 0.16, 0.14}, GORE_DARK{0.32, 0.07, 0.06};
    static constexpr Color EMBER{1, 0.6, 0.2}, EMBER_DARK{0.55, 0.18, 0.05};
    static constexpr Color FLY{0.4, 0.46, 0.28}, FLY_DARK{0.14, 0.16, 0.1};
    static constexpr Color ICE{0.6, 0.88, 1}, ICE_DARK{0.2, 0.38, 0.62};

    static void sparks(Vec2 pos, Vec2 dir, int count, double spread = 0.9, Vec2 speed = {90, 220}) {}
    static void glow(Vec2 pos, double radius, Color color, bool ground = false) {}
    static void dust(Vec2 pos, int count, double spread = 6, Vec2 push = {}) {}
    static void dust_ring(Vec2 pos, int count) {}
    static void stun_hit(Vec2 pos, Vec2 dir) {}
    static void ice_shatter(Vec2 pos, bool with_sound = true, double height = 12) {}
    static void blood_mist(Vec2 pos, int count) {}
    static void fire_burst(Vec2 pos, double radius) {}
    static void enemy_cleave(Vec2 pos, Vec2 dir, double radius) {}
    static void enemy_slam(Vec2 pos, double radius) {}
    static void kill(Actor* actor, Vec2 dir, Color tint, Color debris, Color debris_dark, double power = -1) {}
    static void drown_kill(Actor* actor, Vec2 dir, bool bones = false) {}
    static void cinder_kill(Actor* actor, Vec2 dir, double power = -1) {}
    static void void_kill(Actor* actor, Vec2 dir, double power = -1) {}
};
