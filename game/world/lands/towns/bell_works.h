#pragma once
#include "game/world/lands/land_part.h"

class StandingSprite;

// The workshop in the town where the great bell is cast: a frame, a kiln, and the bell itself. The story decides which
// of them are visible. The bell swings if it hangs in the frame and the quest "walk_in" is done.
class BellWorks : public LandPart {
public:
    void build(Level& level) override;
    void story_changed() override;

private:
    void _frame(double delta) override;
    StandingSprite *_stand = nullptr, *_kiln = nullptr, *_bell = nullptr;
    bool _swings = false;
    double _clock = 0;  // s
};
