#include "game/world/map/map_props.h"

#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/lists.h"
#include "game/defs/region_defs.h"
#include "game/ground/light_source.h"
#include "game/ground/map_grid.h"
#include "game/quests/quests.h"
#include "game/world/things/breakable_prop.h"
#include "game/world/things/prop_glow.h"
#include "game/world/things/prop_sprite.h"

#include <unordered_map>

namespace {

constexpr double DECO_SKIP = 0.15;  // share of decoration markers that stay empty
constexpr double FLICKER = 0.15;
constexpr int TORCH_GAP = 2;  // cells between a torch and any marker

const std::string ROOT = "assets/tiles/";

PropEntry entry_of(const Dict& description, const std::string& folder) {
    PropEntry entry;
    entry.name = description.id("name"_id);
    entry.path = ROOT + folder + "/" + description.text("file"_id);
    entry.size = description.id("size"_id);
    entry.weight = description.whole("weight"_id);
    if (List base = description.list("base"_id); !base.empty())
        entry.base = {base[0].whole(), base[1].whole()};
    entry.high = description.whole("high"_id);
    entry.way = description.whole("way"_id);
    entry.flat = description.flag("flat"_id);
    entry.pond = description.flag("pond"_id);
    entry.fade = description.flag("fade"_id);
    entry.on_water = description.flag("on_water"_id);
    entry.pass = description.flag("pass"_id);
    if (description.has("glow"_id))
        entry.glow = Color::html(description.text("glow"_id));
    if (description.has("light"_id))
        entry.light = Color::html(description.text("light"_id));
    entry.glow_y = description.num("glow_y"_id, 16);
    entry.light_y = description.num("light_y"_id, 16);
    entry.light_radius = description.num("light_radius"_id, 130);
    entry.flicker = description.flag("flicker"_id);
    return entry;
}

void read_into(PropCatalog& catalog, const std::string& folder) {
    for (const Value& description : MapProps::read_meta(folder).list("props"_id)) {
        PropEntry entry = entry_of(description.dict(), folder);
        auto same = std::ranges::find(catalog.all, entry.name, &PropEntry::name);
        if (same == catalog.all.end())
            catalog.all.push_back(entry);
        else
            *same = entry;  // the tile set's own version of a shared prop
    }
}

using Pool = std::vector<const PropEntry*>;

const PropEntry& pick(const Pool& pool, Random& random) {
    return **pick_weighted(pool, random, [](const PropEntry* entry) { return std::max(1, entry->weight); });
}

// Returns the foot of a prop on this cell (px). A wide prop at a shore stands farther inland, or it would hang over the
// water.
Vec2 on_shore(const MapGrid& grid, const PropEntry& entry, Cell cell, double width) {
    constexpr double SHORE = 5;  // px of ground needed on each side of the prop
    Vec2 at = MapProps::foot(entry, cell);
    auto wet = [&](double x) { return !MapGrid::is_ground(grid.at(MapGrid::cell_of({x, at.y - 1}))); };
    if (!grid.flat_water || entry.flat || entry.on_water || entry.size == "building"_id || wet(at.x))
        return at;
    const double half = width / 2 + SHORE;
    for (double side : {-1.0, 1.0})
        for (double moved = 0; moved < TILE_PX && wet(at.x + side * half) && !wet(at.x - side * (half + 1)); moved++)
            at.x -= float(side);
    return at;
}

// Places all props of one map.
class PropPlacer {
public:
    MapGrid& grid;
    Random& random;
    Node2D *standing, *flat, *glows;
    const Dict& region = RegionDefs::get_def(grid.region);
    const PropCatalog& catalog = MapProps::catalog(grid.tiles);
    bool town = RegionDefs::is_town(grid.region), day = Quests::done(region.id("day_after"_id));
    std::vector<std::pair<Id, Cell>> seen = {};  // name and cell of each prop; decoration is added when it is chosen
    std::unordered_map<Id, int> shown = {};      // how often each prop has been chosen so far, by name

