#include "engine/controls/containers.h"

#include <numeric>

namespace {

struct Claim {
    double least;
    bool expands;
    double stretch;
};

// Shares out a length. Those who expand get it in the proportion of their stretch, as far as
// everyone's least length allows. Whole pixels, so that nothing stands between two.
std::vector<double> share_out(const std::vector<Claim>& claims, double length) {
    std::vector<double> result;
    double room = length, stretch = 0;
    std::vector<bool> open;
    for (const Claim& claim : claims) {
        result.push_back(claim.least);
        open.push_back(claim.expands && claim.stretch > 0);
        if (open.back())
            stretch += claim.stretch;
        else
            room -= claim.least;
    }
    for (bool again = true; again && stretch > 0;) {
        again = false;
        for (size_t i = 0; i < claims.size(); i++)
            if (open[i] && room * claims[i].stretch / stretch < claims[i].least) {
                open[i] = false;
                room -= claims[i].least;
                stretch -= claims[i].stretch;
                again = true;
                break;
            }
    }
    double exact = 0, given = 0;
    for (size_t i = 0; i < claims.size(); i++)
        if (open[i]) {
            exact += room * claims[i].stretch / stretch;
            result[i] = std::max(claims[i].least, std::floor(exact - given + 1e-6));
            given += result[i];
        }
    return result;
}

double total(const std::vector<double>& lengths, double spacing) {
    return std::accumulate(lengths.begin(), lengths.end(), 0.0) + spacing * std::max(0.0, double(lengths.size()) - 1);
}

double start_of(Control::Fit align, double room, double used) {
    return align == Control::CENTER ? std::floor((room - used) / 2) : align == Control::END ? room - used : 0;
}

}  // namespace

// ---- Row ----

std::vector<double> Row::_widths(const std::vector<Control*>& members, double width) {
    std::vector<Claim> claims;
    for (Control* child : members)
        claims.push_back({child->least_width(), child->expand_h, child->stretch});
    return share_out(claims, width - spacing * (double(members.size()) - 1));
}

double Row::_least_width() {
    std::vector<double> widths;
    for (Control* child : _members())
        widths.push_back(child->least_width());
    return total(widths, spacing);
}

double Row::_least_height(double width) {
    auto members = _members();
    auto widths = _widths(members, width);
    double height = 0;
    for (size_t i = 0; i < members.size(); i++)
        height = std::max(height, _height_in(members[i], widths[i]));
    return height;
}

void Row::_arrange() {
    auto members = _members();
    auto widths = _widths(members, size().x);
    double x = start_of(align, size().x, total(widths, spacing));
    for (size_t i = 0; i < members.size(); i++) {
        _place(members[i], {x, 0, widths[i], size().y});
        x += widths[i] + spacing;
    }
}

// ---- Column ----

double Column::_least_width() {
    double width = 0;
    for (Control* child : _members())
        width = std::max(width, child->least_width());
    return width;
}

double Column::_least_height(double width) {
    std::vector<double> heights;
    for (Control* child : _members())
        heights.push_back(_height_in(child, width));
    return total(heights, spacing);
}

void Column::_arrange() {
    auto members = _members();
    std::vector<Claim> claims;
    for (Control* child : members)
        claims.push_back({_height_in(child, size().x), child->expand_v, child->stretch});
    auto heights = share_out(claims, size().y - spacing * (double(members.size()) - 1));
    double y = start_of(align, size().y, total(heights, spacing));
    for (size_t i = 0; i < members.size(); i++) {
        _place(members[i], {0, y, size().x, heights[i]});
        y += heights[i] + spacing;
    }
}

// ---- Grid ----

std::vector<double> Grid::_widths(const std::vector<Control*>& members, double width) {
    std::vector<Claim> claims(size_t(std::max(1, std::min(columns, int(members.size())))), Claim{0, false, 1});
    for (size_t i = 0; i < members.size(); i++) {
        Claim& claim = claims[i % claims.size()];
        claim.least = std::max(claim.least, members[i]->least_width());
        claim.expands = claim.expands || members[i]->expand_h;
    }
    return share_out(claims, width - spacing.x * (double(claims.size()) - 1));
}

std::vector<double> Grid::_heights(const std::vector<Control*>& members, const std::vector<double>& widths) {
    std::vector<double> heights((members.size() + widths.size() - 1) / widths.size(), 0);
    for (size_t i = 0; i < members.size(); i++)
        heights[i / widths.size()] = std::max(heights[i / widths.size()], _height_in(members[i], widths[i % widths.size()]));
    return heights;
}

