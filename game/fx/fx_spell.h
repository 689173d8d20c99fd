#pragma once
#include "engine/values/color.h"
#include "engine/values/id.h"

class Monster;

// The colours and the weight of spells.
class FxSpell {
public:
    static void death(Monster* monster, Id elem) {}
};
