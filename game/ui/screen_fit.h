#pragma once
#include "engine/controls/control.h"

// Keeps a control inside the part of the screen without notches and rounded corners, and scales it
// down if its content needs more space.
class ScreenFit : public Node {
public:
    // Adds itself as a child of `target`. `edge` is an additional margin in px.
    static ScreenFit* attach(Control* target, double edge = 0);
    static Anchors insets();  // unusable border at each side, px; 0 on a desktop

protected:
    void _enter() override;

private:
    void _fit();
    Ref<Control> _box;
    double _margin = 0;
};