    void place_all() {
        Pool large = _pool("large"), small = _pool("small");
        for (const MapMarker& marker : grid.markers)
            if (Id name = _name_for(marker))
                seen.emplace_back(name, marker.cell);
        for (size_t i = 0; i < grid.markers.size(); i++) {
            MapMarker marker = grid.markers[i];
            const PropEntry* entry = nullptr;
            bool deco = marker.type == "Deco"_id, prop = marker.type == "Prop"_id;
            if (deco) {
                const Pool& pool = marker.arg == "large" ? large : marker.arg == "small" ? small : NO_POOL;
                if (!pool.empty() && !random.chance(DECO_SKIP))
                    entry = &_pick_distinct(pool, marker.cell);
            } else {
                entry = &catalog.find(_name_for(marker));
            }
            if (!entry || !*entry)
                continue;
            if (deco)
                seen.emplace_back(entry->name, marker.cell);
            PropEntry look = *entry;
            if (shown[entry->name]++ % 2)
                look.use_variant("_b");
            if (day)
                look.use_variant("_day");
            if (prop && marker.arg == "landmark")
                marker.cell.x -= (look.base.x - 1) / 2;  // from the middle of the landmark's base to its left end
            if (!town && prop && marker.arg == "chest")
                _put_breakable("chest", look, catalog.find("chest_open"), marker.cell);
            else if (!town && (deco || prop) && look.smashable())
                _put_breakable("scenery", look, {}, marker.cell);
            else if (!_would_split_ground(look, marker.cell))
                MapProps::put(grid, look, marker.cell, random, standing, flat, glows, town && prop && !look.pass);
        }
    }

    void light_torches() {
        int gap = region.whole("torches"_id);
        const PropEntry& torch = catalog.find(region.id("torch_prop"_id, "torch"_id));
        if (gap <= 0 || !torch)
            return;
        bool open = region.id("torch_at"_id) == "open"_id;
        std::vector<uint8_t> reserved(grid.cells.size());
        for (const MapMarker& marker : grid.markers)
            for (int y = -TORCH_GAP; y <= TORCH_GAP; y++)
                for (int x = -TORCH_GAP; x <= TORCH_GAP; x++)
                    if (Cell c = marker.cell + Cell{x, y}; grid.inside(c))
                        reserved[grid.index(c)] = 1;
        std::vector<Cell> spots, lit;
        for (int y = 1; y < grid.size.y - 1; y++)
            for (int x = 1; x < grid.size.x - 1; x++)
                if (open ? MapProps::open_cell(grid, {x, y}) : _below_wall({x, y}))
                    spots.push_back({x, y});
        random.shuffle(spots);
        for (Cell spot : spots) {
            bool apart =
                !reserved[grid.index(spot)] && grid.walkable(spot) && std::ranges::none_of(lit, [&](Cell other) {
                    return std::hypot(other.x - spot.x, other.y - spot.y) < gap;
                });
            if (!apart || _would_split_ground(torch, spot))
                continue;
            lit.push_back(spot);
            MapProps::put(grid, torch, spot, random, standing, flat, glows);
        }
    }

private:
    static inline const Pool NO_POOL;

    // Picks a prop from `pool` of which no other copy is near this cell, because two equal props in sight look copied.
    // If all have a copy nearby, picks one whose nearest copy is as far away as possible.
    const PropEntry& _pick_distinct(const Pool& pool, Cell cell) {
        Pool fresh;
        for (double apart = 14; fresh.empty(); apart--)  // cells to the next copy
            std::ranges::copy_if(pool, std::back_inserter(fresh), [&](const PropEntry* entry) {
                return std::ranges::none_of(seen, [&](const auto& other) {
                    return other.first == entry->name &&
                           std::hypot(other.second.x - cell.x, other.second.y - cell.y) < apart;
                });
            });
        return pick(fresh, random);
    }

