#pragma once
#include "game/ground/map_grid.h"
#include "game/world/lands/land_part.h"

class Campfire;
class QuestObject;

// Places people who froze on their journey, each beside a fire. When the hero has lit the fire and killed the monsters
// that belong to it, the person thaws.
class FrozenPeople : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;

private:
    struct Person {
        Ref<Campfire> fire;
        Ref<QuestObject> body;
    };
    void _place(Level& level, Cell near);
    void _free(Campfire* fire);
    // In the order of the route. When the last one thaws, the quest flag "ice_brother" is set.
    std::vector<Person> _people;
};
