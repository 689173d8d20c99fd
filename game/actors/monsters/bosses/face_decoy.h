#pragma once
#include "game/actors/monsters/ai/phantom.h"

class ThousandFace;

// A copy made by `ThousandFace`. Its blows do no damage. It explodes when it is hit or after some seconds. In
// an echo region it also shoots, and a hit heals the boss instead.
class FaceDecoy : public PhantomDecoy {
public:
    Ref<ThousandFace> lord;
    void vanish();  // removes it without an explosion

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _on_died() override;

private:
    static constexpr double ECHO_BOLT = 3;  // s
    void _feed_lord();
    void _burst();
    double _left = 0, _bolt_in = 0;  // s
    bool _expired = false;
};
