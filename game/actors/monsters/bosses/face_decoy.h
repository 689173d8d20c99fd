#pragma once
#include "game/actors/monsters/ai/phantom.h"

class ThousandFace;

// One of the faces he puts on. It hurts nobody, falls to any blow, and bursts when it does: or, in
// an echo, gives him strength.
class FaceDecoy : public PhantomDecoy {
public:
    Ref<ThousandFace> lord;
    void vanish();                          // nothing bursts

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _on_died() override;

private:
    static constexpr double ECHO_BOLT = 3;  // s
    void _feed_lord();
    void _burst();
    double _left = 0, _bolt_in = 0;         // s
    bool _expired = false;
};
