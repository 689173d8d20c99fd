#include "tools/film.h"

#include "engine/app/app.h"
#include "engine/app/commands.h"

#include <cstdio>
#include <filesystem>

void Film::step(bool draw) {
    App::draws = draw;
    App::step();
    App::draws = true;
}

void Film::take(const Node2D* near, Vec2 middle) {
    const Node* node = near;
    while (node && !dynamic_cast<const View*>(node))
        node = node->parent();
    auto* view = const_cast<View*>(static_cast<const View*>(node));
    Image all = view->read(), part(WIDTH, HEIGHT);
    Vec2 corner = view->canvas_transform * middle - Vec2(WIDTH / 2, HEIGHT / 2);
    int left = std::clamp(int(corner.x), 0, all.width() - WIDTH),
        top = std::clamp(int(corner.y), 0, all.height() - HEIGHT);
    part.paste(all, {left, top, WIDTH, HEIGHT}, {0, 0});
    _rows.back().push_back(part);
}

void Film::save(const std::string& name) const {
    size_t columns = 0;
    for (auto& row : _rows)
        columns = std::max(columns, row.size());
    Image sheet(WIDTH * int(columns), HEIGHT * rows());
    for (size_t row = 0; row < _rows.size(); row++)
        for (size_t column = 0; column < _rows[row].size(); column++)
            for (int y = 0; y < HEIGHT; y++)
                for (int x = 0; x < WIDTH; x++)
                    sheet.set(int(column) * WIDTH + x, int(row) * HEIGHT + y, _rows[row][column].at(x, y));
    std::filesystem::path path = std::filesystem::absolute("build/pictures/" + name);
    std::filesystem::create_directories(path.parent_path());
    sheet.save_png(path);
    std::printf("%s\n", path.c_str());
}
