#pragma once
#include "engine/tree/signal.h"
#include "game/world/lands/ground_part.h"

class SpikeTrap;

// The arena of `FallenKing`. Its heaps of bones stop the king's flying bones. Plates in the floor hide spikes. The
// spikes can kill the hero at once, but only they can break the king's ward.
class BonePalace : public SolePart<BonePalace, GroundPart> {
public:
    Signal<Rect> sprung;  // emitted with the area of a plate (px) when its spikes come out

    void arm(bool on);  // turns all spike traps on or off
    bool blocked(Vec2 point) const override;
    const std::vector<Rect>& piles() const { return _piles; }
    const std::vector<SpikeTrap*>& traps() const { return _traps; }

    void build(Level& level) override;
    void live(double delta, Player* hero) override;

private:
    std::vector<Rect> _piles;
    std::vector<SpikeTrap*> _traps;
};
