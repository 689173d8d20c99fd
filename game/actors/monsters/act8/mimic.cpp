#include "game/actors/monsters/act8/mimic.h"

#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"

void Mimic::_setup() {
    Melee::_setup();
    if (dormant) {
        head_bar = false;
        go("dormant"_id);
    }
}

void Mimic::_update_awareness(Player* hero) {
    if (!dormant)
        Melee::_update_awareness(hero);
}

Vec2 Mimic::_think(double delta, Actor* target) {
    if (dormant) {
        if (target && dist_to(target) < tiles("wake"_id, 1.6))
            _wake(target);
        return {};
    }
    if (state != "bite_warn"_id)
        return Melee::_think(delta, target);
    anim->pose_stretch = int(state_t * 20) % 2 ? 2 : 0;
    if (state_t >= prm("bite_warn"_id, 0.4))
        _bite();
    return {};
}

void Mimic::_wake(Actor* target) {
    dormant = false;
    head_bar = true;
    anim->set_base(Texture::load("assets/placeholder/monsters/mimic_open.png"));
    anim->flash(0.15, {1.0, 0.6, 0.5});
    Sfx::play("mimic_snap"_id);
    notice();
    _bite_at = target->global_position();
    face(_bite_at);
    telegraph_circle(_bite_at, BITE_RADIUS, prm("bite_warn"_id, 0.4));
    go("bite_warn"_id);
}

void Mimic::_bite() {
    anim->pose_stretch = 0;
    if (double gap = global_position().distance_to(_bite_at) - radius; gap > 6)
        yank(global_position().direction_to(_bite_at), gap);
    sound("sfx_attack"_id);
    hit_circle(_bite_at, BITE_RADIUS, prm("damage"_id, 0.07) * prm("bite_x"_id, 3), TILE);
    _cd = prm("cooldown"_id, 1.2);
    go("recover"_id);
}
