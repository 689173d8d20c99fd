#include "engine/controls/containers.h"

#include <numeric>

namespace {

struct Claim {
    double minimum;
    bool expands;
    double stretch;
};

// Divides a length among controls. Each gets at least its minimum, and those that expand share the rest: their lengths
// are roughly proportional to their stretch, as far as the minimums allow.
std::vector<double> share_out(const std::vector<Claim>& claims, double length) {
    std::vector<double> result;
    double room = length, stretch = 0;
    std::vector<bool> open;
    for (const Claim& claim : claims) {
        result.push_back(claim.minimum);
        open.push_back(claim.expands && claim.stretch > 0);
        if (open.back())
            stretch += claim.stretch;
        else
            room -= claim.minimum;
    }
    for (bool again = true; again && stretch > 0;) {
        again = false;
        for (size_t i = 0; i < claims.size(); i++)
            if (open[i] && room * claims[i].stretch / stretch < claims[i].minimum) {
                open[i] = false;
                room -= claims[i].minimum;
                stretch -= claims[i].stretch;
                again = true;
                break;
            }
    }
    double exact = 0, given = 0;
    for (size_t i = 0; i < claims.size(); i++)
        if (open[i]) {
            exact += room * claims[i].stretch / stretch;
            result[i] = std::max(claims[i].minimum, std::floor(exact - given + 1e-6));
            given += result[i];
        }
    return result;
}

double total(const std::vector<double>& lengths, double spacing) {
    return std::accumulate(lengths.begin(), lengths.end(), 0.0) + spacing * std::max(0.0, double(lengths.size()) - 1);
}

double start_of(Control::Fit align, double room, double used) {
    if (align == Control::CENTER)
        return std::floor((room - used) / 2);
    return align == Control::END ? room - used : 0;
}

}  // namespace

// ---- Row ----

std::vector<double> Row::_widths(const std::vector<Control*>& members, double width) {
    std::vector<Claim> claims;
    for (Control* child : members)
        claims.push_back({child->needed_width(), child->expand_h, child->stretch});
    return share_out(claims, width - spacing * (double(members.size()) - 1));
}

double Row::_content_width() {
    std::vector<double> widths;
    for (Control* child : _placed_children())
        widths.push_back(child->needed_width());
    return total(widths, spacing);
}

double Row::_content_height(double width) {
    auto members = _placed_children();
    auto widths = _widths(members, width);
    double height = 0;
    for (size_t i = 0; i < members.size(); i++)
        height = std::max(height, _child_height(members[i], widths[i]));
    return height;
}

void Row::_arrange() {
    auto members = _placed_children();
    auto widths = _widths(members, size().x);
    double x = start_of(align, size().x, total(widths, spacing));
    for (size_t i = 0; i < members.size(); i++) {
        _place_child(members[i], {x, 0, widths[i], size().y});
        x += widths[i] + spacing;
    }
}

// ---- Column ----

double Column::_content_width() { return _widest_child(); }

double Column::_content_height(double width) {
    std::vector<double> heights;
    for (Control* child : _placed_children())
        heights.push_back(_child_height(child, width));
    return total(heights, spacing);
}

void Column::_arrange() {
    auto members = _placed_children();
    std::vector<Claim> claims;
    for (Control* child : members)
        claims.push_back({_child_height(child, size().x), child->expand_v, child->stretch});
    auto heights = share_out(claims, size().y - spacing * (double(members.size()) - 1));
    double y = start_of(align, size().y, total(heights, spacing));
    for (size_t i = 0; i < members.size(); i++) {
        _place_child(members[i], {0, y, size().x, heights[i]});
        y += heights[i] + spacing;
    }
}

// ---- Grid ----

std::vector<double> Grid::_widths(const std::vector<Control*>& members, double width) {
    std::vector<Claim> claims(size_t(std::max(1, std::min(columns, int(members.size())))), Claim{0, false, 1});
    for (size_t i = 0; i < members.size(); i++) {
        Claim& claim = claims[i % claims.size()];
        claim.minimum = std::max(claim.minimum, members[i]->needed_width());
        claim.expands = claim.expands || members[i]->expand_h;
    }
    return share_out(claims, width - spacing.x * (double(claims.size()) - 1));
}

std::vector<double> Grid::_heights(const std::vector<Control*>& members, const std::vector<double>& widths) {
    std::vector<double> heights((members.size() + widths.size() - 1) / widths.size(), 0);
    for (size_t i = 0; i < members.size(); i++)
        heights[i / widths.size()] =
            std::max(heights[i / widths.size()], _child_height(members[i], widths[i % widths.size()]));
    return heights;
}

double Grid::_content_width() { return total(_widths(_placed_children(), 0), spacing.x); }

double Grid::_content_height(double width) {
    auto members = _placed_children();
    return total(_heights(members, _widths(members, width)), spacing.y);
}

void Grid::_arrange() {
    auto members = _placed_children();
    auto widths = _widths(members, size().x);
    std::vector<Claim> claims;
    for (double minimum : _heights(members, widths))
        claims.push_back({minimum, false, 1});
    for (size_t i = 0; i < members.size(); i++)
        claims[i / widths.size()].expands |= members[i]->expand_v;
    auto heights = share_out(claims, size().y - spacing.y * (double(claims.size()) - 1));
    double x = 0, y = 0;
    for (size_t i = 0; i < members.size(); i++) {
        size_t column = i % widths.size(), row = i / widths.size();
        if (column == 0 && i > 0) {
            x = 0;
            y += heights[row - 1] + spacing.y;
        }
        _place_child(members[i], {x, y, widths[column], heights[row]});
        x += widths[column] + spacing.x;
    }
}

// ---- WrapRow ----

double WrapRow::_flow(double width, bool place) {
    auto members = _placed_children();
    double y = 0;
    for (size_t first = 0; first < members.size();) {
        size_t end = first;
        double used = 0, height = 0;
        while (end < members.size()) {
            double w = members[end]->needed_width(), gap = end > first ? spacing.x : 0;
            if (end > first && used + gap + w > width + 1e-3)
                break;
            used += gap + w;
            height = std::max(height, members[end]->needed_height(w));
            end++;
        }
        if (place) {
            double x = start_of(align, width, used);
            for (size_t i = first; i < end; i++) {
                double w = members[i]->needed_width();
                _place_child(members[i], {x, y, w, height});
                x += w + spacing.x;
            }
        }
        y += height + (end < members.size() ? spacing.y : 0);
        first = end;
    }
    return y;
}

double WrapRow::_content_width() { return _widest_child(); }

double WrapRow::_content_height(double width) { return _flow(width, false); }

void WrapRow::_arrange() { _flow(size().x, true); }

// ---- Margin, Center ----

double Margin::_content_width() { return _widest_child() + sides.left + sides.right; }

double Margin::_content_height(double width) {
    double height = 0;
    for (Control* child : _placed_children())
        height = std::max(height, _child_height(child, width - sides.left - sides.right));
    return height + sides.top + sides.bottom;
}

void Margin::_arrange() {
    Rect room{sides.left, sides.top, size().x - sides.left - sides.right, size().y - sides.top - sides.bottom};
    for (Control* child : _placed_children())
        _place_child(child, room);
}

double Center::_content_width() { return _widest_child(); }

double Center::_content_height(double width) {
    double height = 0;
    for (Control* child : _placed_children())
        height = std::max(height, child->needed_height(child->needed_width()));
    return height;
}

void Center::_arrange() {
    for (Control* child : _placed_children()) {
        Vec2 minimum = child->needed_size();
        _place_child(child, {((size() - minimum) * 0.5).floor(), minimum});
    }
}
