#pragma once
#include "game/world/lands/land_part.h"

class StandingSprite;

// The great bellows of the iron town, with the parts that the hero has brought back. Once the quest "furnace_lord" is
// done, the town needs heat: people burn wood in the streets until the bellows have their flywheel and
// send steam.
class BellowsWorks : public LandPart {
public:
    void build(Level& level) override;
    void story_changed() override;

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _heat(bool works);
    Node2D* _ground = nullptr;  // the level's layer of actors
    StandingSprite *_bellows = nullptr, *_cage = nullptr;
    std::vector<Ref<Node2D>> _fires;  // the wood fires in the streets, or the steam vents that replace them
    // Each is true once the hero has brought back this part: the steam pipe, the chain of the lift cage, or the flywheel
    // of the bellows.
    bool _has_pipe = false, _has_chain = false, _has_flywheel = false;
    int _heated = -1;   // what heats the town: 0 wood, 1 steam, -1 nothing
    double _clock = 0;  // s
};
