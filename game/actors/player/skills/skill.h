#pragma once
#include "engine/canvas/picture.h"
#include "engine/values/id.h"

// Something the hero can do at the press of a button.
class Skill : public Object {
public:
    static Texture icon_for(Id id) { return {}; }
};
