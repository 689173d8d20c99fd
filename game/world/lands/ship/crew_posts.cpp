#include "game/world/lands/ship/crew_posts.h"

#include "game/actors/monsters/monster.h"
#include "game/world/level.h"

void CrewPosts::_set_up() {
    _ship->came.connect(this, [this] { _send_back(false); });
}

void CrewPosts::revived(bool at_spot) {
    if (at_spot)
        _send_back(true);
}

void CrewPosts::_send_back(bool from_everywhere) const {
    for (Node* node : _level->actors->children_now())
        if (auto* monster = dynamic_cast<Monster*>(node); monster && !monster->dead && !monster->is_boss() && monster->aware)
            if (from_everywhere || _ship->deck_of(MapGrid::cell_of(monster->position())) != _ship->deck) {
                monster->interrupt();
                monster->aware = false;
                monster->set_position(_level->grid->nearest_walkable(monster->home));
            }
}
