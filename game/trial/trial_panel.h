#pragma once
#include "engine/controls/containers.h"

class Popups;
struct Scene;

// The buttons of the trial ground: add monsters, remove them, change the class. They are on the side of the
// screen where the joystick is.
class TrialPanel : public Column {
public:
    TrialPanel(Scene& scene, Popups& popups);

protected:
    void _ready() override;

private:
    void _update_side();
    void _choose_class();
    Scene& _scene;
    Popups& _popups;
};
