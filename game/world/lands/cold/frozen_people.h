#pragma once
#include "game/ground/map_grid.h"
#include "game/world/lands/land_part.h"

class Campfire;
class QuestObject;

// People who were frozen on their journey. Beside each of them is a fire. When the hero has won it, the
// person thaws.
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
    // In the order of the route. Thawing the person at its end sets the quest flag "ice_brother".
    std::vector<Person> _people;
};
