#include "game/world/lands/cold/shelter_room.h"

#include "engine/canvas/sprite.h"
#include "engine/tree/tree.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/defs/region_defs.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/coast/cabin.h"
#include "game/world/lands/cold/blizzard.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/lands/cold/snowfall.h"
#include "game/world/level.h"

void ShelterRoom::settle(Level& level, Random&) {
    MapGrid& grid = *level.grid;
    List room = RegionDefs::get_def(level.region).list("shelter_room");  // cells: x, y, width, height
    Cell low{room[0].whole(), room[1].whole()}, high = low + Cell{room[2].whole() - 1, room[3].whole() - 1};
    Cabin::Ground ground;
    for (const MapMarker& marker : grid.markers)
        if (marker.type == "Door"_id)
            ground.door = marker.cell;
    for (int y = low.y; y <= high.y; y++)
        for (int x = low.x; x <= high.x; x++) {
            Cell cell{x, y};
            if (cell == ground.door)
                continue;
            bool wall = x == low.x || x == high.x || y == low.y || y == high.y;
            (wall ? ground.walls : ground.inside).push_back(cell);
            if (wall)
                grid.block(cell);
        }
    auto* cabin = new Cabin(ground, "assets/tiles/shared/shelter.png");
    level.add_after(cabin, this);
    // The image is higher than the room, because it also shows the upper wall.
    auto* inside = cabin->add_child(new Sprite("assets/tiles/shared/shelter_room.png"));
    inside->centered = false;
    inside->set_position(Vec2(low.x, high.y + 1) * MapGrid::TILE - Vec2(0, inside->texture.height()));
    Frost::current->snow->roof = {Vec2(room[0].num(), room[1].num()) * MapGrid::TILE,
                                  Vec2(room[2].num(), room[3].num()) * MapGrid::TILE};
}

void ShelterRoom::thaw() {
    for (Node* hearth : tree().group("shelter_hearth"))
        static_cast<Campfire*>(hearth)->light_up();
    Sfx::play("fire_burst", -2);
    GameFeel::flash({1.0, 0.8, 0.55}, 0.4);
    double wait = 0;
    for (Node* node : tree().group("shelter_frozen")) {
        after(wait, [sitter = Ref<Node2D>(static_cast<Node2D*>(node))] {
            if (!sitter)
                return;
            FxLib::dust(sitter->position() - Vec2(0, 10), 8, 10, {0, -0.5});
            FxLib::glow(sitter->position() - Vec2(0, 10), 14, {0.9, 0.95, 1.0});
            sitter->queue_free();
        });
        wait += 0.15;
    }
    if (Blizzard* storm = Blizzard::current) {
        storm->rest(0);
        storm->off = true;
        Frost::current->snow->rain = true;
    }
}
