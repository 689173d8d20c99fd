#pragma once
#include "game/world/things/breakable_prop.h"

class Tide;

// A bell that no blow breaks. A small one puts the next flood off, once a tide; a great one hangs in
// an arena, and he who rings it first decides whose side floods.
class TideBell : public BreakableProp {
public:
    explicit TideBell(bool big, int side = -1);

    const bool big;
    const int side;                                     // of its arena
    bool ready = true;
    Ref<Tide> tide;                                     // that a small one delays
    Signal<TideBell*, bool> rung;                       // by the hero?

    bool hit(Vec2 dir) override;
    void ring_by_boss();
    void rearm();

private:
    static constexpr double DELAY = 5;                  // s
    void _ring(bool by_hero);
    Texture _used;
};
