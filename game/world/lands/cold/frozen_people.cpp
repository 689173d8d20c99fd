#include "game/world/lands/cold/frozen_people.h"

#include "engine/values/text.h"
#include "game/core/sfx.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/fx/fx_lib.h"
#include "game/ground/breakable.h"
#include "game/quests/quests.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/cold_spots.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"
#include "game/world/map/rings.h"
#include "game/world/popups.h"
#include "game/world/things/prop_sprite.h"
#include "game/world/things/quest_object.h"

static std::string freed(size_t person) { return "ice_saved_" + std::to_string(person); }

void FrozenPeople::settle(Level& level, Random&) {
    std::vector<Cell> way = ColdSpots::route_blocks(*level.grid);
    for (int place : ColdSpots::spread(int(way.size()), RegionDefs::get_def(level.region).whole("ice_people")))
        _place(level, ColdSpots::middle(way[size_t(place)]));
    Frost::current->fire_won.connect(this, &FrozenPeople::_free);
}

void FrozenPeople::_place(Level& level, Cell near) {
    MapGrid& grid = *level.grid;
    auto taken = [&level](Vec2 at) {  // true if an object stands there, which would stick in the ice
        return std::ranges::any_of(level.actors->children(), [at](Node* node) {
            return (dynamic_cast<Breakable*>(node) || dynamic_cast<PropSprite*>(node)) &&
                   static_cast<Node2D*>(node)->position().distance_to(at) < MapGrid::TILE;
        });
    };
    Cell spot = first_around(near, 5, [&](Cell cell) {
        return ColdSpots::open(grid, cell - Cell{2, 1}, cell + Cell{2, 1}) &&
               !taken(MapGrid::center(cell) + Vec2(0, 10));
    });
    if (spot.x < 0)
        spot = ColdSpots::roomy_near(grid, near, 10);
    if (spot.x < 0)
        return;
    grid.block(spot);
    Vec2 at = MapGrid::center(spot) + Vec2(0, 10);
    Frost::current->houses.push_back(at);
    Cell cell = ColdSpots::roomy_near(grid, spot + Cell{2, 0}, 4);
    auto* fire = new Campfire;
    fire->statues = 2;
    fire->takers_left = 1 + int(_people.size());
    Frost::current->put_fire(fire, cell.x < 0 ? spot + Cell{0, 2} : cell);
    _people.push_back({fire, QuestObject::stand(level.actors, "ice_person", at, Quests::flag(freed(_people.size())))});
}

void FrozenPeople::_free(Campfire* fire) {
    for (size_t i = 0; i < _people.size(); i++) {
        if (_people[i].fire != fire || Quests::flag(freed(i)))
            continue;
        Quests::set_flag(freed(i));
        Quests::add_item("ice_saved");
        QuestObject* body = _people[i].body;
        body->use();
        Sfx::play("ice_shatter", -2);
        FxLib::ice_shatter(body->position() - Vec2(0, 18), false, 10);
        FxLib::dust(body->position() - Vec2(0, 10), 10, 12, {0, -0.5});
        int count = Quests::item_count("ice_saved");
        if (i + 1 == _people.size()) {
            Quests::set_flag("ice_brother");
            host->popups->open_dialog_when_free("冰里的年轻人", "赶骡子的", QuestDefs::ICE_BROTHER(),
                                                {0.36, 0.42, 0.5});
            Frost::current->say(text::format("冰化开了 · 他说完话，化成一阵雪散了（%d/5）", {count}), 3,
                                {0.75, 0.88, 1.0});
        } else {
            Frost::current->say(text::format("冰化开了 · 他还活着，自己往山下的驿站走了（%d/5）", {count}), 3,
                                {1.0, 0.75, 0.45});
        }
        host->quest_update();
    }
}
