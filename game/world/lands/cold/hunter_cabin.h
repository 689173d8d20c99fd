#pragma once
#include "game/world/lands/land_part.h"

class Campfire;
class QuestObject;

// A hunter's cabin at the end of the route, frozen shut. Winning the fire beside it opens the door.
class HunterCabin : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;

private:
    void _thaw(Campfire* fire);
    Ref<Campfire> _fire;
    Ref<QuestObject> _cabin;
};
