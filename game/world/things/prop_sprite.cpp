#include "game/world/things/prop_sprite.h"

#include "game/bodies/see_through.h"

void PropSprite::_ready() {
    constexpr double WIDE = 20, HIGH = 48;  // px: smaller objects stay opaque, unless `fade` is set
    if (!fade && (2 * half_w < WIDE || height < HIGH))
        set_mode(DISABLED);  // saves time, because this sprite never changes
}

void PropSprite::_frame(double delta) {
    modulate.a = float(SeeThrough{half_w - 2, height}.next_alpha(modulate.a, global_position(), delta));
}
