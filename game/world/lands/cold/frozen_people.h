#pragma once
#include "game/ground/map_grid.h"
#include "game/world/lands/land_part.h"

class Campfire;
class QuestObject;

// People whom the ice has caught on their way. Each has a fire beside him; whoever defends it thaws him.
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
    std::vector<Person> _people;                           // the last one is somebody's brother
};
