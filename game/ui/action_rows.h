#pragma once
#include "engine/controls/control.h"

#include <vector>

// Arranges buttons in as few rows as possible. The rows are about equally full, and their buttons
// share the whole width.
class ActionRows : public Control {
public:
    ActionRows() { filter = PASS; }

protected:
    double _content_width() override;
    double _content_height(double width) override;
    void _arrange() override;

private:
    using Lines = std::vector<std::vector<Control*>>;
    static constexpr double GAP = 4;  // px
    // If there are more than two rows, all of them are lower, to leave room for the content above.
    static double _high(size_t lines) { return lines > 2 ? 22 : 26; }
    Lines _broken(double width);
    Lines _lines(double width);
};
