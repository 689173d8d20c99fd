#pragma once
#include "engine/controls/control.h"
#include "game/world/map_place.h"

#include <functional>
#include <vector>

// The map over the whole screen; in towns its places can be picked.
class BigMap : public Control {
public:
    std::function<std::vector<MapPlace>()> places_source;
};
