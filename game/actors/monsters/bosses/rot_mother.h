#pragma once
#include "game/actors/monsters/boss.h"

class Pustule;

// A boss: a mother of corpses, who is too heavy to move. She slaps the ground below close targets, spits poison, and
// gives birth to corpses, whose explosions hurt her, too. She has four boils on her body (`Pustule`). When one of them
// bursts, she loses a part of her life.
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
    bool _is_unstoppable() const override { return true; }

private:
    static constexpr double BIRTH = 0.6;  // s
    void _slap(Vec2 at);
    void _spew(Vec2 dir);
    void _give_birth();
    void _grow_pustules();
    void _drop_pustules();

    Vec2 _spew_dir{0, 1};  // direction in which she last spat poison; new corpses appear on that side of her
    RefSet<Pustule> _pustules;
};
