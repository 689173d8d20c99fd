#pragma once
#include "game/ui/screens/ui_screen.h"
#include "game/world/things/echo_gate.h"

// The five doors behind the broken locks: what their keys are made of, and the way in.
class EchoGateScreen : public UiScreen {
public:
    EchoGateScreen();
    Id open_door;                                    // whose level still stands; before it enters the tree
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