double Grid::_least_width() {
    return total(_widths(_members(), 0), spacing.x);
}

double Grid::_least_height(double width) {
    auto members = _members();
    return total(_heights(members, _widths(members, width)), spacing.y);
}

void Grid::_arrange() {
    auto members = _members();
    auto widths = _widths(members, size().x);
    auto heights = _heights(members, widths);
    double x = 0, y = 0;
    for (size_t i = 0; i < members.size(); i++) {
        size_t column = i % widths.size(), row = i / widths.size();
        if (column == 0 && i > 0) {
            x = 0;
            y += heights[row - 1] + spacing.y;
        }
        _place(members[i], {x, y, widths[column], heights[row]});
        x += widths[column] + spacing.x;
    }
}

// ---- WrapRow ----

double WrapRow::_flow(double width, bool place) {
    auto members = _members();
    double y = 0;
    for (size_t first = 0; first < members.size();) {
        size_t end = first;
        double used = 0, height = 0;
        while (end < members.size()) {
            double w = members[end]->least_width(), gap = end > first ? spacing.x : 0;
            if (end > first && used + gap + w > width + 1e-3)
                break;
            used += gap + w;
            height = std::max(height, members[end]->least_height(w));
            end++;
        }
        if (place) {
            double x = start_of(align, width, used);
            for (size_t i = first; i < end; i++) {
                double w = members[i]->least_width();
                _place(members[i], {x, y, w, height});
                x += w + spacing.x;
            }
        }
        y += height + (end < members.size() ? spacing.y : 0);
        first = end;
    }
    return y;
}

double WrapRow::_least_width() {
    double width = 0;
    for (Control* child : _members())
        width = std::max(width, child->least_width());
    return width;
}

double WrapRow::_least_height(double width) {
    return _flow(width, false);
}

void WrapRow::_arrange() {
    _flow(size().x, true);
}

// ---- Margin, Center ----

double Margin::_least_width() {
    double width = 0;
    for (Control* child : _members())
        width = std::max(width, child->least_width());
    return width + sides.left + sides.right;
}

double Margin::_least_height(double width) {
    double height = 0;
    for (Control* child : _members())
        height = std::max(height, _height_in(child, width - sides.left - sides.right));
    return height + sides.top + sides.bottom;
}

void Margin::_arrange() {
    Rect room{sides.left, sides.top, size().x - sides.left - sides.right, size().y - sides.top - sides.bottom};
    for (Control* child : _members())
        _place(child, room);
}

double Center::_least_width() {
    double width = 0;
    for (Control* child : _members())
        width = std::max(width, child->least_width());
    return width;
}

double Center::_least_height(double width) {
    double height = 0;
    for (Control* child : _members())
        height = std::max(height, child->least_height(child->least_width()));
    return height;
}

void Center::_arrange() {
    for (Control* child : _members()) {
        Vec2 least = child->least_size();
        _place(child, {((size() - least) * 0.5).floor(), least});
    }
}

// ---- Box, Panel ----

Box Box::plain(Color fill, Color line, double line_width, double radius, Sides inset) {
    Box box;
    box.fill = fill;
    box.line = line;
    box.line_width = line_width;
    box.radius = radius;
    box.inset = inset;
    return box;
}

Box Box::picture(const std::string& path, double border, Sides inset, Color tint) {
    Box box;
    box.texture = Texture::load(path);
    box.border = border;
    box.inset = inset;
    box.tint = tint;
    return box;
}

static std::vector<Vec2> rounded(Rect area, double radius) {
    constexpr int STEPS = 3;             // a corner
    double r = std::min({radius, area.size.x / 2.0, area.size.y / 2.0});
    std::vector<Vec2> points;
    const Vec2 centers[4] = {area.position + Vec2(r, r), Vec2(area.end().x - r, area.position.y + r),
                             area.end() - Vec2(r, r), Vec2(area.position.x + r, area.end().y - r)};
    for (int corner = 0; corner < 4; corner++)
        for (int i = 0; i <= STEPS; i++)
            points.push_back(centers[corner] + Vec2::from_angle(PI + corner * PI / 2 + i * PI / 2 / STEPS) * r);
    return points;
}

