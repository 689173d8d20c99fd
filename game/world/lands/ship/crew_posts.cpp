#include "game/world/lands/ship/crew_posts.h"

#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"

#include <algorithm>

static constexpr double AT_POST = 64;  // px from its post within which a monster may stay

void CrewPosts::_set_up() {
    _ship->deck_entered.connect(this, [this] { _send_back(); });
}

// Sends the monsters back to their posts. Those that could see the lantern from there get a new post at the far end of
// the deck first.
void CrewPosts::revived(bool at_spot) {
    if (!at_spot || _ship->phase >= ShipCurse::ESCAPE)  // `Escape` and `SoulLanterns` reset their own monsters
        return;
    Vec2 lantern = host->player->position();
    std::vector<Cell> deck = _ship->ground(_ship->deck_of(MapGrid::cell_of(lantern)));
    Cell end =
        *std::ranges::max_element(deck, {}, [&](Cell cell) { return MapGrid::center(cell).distance_to(lantern); });
    for (Monster* one : _crew())
        if (one->home.distance_to(lantern) < one->aggro + AT_POST)
            one->home = MapGrid::center(end);
    _send_back(true);
}

std::vector<Monster*> CrewPosts::_crew() const {
    std::vector<Monster*> crew;
    for (Node* node : _level->actors->children_copy())
        if (auto* monster = dynamic_cast<Monster*>(node); monster && !monster->dead && !monster->is_boss())
            crew.push_back(monster);
    return crew;
}

// Moves monsters that have left their posts back to them.
void CrewPosts::_send_back(bool from_everywhere) const {
    for (Monster* one : _crew())
        if (one->position().distance_to(one->home) > AT_POST)
            if (from_everywhere || _ship->deck_of(MapGrid::cell_of(one->position())) != _ship->deck) {
                one->interrupt();
                one->consume_burn();  // otherwise its burn would make it notice the hero again
                one->aware = false;
                one->set_position(_level->grid->nearest_walkable(one->home));
            }
}
