#include "game/actors/monsters/act7/fire/demon_bolts.h"

#include "game/combat/combat.h"
#include "game/fx/chance.h"
#include "game/fx/fx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/looks/demon_fx.h"

class DemonBolts::Glow : public Node2D {
public:
    explicit Glow(DemonBolts* field) : _field(field) {
        material = SoftGlow::material_shared();
        behind_parent = true;
    }

protected:
    void _draw(Canvas& canvas) override {
        for (const Bolt& bolt : _field->bolts) {
            double k = 1 + 0.12 * std::sin(23 * _field->_clock + 9 * bolt.age);
            SoftGlow::paint(canvas, bolt.at - Vec2(0, HEIGHT), GLOW_R * k, 1, DemonFx::GLOW, 0.7 * k);
        }
    }

private:
    DemonBolts* _field;  // the parent of this node
};

class DemonBolts::Shadow : public Node2D {
public:
    explicit Shadow(DemonBolts* field) : _field(field) {}

protected:
    void _draw(Canvas& canvas) override {
        if (!_field)
            return;
        for (const Bolt& bolt : _field->bolts) {
            Vec2 at = bolt.at.round();
            canvas.rect({at - Vec2(3, 1), {6, 2}}, Color(BLACK, 0.35));
            canvas.rect({at - Vec2(2, 2), {4, 4}}, Color(BLACK, 0.35));
        }
    }

private:
    Ref<DemonBolts> _field;
};

void DemonBolts::_enter() {
    material = Material::blend_only(Blend::ADD);
    _glow = add_child(new Glow(this));
    _shadow = Combat::add_ground(new Shadow(this), {});
}

void DemonBolts::_exit() {
    if (_glow)
        _glow->queue_free();
    if (_shadow)
        _shadow->queue_free();
}

void DemonBolts::ring(Vec2 center, int count, double speed, double phase) {
    for (int i = 0; i < count; i++) {
        Vec2 out = Vec2::from_angle(phase + TAU * i / count);
        bolts.push_back({center + out * 10, out * speed, chance::from(0, 0.25)});
    }
}

void DemonBolts::burst(size_t index) {
    FxArt::burst(bolts[index].at - Vec2(0, HEIGHT), "hell"_id, 18);
    bolts.erase(bolts.begin() + long(index));
}

void DemonBolts::_hit_targets() {
    auto friends = Combat::friends();
    for (size_t i = bolts.size(); i-- > 0;)
        for (Actor* target : friends)
            if (i < bolts.size() && !target->dead &&
                target->global_position().distance_to(bolts[i].at) <= target->radius + HIT_R) {
                burst(i);
                on_hit(target);
                break;
            }
}

void DemonBolts::_frame(double delta) {
    _clock += delta;
    for (Bolt& bolt : bolts) {
        bolt.at += bolt.velocity * delta;
        bolt.age += delta;
    }
    bool bounded = bounds.size.x > 0 && bounds.size.y > 0;
    std::erase_if(bolts, [&](const Bolt& bolt) { return bolt.age > LIFE || (bounded && !bounds.has(bolt.at)); });
    if (on_hit && !bolts.empty())
        _hit_targets();
    if (_closed && bolts.empty())
        return queue_free();
    for (Node2D* drawn : {static_cast<Node2D*>(this), _glow.get(), _shadow.get()})
        if (drawn)
            drawn->queue_redraw();
}

void DemonBolts::_draw(Canvas& canvas) {
    Texture strip = DemonFx::tex("p_demon_bolt"_id, 16, 10, 4);
    for (const Bolt& bolt : bolts) {
        Vec2 way = bolt.velocity.normalized();
        canvas.set_transform(bolt.at - Vec2(0, HEIGHT) + way * (HEAD - 8), way.angle(), {1, way.x < 0 ? -1 : 1});
        Fx::draw_cell(canvas, strip, 4, int((bolt.age + _clock) * 15) % 4);
    }
}
