#include "game/world/lands/towns/bellows_works.h"

#include "game/fx/fx_art.h"
#include "game/fx/strips/fx_sheet.h"
#include "game/ground/light_source.h"
#include "game/quests/quests.h"
#include "game/world/lands/towns/steam_vent.h"
#include "game/world/level.h"
#include "game/world/things/standing_sprite.h"

namespace {

constexpr Cell BELLOWS{18, 10}, CAGE{16, 5}, PIPE_FROM{19, 9}, PIPE_TO{42, 9};
constexpr Cell PIPE_VENTS[] = {{30, 9}, {42, 9}};
constexpr Cell WARM_VENTS[] = {{15, 12}, {36, 15}, {10, 24}};
constexpr Cell FIRES[] = {{20, 16}, {29, 14}, {6, 12}, {40, 13}, {16, 22}, {30, 22}};
// px that the lift cage moves up and down from its middle position; s between two images of the bellows.
constexpr double SWING = 70, PUMP = 0.4;

std::string works_picture(const char* name) { return std::string("assets/quest/") + name + ".png"; }

}  // namespace

void BellowsWorks::build(Level& level) {
    _ground = level.actors;
    _bellows = _ground->add_child(new StandingSprite(works_picture("bellows_frame"), MapGrid::center(BELLOWS)));
    _cage = _ground->add_child(new StandingSprite(works_picture("lift_cage"), MapGrid::center(CAGE)));
    story_changed();
}

void BellowsWorks::story_changed() {
    _bellows->set_visible(Quests::flag("bellows_0"));
    _has_chain = Quests::flag("bellows_2");
    _has_flywheel = Quests::flag("bellows_3");
    if (Quests::flag("bellows_1") && !std::exchange(_has_pipe, true))
        for (Cell cell : PIPE_VENTS) {
            auto* vent = new SteamVent;
            vent->set_position(MapGrid::center(cell) - Vec2(0, 12));
            _ground->add_child(vent);
        }
    if (Quests::done("furnace_lord") && _heated != int(_has_flywheel))
        _heat(_has_flywheel);
    queue_redraw();
}

void BellowsWorks::_heat(bool works) {
    _heated = works;
    for (Node2D* fire : _fires)
        if (fire)
            fire->queue_free();
    _fires.clear();
    if (works)
        for (Cell cell : WARM_VENTS) {
            auto* vent = new SteamVent;
            vent->set_position(MapGrid::center(cell));
            LightSource::attach(vent, {1.0, 0.82, 0.62}, 60, 0.5, 0.05);
            _fires.push_back(_ground->add_child(vent));
        }
    else
        for (Cell cell : FIRES) {
            auto* fire = _ground->add_child(new StandingSprite(works_picture("firewood"), MapGrid::center(cell)));
            LightSource::attach(fire, {1.0, 0.62, 0.3}, 70, 0.75, 0.15, {0, -8});
            FxArt::flame(fire, {0, 2}, "fire");
            _fires.push_back(fire);
        }
}

void BellowsWorks::_frame(double delta) {
    _clock += delta;
    if (_has_flywheel)
        _bellows->set_image(works_picture(int(_clock / PUMP) % 2 ? "bellows_frame" : "bellows_frame_on"));
    if (_has_chain) {
        _cage->set_position(MapGrid::center(CAGE) + Vec2(0, SWING * std::sin(0.6 * _clock)));
        queue_redraw();
    }
}

// Draws the cable of the lift cage, and the pipe through the town.
void BellowsWorks::_draw(Canvas& canvas) {
    double x = MapGrid::center(CAGE).x;
    canvas.rect({x - 1, 0, 2, std::max(_cage->position().y - 36, 0.f)}, {0.3, 0.3, 0.34});
    if (!_has_pipe)
        return;
    Texture pipe = Texture::load(works_picture("steam_pipe"));
    Vec2 from = MapGrid::center(PIPE_FROM) - Vec2(0, 10);
    for (double at = from.x, end = MapGrid::center(PIPE_TO).x; at < end; at += 24) {
        double wide = std::min(24.0, end - at);
        canvas.region(pipe, {at, from.y, wide, 12}, {0, 0, wide, 12});
    }
}
