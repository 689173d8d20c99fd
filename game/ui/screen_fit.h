#pragma once
#include "engine/controls/control.h"

// Keeps a control clear of a phone's notch and rounded corners, and scales the control down if it needs more space than
// is left.
class ScreenFit : public Node {
public:
    // Fits `target` into the screen, now and whenever the size of the screen changes. `edge`: an additional margin, px.
    static ScreenFit* attach(Control* target, double edge = 0);
    static Anchors insets();  // width of the unusable border at each side, px; 0 on a desktop

protected:
    void _enter() override;

private:
    void _fit();
    Ref<Control> _box;
    double _margin = 0;
};
