#include "game/bodies/see_through.h"

#include "game/combat/combat.h"

double SeeThrough::next_alpha(double alpha, Vec2 foot, double delta) const {
    constexpr double FADES = 4;  // 1/s, how fast the alpha changes
    bool behind = false;
    if (const Actor* hero = Combat::player.get()) {
        Vec2 off = hero->global_position() - foot;
        behind = off.y < -2 && off.y > 6 - height && std::fabs(off.x) < half_width;
    }
    return move_toward(alpha, behind ? alpha_behind : 1, FADES * delta);
}
