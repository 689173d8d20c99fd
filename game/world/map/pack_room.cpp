#include "game/world/map/pack_room.h"

#include "game/actors/monsters/monster.h"
#include "game/ground/map_grid.h"
#include "game/world/map/approach.h"

#include <algorithm>

void PackRoom::spread_out(const std::vector<Monster*>& pack, const MapGrid& grid) {
    constexpr int STEPS = 60;
    constexpr double SEEN = 0.75;  // share of a monster's width and height that it needs on each side
    constexpr double NEAR = 12 * MapGrid::TILE;
    constexpr double FARTHEST = MapGrid::TILE / 2;  // px: longest step; a longer one could pass through a wall
    struct Body {
        Vec2 at, room;
    };
    auto body = [](const Monster* monster) {
        return Body{monster->position(), Vec2(monster->span, monster->body_height) * SEEN};
    };
    std::vector<Body> all;  // the pack, then the monsters near it
    for (const Monster* monster : pack)
        all.push_back(body(monster));
    for (Actor* other : Combat::enemies())
        if (!pack.empty() && other->position().distance_to(pack[0]->position()) < NEAR &&
            !std::ranges::count(pack, other))
            all.push_back(body(static_cast<Monster*>(other)));
    auto quiet = [&grid](Vec2 at) { return std::min<double>(at.distance_to(grid.start), Approach::QUIET); };
    for (int step = 0; step < STEPS; step++)
        for (size_t i = 0; i < pack.size(); i++) {
            Vec2 push;
            for (const Body& other : all) {
                Vec2 room = all[i].room + other.room, away = (all[i].at - other.at) / room;
                double distance = away.length();  // below 1, the two are too close
                if (distance > 0 && distance < 1)
                    push += away / distance * (1 - distance) * room * 0.5;
            }
            push *= std::min(1.0, FARTHEST / std::max(push.length(), 1.0));
            // If a wall is in the way, moves along one axis only.
            for (Vec2 way : {push, Vec2(push.x, 0), Vec2(0, push.y)})
                if (Vec2 there = all[i].at + way; grid.walkable_at(there) && quiet(there) >= quiet(all[i].at)) {
                    all[i].at = there;
                    break;
                }
        }
    for (size_t i = 0; i < pack.size(); i++) {
        pack[i]->set_position(all[i].at);
        pack[i]->home = all[i].at;
    }
}
