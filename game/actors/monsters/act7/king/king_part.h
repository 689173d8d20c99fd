#pragma once
#include "game/actors/monsters/monster.h"

class FallenKing;
class GroundDial;

// A part of the scattered fallen king. Head, body and legs stand where they have landed and bring him back after a
// while; the hand with the sword attacks the hero. Each part is destroyed by a number of hits, however strong they are.
class KingPart : public Monster {
public:
    Ref<FallenKing> king;
    // True if this part helps to bring the king back.
    bool revives_king() const { return def.id("role"_id) != "hand"_id; }
    double revival = 0;  // progress of bringing the king back, 0 to 1; he sets it

    void fly_out(Vec2 to, double from_height);  // `from_height`: px
    void recall(Vec2 to);                       // flies to `to` and is freed there

    bool targetable() const override { return Monster::targetable() && !_flying; }
    double take_damage(Hit hit) override;
    void stun(double seconds) override;

protected:
    void _setup() override;
    void _tick(double delta) override;
    Vec2 _think(double delta, Actor* target) override;
    Vec2 _separation() override { return {}; }
    void _on_died() override;

private:
    void _start(Vec2 to, double seconds);
    void _fly(double delta);
    void _land_there();
    Vec2 _hunt(double delta, Actor* target);
    void _cut();

    Ref<GroundDial> _dial;
    bool _flying = false, _back = false;
    Vec2 _from, _to, _aim;
    // Height at which its flight begins, px; s since it began; s that it takes.
    double _height = 0, _flown = 0, _flight = 1;
    double _cd = 1.2;       // s until the hand can attack
    int64_t _next_hit = 0;  // tick from which hits count again
};
