#pragma once
#include "engine/canvas/node2d.h"

class Actor;
class SoftGlow;

// A cloud of bad air that slows and hurts the hero. It also shelters him from the great burst of `PlagueMage`
// (`PlagueAura`). When a burst is coming, the cloud's edge shines.
class PlagueCloud : public Node2D {
public:
    double radius = 36;  // px, half its width
    double life = 8;     // s; 0: no limit
    bool held = false;   // true while a burst is coming: the cloud stays even if its time is over
    // `slow`: share of his speed that the hero loses; `tick`: s between two hits; `share`: damage of a hit, as a share
    // of his full life.
    double slow = 0.5, tick = 0.5, share = 0.02;

    void release(double more);  // ends `held`; the cloud stays for `more` seconds
    void dismiss();             // lets it fade
    bool gone() const { return _fading >= 0 || is_freeing(); }
    bool covers(const Actor* body) const;
    static bool sheltered(const Actor* body);  // true if any cloud covers the body

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;

private:
    void _tick(double delta) override;
    void _hurt_hero(double delta);
    double _opacity() const;  // 0 to 1

    SoftGlow* _glow = nullptr;
    double _age = 0, _fading = -1, _next = 0, _spore = 0;  // s; `_fading` is below 0 unless it fades
    double _phase = 0;                                     // frames of offset, so that clouds don't move in step
};
