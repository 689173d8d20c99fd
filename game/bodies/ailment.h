#pragma once
#include "engine/tree/node.h"
#include "game/bodies/status_entry.h"

// What somebody has put into a body that goes on by itself: a poison, a fire. It shows among the
// body's statuses as long as it is there.
class Ailment : public Node {
public:
    virtual StatusEntry status() const = 0;
};
