#pragma once
#include "game/actors/monsters/ai/phantom.h"

class ThousandFace;

// A copy of the boss `ThousandFace`. Its claws do no damage, but it explodes when it is hit or after some seconds. In
// an echo region it also shoots, and a hit on it doesn't make it explode, but heals the boss.
class FaceDecoy : public PhantomDecoy {
public:
    Ref<ThousandFace> lord;  // the boss that made this copy
    void vanish();           // removes it without an explosion

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _on_died() override;

private:
    static constexpr double ECHO_BOLT = 3;  // s between two shots in an echo region
    void _heal_boss();
    void _burst();
    double _life_left = 0, _bolt_in = 0;  // s until it explodes by itself; s until its next shot
    bool _expired = false;                // it explodes by itself, not because of a hit
};
