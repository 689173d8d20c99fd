#include "engine/bodies/space.h"

namespace {
constexpr double MIN_OVERLAP = 1e-3;     // px; smaller overlaps are ignored
constexpr double SEPARATION_SPEED = 60;  // px/s at which bodies that overlap are moved apart

struct Point {
    double x, y;
};

Point nearest_on_line(Vec2 a, Vec2 b, double x, double y) {
    double dx = double(b.x) - a.x, dy = double(b.y) - a.y, square = dx * dx + dy * dy;
    double t = square > 0 ? std::clamp(((x - a.x) * dx + (y - a.y) * dy) / square, 0.0, 1.0) : 0;
    return {a.x + dx * t, a.y + dy * t};
}

bool inside(const Vec2* points, int count, double x, double y) {
    bool in = false;
    for (int i = 0, j = count - 1; i < count; j = i++)
        if ((points[i].y > y) != (points[j].y > y) &&
            x < double(points[j].x - points[i].x) * (y - points[i].y) / (points[j].y - points[i].y) + points[i].x)
            in = !in;
    return in;
}

Rect box_of(Vec2 a, Vec2 b) {
    Vec2 low{std::min(a.x, b.x), std::min(a.y, b.y)};
    return {low, Vec2(std::max(a.x, b.x), std::max(a.y, b.y)) - low};
}
}  // namespace

Space& Space::get() {
    static Space* one = new Space;
    return *one;
}

void Space::add(Walls* walls) {
    _walls.push_back(walls);
    _needs_rebuild = true;
}

void Space::remove(Walls* walls) {
    std::erase(_walls, walls);
    _needs_rebuild = true;
}

void Space::_rebuild() {
    _needs_rebuild = false;
    _pieces.clear();
    _points.clear();
    _grids.clear();
    for (Walls* walls : _walls) {
        if (walls->_width)
            _grids.push_back(walls);
        if (walls->_shapes.empty())
            continue;
        Transform place = walls->global_transform();
        auto add = [&](Piece::Kind kind, Vec2 a, Vec2 b) -> Piece& {
            _pieces.push_back({.kind = kind, .a = a, .b = b, .bounds = box_of(a, b), .owner = walls});
            return _pieces.back();
        };
        for (const Walls::Shape& shape : walls->_shapes) {
            if (shape.kind == Walls::Shape::RECT) {
                Rect rect = box_of(place * shape.bounds.position, place * shape.bounds.end());
                add(Piece::RECT, rect.position, rect.end());
                continue;
            }
            int first = int(_points.size()), count = int(shape.points.size());
            double area = 0;
            for (Vec2 point : shape.points)
                _points.push_back(place * point);
            for (int i = 0; i < count; i++)
                area += _points[size_t(first + i)].cross(_points[size_t(first + (i + 1) % count)]);
            if (area < 0)
                std::reverse(_points.begin() + first, _points.end());
            bool solid = shape.kind == Walls::Shape::POLYGON;
            for (int i = 0; i < (shape.kind == Walls::Shape::CHAIN ? count - 1 : count); i++)
                add(solid ? Piece::SIDE_OF_AREA : Piece::EDGE, _points[size_t(first + i)],
                    _points[size_t(first + (i + 1) % count)]);
            if (solid && count) {
                Rect bounds{_points[size_t(first)], Vec2()};
                for (int i = 1; i < count; i++)
                    bounds = bounds.merge({_points[size_t(first + i)], Vec2()});
                Piece& piece = add(Piece::AREA, bounds.position, bounds.end());
                piece.first = first;
                piece.count = count;
            }
        }
    }

    auto squares = [](const Piece& piece, auto&& visit) {
        int left = int(std::floor(piece.bounds.position.x / SQUARE)),
            right = int(std::floor(piece.bounds.end().x / SQUARE));
        int top = int(std::floor(piece.bounds.position.y / SQUARE)),
            bottom = int(std::floor(piece.bounds.end().y / SQUARE));
        for (int y = top; y <= std::min(bottom, top + SIDE - 1); y++)
            for (int x = left; x <= std::min(right, left + SIDE - 1); x++)
                visit(size_t((y & (SIDE - 1)) * SIDE + (x & (SIDE - 1))));
    };
    _square_start.assign(SIDE * SIDE + 1, 0);
    for (const Piece& piece : _pieces)
        squares(piece, [&](size_t square) { _square_start[square + 1]++; });
    for (size_t i = 0; i < SIDE * SIDE; i++)
        _square_start[i + 1] += _square_start[i];
    _square_pieces.resize(size_t(_square_start.back()));
    std::vector<int> next(_square_start);
    for (size_t i = 0; i < _pieces.size(); i++)
        squares(_pieces[i], [&](size_t square) { _square_pieces[size_t(next[square]++)] = int(i); });
}

