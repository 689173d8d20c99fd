#pragma once
#include "engine/controls/control.h"

// Containers let the pointer through to their parent, so that a list scrolls wherever one takes it.

class Row : public Control {
public:
    explicit Row(double spacing = 4) : spacing(spacing) { filter = PASS; }
    double spacing;
    Fit align = BEGIN;                              // of all together, when nobody expands

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _arrange() override;

private:
    std::vector<double> _widths(const std::vector<Control*>& members, double width);
};

class Column : public Control {
public:
    explicit Column(double spacing = 4) : spacing(spacing) { filter = PASS; }
    double spacing;
    Fit align = BEGIN;

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _arrange() override;
};

class Grid : public Control {
public:
    explicit Grid(int columns = 1, Vec2 spacing = {4, 4}) : columns(columns), spacing(spacing) { filter = PASS; }
    int columns;
    Vec2 spacing;

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _arrange() override;

private:
    std::vector<double> _widths(const std::vector<Control*>& members, double width);
    std::vector<double> _heights(const std::vector<Control*>& members, const std::vector<double>& widths);
};

// Like words in a text: what doesn't fit goes to the next line.
class WrapRow : public Control {
public:
    explicit WrapRow(Vec2 spacing = {4, 4}) : spacing(spacing) { filter = PASS; }
    Vec2 spacing;
    Fit align = BEGIN;                              // of each line

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _arrange() override;

private:
    double _flow(double width, bool place);         // its height
};

struct Sides {
    double left = 0, top = 0, right = 0, bottom = 0;
    constexpr Sides() = default;
    constexpr Sides(double all) : left(all), top(all), right(all), bottom(all) {}
    constexpr Sides(double h, double v) : left(h), top(v), right(h), bottom(v) {}
    constexpr Sides(double l, double t, double r, double b) : left(l), top(t), right(r), bottom(b) {}
};

class Margin : public Control {
public:
    explicit Margin(Sides sides = {}) : sides(sides) { filter = PASS; }
    Sides sides;

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _arrange() override;
};

// Its children stand in the middle at their least size.
class Center : public Control {
public:
    Center() { filter = PASS; }

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _arrange() override;
};

// What a box looks like: tiled from a picture, or plain with a border and round corners.
struct Box {
    Texture texture;
    double border = 0;                              // of the picture: px that are not tiled
    Color tint;                                     // of the picture
    Color fill = CLEAR, line = CLEAR;
    double line_width = 0, radius = 0;
    Sides inset;                                    // from its edge to what it holds
    Sides outset;                                   // drawn that much larger
    void draw(Canvas& canvas, Rect area) const;
    static Box plain(Color fill, Color line = CLEAR, double line_width = 0, double radius = 0, Sides inset = {});
    static Box picture(const std::string& path, double border, Sides inset, Color tint = WHITE);
};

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

// Shows a part of something larger. Its one child moves with the offset (whole pixels).
class Scroll : public Control {
public:
    Scroll() { clip = true; filter = PASS; }
    bool horizontal = false, vertical = true;
    bool show_bar = false;                          // when there is something to scroll; takes BAR px at the right
    static constexpr double BAR = 5;
    Color bar_track = Color::hex(0x120c07), bar_grip = Color::hex(0x8a8680), bar_edge = Color::hex(0x3e3a34);
    double offset_h() const { return _offset.x; }
    double offset_v() const { return _offset.y; }
    void set_offset(Vec2 offset);                   // kept within what there is
    Vec2 offset() const { return _offset; }
    Vec2 reach() const;                             // the largest offset
    void bring_into_view(Control* inside);
    Signal<> scrolled;
    Signal<> range_changed;

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _arrange() override;
    void _pointer(PointerEvent& event) override;    // the wheel
    void _draw(Canvas& canvas) override;

private:
    Vec2 _offset, _content;
    double _bar = 0;
};
