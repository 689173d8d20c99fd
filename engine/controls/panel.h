#pragma once
#include "engine/controls/containers.h"

// A margin with a visible box around its children.
class Panel : public Margin {
public:
    Panel() { filter = STOP; }
    explicit Panel(const Box& box) : Panel() { set_box(box); }
    const Box& box() const { return _box; }
    void set_box(const Box& box);

protected:
    void _draw(Canvas& canvas) override;

private:
    Box _box;
};