// Fills `_obstacles` with everything that the body could touch during this move.
void Space::_find_obstacles(const Body& body, double delta) {
    _obstacles.clear();
    _search++;
    Vec2 from = body.position();
    double vx = body.velocity.x * delta, vy = body.velocity.y * delta, more = body.radius + 1;
    double left = from.x + std::min(vx, 0.0) - more, right = from.x + std::max(vx, 0.0) + more;
    double top = from.y + std::min(vy, 0.0) - more, bottom = from.y + std::max(vy, 0.0) + more;

    if (!_pieces.empty()) {
        for (int y = int(std::floor(top / SQUARE)); y <= int(std::floor(bottom / SQUARE)); y++) {
            for (int x = int(std::floor(left / SQUARE)); x <= int(std::floor(right / SQUARE)); x++) {
                size_t square = size_t((y & (SIDE - 1)) * SIDE + (x & (SIDE - 1)));
                for (int i = _square_start[square]; i < _square_start[square + 1]; i++) {
                    Piece& piece = _pieces[size_t(_square_pieces[size_t(i)])];
                    if (piece.seen == _search || !(piece.owner->layer & body.mask))
                        continue;
                    piece.seen = _search;
                    Vec2 low = piece.bounds.position, high = piece.bounds.end();
                    if (low.x < right && high.x > left && low.y < bottom && high.y > top)
                        _obstacles.push_back({&piece, piece.owner, 0, 0, 0, 0, 0});
                }
            }
        }
    }
    for (Walls* grid : _grids) {
        if (!(grid->layer & body.mask))
            continue;
        Vec2 at = grid->position();
        double cell = grid->_cell;
        int first_x = std::max(0, int(std::floor((left - at.x) / cell))),
            last_x = std::min(grid->_width - 1, int(std::floor((right - at.x) / cell)));
        int first_y = std::max(0, int(std::floor((top - at.y) / cell))),
            last_y = std::min(grid->_height - 1, int(std::floor((bottom - at.y) / cell)));
        for (int y = first_y; y <= last_y; y++)
            for (int x = first_x; x <= last_x; x++)
                if (grid->_cells[size_t(y * grid->_width + x)])
                    _obstacles.push_back({nullptr, grid, at.x + x * cell, at.y + y * cell, at.x + (x + 1) * cell,
                                          at.y + (y + 1) * cell, 0});
    }
    for (Body* other : _bodies) {
        if (!(other->layer & body.mask) || other == &body || other->is_freeing())
            continue;
        Vec2 at = other->position();
        double reach = body.radius + other->radius;
        if (at.x + other->radius < left || at.x - other->radius > right || at.y + other->radius < top ||
            at.y - other->radius > bottom)
            continue;
        // If the bodies overlap already, each move separates them only a little, because a jump would be visible.
        reach = std::min(reach, from.distance_to(at) + SEPARATION_SPEED * delta);
        _obstacles.push_back({nullptr, other, at.x, at.y, 0, 0, reach});
    }
}

// Moves the body to the nearest free cell if its centre is in a solid one. That happens if it was placed there, or if
// the cell has become solid.
void Space::_leave_solid_cells(const Body& body, double& x, double& y) const {
    for (const Walls* grid : _grids) {
        if (!(grid->layer & body.mask))
            continue;
        Vec2 at = grid->position();
        double cell = grid->_cell;
        int cx = int(std::floor((x - at.x) / cell)), cy = int(std::floor((y - at.y) / cell));
        auto solid = [&](int i, int j) {
            return i >= 0 && j >= 0 && i < grid->_width && j < grid->_height &&
                   grid->_cells[size_t(j * grid->_width + i)];
        };
        if (!solid(cx, cy))
            continue;
        double least = INFINITY, best_x = x, best_y = y;
        for (int ring = 1; ring <= std::max(grid->_width, grid->_height) && (ring - 1) * cell < least; ring++) {
            for (int j = cy - ring; j <= cy + ring; j++) {
                for (int i = cx - ring; i <= cx + ring; i += std::abs(j - cy) == ring ? 1 : 2 * ring) {
                    if (solid(i, j))
                        continue;
                    double left = at.x + i * cell, top = at.y + j * cell, inset = std::min(body.radius, cell / 2);
                    double to_x = std::clamp(x, left + inset, left + cell - inset),
                           to_y = std::clamp(y, top + inset, top + cell - inset);
                    double distance = std::hypot(to_x - x, to_y - y);
                    if (distance < least) {
                        least = distance;
                        best_x = to_x;
                        best_y = to_y;
                    }
                }
            }
        }
        x = best_x;
        y = best_y;
    }
}

