#pragma once
#include "engine/canvas/node2d.h"

class Actor;
class SoftGlow;

// Bad air. It slows the hero and eats at him, and it is the only thing that hides him from the great burst:
// then its rim shines.
class PlagueCloud : public Node2D {
public:
    double radius = 36;                         // px; it lies flat
    double life = 8;                            // s; 0: as long as its maker wants
    bool held = false;                          // a burst is near: it stays, whatever its life
    double slow = 0.5, tick = 0.5, share = 0.02;        // s, of a whole life

    void release(double more);                  // the burst is over: so many s are left to it
    void dismiss();
    bool gone() const { return _fading >= 0 || is_freeing(); }
    bool covers(const Actor* body) const;
    static bool sheltered(const Actor* body);

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;

private:
    void _tick(double delta) override;
    void _touch(double delta);
    double _thick() const;                      // 0 to 1

    SoftGlow* _glow = nullptr;
    double _age = 0, _fading = -1, _next = 0, _spore = 0;       // s; fading less than 0: it doesn't
    double _phase = 0;                          // frames, so that no two breathe together
};
