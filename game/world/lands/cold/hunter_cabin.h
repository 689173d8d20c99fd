#pragma once
#include "game/world/lands/land_part.h"

class Campfire;
class QuestObject;

// Places a hunter's cabin at the end of the route. Its door is frozen shut until the hero has lit the fire beside it
// and killed the monsters that belong to this fire.
class HunterCabin : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;

private:
    void _thaw(Campfire* fire);
    Ref<Campfire> _fire;
    Ref<QuestObject> _cabin;
};
