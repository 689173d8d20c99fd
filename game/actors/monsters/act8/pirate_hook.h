#pragma once
#include "game/actors/monsters/ai/melee.h"

class HookChain;

// A monster of the ghost ship: a sailor who throws a boat hook on a chain. The hook pulls its victim, the hero or an
// ally, to him, and then he hits the victim.
class PirateHook : public Melee {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;

private:
    static constexpr double FLY = 0.18;  // s that the hook flies
    bool _can_throw(const Actor* target) const;
    void _aim_at(Actor* target);
    void _throw();
    void _catch_victim();
    void _hit_caught();
    void _remove_hook();
    double _length() const { return tiles("hook_range"_id, 5) + TILE / 2; }

    double _hook_cd = 0;  // s until he can throw the hook again
    Vec2 _aim;
    Ref<HookChain> _chain;
    Ref<Actor> _caught;
};
