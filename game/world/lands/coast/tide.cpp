#include "game/world/lands/coast/tide.h"

#include "engine/canvas/tile_layer.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/sfx.h"
#include "game/defs/region_defs.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/coast/cabins.h"
#include "game/world/lands/coast/sea_tiles.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"
#include "game/world/map/map_painter.h"
#include "game/world/map/open_surface.h"
#include "game/world/map/rings.h"

static constexpr Color WARNED{1.0, 0.55, 0.35}, WATER{0.55, 0.85, 1.0}, CALM{0.75, 0.85, 0.8};

bool Tide::wanted(const Dict& region, const MapGrid& grid) { return region.flag("tide") && !grid.tide_links.empty(); }

// --- the flooded ground

void Tide::build(Level& level) {
    const Dict& record = RegionDefs::get_def(level.region);
    if (!wanted(record, *level.grid))
        return;
    _level = &level;
    _collect_cells(record);
    _waits_for_tutorial = record.flag("tide_tutorial");
    _paint();
    _show_water();
}

void Tide::_collect_cells(const Dict& record) {
    const MapGrid& grid = *_level->grid;
    Cabins* cabins = Cabins::current;
    std::unordered_set<Cell> dry = cabins ? cabins->dry_cells() : std::unordered_set<Cell>();
    int depth = record.whole("tide_depth", 3);
    std::vector<uint8_t> pontoons = _pick_pontoons(record.num("pontoons"));
    for (size_t i = 0; i < grid.tide_links.size(); i++) {
        const MapLink& at = grid.tide_links[i];
        bool east = at.direction == 1;
        Link link{.pontoon = bool(pontoons[i]), .blocks = {at.block, at.block + (east ? Cell{1, 0} : Cell{0, 1})}};
        Cell edge = east ? Cell{(at.block.x + 1) * MapGrid::BLOCK, at.block.y * MapGrid::BLOCK + MapGrid::BLOCK / 2}
                         : Cell{at.block.x * MapGrid::BLOCK + MapGrid::BLOCK / 2, (at.block.y + 1) * MapGrid::BLOCK};
        int half = at.width / 2 + 1;
        for (int a = -half; a < half; a++)
            for (int b = -depth; b < depth; b++) {
                Cell cell = edge + (east ? Cell{b, a} : Cell{a, b});
                if (!grid.walkable(cell) || dry.contains(cell) || !_all.insert(cell).second)
                    continue;
                cells.push_back(cell);
                link.cells.push_back(cell);
                link.center += MapGrid::center(cell);
                if (link.pontoon)
                    _pontoons[cell] = at.direction;
            }
        if (link.cells.empty())
            continue;
        link.center = link.center / double(link.cells.size());
        links.push_back(link);
    }
    _dead_came.assign(links.size(), 0);
}

// Chooses the links that get a pontoon. At least one link stays without.
std::vector<uint8_t> Tide::_pick_pontoons(double share) const {
    const MapGrid& grid = *_level->grid;
    int count = int(grid.tide_links.size());
    std::vector<uint8_t> picked(size_t(count), 0);
    std::vector<int> order(picked.size());
    for (int i = 0; i < count; i++)
        order[size_t(i)] = i;
    Random(hash_of({grid.seed, "pontoons"})).shuffle(order);
    int wanted = share > 0 && count >= 2 ? std::clamp(int(std::round(count * share)), 1, count - 1) : 0;
    for (int i = 0; i < wanted; i++)
        picked[size_t(order[size_t(i)])] = 1;
    return picked;
}

Vec2 Tide::dry_spot(Vec2 at) const {
    Cell here = MapGrid::cell_of(at);
    if (!has_cell(here))
        return at;
    Cell cell = first_around(here, 11, [&](Cell c) { return _level->grid->walkable(c) && !has_cell(c); });
    return cell.x < 0 ? at : MapGrid::center(cell);
}

// --- timing

void Tide::run(double delta) {
    if (cells.empty())
        return;
    if (_waits_for_tutorial) {
        Player* hero = host->player;
        if (!hero || !_near_water(hero->position()))
            return;
        _waits_for_tutorial = false;
        _in_tutorial = true;
        _rate = TUTORIAL_RATE;
        _clock = PERIOD - FLOOD - WARN;
    }
    _clock += delta * _rate;
    if (_clock >= PERIOD)
        _clock -= PERIOD;
    if (Phase now = _phase_now(); now != _phase) {
        _phase = now;
        _announce();
    }
    _show_water();
}

Tide::Phase Tide::_phase_now() const {
    if (_clock >= PERIOD - FLOOD)
        return FLOODED;
    return _clock >= PERIOD - FLOOD - WARN ? WARNING : DRY;
}

void Tide::_announce() {
    Player* hero = host->player;
    if (_phase == WARNING) {
        Sfx::play("bell_toll", -6, 0);
        if (_in_tutorial)
            host->hud->show_toast("潮要来了！湿沙上涨潮会淹死，快站到干的地方", 3, WARNED);
        else if (hero && !hero->dead && drowns(MapGrid::cell_of(hero->position())))
            host->hud->show_toast("潮要来了！离开低处", 1.6, WARNED);
        warned.emit();
    } else if (_phase == FLOODED) {
        _rate = 1;
        _bell_delay = 0;
        std::ranges::fill(_dead_came, 0);
        Sfx::play("sluice_open", -8, 0.05);
        flooded.emit();
    } else {
        Sfx::play("water_jet", -12, 0.1);
        ebbed.emit();
        _in_tutorial = false;
    }
}