    Pool _pool(Id size) const {
        List allowed = region.list("deco"_id);
        Pool pool;
        for (const PropEntry& entry : catalog.all)
            if (entry.size == size && !entry.flat && (allowed.empty() ? entry.weight > 0 : allowed.has(entry.name)))
                pool.push_back(&entry);
        return pool;
    }

    Id _name_for(const MapMarker& marker) const {
        if (marker.type == "Prop"_id && marker.arg == "lamp")
            return region.id("lamp"_id, region.id("torch_prop"_id, "torch"_id));
        if (marker.type == "Prop"_id && marker.arg == "landmark") {
            Id first = region.id("landmark"_id, "landmark"_id);
            return grid.layout[MapGrid::block_of(marker.cell)] == "exit"_id ? region.id("landmark_last"_id, first)
                                                                            : first;
        }
        if (marker.type == "Prop"_id)
            return marker.arg;
        if (marker.type == "Waypoint"_id)
            return "waypoint";
        if (marker.type == "Exit"_id)
            return !town ? "" : grid.outdoor ? "gate" : "stairs_down";
        if (marker.type == "Side"_id)
            return grid.outdoor ? "burrow" : "ladder_hole";
        if (marker.type == "Back"_id)
            return grid.outdoor ? "gate" : "ladder_hole";
        return {};
    }

    // Returns true if a solid prop on this cell would block a narrow way, so that the ground around it fell into
    // separate parts. Only for generated maps.
    bool _would_split_ground(const PropEntry& entry, Cell cell) const {
        if (grid.route.empty() || !entry.always_solid())
            return false;
        int w = entry.base.x, h = entry.base.y;
        std::vector<Cell> round;  // the cells around the base, clockwise
        for (int x = -1; x <= w; x++)
            round.push_back({x, -h});
        for (int y = 1 - h; y <= 0; y++)
            round.push_back({w, y});
        for (int x = w; x >= -1; x--)
            round.push_back({x, 1});
        for (int y = 0; y >= 1 - h; y--)
            round.push_back({-1, y});
        auto open = [&](size_t i) { return grid.walkable(cell + round[i % round.size()]); };
        auto corner = [&](Cell c) { return (c.x == -1 || c.x == w) && (c.y == -h || c.y == 1); };
        // Counts the separate stretches of open cells. A corner cell alone doesn't count, because it doesn't touch the
        // base.
        int ways = 0;
        for (size_t i = 0; i < round.size(); i++) {
            if (!open(i) || open(i + round.size() - 1))
                continue;
            bool touches = false;
            for (size_t k = i; open(k) && k < i + round.size(); k++)
                touches = touches || !corner(round[k % round.size()]);
            ways += touches;
        }
        return ways > 1;
    }

    bool _below_wall(Cell c) const {
        return grid.walkable(c) && grid.at(c + Cell{0, -1}) == MapGrid::WALL && grid.walkable(c + Cell{-1, 0}) &&
               grid.walkable(c + Cell{1, 0}) && grid.walkable(c + Cell{0, 1});
    }

    void _put_breakable(Id kind, const PropEntry& look, const PropEntry& open, Cell cell) {
        if (!Texture::exists(look.path))
            return;
        auto thing = new BreakableProp(kind, look, open);
        thing->fade = look.fade;
        thing->flip = kind == "scenery"_id && look.base.x <= 1 && !look.fade && random.chance(0.5);
        thing->set_position(on_shore(grid, look, cell, Texture::load(look.path).width()));
        grid.add_breakable(thing);
        standing->add_child(thing);
    }
};

}  // namespace

bool PropEntry::smashable() const {
    return (size == "small"_id || size == "large"_id) && !flat && !on_water && glow.a == 0 && light.a == 0;
}

void PropEntry::use_variant(const std::string& ending) {
    if (std::string image = path.substr(0, path.size() - 4) + ending + ".png"; Texture::exists(image))
        path = image;
}

bool PropEntry::always_solid() const { return base.x > 0 && (on_water || size == "building"_id); }

