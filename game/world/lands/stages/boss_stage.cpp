#include "game/world/lands/stages/boss_stage.h"

#include "engine/app/log.h"
#include "engine/canvas/sprite.h"
#include "engine/canvas/tile_layer.h"
#include "engine/files/files.h"
#include "engine/tree/tree.h"
#include "engine/values/json.h"
#include "game/bodies/actor.h"
#include "game/ground/light_source.h"
#include "game/ground/map_grid.h"

static constexpr double FLICKER = 0.08;

Vec2 BossStage::pair(const Value& value) { return {value.list().get(0).num(), value.list().get(1).num()}; }

BossStage::BossStage(const std::string& tiles) : tiles(tiles), folder("assets/tiles/" + tiles + "/") {
    name = "Stage";
    add_to_group("boss_stage");
}

BossStage* BossStage::here() { return static_cast<BossStage*>(tree().first_in_group("boss_stage"_id)); }

// Builds the stage when it enters the tree for the first time. When the hero comes back to a level that was parked,
// everything is still there.
void BossStage::_enter() {
    if (!map.empty() || !_read())
        return;
    _paint();
    _fence();
    _lay_grid();
    for (const Value& light : map.list("lights"_id)) {
        const List of = light.list();
        LightSource::attach(this, Color::html(of[3].text()), of[2].num(), of[4].num(1), FLICKER, pair(light));
    }
}

bool BossStage::_read() {
    std::string path = folder + "map.json";
    json::Parsed parsed = json::parse(files::read_or(path));
    std::string missing = parsed.error;
    Dict read = parsed.value.dict();
    for (Id key : {"tile"_id, "size"_id, "cells"_id, "decos"_id, "shore"_id})
        if (missing.empty() && !read.has(key))
            missing = key.text();
    if (Vec2 size = pair(read.get("size"_id));
        missing.empty() && (read.list("shore"_id).empty() || size.x < 1 || size.y < 1))
        missing = "shore, size";
    if (!missing.empty()) {
        Log::error("读不到 " + path + "：" + missing);
        return false;
    }
    map = read;
    for (const auto& [name, at] : map.dict("spots"_id))
        spots[name] = pair(at);
    return true;
}

void BossStage::_paint() {
    under = Texture::load(folder + map.text("under"_id, "lava.png"));
    if (std::string wall = map.text("wall"_id); !wall.empty())
        add_child(new Sprite(folder + wall))->centered = false;
    if (List cells = map.list("cells"_id); !cells.empty()) {
        ground = add_child(new TileLayer);
        ground->name = "Ground";
        ground->cell = map.whole("tile"_id, 32);
        ground->atlas = Texture::load(folder + tiles + "_tiles.png");
        for (const Value& cell : cells) {
            const List of = cell.list();
            ground->set({of[0].whole(), of[1].whole()}, {of[2].whole(), of[3].whole()},
                        of[4].whole() & (TileLayer::FLIP_H | TileLayer::FLIP_V));
        }
    }
    Node2D* decos = add_child(new Node2D);
    decos->name = "Decos";
    for (const Value& deco : map.list("decos"_id)) {
        const List of = deco.list();
        auto* sprite = decos->add_child(new Sprite(folder + "deco_" + of[0].text() + ".png"));
        sprite->name = of[0].text();
        sprite->centered = false;
        sprite->flip_h = of[3].whole() == 1;
        sprite->set_position({of[1].num(), of[2].num()});
    }
}

void BossStage::_draw(Canvas& canvas) {
    Vec2 size = size_px();
    if (!under || !grid)
        return;
    const double side = std::ceil(SIDE / under.width()) * under.width(), right = size.x + SIDE;
    for (double y = 0; y < size.y; y += under.height())
        for (double x = -side; x < right; x += under.width()) {
            Vec2 part{std::min<double>(under.width(), right - x), std::min<double>(under.height(), size.y - y)};
            canvas.region(under, {{x, y}, part}, {{}, part});
        }
}

