#include "game/world/lands/coast/ferries.h"

#include "engine/tree/clock.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/defs/region_defs.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/coast/ferry.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"

// Turns some of the fords into canals; at least one stays a ford.
void Ferries::shape(MapGrid& grid) {
    const Dict& record = RegionDefs::get_def(grid.region);
    std::vector<MapLink> links = grid.tide_links;
    if (!Tide::wanted(record, grid) || links.size() < 2)
        return;
    Random(hash_of({grid.seed, "ferries"})).shuffle(links);
    int most = std::clamp(int(std::round(double(links.size()) * record.num("ferries"))), 1, int(links.size()) - 1);
    for (const MapLink& link : links)
        if (int(_crossings.size()) < most && _dig_canal(grid, link))
            std::erase_if(grid.tide_links, [&](const MapLink& other) {
                return other.block == link.block && other.direction == link.direction;
            });
    if (_crossings.empty())
        return;
    for (auto& [block, door] : grid.doors)
        if (!grid.walkable_at(door))
            door = grid.nearest_walkable(door);
    grid.build_nav();
}

bool Ferries::_dig_canal(MapGrid& grid, const MapLink& link) {
    bool east = link.direction == 1;
    Cell along = east ? Cell{1, 0} : Cell{0, 1}, across = east ? Cell{0, 1} : Cell{1, 0};
    Cell edge = link.block * MapGrid::BLOCK + along * MapGrid::BLOCK + across * (MapGrid::BLOCK / 2);
    Cell land_a = edge - along * 3, land_b = edge + along * 2;
    if (!grid.walkable(land_a) || !grid.walkable(land_b))
        return false;
    int half = link.width / 2 + 1;
    for (int i = -half; i < half; i++)
        for (int j = -2; j <= 1; j++)
            if (Cell cell = edge + across * i + along * j; grid.walkable(cell))
                grid.put(cell, MapGrid::WALL);
    _crossings.push_back({MapGrid::center(edge - along * 2), MapGrid::center(edge + along), MapGrid::center(land_a),
                          MapGrid::center(land_b)});
    return true;
}

void Ferries::furnish(Level& level) {
    for (const Crossing& way : _crossings)
        level.actors->add_child(new Ferry(way.a, way.b, way.land_a, way.land_b));
    if (Player* hero = host->player; hero && !_crossings.empty())
        hero->ride_refused.connect(this, &Ferries::_on_refused);
}

void Ferries::_on_refused(std::string skill) {
    if (!in_tree() || Clock::ms() - _message_at < MESSAGE_GAP)
        return;
    _message_at = Clock::ms();
    host->hud->show_toast(text::format("船上不能用「%s」", {skill}), 1.4, {1.0, 0.75, 0.5});
}
