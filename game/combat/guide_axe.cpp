#include "game/combat/guide_axe.h"

#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

void GuideAxe::_ready() {
    z = 2;
    _axe = Texture::load("assets/tiles/shared/act6_axe.png");
}

void GuideAxe::_tick(double delta) {
    _age += delta;
    Vec2 step = dir * (speed * delta);
    set_position(position() + step);
    _flown += step.length();
    Vec2 here = global_position();
    for (Actor* enemy : Combat::in_circle(here, HIT)) {
        if (enemy->dead || !_already_hit.add(enemy))
            continue;
        enemy->take_damage({damage, false, here - dir * 8, src});
        if (!enemy->dead)
            enemy->knockback(dir, 6);
        FxLib::sparks(enemy->center(), dir, 4);
        Sfx::play("hit_heavy"_id, -10, 0.15);
    }
    if (_flown >= length || !Combat::is_walkable(here)) {
        FxLib::dust(here, 3, 5);
        queue_free();
    }
    queue_redraw();
}

void GuideAxe::_draw(Canvas& canvas) {
    canvas.set_transform({0, -12}, int(16 * _age) % 4 * PI / 2);
    canvas.texture(_axe, _axe.size() * -0.5);
}
