#include "game/world/lands/cold/hunter_cabin.h"

#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/quests/quests.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/cold_spots.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"
#include "game/world/things/quest_object.h"

static constexpr const char* THAWED = "hunter_cabin_thawed";

void HunterCabin::settle(Level& level, Random&) {
    Cell spot = ColdSpots::last_house(level);
    if (spot.x < 0)
        return;
    Vec2 at = ColdSpots::foot(spot);
    // When the hero has taken the firewood, there is nothing left to do in the cabin.
    bool empty = Quests::item_count("cabin_firewood") > 0 || Quests::done("hunter_cabin");
    _cabin = QuestObject::stand(level.actors, "hunter_cabin", at, empty);
    if (Quests::flag("cabin_thaw"))
        _cabin->set_look(THAWED);

    _fire = new Campfire;
    _fire->statues = 2;
    _fire->at_door = true;
    Frost::current->put_fire(_fire, spot + Cell{2, 1});
    Frost::current->fire_won.connect(this, &HunterCabin::_thaw);
}

void HunterCabin::_thaw(Campfire* fire) {
    if (fire != _fire || Quests::flag("cabin_thaw"))
        return;
    Quests::set_flag("cabin_thaw");
    _cabin->set_look(THAWED);
    Vec2 at = _cabin->position();
    Sfx::play("ice_shatter", -2);
    GameFeel::shake(0.3);
    FxLib::ice_shatter(at - Vec2(0, 18), false, 10);
    FxLib::dust(at - Vec2(0, 6), 8, 14, {0, 0.5});
    Frost::current->say("门上的冰化开了 · 推门进去看看", 2.8, {1.0, 0.75, 0.45});
    host->quest_update();
}
