#include "game/fx/on_body/fx_aura.h"

#include "game/fx/chance.h"

void FxAura::_step(double delta) {
    if (time >= duration)
        return queue_free();
    _next -= delta;
    if (_next <= 0 && delta > 0) {
        _next = 0.07;
        _embers.push_back({(on_ground(chance::angle(), 0.4) * radius).round(), 0.5});
    }
    for (Ember& ember : _embers) {
        ember.at.y -= float(28 * delta);
        ember.life -= delta;
    }
    std::erase_if(_embers, [](const Ember& ember) { return ember.life <= 0; });
    queue_redraw();
}

void FxAura::_draw(Canvas& canvas) {
    if (time > duration - 1 && frame % 2 == 0)
        return;
    double r = radius + frame % 2;
    canvas.set_transform({}, 0, {1, 0.42});
    canvas.arc({}, r, 0, TAU, 32, color, 2);
    canvas.arc({}, r - 2, 0, TAU, 32, Color(core, 0.6), 1);
    canvas.set_transform(Vec2());
    for (const Ember& ember : _embers)
        canvas.rect({ember.at.round(), {1, 1}}, ember.life > 0.25 ? core : color);
}
