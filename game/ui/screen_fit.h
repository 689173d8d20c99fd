#pragma once
#include "engine/controls/control.h"

// Keeps a box within the part of the screen that is free of notches and rounded corners, and
// scales it down when its content needs more room than that.
class ScreenFit : public Node {
public:
    static ScreenFit* attach(Control* target, double edge = 0);       // becomes a child of it; edge: px kept free around it
    static Anchors insets();                                          // px at each side that can't be used; 0 on a desktop

protected:
    void _enter() override;

private:
    void _fit();
    Ref<Control> _box;
    double _margin = 0;
};
