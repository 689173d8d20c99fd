#include "game/world/things/prop_sprite.h"

#include "game/bodies/see_through.h"

void PropSprite::_ready() {
    if (!fade)
        set_mode(DISABLED);            // most things never change
}

void PropSprite::_frame(double delta) {
    modulate.a = float(SeeThrough{half_w - 2, height}.next(modulate.a, global_position(), delta));
}
