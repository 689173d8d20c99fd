// map REGION OUT.png [SEED] [COUNT] [--markers] [--full] [--part X,Y|N [--night]]
//
// Draws whole maps of a region as the game builds them, side by side, at a quarter of their size.
//   --markers   adds the markers of designers and of the generator, the route, and where groups wait
//   --full      keeps the original size
//   --part X,Y  draws one screen around a cell
//   --part N    draws one screen around the middle of the Nth block of the route (0: arrival; -1: the last)
//   --night     draws that screen by the light of the hero's lamp

#include "engine/app/app.h"
#include "engine/canvas/view.h"
#include "engine/values/text.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/ground/light_source.h"
#include "game/ground/lighting.h"
#include "game/world/lands/ship/curse_ground.h"
#include "game/world/lands/ship/ship_things.h"
#include "game/world/map/map_breakables.h"
#include "game/world/map/map_generator.h"
#include "game/world/map/map_painter.h"
#include "game/world/map/map_spawner.h"

#include <cstdio>
#include <cstdlib>
#include <cstring>

namespace {

const std::pair<Id, Color> MARKER_COLORS[] = {
    {"Spawn", {0.9, 0.2, 0.2}},  {"Elite", {1, 0.75, 0.2}}, {"Chest", {0.95, 0.85, 0.3}},
    {"Waypoint", {0.4, 0.7, 1}}, {"Exit", {0.3, 1, 0.5}},   {"Quest", {1, 0.5, 1}},
    {"Boss", {1, 0.1, 0.4}},     {"Deco", {0.6, 0.6, 0.6}}, {"Prop", {0.8, 0.6, 0.4}}};

// Draws markers and other things that are invisible in the game.
class Notes : public Node2D {
public:
    const MapGrid* grid = nullptr;

protected:
    void _draw(Canvas& canvas) override {
        std::vector<Vec2> way;
        for (Cell block : grid->route)
            way.push_back(MapGrid::center(block * MapGrid::BLOCK + Cell{8, 8}));
        if (way.size() > 1)
            canvas.polyline(way, Color(1, 1, 1, 0.5), 6);
        for (const MapMarker& marker : grid->markers) {
            Color color = WHITE;
            for (const auto& [type, own] : MARKER_COLORS)
                if (marker.type == type)
                    color = own;
            Vec2 at = MapGrid::center(marker.cell);
            canvas.rect(Rect(at - Vec2(10, 10), {20, 20}), Color(color, 0.5));
            canvas.frame(Rect(at - Vec2(10, 10), {20, 20}), color, 2);
        }
        for (const auto& group : grid->pending)
            canvas.ring(group->at, 8 + 2.0 * double(group->kinds.size()),
                        group->champion ? Color(0.4, 0.6, 1) : Color(1, 0.3, 0.2), 3);
        for (const auto& wave : grid->waves)
            for (Vec2 at : wave->at)
                canvas.ring(at, 20, Color(1, 0.6, 0), 4, 4);
        for (const auto& [block, door] : grid->doors)
            canvas.circle(door, 6, Color(0, 1, 1));
    }
};

Image smaller(const Image& from, int times) {
    Image to(from.width() / times, from.height() / times);
    for (int y = 0; y < to.height(); y++)
        for (int x = 0; x < to.width(); x++) {
            Color sum = CLEAR;
            for (int i = 0; i < times * times; i++)
                sum = sum + from.at(x * times + i % times, y * times + i / times);
            to.set(x, y, Color(sum * (1.0 / (times * times)), 1));
        }
    return to;
}

struct Order {
    Id region;
    bool markers = false, night = false;
    bool part = false;  // draws only one screen, around `at`
    Cell at{0, -1};     // a cell; if y is -1, x is the index of a block of the route
};

// Paints a map that a designer drew by hand, and the objects for which its marks stand.
void paint_drawn(std::shared_ptr<CurseMap> map, Node* level, Node2D* actors, Node2D* glows) {
    level->add_child(new CurseGround(map), 0)->paint(actors, glows);
    for (const auto& [mark, cells] : map->marks)
        for (Cell cell : cells) {
            if (mark >= '1' && mark <= '9')
                ShipThing::put(ShipThing::ladder_end(*map, mark, cell), cell, actors);
            else if (const ShipThing* thing = ShipThing::find(mark))
                ShipThing::put(*thing, cell, actors);
        }
}

Image draw(const Order& order, int64_t seed) {
    const Dict& record = RegionDefs::get_def(order.region);
    std::shared_ptr<CurseMap> drawn =
        RegionDefs::is_curse(order.region) ? CurseMap::load(record.text("curse_map")) : nullptr;
    std::shared_ptr<MapGrid> grid = drawn ? drawn->grid : MapGenerator::generate(order.region, seed);
    if (!grid)
        return {};
    auto view = tree().root()->add_child(new View);
    int way = int(grid->route.size());
    Cell middle = order.at.y >= 0 || !way
                      ? order.at
                      : grid->route[size_t((order.at.x % way + way) % way)] * MapGrid::BLOCK + Cell{8, 8};
    Vec2 eye = order.at == Cell{0, -1} && way ? grid->start : MapGrid::center(middle);
    Rect part =
        order.part ? Rect(eye - Vec2(320, 180), {640, 360}) : Rect({-64, -64}, grid->size_px() + Vec2(128, 128));
    view->size = part.size;
    view->canvas_transform = Transform::make(-part.position);
    auto actors = view->add_child(new Node2D), glows = view->add_child(new Node2D);
    actors->y_sort = true;
    actors->z = 1;
    if (drawn) {
        grid->region = order.region;
        grid->seed = seed;
        paint_drawn(drawn, view, actors, glows);
    } else {
        view->add_child(new MapPainter, 0)->paint(grid.get(), actors, glows);
        Random random(hash_of({grid->seed, "breakables"}));
        MapBreakables::place(*grid, actors, random);
        MapSpawner::populate(*grid, record, actors, true, 0);
    }
    if (order.markers)
        view->add_child(new Notes)->grid = grid.get();
    if (order.night) {
        auto lighting = tree().root()->add_child(new Lighting);
        lighting->setup(view);
        lighting->set_ambient(QuestDefs::color(record.get("ambient")), RegionDefs::is_town(order.region) ? "town"
                                                                       : record.flag("day")              ? "day"
                                                                                                         : "wild");
        LightSource::attach(actors, Color(1, 0.85, 0.65), 170, 0.55, 0, part.center());
        App::step();
    }
    App::step();
    Image picture = view->read();
    if (Lighting* lighting = Lighting::current.get())
        lighting->free_now();
    view->free_now();
    App::step();
    return picture;
}

}  // namespace

