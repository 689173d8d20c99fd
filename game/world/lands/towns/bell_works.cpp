#include "game/world/lands/towns/bell_works.h"

#include "game/ground/light_source.h"
#include "game/quests/quests.h"
#include "game/world/level.h"
#include "game/world/things/standing_sprite.h"

static constexpr Cell STAND{29, 18}, KILN{33, 18};

void BellWorks::build(Level& level) {
    _stand = level.actors->add_child(new StandingSprite("assets/quest/bell_frame.png", MapGrid::center(STAND)));
    _kiln = level.actors->add_child(new StandingSprite("assets/quest/bell_kiln.png", MapGrid::center(KILN)));
    _bell = _stand->add_child(new StandingSprite("assets/quest/great_bell.png", {0, -14}));
    LightSource::attach(_kiln, {1.0, 0.6, 0.28}, 90, 0.8, 0.15, {0, -12});
    story_changed();
}

void BellWorks::story_changed() {
    bool hung = Quests::flag("bell_part_2");
    _stand->set_visible(Quests::flag("bell_part_0"));
    _kiln->set_visible(Quests::flag("bell_part_1") && !hung);
    _bell->set_visible(hung);
    _swings = hung && Quests::done("walk_in");
}

void BellWorks::_frame(double delta) {
    if (!_swings)
        return;
    _clock += delta;
    _bell->set_rotation(0.05 * std::sin(1.4 * _clock));
}
