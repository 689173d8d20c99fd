#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/view.h"

#include <string>
#include <vector>

// A sheet of pictures of one place in the game, a row for each thing that happens there.
class Film {
public:
    static constexpr int WIDTH = 280, HEIGHT = 190;
    static void step(bool draw = false);            // a frame of the game
    void row() { _rows.emplace_back(); }
    void take(const Node2D* near, Vec2 middle);     // what the camera sees around there, as the next picture
    int rows() const { return int(_rows.size()); }
    void save(const std::string& name) const;       // into build/pictures; prints the path

private:
    std::vector<std::vector<Picture>> _rows;
};