// Returns the deepest overlap of the body with an obstacle; with `only_fixed`, other bodies are left out. The deepest
// one must be handled first, or bodies could get stuck where two parts of a flat wall meet.
Space::Overlap Space::_deepest_overlap(double x, double y, double radius, double from_x, double from_y,
                                       bool only_fixed) const {
    Overlap best;
    best.depth = MIN_OVERLAP;
    for (const Obstacle& near : _obstacles) {
        const Piece* piece = near.piece;
        double px, py, reach = radius;
        if (near.reach) {
            if (only_fixed)
                continue;
            px = near.x;
            py = near.y;
            reach = near.reach;
        } else if (!piece || piece->kind == Piece::RECT) {
            double left = piece ? piece->a.x : near.x, top = piece ? piece->a.y : near.y;
            double right = piece ? piece->b.x : near.right, bottom = piece ? piece->b.y : near.bottom;
            if (x > left && x < right && y > top && y < bottom) {
                // The centre is inside: push the body out through the nearest side.
                constexpr double NORMALS[4][2] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};
                double out[] = {x - left, right - x, y - top, bottom - y};
                int side = int(std::min_element(out, out + 4) - out);
                if (out[side] + radius > best.depth)
                    best = {out[side] + radius, NORMALS[side][0], NORMALS[side][1], &near};
                continue;
            }
            px = std::clamp(x, left, right);
            py = std::clamp(y, top, bottom);
        } else if (piece->kind == Piece::AREA) {
            const Vec2* points = &_points[size_t(piece->first)];
            if (!inside(points, piece->count, x, y))
                continue;
            double least = INFINITY;
            Point out{x, y};
            for (int i = 0; i < piece->count; i++) {
                Point point = nearest_on_line(points[i], points[(i + 1) % piece->count], x, y);
                double distance = std::hypot(point.x - x, point.y - y);
                if (distance < least) {
                    least = distance;
                    out = point;
                }
            }
            if (least > 0 && least + radius > best.depth)
                best = {least + radius, (out.x - x) / least, (out.y - y) / least, &near};
            continue;
        } else {
            double side =
                double(piece->b.x - piece->a.x) * (y - piece->a.y) - double(piece->b.y - piece->a.y) * (x - piece->a.x);
            if (piece->kind == Piece::SIDE_OF_AREA && side > 0)
                continue;
            Point point = nearest_on_line(piece->a, piece->b, x, y);
            px = point.x;
            py = point.y;
        }
        double dx = x - px, dy = y - py, square = dx * dx + dy * dy;
        if (square >= reach * reach)
            continue;
        double distance = std::sqrt(square);
        if (reach - distance <= best.depth)
            continue;
        if (distance < 1e-6) {  // the centre is exactly on the obstacle: push the body towards where it came from
            dx = from_x - px;
            dy = from_y - py;
            double length = std::hypot(dx, dy);
            if (length < 1e-6) {
                dx = 1;
                dy = 0;
                length = 1;
            }
            best = {reach, dx / length, dy / length, &near};
        } else {
            best = {reach - distance, dx / distance, dy / distance, &near};
        }
    }
    return best;
}

void Space::move(Body& body, double delta) {
    if (delta <= 0)
        return;  // while the game time stands still, contacts and velocity stay as they are
    if (_needs_rebuild)
        _rebuild();
    body._contacts.clear();
    Vec2 start = body.position();
    if (!body.velocity.finite())
        body.velocity = {};
    double x = start.x, y = start.y, dx = body.velocity.x * delta, dy = body.velocity.y * delta;
    if (body.mask) {
        _leave_solid_cells(body, x, y);
        _find_obstacles(body, delta);
    }
    if (!body.mask || _obstacles.empty()) {
        body.set_position({x + dx, y + dy});
        body._real = (body.position() - start) / delta;
        return;
    }
    // Divides a long way into short steps, so that the body doesn't get through a thin wall.
    int steps = std::max(1, int(std::ceil(std::hypot(dx, dy) / std::max(body.radius * 0.75, 1.0))));
    for (int step = 0; step < steps; step++) {
        double from_x = x, from_y = y;
        x += dx / steps;
        y += dy / steps;
        constexpr int TRIES = 8;
        int tries = 0;
        for (; tries < TRIES; tries++) {
            // The last tries ignore other bodies, so that a crowd can't press this one into a wall.
            Overlap hit = _deepest_overlap(x, y, body.radius, from_x, from_y, tries >= TRIES / 2);
            if (!hit.near)
                break;
            x += hit.nx * hit.depth;
            y += hit.ny * hit.depth;
            Vec2 normal{hit.nx, hit.ny};
            double into = body.velocity.dot(normal);
            if (into < 0)
                body.velocity -= normal * into;
            bool known = false;
            for (const Body::Contact& contact : body._contacts)
                known = known || (contact.other.get() == hit.near->owner && contact.normal.dot(normal) > 0.99);
            if (!known)
                body._contacts.push_back({normal, hit.near->reach == 0, hit.near->owner});
        }
        if (tries == TRIES && _deepest_overlap(x, y, body.radius, from_x, from_y, true).depth > 0.5) {
            x = from_x;  // there is no room in this narrow corner, so the body goes back to where this step began
            y = from_y;
            break;
        }
    }
    body.set_position({x, y});
    body._real = (body.position() - start) / delta;
}
