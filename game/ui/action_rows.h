#pragma once
#include "engine/controls/control.h"

#include <vector>

// Lines of buttons that share the width and are about as full, high enough for a thumb.
class ActionRows : public Control {
public:
    ActionRows() { filter = PASS; }

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _arrange() override;

private:
    using Lines = std::vector<std::vector<Control*>>;
    static constexpr double GAP = 4;                 // px
    static double _high(size_t lines) { return lines > 2 ? 22 : 26; }      // what stands above needs room too
    Lines _broken(double width);
    Lines _lines(double width);
};
