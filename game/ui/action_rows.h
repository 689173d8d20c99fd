#pragma once
#include "engine/controls/control.h"

#include <vector>

// Arranges buttons in as few rows as possible, and keeps the longest row short. The buttons of a row share its width.
class ActionRows : public Control {
public:
    ActionRows() { filter = PASS; }

protected:
    double _content_width() override;
    double _content_height(double width) override;
    void _arrange() override;

private:
    using Lines = std::vector<std::vector<Control*>>;
    static constexpr double GAP = 4;  // space between two buttons, px
    // Height of each row, px. If there are more than two, they are lower, to leave room for the content above them.
    static double _row_height(size_t lines) { return lines > 2 ? 22 : 26; }
    Lines _fill_rows(double width);     // fills each row before it begins the next
    Lines _balance_rows(double width);  // as many rows as `_fill_rows` needs, but filled more evenly
};