int main(int count, char** arguments) {
    Order order;
    std::string out;
    std::vector<std::string> numbers;
    int times = 4;
    for (int i = 1; i < count; i++) {
        std::string word = arguments[i];
        if (word == "--markers")
            order.markers = true;
        else if (word == "--night")
            order.night = true;
        else if (word == "--full")
            times = 1;
        else if (word == "--part" && i + 1 < count) {
            std::sscanf(arguments[++i], "%d,%d", &order.at.x, &order.at.y);
            order.part = true;
            times = 1;
        } else if (!order.region)
            order.region = word;
        else if (out.empty())
            out = word;
        else
            numbers.push_back(word);
    }
    if (out.empty() || !RegionDefs::regions().has(order.region)) {
        if (!out.empty())
            std::fprintf(stderr, "no region has the id %s\n", order.region.c_str());
        std::fprintf(stderr,
                     "usage: map REGION OUT.png [SEED] [COUNT] [--markers] [--full] [--part X,Y|N [--night]]\n");
        return 2;
    }
    App::Options options;
    options.off_screen = options.by_hand = options.silent = true;
    std::string error;
    if (!App::start(options, error)) {
        std::fprintf(stderr, "%s\n", error.c_str());
        return 1;
    }
    int64_t seed = numbers.empty() ? RegionDefs::map_seed(order.region) : std::atoll(numbers[0].c_str());
    int wanted = numbers.size() > 1 ? std::atoi(numbers[1].c_str()) : 1;
    std::vector<Image> maps;
    int width = 0, height = 0, columns = wanted > 1 ? 2 : 1;
    for (int i = 0; i < wanted; i++) {
        Image map = draw(order, seed + i);
        if (map.empty()) {
            std::fprintf(stderr, "no map of %s with seed %lld\n", order.region.c_str(), (long long)(seed + i));
            continue;
        }
        maps.push_back(times > 1 ? smaller(map, times) : map);
        width = std::max(width, maps.back().width() + 8);
        height = std::max(height, maps.back().height() + 8);
    }
    Image sheet(width * columns, height * ((int(maps.size()) + columns - 1) / columns), Color(0.1, 0.1, 0.1));
    for (size_t i = 0; i < maps.size(); i++)
        sheet.paste(maps[i], {0, 0, maps[i].width(), maps[i].height()},
                    {int(i) % columns * width, int(i) / columns * height});
    bool well = !maps.empty() && sheet.save_png(out);
    App::stop();
    return well ? 0 : 1;
}
