#pragma once
#include "game/actors/monsters/boss.h"

// A boss: a witch who stays at her salt pans. She throws brine, which leaves sticky salt on the ground. She also marks
// a circle on the ground; if the hero is hit there, he is pickled, which means paralysed. Twice in the fight she raises
// salted corpses.
class SaltHag : public Boss {
protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;

private:
    static constexpr double CALLS[] = {0.7, 0.4};  // shares of her life at which she calls corpses
    static constexpr double THROW = 0.4, CALL = 0.8, NEXT_BLAST = 0.15;  // s of a throw, of a call, between blasts
    // s allowed for the hero's walk to a stack of salt, where the tide can't reach him.
    static constexpr double WALK_TO_SHELTER = 2;
    static constexpr Color SALT{0.92, 0.92, 0.86};

    Vec2 _walk_home() const;
    bool _tide_comes_soon(Vec2 there) const;
    void _throw_brine(Actor* target);
    void _lay_salt(Vec2 at);
    void _pickle(Vec2 spot);
    void _call_corpses();

    int _corpse_calls = 0;
};
