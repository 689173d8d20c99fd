#include "game/world/lands/coast/tide_front.h"

#include "engine/canvas/sprite.h"
#include "engine/canvas/tile_layer.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/sfx.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/coast/drown.h"
#include "game/world/lands/coast/sea_tiles.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"

static constexpr Color FRONT_WARNED{1.0, 0.55, 0.35};
// Images of the stacks. They are used in turn, so that neighbouring stacks mostly look different.
static const char* const LOOKS[] = {"assets/quest/salt_stack_c.png", "assets/quest/salt_stack.png",
                                    "assets/quest/salt_stack_d.png", "assets/quest/salt_stack_b.png"};
static const char* const UNDER_BOSS = "assets/quest/salt_bed.png";

void TideFront::build(Level& level) {
    const MapGrid& grid = *level.grid;
    _rows = grid.size.y;
    _columns = grid.size.x;
    double sweep = (_rows + BAND) / SPEED;
    _period = std::max(LEAST_PERIOD, WARN + sweep + 4);
    _start = _period - sweep - 1;
    _deep = add_child(SeaTiles::layer());
    _foam = add_child(SeaTiles::layer());
    for (size_t i = 0; i < _stacks.size(); i++) {
        Cell stack = _stacks[i];
        auto* heap = add_child(new Sprite);
        heap->texture = Texture::load(grid.boss_pos.finite() && stack == MapGrid::cell_of(grid.boss_pos)
                                          ? UNDER_BOSS
                                          : LOOKS[i % std::size(LOOKS)]);
        heap->flip_h = i / std::size(LOOKS) % 2;
        heap->set_position(Vec2(stack.x + 1, stack.y + 1) * MapGrid::TILE);  // the middle of the stack's four cells
    }
    for (int y = 0; y < _rows; y++)
        for (int x = 0; x < _columns; x++)
            if (Cell cell{x, y}; grid.walkable(cell) && !_safe.contains(cell))
                _ground.insert(cell);
}

TideFront::Phase TideFront::_phase_now() const {
    if (_clock >= _start)
        return _edge() > -BAND ? SWEEPING : DRY;
    return _clock >= _start - WARN ? WARNING : DRY;
}

void TideFront::run(double delta) {
    _clock += delta;
    if (_clock >= _period)
        _clock -= _period;
    if (Phase now = _phase_now(); now != _phase) {
        _phase = now;
        _announce();
    }
    _draw_water();
}

void TideFront::_announce() {
    if (_phase == SWEEPING)
        Sfx::play("sluice_open", -6, 0.05);
    if (_phase != WARNING)
        return;
    Sfx::play("bell_toll", -6, 0);
    Player* hero = host->player;
    if (!hero || hero->dead || _safe.contains(MapGrid::cell_of(hero->position())))
        return;
    host->hud->show_toast("潮头要来了！站上盐垛", 1.8, FRONT_WARNED);
    host->hud->stop_auto_walk();
}

bool TideFront::drowns(Cell cell) const { return _phase == SWEEPING && _ground.contains(cell) && _under(cell.y); }

// If the hero left the level during a warning or a wave, the warning starts anew when he comes back.
void TideFront::_enter() {
    SolePart::_enter();
    if (std::exchange(_phase, DRY) != DRY)
        _clock = _start - WARN;
}

void TideFront::live(double delta, Player* hero) {
    if (_foothold.lost(hero, !drowns(MapGrid::cell_of(hero->position())), delta))
        drown(hero, "tide_front"_id);
}

double TideFront::until_hits(int row) const {
    double wait = _start + (_rows - row - 1) / SPEED - _clock;
    return std::max(wait < 0 ? wait + _period : wait, 0.0);
}

bool TideFront::deadly(Vec2 at) const {
    constexpr double SOON = 1.5;  // s: ground counts as deadly if the wave reaches it sooner
    Cell cell = MapGrid::cell_of(at);
    return drowns(cell) || (_ground.contains(cell) && until_hits(cell.y) < SOON) || GroundPart::deadly(at);
}

double TideFront::revive_wait(Vec2 at) const {
    Cell cell = MapGrid::cell_of(at);
    // s. If the wave reaches the cell in less than SOON, the hero must wait until it arrives, and then for PASSES.
    constexpr double SOON = 2, PASSES = (BAND + 1) / SPEED + 0.3;
    if (drowns(cell))
        return (_edge() + BAND - cell.y) / SPEED + 0.3;
    return _ground.contains(cell) && until_hits(cell.y) < SOON ? until_hits(cell.y) + PASSES : 0;
}

StatusLine TideFront::line() const {
    Player* hero = host->player;
    Cell here = hero ? MapGrid::cell_of(hero->position()) : Cell{};
    if (_safe.contains(here))
        return {"站在盐垛上 · 浪淹不到", {0.85, 0.9, 0.85}};
    double left = until_hits(here.y);
    if (_phase != DRY || left < WARN + 2)
        return {text::format("潮头要来了！%d · 站上盐垛", {int(std::ceil(left))}), FRONT_WARNED};
    return {text::format("潮头 · %d 秒后到", {int(std::ceil(left))}), {0.75, 0.85, 0.8}};
}

// Redraws only when the wave has moved by half a cell. During the warning, foam shows at the map's lower
// edge.
void TideFront::_draw_water() {
    int from = 0, to = 0;
    if (_phase == SWEEPING) {
        from = std::max(int(std::floor(2 * _edge())), 0);
        to = std::min(int(std::ceil(2 * (_edge() + BAND))), 2 * _rows);
    } else if (_phase == WARNING) {
        from = 2 * _rows - 1;
        to = 2 * _rows;
    }
    if (from == _from && to == _to)
        return;
    _from = from;
    _to = to;
    _deep->clear();
    _foam->clear();
    auto dry = [&](Cell quarter) {
        return quarter.y < from || (quarter.y >= to && to < 2 * _rows) ||
               !_ground.contains({quarter.x / 2, quarter.y / 2});
    };
    for (int row = from; row < to; row++)
        for (int x = 0; x < _columns; x++)
            if (_ground.contains({x, row / 2}))
                for (int q : {0, 1}) {
                    bool shallow = row == from || (row == to - 1 && _phase == SWEEPING);
                    SeaTiles::lay_quarter(shallow ? _foam : _deep, {2 * x + q, row},
                                          shallow ? SeaTiles::SHALLOW : SeaTiles::DEEP, dry);
                }
}
