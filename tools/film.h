#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/view.h"

#include <string>
#include <vector>

// A sheet of screenshots from the game, one row for each thing that happens.
class Film {
public:
    static constexpr int WIDTH = 280, HEIGHT = 190;
    static void step(bool draw = false);  // runs one frame of the game
    void row() { _rows.emplace_back(); }
    void take(const Node2D* near, Vec2 middle);  // adds an image of the area around `middle` to the current row
    int rows() const { return int(_rows.size()); }
    void save(const std::string& name) const;  // saves the sheet in build/pictures and prints its path

private:
    std::vector<std::vector<Image>> _rows;
};
