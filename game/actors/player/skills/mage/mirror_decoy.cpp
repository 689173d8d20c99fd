#include "game/actors/player/skills/mage/mirror_decoy.h"

#include "game/actors/player/skills/skill.h"
#include "game/combat/combat.h"
#include "game/fx/fx_art.h"
#include "game/fx/links/fx_bolt.h"
#include "game/ground/light_source.h"

void MirrorDecoy::_ready() {
    z = 1;
    LightSource::attach(this, COLOR, 48, 0.8, 0.25);
    FxArt::blink(global_position(), true);
}

void MirrorDecoy::_frame(double delta) {
    if (delta <= 0)
        return;
    _age += delta;
    if (_age >= LIFE || !skill) {
        FxArt::blink(global_position());
        return queue_free();
    }
    _next -= delta;
    if (_next <= 0) {
        _next = TICK;
        _strike();
    }
    queue_redraw();
}

void MirrorDecoy::_strike() {
    std::vector<Actor*> near = Combat::in_circle(global_position(), RANGE);
    std::erase_if(near, [](Actor* enemy) { return enemy->dead || !Combat::awake(enemy); });
    std::stable_sort(near.begin(), near.end(), [&](Actor* a, Actor* b) { return distance_to(a) < distance_to(b); });
    if (near.size() > TARGETS)
        near.resize(TARGETS);
    for (Actor* enemy : near) {
        FxBolt::link(this, {0, -14}, enemy, 0.15);
        FxArt::zaps(enemy->center(), "light", 1, 4);
        if (zap)
            zap(enemy, MULT);
    }
    if (!near.empty())
        FxArt::flash(global_position(), "light", 36, 0.7, 0.25);
}

void MirrorDecoy::_draw(Canvas& canvas) {
    if (!texture || (LIFE - _age < 0.5 && int(_age * 16) % 2 == 0))
        return;
    double a = 0.4 + 0.15 * std::sin(12 * _age);
    canvas.set_transform({}, 0, {flip ? -1 : 1, 1});
    canvas.texture(texture, offset, COLOR.with_alpha(a));
    canvas.texture(texture, offset + Vec2(1, 0), CORE.with_alpha(0.35 * a));
}
