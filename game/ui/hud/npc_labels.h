#pragma once
#include "engine/controls/control.h"
#include "game/world/map_place.h"

#include <vector>

// Names, marks and speech bubbles over the townsfolk, and names over fixed places.
class NpcLabels : public Control {
public:
    std::vector<PlaceLabel> places;
};
