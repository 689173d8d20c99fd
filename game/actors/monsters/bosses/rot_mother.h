#pragma once
#include "game/actors/monsters/boss.h"

class Pustule;

// Too heavy to move. She slaps the ground before her, spews poison, and bears corpses whose blasts
// hurt her too; each of the four pustules on her body costs her when it bursts.
class RotMother : public Boss {
public:
    void pustule_popped(Pustule* pustule);
    bool corpse_blast() override;
    void reset_fight() override;

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _after_move(double delta) override { set_position(home); }
    Vec2 _separation() override { return {}; }
    void _on_notice() override;
    void _on_died() override;
    bool _unshaken() const override { return true; }

private:
    static constexpr double BIRTH = 0.6;                // s
    void _slap(Vec2 at);
    void _spew(Vec2 dir);
    void _give_birth();
    void _grow_pustules();
    void _drop_pustules();

    Vec2 _spew_dir{0, 1};                               // the last one: there she gives birth
    RefSet<Pustule> _pustules;
};
