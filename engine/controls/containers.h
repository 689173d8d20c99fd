#pragma once
#include "engine/controls/box.h"
#include "engine/controls/control.h"

// Containers position their children. Most pass touches on to their parent, so that a list can be scrolled from
// anywhere inside it.

class Row : public Control {
public:
    explicit Row(double spacing = 4) : spacing(spacing) { filter = PASS; }
    double spacing;
    Fit align = BEGIN;  // where the children are if they don't fill the row

protected:
    double _content_width() override;
    double _content_height(double width) override;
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
    double _content_width() override;
    double _content_height(double width) override;
    void _arrange() override;
};

class Grid : public Control {
public:
    explicit Grid(int columns = 1, Vec2 spacing = {4, 4}) : columns(columns), spacing(spacing) { filter = PASS; }
    int columns;
    Vec2 spacing;

protected:
    double _content_width() override;
    double _content_height(double width) override;
    void _arrange() override;

private:
    std::vector<double> _widths(const std::vector<Control*>& members, double width);
    std::vector<double> _heights(const std::vector<Control*>& members, const std::vector<double>& widths);
};

// A row whose children continue in a new line when the line is full.
class WrapRow : public Control {
public:
    explicit WrapRow(Vec2 spacing = {4, 4}) : spacing(spacing) { filter = PASS; }
    Vec2 spacing;
    Fit align = BEGIN;  // where the children are in a line that they don't fill

protected:
    double _content_width() override;
    double _content_height(double width) override;
    void _arrange() override;

private:
    double _flow(double width, bool place);  // returns the height; also positions the children if `place` is true
};

class Margin : public Control {
public:
    explicit Margin(Sides sides = {}) : sides(sides) { filter = PASS; }
    Sides sides;

protected:
    double _content_width() override;
    double _content_height(double width) override;
    void _arrange() override;
};

// Centres its children and gives them the size that they need.
class Center : public Control {
public:
    Center() { filter = PASS; }

protected:
    double _content_width() override;
    double _content_height(double width) override;
    void _arrange() override;
};
