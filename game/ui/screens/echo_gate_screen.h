#pragma once
#include "game/ui/screens/ui_screen.h"
#include "game/world/things/echo_gate.h"

// The screen of the gate of echoes. The player forges keys for its five doors, and chooses the door to enter.
class EchoGateScreen : public UiScreen {
public:
    EchoGateScreen();
    // The door whose level still exists and can be continued; set it before adding the screen to the tree.
    Id open_door;
    Signal<Id> enter;

protected:
    void _build() override;

private:
    void _refresh();
    void _add_door(const EchoDoor& door);
    void _forge(const EchoDoor& door);
    void _offer_frag(const EchoDoor& door);

    ScrollList _list{};
};
