#pragma once
#include "engine/tree/node.h"
#include "game/bodies/status_entry.h"

// A lasting effect on an actor, such as the plague. Subclasses add what it does. To apply one, add it to the actor as a
// child node; to end it, free it. status() describes its icon in the actor's list of statuses.
class Ailment : public Node {
public:
    virtual StatusEntry status() const = 0;
};