bool Tide::_near_water(Vec2 at) const {
    Cell here = MapGrid::cell_of(at);
    for (int y = -TUTORIAL_NEAR; y <= TUTORIAL_NEAR; y++)
        for (int x = -TUTORIAL_NEAR; x <= TUTORIAL_NEAR; x++)
            if (drowns(here + Cell{x, y}))
                return true;
    return false;
}

// Postpones the flood. A warning that has already begun is dropped silently, and comes again later.
bool Tide::delay(double seconds) {
    if (_phase == FLOODED || _waits_for_tutorial)
        return false;
    _clock -= seconds;
    _bell_delay += seconds;
    _phase = _phase_now();
    _show_water();
    return true;
}

double Tide::until_flood() const { return _phase == FLOODED ? 0 : (PERIOD - FLOOD - _clock) / _rate; }
double Tide::until_ebb() const { return _phase == FLOODED ? PERIOD - _clock : 0; }

bool Tide::deadly(Vec2 at) const { return (_phase != DRY && drowns(MapGrid::cell_of(at))) || SolePart::deadly(at); }

double Tide::revive_wait(Vec2 at) const { return _phase == DRY || !drowns(MapGrid::cell_of(at)) ? 0 : PERIOD - _clock; }

StatusLine Tide::line() const {
    if (cells.empty() || _waits_for_tutorial)
        return {};
    std::string tail;
    if (_in_tutorial)
        tail += "\n湿沙上涨潮会淹死";
    if (_bell_delay > 0 && _phase != FLOODED)
        tail += text::format("\n钟声：推迟 %d 秒", {int(std::round(_bell_delay))});
    if (!extra.empty())
        tail += "\n" + extra;
    if (_phase == FLOODED)
        return {
            text::format("涨潮 · %d 秒后退%s", {int(std::ceil(until_ebb())), _pontoons.empty() ? "" : " · 浮桥能走"}) +
                tail,
            WATER};
    int left = int(std::ceil(until_flood()));
    if (_phase == WARNING)
        return {text::format("潮要来了！%d", {left}) + tail, WARNED};
    return {text::format("退潮 · %d 秒后涨", {left}) + tail, CALM};
}

// --- drawing

void Tide::_paint() {
    _paint_damp_sand();
    _shallow = add_child(SeaTiles::layer());
    _deep = add_child(SeaTiles::layer());
    auto sea = [this](Cell cell) { return has_cell(cell); };
    for (Cell cell : cells) {
        SeaTiles::lay(_shallow, cell, SeaTiles::SHALLOW, sea);
        SeaTiles::lay(_deep, cell, SeaTiles::DEEP, sea);
    }
    if (_pontoons.empty())
        return;
    for (TileLayer** planks : {&_afloat, &_sunk}) {
        *planks = add_child(new TileLayer);
        (*planks)->atlas = Texture::load("assets/tiles/shared/pontoon.png");
        for (auto& [cell, direction] : _pontoons)
            (*planks)->set(cell, {planks == &_sunk, 0}, direction == 1 ? TileLayer::TRANSPOSE : TileLayer::PLAIN);
    }
}

// Paints damp sand where the hero drowns during a flood, and a little beyond. The sand continues below the open sea, so
// that no dry strip shows between them.
void Tide::_paint_damp_sand() {
    std::unordered_set<Cell> wet, all;
    auto round = [](Cell cell, auto&& visit) {
        for (int y = -1; y <= 1; y++)
            for (int x = -1; x <= 1; x++)
                visit(cell + Cell{x, y});
    };
    for (Cell cell : cells)
        if (drowns(cell))  // below pontoons the sand would look like puddles
            round(cell, [&](Cell near) {
                if (has_cell(near) || !MapGrid::is_ground(_level->grid->at(near)))
                    wet.insert(near);
            });
    for (Cell cell : wet)  // the soft edge of the damp sand reaches up to two cells far
        round(cell, [&](Cell near) { round(near, [&](Cell far) { all.insert(far); }); });
    MapPainter* painter = _level->painter;
    TileLayer* damp = painter->add_child(SeaTiles::layer(0), painter->decals->index());
    damp->material = open_surface::damp(*_level->grid, wet);
    for (Cell cell : all)
        SeaTiles::lay(damp, cell, SeaTiles::DAMP, [](Cell) { return true; });
}

// Shows the water: it rises over the damp sand during the warning, and runs off after the flood.
void Tide::_show_water() {
    double shallow = 0, deep = 0;
    if (_phase == WARNING) {
        double risen = (_clock - (PERIOD - FLOOD - WARN)) / WARN;
        shallow = std::clamp(1.6 * risen, 0.0, 1.0);
        deep = 0.6 * std::clamp((risen - 0.6) / 0.4, 0.0, 1.0);
    } else if (_phase == FLOODED) {
        shallow = 1;
        deep = std::min((PERIOD - _clock) / 0.8, 1.0);
    } else if (_clock >= 0) {
        shallow = std::max(1 - _clock / 1.2, 0.0);
    }
    auto fade = [](TileLayer* layer, double opacity) {
        layer->set_visible(opacity > 0);
        layer->modulate.a = float(opacity);
    };
    fade(_shallow, shallow);
    fade(_deep, deep);
    if (_afloat) {
        _afloat->set_visible(_phase == FLOODED);
        _sunk->set_visible(_phase != FLOODED);
    }
}
