#include "game/bodies/actor_outline.h"

#include "game/bodies/actor.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/ground/light_source.h"

ActorOutline::ActorOutline(Actor* actor, WeaponRig* rig, Color line_color) : _hand(rig) {
    static constexpr Vec2 NEAR[] = {{-2, 0}, {2, 0}, {0, -2}, {0, 2}, {-1, -1}, {1, -1}, {-1, 1}, {1, 1}};
    static constexpr Vec2 FAR[] = {{-3, 0}, {3, 0}, {0, -3}, {0, 3}};
    priority = 1;  // its _frame() runs after body and weapon have moved
    behind_parent = true;
    auto draw = [&](std::span<const Vec2> outs, Color color) {
        for (Sprite* part : {actor->body, rig->sprite, rig->shield, rig->off})
            for (Vec2 out : part ? outs : std::span<const Vec2>()) {
                auto* line = add_child(new Sprite);
                line->material = BodyAnimator::material();
                _edges.push_back({part, out, color, line});
            }
    };
    draw(FAR, DARK);
    draw(NEAR, line_color);
    hide();
}

void ActorOutline::_draw(Canvas& canvas) {
    constexpr int STEPS = 6;
    constexpr double NEAR = 14, FAR = 26, SHADE = 0.045;  // px, smallest and largest radius; opacity of each circle
    for (int i = 0; i < STEPS; i++)
        canvas.circle({0, -13}, lerp(FAR, NEAR, i / (STEPS - 1.0)), Color(DARK, SHADE * _shown), 28);
}

void ActorOutline::_frame(double delta) {
    if (_shown != strength)
        queue_redraw();
    _shown = move_toward(_shown, strength, 3 * delta);
    set_visible(_shown > 0);
    if (!visible())
        return;
    if (!_light)
        _light = LightSource::attach(this, WHITE, RADIUS, 0, 0, {0, -10});
    _light->energy = ENERGY * _shown;
    for (auto& [of, out, color, line] : _edges) {
        bool held = of->parent() == _hand;
        line->set_visible(of->visible() && of->texture && (!held || _hand->visible()));
        if (!line->visible())
            continue;
        line->texture = of->texture;
        line->offset = of->offset;
        line->centered = of->centered;
        line->margin = of->margin;
        line->set_position((held ? _hand->position() : of->position()) + out);
        line->set_rotation(held ? _hand->rotation() : of->rotation());
        line->self_modulate.a = float(_shown);
        BodyAnimator::copy_silhouette(of, line, color);
    }
}
