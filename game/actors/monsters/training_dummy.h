#pragma once
#include "game/actors/monsters/monster.h"

// The straw man in town, on which heroes measure their blows.
class TrainingDummy : public Monster {
public:
    static inline Ref<TrainingDummy> current;               // the one in this level
    bool engaged() const { return false; }                  // struck within the last seconds
};
