#pragma once
#include "game/actors/monsters/ai/melee.h"

class HookChain;

// Pulls his man to him with a boat hook, and cuts.
class PirateHook : public Melee {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;

private:
    static constexpr double FLY = 0.18;                     // s
    bool _can_throw(const Actor* target) const;
    void _aim_at(Actor* target);
    void _throw();
    void _land();
    void _slash();
    void _drop();
    double _length() const { return tiles("hook_range"_id, 5) + TILE / 2; }

    double _hook_cd = 0;                                    // s
    Vec2 _aim;
    Ref<HookChain> _chain;
    Ref<Actor> _caught;
};
