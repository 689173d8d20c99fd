#include "game/actors/monsters/act8/boatswain.h"

#include "game/actors/monsters/act8/chain_line.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

// Draws the thrown anchor and its chain. The node's position is the boatswain's hand.
class FlyingAnchor : public Node2D {
public:
    FlyingAnchor() : _image(Texture::load("assets/placeholder/monsters/parts/anchor.png")) {}
    Vec2 head;  // px: position of the anchor, relative to the hand

protected:
    void _draw(Canvas& canvas) override {
        draw_chain(canvas, {}, head);
        canvas.set_transform(head, int(head.length() / 10) * PI / 2, {1, 1});
        canvas.texture(_image, Vec2(_image.width(), _image.height()) / -2.0);
    }

private:
    void _frame(double) override { queue_redraw(); }
    Texture _image;
};

static constexpr Vec2 HAND{0, -14};

void Boatswain::_setup() {
    Melee::_setup();
    _throw_cd = between(2, 4);
}

Vec2 Boatswain::_think(double delta, Actor* target) {
    _throw_cd -= delta;
    if (state == "throw_warn"_id) {
        if (state_t >= prm("throw_warn"_id, 0.9))
            _launch();
    } else if (state == "throw"_id)
        _fly(delta);
    else if (state == "throw_rest"_id) {
        if (state_t >= prm("throw_rest"_id, 0.9))
            _reset_ai();
    } else if (aware && target && _throw_cd <= 0 && state == "idle"_id &&
               dist_to(target) >= tiles("throw_min"_id, 2.5) && dist_to(target) <= tiles("throw_len"_id, 6) &&
               on_screen() && Combat::line_clear(global_position(), target->global_position(), true))
        _aim_at(target);
    else
        return Melee::_think(delta, target);
    return {};
}

void Boatswain::_aim_at(Actor* target) {
    double warn = prm("throw_warn"_id, 0.9);
    _aim = global_position().direction_to(target->global_position());
    face(target->global_position());
    part_raise(warn);
    telegraph_line(_aim, tiles("throw_len"_id, 6), tiles("throw_width"_id, 1.2), warn);
    Sfx::play("anchor_whoosh"_id);
    anim->pose_lean = -4;
    go("throw_warn"_id);
}

void Boatswain::_launch() {
    _distance = 0;
    _is_returning = false;
    _already_hit.clear();
    _anchor = Combat::add_air(new FlyingAnchor, global_position() + HAND);
    if (rig)
        rig->hide();
    anim->pose_lean = 0;
    anim->kick(7, -2);
    Sfx::play("chain_whip"_id);
    go("throw"_id);
}

void Boatswain::_fly(double delta) {
    double speed = tiles("throw_speed"_id, 12), length = tiles("throw_len"_id, 6);
    _distance += _is_returning ? -speed * 0.8 * delta : speed * delta;
    if (!_is_returning && (_distance >= length || !Combat::is_walkable(global_position() + _aim * _distance))) {
        _is_returning = true;
        _already_hit.clear();
        Sfx::play("body_thud"_id);
        FxLib::dust_ring(global_position() + _aim * _distance, 8);
        GameFeel::shake(0.15);
    }
    _distance = std::max(_distance, 0.0);
    if (_anchor) {
        _anchor->set_position(global_position() + HAND);
        _anchor->head = _aim * _distance;
    }
    _hit_with_anchor(global_position() + _aim * _distance);
    if (_is_returning && _distance <= 0) {
        _remove_anchor();
        _throw_cd = prm("throw_cd"_id, 7) * between(0.9, 1.2);
        go("throw_rest"_id);
    }
}

void Boatswain::_hit_with_anchor(Vec2 head) {
    double length = tiles("throw_len"_id, 6);
    for (Actor* victim : friends_in(head, 12)) {
        double along = (victim->global_position() - global_position()).dot(_aim);
        // The anchor also touches bodies behind the boatswain and beyond the end of the warning. These aren't hit.
        if (along < -victim->radius || along > length + victim->radius || !_already_hit.add(victim))
            continue;
        Sfx::play("hit_heavy"_id, -4);
        hit_player(victim, prm("damage"_id, 0.08) * prm("throw_x"_id, 2.5), TILE, _is_returning ? -_aim : _aim);
    }
}

void Boatswain::_remove_anchor() {
    if (_anchor)
        _anchor->queue_free();
    _anchor = nullptr;
}

void Boatswain::_reset_ai() {
    _remove_anchor();
    if (rig)
        rig->show();
    Melee::_reset_ai();
}
