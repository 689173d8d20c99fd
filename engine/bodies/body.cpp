#include "engine/bodies/body.h"

#include "engine/bodies/space.h"

void Body::_enter() { Space::get().add(this); }
void Body::_exit() { Space::get().remove(this); }
void Body::move_and_slide(double delta) { Space::get().move(*this, delta); }

void Walls::_enter() { Space::get().add(this); }
void Walls::_exit() { Space::get().remove(this); }

void Walls::clear() {
    _shapes.clear();
    _cells.clear();
    _width = _height = 0;
    Space::get().walls_changed();
}

void Walls::add_rect(Rect rect) {
    _shapes.push_back({Shape::RECT, rect, {}});
    Space::get().walls_changed();
}

void Walls::add_polygon(std::span<const Vec2> points) {
    _shapes.push_back({Shape::POLYGON, {}, {points.begin(), points.end()}});
    Space::get().walls_changed();
}

void Walls::add_outline(std::span<const Vec2> points, bool closed) {
    _shapes.push_back({closed ? Shape::OUTLINE : Shape::CHAIN, {}, {points.begin(), points.end()}});
    Space::get().walls_changed();
}

void Walls::set_cells(int width, int height, double cell, const std::vector<uint8_t>& solid) {
    _width = width;
    _height = height;
    _cell = cell;
    _cells = solid;
    _cells.resize(size_t(width) * size_t(height));
    Space::get().walls_changed();
}

void Walls::set_cell(Cell at, bool solid) {
    if (at.x >= 0 && at.y >= 0 && at.x < _width && at.y < _height)
        _cells[size_t(at.y * _width + at.x)] = solid;
}
