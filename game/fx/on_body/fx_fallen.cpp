#include "game/fx/on_body/fx_fallen.h"

#include "game/bodies/actor.h"
#include "game/bodies/body_material.h"
#include "game/bodies/weapon_rig.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_layers.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/in_air/fx_light.h"

using chance::from;

FxFallen* FxFallen::leave(Actor* actor, const ColorRamp& colors) {
    if (!actor->body || !actor->parent())
        return nullptr;
    auto* fallen = new FxFallen(actor, colors);
    fallen->set_position(actor->position());
    // The copy becomes a sibling of the actors, not of the effects, so that actors nearer to the viewer are drawn over
    // it.
    return actor->parent()->add_child(fallen);
}

FxFallen::FxFallen(Actor* actor, const ColorRamp& colors)
    : _colors(colors),
      _tint(actor->body->self_modulate),
      _height(actor->body->texture.height()),
      _width(actor->shadow->width) {
    set_scale(Vec2(actor->facing, 1));
    _carried = add_child(new Node2D);
    _body = _copy(actor->body, this);
    _body->set_position({0, 0});
    for (Node* child : actor->bob->children())
        if (auto* part = dynamic_cast<Node2D*>(child); part && part != actor->body && part->visible())
            for (Node* inner : part->children())
                if (auto* sprite = dynamic_cast<Sprite*>(inner); sprite && sprite->visible() && !sprite->material) {
                    Node2D* grip = _carried->add_child(new Node2D);
                    auto* rig = dynamic_cast<WeaponRig*>(part);
                    // The copy starts its fall upright, so the weapon is placed without the lean that the body had.
                    grip->set_position(rig ? rig->hand_position() : part->position());
                    grip->set_rotation(part->rotation());
                    _copy(sprite, grip);
                }
    move_child(_carried, 1);
    _lean = actor->last_hit_dir.x * actor->facing < 0 ? -6 : 6;
    _frame(0);
}

Sprite* FxFallen::_copy(const Sprite* part, Node2D* parent) {
    auto* copy = parent->add_child(new Sprite(part->texture));
    copy->region = part->region;
    copy->offset = part->offset;
    copy->centered = part->centered;
    copy->material = part->material;
    copy->margin = part->margin;
    copy_pose(*part, *copy);
    copy->set_position(part->position());
    copy->set_rotation(part->rotation());
    return copy;
}

void FxFallen::_frame(double delta) {
    constexpr double STRUCK = 0.14;  // time in which the whole body is white, s
    constexpr double KNEEL = 4;  // how much lower the kneeling body is, px; more would push its feet into the ground
    bool stood = _clock < KNEES;
    if (_clock == 0 && delta > 0) {
        auto* light = new FxLight;
        light->color = _colors[1];
        light->radius = _height * 2;
        light->energy = 0.7;
        light->life = SECONDS;
        FxLayers::add_ground(light, global_position());
    }
    _clock += delta;
    if (_clock >= SECONDS)
        return queue_free();
    if (stood && _clock >= KNEES) {
        Sfx::play("body_thud"_id, 2, 0.05);
        GameFeel::shake(0.45);
        FxLib::dust_ring(global_position(), 20, _width * 0.5, 80);
    }
    double down = std::clamp(_clock / KNEES, 0.0, 1.0),
           sunk = std::clamp((_clock - KNEES) / (SECONDS - KNEES), 0.0, 1.0);
    double deep = std::pow(sunk, 1.7) * _height;
    double shudder = _clock < KNEES + 0.2 ? int(_clock / 0.04) % 2 * 2 - 1 : 0;
    _body->set_position({shudder, 0});
    _body->margin = 14;
    _body->set_input("lean"_id, _lean * down * down);
    _body->set_input("stretch"_id, -std::round(deep > 0 ? KNEEL + 1 + deep : KNEEL * down * down));
    _body->set_input("flash"_id, _clock < STRUCK);
    for (Id channel : {"flash_r"_id, "flash_g"_id, "flash_b"_id})
        _body->set_input(channel, 1);
    double left = 1 - 0.85 * std::pow(std::clamp(_clock / (SECONDS * 0.8), 0.0, 1.0), 1.3);
    Color ember = _colors[3];
    _body->self_modulate = Color(_tint.r * lerp(ember.r, 1, left), _tint.g * lerp(ember.g, 1, left),
                                 _tint.b * lerp(ember.b, 1, left), _tint.a);
    _carried->set_position({shudder, std::round(KNEEL * down * down + deep)});
    _carried->modulate = Color(left, left, left, std::clamp(1 - deep / 12, 0.0, 1.0));
    _emit_particles(delta);
}

// Specks of light rise from the body. Once it kneels, there is also dust at its feet.
void FxFallen::_emit_particles(double delta) {
    _next_particles -= delta;
    if (_next_particles > 0 || delta <= 0 || _clock > SECONDS - 0.3)
        return;
    _next_particles = 0.09;
    auto* motes = parts::particles(global_position(), {.drag = 0.8, .additive = true, .air = true});
    for (int i = FxLib::n(4); i > 0; i--)
        motes->emit({from(-_width, _width) * 0.5, -from(0.1, 0.8) * _height * (1 - _clock / SECONDS)},
                    {from(-8, 8), -from(20, 60)}, from(0.6, 1.3), _colors[1], _colors[2], i % 3 ? 1 : 2);
    if (_clock > KNEES)
        FxLib::dust(global_position() + Vec2(from(-_width, _width) * 0.5, from(-2, 3)), 3, 4);
}
