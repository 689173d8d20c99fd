#include "game/world/lands/stages/plague_land.h"

#include "game/actors/player/player.h"
#include "game/fx/chance.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/strips/fx_sheet.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/land_host.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/level.h"

static constexpr Color HAZE{0.3, 0.75, 0.1};
static constexpr double THICKEST = 0.14;
static constexpr Vec2 CLOUDS_SEEN{330, 190};  // px around the hero within which pools bubble

void PlagueLand::_enter() {
    SolePart::_enter();
    if (!host)
        return;
    _air = host->hud->add_child(new ColorBox(Color(HAZE, 0)), 0);
    _air->fill_parent();
    _air->filter = Control::IGNORE;
}

void PlagueLand::_exit() {
    SolePart::_exit();
    if (_air)
        _air->queue_free();
}

void PlagueLand::build(Level& level) {
    double tile = level.stage->map.num("tile"_id, 32);
    for (const Value& cell : level.stage->map.list("water"_id))
        _water.push_back(Vec2(cell.list()[0].num() + 0.5, cell.list()[1].num() + 0.5) * tile);
}

void PlagueLand::_frame(double delta) {
    double before = _level;
    _level = move_toward(_level, _wanted, (_wanted > _level ? 2.5 : 1.2) * delta);
    if (!_air || before == _level)
        return;
    _air->color = Color(HAZE, THICKEST * _level);
    _air->queue_redraw();
}

void PlagueLand::live(double delta, Player* hero) {
    bool bubbles = (_bubble -= delta) <= 0, steams = (_mist -= delta) <= 0;
    if (!bubbles && !steams)
        return;
    std::vector<Vec2> near;
    for (Vec2 at : _water)
        if (Vec2 away = (at - hero->position()).abs(); away.x < CLOUDS_SEEN.x && away.y < CLOUDS_SEEN.y)
            near.push_back(at);
    auto somewhere = [&near] {
        return near[size_t(chance::from(0, double(near.size()) - 0.001))] +
               Vec2(chance::from(-12, 12), chance::from(-12, 12));
    };
    if (bubbles) {
        _bubble = 0.09;
        if (!near.empty())
            FxSheet::spawn(Texture::load("assets/tiles/plague_land/bubble.png"), 4, somewhere(), true,
                           chance::from(5, 8), false)
                ->flip_x = chance::coin();
    }
    if (steams) {
        _mist = chance::from(0.8, 1.6);
        if (!near.empty() && FxAtmos::spare())
            FxAtmos::mist(somewhere(), 16, 2, FxAtmos::HAZE["toxic"_id]);
    }
}
