#pragma once
#include "game/world/lands/land_part.h"

class Standing;

// The great bellows of the iron town, as far as its parts were brought back. When the furnace is out,
// they keep the town warm; as long as they stand still, people burn wood in the streets.
class BellowsWorks : public LandPart {
public:
    void build(Level& level) override;
    void story_moved() override;

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _heat(bool works);
    Node2D* _ground = nullptr;                          // the level's layer of actors
    Standing *_bellows = nullptr, *_cage = nullptr;
    std::vector<Ref<Node2D>> _fires;                    // or vents
    bool _pipe = false, _moves = false, _turns = false;
    int _heated = -1;                                   // by 0 wood or 1 steam
    double _clock = 0;                                  // s
};
