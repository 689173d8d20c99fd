#pragma once
#include "engine/tree/signal.h"
#include "game/world/lands/ground_part.h"

class SpikeTrap;

// The palace of the fallen king: heaps of bones that stop whatever is thrown, and plates in the floor with
// spikes below. They end the hero at once; they are also all that cracks the ward of its king.
class BonePalace : public SolePart<BonePalace, GroundPart> {
public:
    Signal<Rect> sprung;                                   // spikes come out of that plate

    void arm(bool on);
    bool blocked(Vec2 point) const override;
    const std::vector<Rect>& piles() const { return _piles; }
    const std::vector<SpikeTrap*>& traps() const { return _traps; }

    void build(Level& level) override;
    void live(double delta, Player* hero) override;

private:
    std::vector<Rect> _piles;
    std::vector<SpikeTrap*> _traps;
};
