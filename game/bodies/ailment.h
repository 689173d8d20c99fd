#pragma once
#include "engine/tree/node.h"
#include "game/bodies/status_entry.h"

// A lasting effect on a body, such as the plague. It is a child node of the body and works by itself. As long as it
// exists, it is shown among the body's statuses.
class Ailment : public Node {
public:
    virtual StatusEntry status() const = 0;
};
