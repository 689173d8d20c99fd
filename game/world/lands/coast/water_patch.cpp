#include "game/world/lands/coast/water_patch.h"

#include "engine/tree/tree.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/ground/map_grid.h"
#include "game/world/lands/coast/sea_tiles.h"

#include <algorithm>

WaterPatch::WaterPatch(std::vector<Cell> all) : cells(std::move(all)), _set(cells.begin(), cells.end()) {
    add_to_group("water_patches");
}

bool WaterPatch::deadly(Vec2 at) const { return (!idle() && has_cell(MapGrid::cell_of(at))) || Ground::deadly(at); }

void WaterPatch::_ready() { _water = add_child(SeaTiles::layer()); }

void WaterPatch::warn(double seconds) {
    _warning = seconds;
    _clock = 0;
    _enter_phase(WARNING);
}

void WaterPatch::drain() {
    if (!idle())
        _enter_phase(IDLE);
    _water->modulate.a = 1;
}

void WaterPatch::_enter_phase(Phase phase) {
    _phase = phase;
    queue_redraw();
    for (Node* node : tree().group_ref("water_patches"_id))
        static_cast<WaterPatch*>(node)->_lay_water();
}

void WaterPatch::_frame(double delta) {
    if (idle())
        return;
    if (!Combat::player || Combat::player->dead)
        return drain();
    _clock += delta;
    if (is_warning()) {
        queue_redraw();
        _water->modulate.a = int(_clock * 8) % 2 ? 0.8f : 0.45f;
        if (_clock >= _warning)
            _flood();
    } else if (_clock >= flood_time) {
        drain();
        Sfx::play("water_jet", -10, 0.1);
    }
}

void WaterPatch::_lay_water() {
    _water->clear();
    if (idle())
        return;
    auto sea = [this](Cell at) {
        return has_cell(at) || std::ranges::any_of(tree().group_ref("water_patches"_id), [&](Node* node) {
                   auto* other = static_cast<WaterPatch*>(node);
                   return other->_phase >= _phase && other->has_cell(at);
               });
    };
    for (Cell cell : cells)
        SeaTiles::lay(_water, cell, is_flooded() ? SeaTiles::DEEP : SeaTiles::SHALLOW, sea);
}

// Draws the warning in the red of other attack warnings.
void WaterPatch::_draw(Canvas& canvas) {
    if (is_warning())
        for (Cell cell : cells)
            canvas.rect({Vec2(cell.x, cell.y) * MapGrid::TILE, {MapGrid::TILE, MapGrid::TILE}},
                        {0.95, 0.14, 0.08, 0.25 + 0.3 * _clock / _warning});
}

void WaterPatch::_flood() {
    _enter_phase(FLOODED);
    _clock = 0;
    _water->modulate.a = 1;
    Vec2 middle;
    for (Cell cell : cells)
        middle += MapGrid::center(cell) / double(cells.size());
    if (!cells.empty())
        FxLib::splash(middle, 1.4);
}
