#pragma once
#include "engine/controls/containers.h"

class World;

// The buttons at the screen's left edge: monsters, no monsters, another class.
class TrialPanel : public Column {
public:
    explicit TrialPanel(World* world);

protected:
    void _ready() override;

private:
    void _choose_class();
    World* _world;                                         // its screen is ours
};
