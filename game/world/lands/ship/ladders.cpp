#include "game/world/lands/ship/ladders.h"

#include "engine/canvas/sprite.h"
#include "engine/tree/tree.h"
#include "game/actors/player/player.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/land_host.h"
#include "game/world/lands/ship/ship_things.h"
#include "game/world/level.h"

void Ladders::_set_up() {
    const CurseMap& map = *_ship->map;
    for (char digit = '1'; digit <= '9'; digit++)
        if (const std::vector<Cell>& ends = map.all(digit); ends.size() == 2)
            for (size_t i : {0, 1}) {
                Sprite* sprite = ShipThing::put(ShipThing::ladder_end(map, digit, ends[i]), ends[i], _level->actors);
                sprite->add_to_group("map_marks");
                sprite->set_mark("mark_color", List{0.82, 0.68, 0.45});
                _ends.push_back({digit, ends[i], ends[1 - i], sprite});
            }
}

Sprite* Ladders::end(char digit, Deck deck) const {
    for (const End& end : _ends)
        if (end.digit == digit && _ship->deck_of(end.cell) == deck)
            return end.sprite;
    return nullptr;
}

void Ladders::shut(char digit, const std::string& why) { _shut[digit] = why; }

int Ladders::_end_at(Vec2 point) const {
    for (size_t i = 0; i < _ends.size(); i++)
        if (MapGrid::center(_ends[i].cell).distance_to(point) < STEP_R)
            return int(i);
    return -1;
}

// Chooses what the golden arrow points at: the goals on the hero's deck or, if there are none, the first ladder on the
// way to the nearest deck with a goal. Goals are the members of the group "ship_goals"; the arrow points at the group
// "quest_targets".
void Ladders::_update_arrow() {
    std::map<Deck, std::vector<Node*>> goals;
    for (Node* goal : tree().group_ref("ship_goals"_id)) {
        goal->leave_group("quest_targets");
        if (!goal->is_freeing())
            goals[_ship->deck_of(MapGrid::cell_of(static_cast<Node2D*>(goal)->position()))].push_back(goal);
    }
    for (const End& end : _ends)
        end.sprite->leave_group("quest_targets");

    // A deck that the hero can reach, and the ladder that he must take first; null for the deck on which he is.
    struct Way {
        Deck to;
        Sprite* first;
    };
    std::vector<Way> ways{{_ship->deck, nullptr}};
    for (size_t i = 0; i < ways.size(); i++) {
        auto [deck, first] = ways[i];
        if (goals.contains(deck)) {
            for (Node* target : first ? std::vector<Node*>{first} : goals[deck])
                target->add_to_group("quest_targets");
            return;
        }
        for (const End& end : _ends) {
            Deck next = _ship->deck_of(end.to);
            bool known = std::ranges::any_of(ways, [next](const Way& way) { return way.to == next; });
            if (_ship->deck_of(end.cell) == deck && !known)
                ways.push_back({next, first ? first : end.sprite});
        }
    }
}

void Ladders::live(double, Player* hero) {
    _update_arrow();
    int at = _end_at(hero->position());
    if (at == _current_end || !hero->on_foot())
        return;
    _current_end = at;
    if (at < 0)
        return;
    const End& end = _ends[size_t(at)];
    if (_shut.contains(end.digit))
        tried.emit(end.digit);
    if (auto shut = _shut.find(end.digit); shut != _shut.end())
        return _say(shut->second);
    host->hud->stop_auto_walk();
    Vec2 to = MapGrid::center(_ship->map->landing(end.to));
    host->move_party(to);
    _current_end = _end_at(to);
    FxLib::dust_ring(to, 10, 16, 50);
    Sfx::play("leap_land"_id, -8, 0.1);
}