const PropEntry& PropCatalog::find(Id name) const {
    static const PropEntry NONE;
    auto found = std::ranges::find(all, name, &PropEntry::name);
    return !name || found == all.end() ? NONE : *found;
}

const PropCatalog& MapProps::catalog(Id tiles) {
    static std::unordered_map<Id, PropCatalog> catalogs;
    if (auto known = catalogs.find(tiles); known != catalogs.end())
        return known->second;
    PropCatalog made;
    if (tiles != "shared"_id)
        made = catalog("shared");
    read_into(made, tiles.text());
    return catalogs[tiles] = std::move(made);
}

Dict MapProps::read_meta(const std::string& tiles) {
    return json::parse(files::read_or(ROOT + tiles + "/tileset.json")).value.dict();
}

Texture MapProps::image(Id tiles, const std::string& file) {
    std::string path = ROOT + tiles.text() + "/" + file;
    return Texture::exists(path) ? Texture::load(path) : Texture();
}

void MapProps::place(MapGrid& grid, Random& random, Node2D* standing, Node2D* flat, Node2D* glows) {
    PropPlacer dressing{grid, random, standing, flat, glows};
    dressing.place_all();
    dressing.light_torches();
}

bool MapProps::open_cell(const MapGrid& grid, Cell cell) {
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
            if (!grid.walkable(cell + Cell{x, y}))
                return false;
    return true;
}

Vec2 MapProps::foot(const PropEntry& entry, Cell cell) {
    double middle = entry.base.x > 0 ? entry.base.x / 2.0 : 1;
    return {(cell.x + middle) * TILE_PX, (cell.y + 1) * TILE_PX};
}

Node2D* MapProps::put(MapGrid& grid, const PropEntry& entry, Cell cell, Random& random, Node2D* standing, Node2D* flat,
                      Node2D* glows, bool solid) {
    if (!Texture::exists(entry.path))
        return nullptr;
    Texture image = Texture::load(entry.path);
    if (entry.base.x > 0) {
        if (entry.on_water)
            grid.put(cell, MapGrid::WALL);
        if (solid || entry.always_solid())
            for (int y = 0; y < entry.base.y; y++)
                for (int x = 0; x < entry.base.x; x++)
                    if (std::abs(2 * x + 1 - entry.base.x) >= entry.way)
                        grid.block(cell + Cell{x, -y});
    }
    Vec2 at = on_shore(grid, entry, cell, image.width());
    Sprite* sprite;
    if (entry.flat) {
        sprite = new Sprite(image);
        flat->add_child(sprite, entry.pass ? 0 : -1);  // flat props with `pass` are drawn below the others
    } else {
        auto prop = new PropSprite;
        prop->texture = image;
        prop->fade = entry.fade;
        prop->half_w = image.width() / 2.0;
        prop->height = image.height();
        prop->offset = {-std::round(image.width() / 2.0), -image.height()};
        if (entry.base.x <= 1 && !entry.fade && random.chance(0.5) && entry.size != "building"_id) {
            prop->flip_h = true;
            prop->offset.x = float(-image.width() - prop->offset.x);
        }
        standing->add_child(prop);
        sprite = prop;
    }
    sprite->set_position(at);
    if (entry.pond)
        grid.ponds.push_back({at - image.size() / 2, image.size()});

    if (entry.glow.a > 0) {
        Vec2 shine = at - Vec2(0, entry.flat ? 0 : entry.glow_y);
        auto glow = new PropGlow;
        glow->color = entry.glow;
        glow->phase = random.real() * TAU;
        glow->set_position(shine);
        glows->add_child(glow);
        LightSource::attach(glows, entry.light.a > 0 ? entry.light : entry.glow, entry.light_radius, 1,
                            entry.flicker ? FLICKER : 0, shine);
    } else if (entry.light.a > 0) {
        LightSource::attach(glows, entry.light, entry.light_radius, 1, 0, at - Vec2(0, entry.light_y));
    }
    return sprite;
}