// Adds the collision walls. They stand a little inside the painted edges.
void BossStage::_fence() {
    auto* fence = add_child(new Walls);
    fence->name = "Shore";
    fence->layer = Actor::LAYER_WORLD;
    auto add = [&](const Outline& loop, double by) {
        if (Outline edge = loop.grown(by); !edge.empty())
            fence->add_outline(edge.points);
    };
    List loops = map.list("shore"_id);
    shore = Outline(loops[0].list());
    add(shore, -EDGE);
    for (int i = 1; i < loops.size(); i++) {
        _pits.emplace_back(loops[i].list());
        if (Outline edge = _pits.back().grown(EDGE); !edge.empty())
            fence->add_polygon(edge.points);  // solid, so a body that lands on its edge is pushed out
    }
    for (const Value& room : map.list("rooms"_id)) {
        _rooms.emplace_back(room.list());
        add(_rooms.back(), -EDGE);
    }
    playable = shore.grown(-MARGIN).bounds();
}

void BossStage::_lay_grid() {
    Vec2 size = pair(map["size"_id]);
    grid = std::make_shared<MapGrid>(int(size.x), int(size.y), MapGrid::WALL);
    grid->flat_water = true;  // cells outside the floor block the way, but not the view
    grid->tiles = tiles;
    // True if a point is on the floor and not too near its edge. `margin`: px from the edge.
    auto floor = [shore = shore, pits = _pits, rooms = _rooms](Vec2 at, double margin) {
        auto inside = [at](const std::vector<Outline>& loops, double depth) {
            return std::ranges::any_of(loops, [&](const Outline& loop) { return loop.depth(at) > depth; });
        };
        return inside(rooms, margin) || (shore.depth(at) > margin && !inside(pits, -margin));
    };
    for (int y = 0; y < grid->size.y; y++)
        for (int x = 0; x < grid->size.x; x++)
            if (floor(MapGrid::center({x, y}), MARGIN))
                grid->put({x, y}, MapGrid::GROUND_A);
    // Leaps may only end on this floor: closer to the fence, a body could get behind it.
    grid->on_floor = [floor](Vec2 at) { return floor(at, MARGIN); };
    _close_cells();
    grid->start = point({0.3, 0.5});
    grid->build_nav();
}

// Closes cells that a path couldn't use. A pit may lie between the middles of two open cells, and a body that
// follows a path over both would run against it forever. Of the two, the cell nearer to the pit is closed.
void BossStage::_close_cells() {
    auto depth = [this](Cell cell) {
        double most = -MapGrid::TILE;
        for (const Outline& pit : _pits)
            most = std::max(most, pit.depth(MapGrid::center(cell)));
        return most;
    };
    for (int y = 0; y < grid->size.y; y++)
        for (int x = 0; x < grid->size.x; x++)
            for (Cell cell{x, y}; Cell next : {Cell{x + 1, y}, Cell{x, y + 1}}) {
                if (!grid->walkable(cell) || !grid->walkable(next))
                    continue;
                Vec2 to = MapGrid::center(next);
                bool passable = grid->clamp_walk(MapGrid::center(cell), to) == to;
                if (!passable)
                    grid->put(depth(cell) > depth(next) ? cell : next, MapGrid::WALL);
            }
}

Vec2 BossStage::size_px() const { return pair(map.get("size"_id)) * map.whole("tile"_id, 32); }

Vec2 BossStage::spot(Id name, Vec2 otherwise) const {
    auto found = spots.find(name);
    return found == spots.end() ? otherwise : found->second;
}

Vec2 BossStage::point(Vec2 share) const { return grid->nearest_walkable(playable.position + playable.size * share); }

Vec2 BossStage::place(const Dict& region, Id spot_key, Id share_key, Vec2 share) const {
    return grid->nearest_walkable(
        spot(region.id(spot_key), point(region.has(share_key) ? pair(region[share_key]) : share)));
}
