#include "game/ui/action_rows.h"

#include <algorithm>

double ActionRows::_content_width() {
    double widest = 0;
    for (Control* button : _placed_children())
        widest = std::max(widest, button->needed_width());
    return widest;
}

double ActionRows::_content_height(double width) {
    size_t lines = _balance_rows(width).size();
    return lines ? lines * (_row_height(lines) + GAP) - GAP : 0;
}

void ActionRows::_arrange() {
    double y = 0;
    Lines lines = _balance_rows(size().x);
    double height = _row_height(lines.size());
    for (const std::vector<Control*>& line : lines) {
        double left = size().x + GAP, x = 0;
        for (Control* button : line)
            left -= button->needed_width() + GAP;
        for (Control* button : line) {
            double width = button->needed_width() + left / double(line.size());
            _place_child(button, {x, y, width, height});
            x += width + GAP;
        }
        y += height + GAP;
    }
}

ActionRows::Lines ActionRows::_fill_rows(double width) {
    Lines lines;
    double used = 0;
    for (Control* button : _placed_children()) {
        used += button->needed_width() + GAP;
        if (lines.empty() || used - GAP > width) {
            lines.emplace_back();
            used = button->needed_width() + GAP;
        }
        lines.back().push_back(button);
    }
    return lines;
}

// Spreads the buttons over the rows: finds the narrowest width at which they need no more rows than at `width`.
ActionRows::Lines ActionRows::_balance_rows(double width) {
    constexpr double STEP = 6;  // px
    Lines lines = _fill_rows(width);
    for (double tried = width - STEP; tried > 0; tried -= STEP) {
        Lines even = _fill_rows(tried);
        if (even.size() > lines.size())
            break;
        lines = std::move(even);
    }
    return lines;
}