void Box::draw(Canvas& canvas, Rect area) const {
    area = {area.position - Vec2(outset.left, outset.top), area.size + Vec2(outset.left + outset.right, outset.top + outset.bottom)};
    if (area.size.x <= 0 || area.size.y <= 0)
        return;
    bool round = radius > 0;
    if (fill.a > 0) {
        if (round)
            canvas.polygon(rounded(area, radius), fill);
        else
            canvas.rect(area, fill);
    }
    if (texture)
        canvas.nine_patch(texture, area, border, tint);
    if (line.a > 0 && line_width > 0) {
        if (round)
            canvas.polyline(rounded(area.grow(-line_width / 2), radius - line_width / 2), line, line_width, true);
        else
            canvas.frame(area, line, line_width);
    }
}

void Panel::set_box(const Box& box) {
    _box = box;
    sides = box.inset;
    queue_layout();
    queue_redraw();
}

void Panel::_draw(Canvas& canvas) {
    _box.draw(canvas, {Vec2(), size()});
}

// ---- Scroll ----

double Scroll::_least_width() {
    if (horizontal)
        return 0;
    double width = 0;
    for (Control* child : _members())
        width = std::max(width, child->least_width());
    return width + (show_bar && vertical ? BAR : 0);
}

double Scroll::_least_height(double width) {
    if (vertical)
        return 0;
    double height = 0;
    for (Control* child : _members())
        height = std::max(height, _height_in(child, width));
    return height;
}

void Scroll::_arrange() {
    auto members = _members();
    auto measure = [&](double room) {
        Vec2 content;
        for (Control* child : members) {
            double width = horizontal ? std::max(child->least_width(), room) : room;
            content = {std::max(double(content.x), width), std::max(double(content.y), _height_in(child, width))};
        }
        return content;
    };
    Vec2 before = _content;
    _bar = 0;
    _content = measure(size().x);
    if (show_bar && vertical && _content.y > size().y + 0.01) {
        _bar = BAR;
        _content = measure(size().x - BAR);
    }
    Vec2 kept = _offset.clamp({}, reach()).round();
    bool moved = kept != _offset;
    _offset = kept;
    for (Control* child : members)
        _place(child, {-_offset, {_content.x, std::max(_content.y, size().y)}});
    queue_redraw();
    if (before != _content)
        range_changed.emit();
    if (moved)
        scrolled.emit();
}

Vec2 Scroll::reach() const {
    return {horizontal ? std::max(0.0, std::ceil(_content.x - size().x + _bar - 0.01)) : 0.0,
            vertical ? std::max(0.0, std::ceil(_content.y - size().y - 0.01)) : 0.0};
}

void Scroll::set_offset(Vec2 offset) {
    offset = offset.round().clamp({}, reach());
    if (offset == _offset)
        return;
    Vec2 by = _offset - offset;
    _offset = offset;
    for (Control* child : _members())    // nothing inside changes its size: no new layout
        child->set_position(child->position() + by);
    queue_redraw();
    scrolled.emit();
}

void Scroll::bring_into_view(Control* inside) {
    Layout::settle();
    Vec2 at = global_transform().inverse() * inside->global_transform() * Vec2(), end = at + inside->size(), to = _offset;
    for (auto [from, till, length, offset] : {std::tuple{at.x, end.x, size().x, &to.x}, std::tuple{at.y, end.y, size().y, &to.y}}) {
        if (till > length)
            *offset += till - length;
        if (from < 0 || till - from > length)
            *offset = *offset + from - std::max(0.f, till - length);
    }
    set_offset(to);
}

void Scroll::_pointer(PointerEvent& event) {
    constexpr double STEP = 30;          // px a turn
    if (event.kind != PointerEvent::WHEEL)
        return;
    Vec2 before = _offset;
    set_offset(vertical ? _offset - Vec2(0, event.relative.y * STEP) : _offset + Vec2((event.relative.x - event.relative.y) * STEP, 0));
    if (_offset != before)
        event.take();
}

void Scroll::_draw(Canvas& canvas) {
    if (_bar <= 0)
        return;
    double length = std::max(12.0, double(size().y) * size().y / _content.y);
    double at = (size().y - length) * (reach().y > 0 ? _offset.y / reach().y : 0);
    double x = size().x - BAR + 2;
    canvas.rect({x, 0, BAR - 2, size().y}, bar_track);
    canvas.rect({x, std::round(at), BAR - 2, std::round(length)}, bar_edge);
    canvas.rect({x + 1, std::round(at) + 1, BAR - 4, std::round(length) - 2}, bar_grip);
}
