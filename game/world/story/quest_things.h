#pragma once
#include "engine/values/geometry.h"
#include "engine/values/random.h"
#include "game/defs/region_defs.h"

#include <vector>

class Level;
class Node2D;
class Population;
class QuestItem;

// What the story puts on a map: only what this hero still needs, always on the same spots.
class QuestThings {
public:
    QuestThings(Level* level, Population& people);
    void place(Random& random);

    static QuestItem* put(Level* where, Id kind, Vec2 at, Node2D* finder = nullptr);      // it flies to its finder
    static std::vector<Id> objects();                                                     // all kinds that he may walk up to
    static void put_page(Level* where, int page, Vec2 at, Node2D* finder = nullptr);      // of the diary

private:
    void _place_objects();
    void _place_finds();
    void _place_sigil_guards(Random& random);
    void _place_sluice_guard(Random& random, Vec2 at);
    Vec2 _part_spot(Id spot) const;

    Level* _level;
    Population& _people;
    LevelRange _range;
};
