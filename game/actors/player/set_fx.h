#pragma once
#include "engine/tree/object.h"

// What sets and unique things do beyond plain numbers.
class SetFx : public Object {
public:
    bool bone_body() const { return false; }
};
