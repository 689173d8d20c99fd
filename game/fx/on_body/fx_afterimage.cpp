#include "game/fx/on_body/fx_afterimage.h"

#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"

FxAfterimage::FxAfterimage() {
    frames = 3;
    fps = 14;
}

static Vec2 corner(const Sprite* sprite) { return sprite->rect().position; }

FxAfterimage* FxAfterimage::snapshot(Actor* actor, Color tint) {
    auto* ghost = new FxAfterimage;
    ghost->color = tint;
    if (actor->body) {
        ghost->_body = actor->body->texture;
        ghost->_body_at = corner(actor->body) + actor->body->position() + actor->bob->position();
        ghost->_mirror = actor->visual->scale().x < 0 ? -1 : 1;
        ghost->_lift = actor->visual->position().y;
        if (actor == Combat::player.get())
            for (Node* part : actor->bob->children())
                if (auto* rig = dynamic_cast<WeaponRig*>(part); rig && rig->visible() && rig->sprite) {
                    ghost->_weapon = rig->sprite->texture;
                    ghost->_weapon_at = corner(rig->sprite);
                    ghost->_grip =
                        Transform::make(actor->bob->position()) * rig->transform() * rig->sprite->transform();
                }
    }
    return Combat::add_air(ghost, actor->global_position());
}

void FxAfterimage::_draw(Canvas& canvas) {
    if (alphas.empty())
        return;
    Color c(color, alphas[size_t(std::min(frame, int(alphas.size()) - 1))]);
    Transform stand = Transform::make(Vec2(0, _lift), 0, {_mirror, 1});
    canvas.set_transform(stand);
    canvas.texture(_body, _body_at, c);
    if (_weapon) {
        canvas.set_transform(stand * _grip);
        canvas.texture(_weapon, _weapon_at, c);
    }
}
