#pragma once
#include "engine/controls/containers.h"

class Popups;
struct Scene;

// The buttons at the screen's left edge: monsters, no monsters, another class.
class TrialPanel : public Column {
public:
    TrialPanel(Scene& scene, Popups& popups);

protected:
    void _ready() override;

private:
    void _choose_class();
    Scene& _scene;
    Popups& _popups;
};
