#pragma once
#include "engine/controls/containers.h"

class Popups;
struct Scene;

// The buttons of the trial ground (`Trial`): add monsters, remove them, choose another class. They are on the same side
// of the screen as the joystick.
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
