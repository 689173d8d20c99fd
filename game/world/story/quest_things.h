#pragma once
#include "engine/values/geometry.h"
#include "engine/values/random.h"
#include "game/defs/region_defs.h"

#include <vector>

class Level;
class Node2D;
class Population;
class QuestItem;

// Places quest objects, their guards and quest items in a level. It leaves out what this hero doesn't need. Objects
// that he has used are left out, too, or look used.
class QuestThings {
public:
    QuestThings(Level* level, Population& people);
    void place(Random& random);

    // Adds a quest item at `at`, which flies to `finder`. If `finder` is null, the item stays on the ground, at
    // `at` or, if something would hide it there, at a place nearby.
    static QuestItem* put_item(Level* where, Id kind, Vec2 at, Node2D* finder = nullptr);
    static std::vector<Id> object_kinds();  // kinds of the objects that this class can place; some occur more than once
    // Like `put_item`, for a page of the diary. `page` is counted from 0.
    static void put_page(Level* where, int page, Vec2 at, Node2D* finder = nullptr);

private:
    void _place_objects();
    void _place_finds();
    void _place_sigil_guards(Random& random);
    void _place_sluice_guard(Random& random, Vec2 at);
    Vec2 _part_spot(Id spot) const;

    Level* _level;
    Population& _population;
    LevelRange _range;
};
