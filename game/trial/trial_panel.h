#pragma once
#include "engine/controls/containers.h"

class Popups;
struct Scene;

// The buttons at the edge of the screen where the stick is: monsters, no monsters, another class.
class TrialPanel : public Column {
public:
    TrialPanel(Scene& scene, Popups& popups);

protected:
    void _ready() override;

private:
    void _stand();
    void _choose_class();
    Scene& _scene;
    Popups& _popups;
};
