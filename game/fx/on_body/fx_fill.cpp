#include "game/fx/on_body/fx_fill.h"

#include "game/bodies/actor.h"
#include "game/bodies/body_animator.h"

void FxFill::rise(Actor* actor, Color color, double seconds) {
    actor->bob->add_child(new FxFill(actor, color, seconds));
}

FxFill::FxFill(Actor* actor, Color color, double seconds) : _actor(actor), _color(color), _seconds(seconds) {
    priority = 1;  // this node is updated after the body, and so never one frame behind it
    material = BodyAnimator::material();
    _frame(0);
}

void FxFill::_frame(double delta) {
    _clock += delta;
    if (!_actor || _clock >= _seconds)
        return queue_free();
    const Sprite* body = _actor->body;
    texture = body->texture;
    offset = body->offset;
    centered = body->centered;
    margin = body->margin;
    set_position(body->position());
    BodyAnimator::copy_silhouette(body, this, _color);
    set_input("wade"_id, _actor->body_height * 1.2 * _clock / _seconds);
}
