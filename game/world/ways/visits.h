#pragma once
#include "engine/tree/node.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"
#include "game/world/map/map_place.h"

#include <vector>

class Popups;
class TownNpc;
struct Scene;

// Lets the hero walk to people and objects and use them: doors, chests, altars, and the workplaces of a town.
// The player chooses them by a tap in the world, with the talk button or on the big map.
class Visits : public Node {
public:
    static constexpr double TALK_RANGE = 44;  // px within which the hero can talk to a person or use an object

    Visits(Scene& scene, Popups& popups) : _scene(scene), _popups(popups) {}
    Signal<Id> door_used;        // emitted with a `Door::id` when the hero goes through that door
    Signal<Id> facility_opened;  // emitted with a workplace, "waypoint", "echo_gate", "altar" or "sealed"
    Signal<Id, Id>
        talk_started;  // emitted when a talk begins: the person, and the workplace that it is about (may be empty)

    void tapped(Vec2 at);                       // `at`: px in the world
    void place_picked(Id place);                // the player has chosen a place on the big map
    std::vector<MapPlace> town_places() const;  // places that the big map shows
    void talk_pressed();
    // Shows or hides the talk button. `free`: false if another button needs its place.
    void update_talk_button(bool free);
    void talk_to(TownNpc* npc);        // the person greets the hero, then the talk begins
    void preload_next_region() const;  // preloads the region behind a door that the hero approaches
    void check_town_gate();            // makes the hero leave the town when he walks out through its gate

private:
    struct Door {
        Id id;  // "town_exit", "clear", "side", "back", "town_portal"
        Vec2 pos;
    };
    std::vector<Door> _doors() const;
    Door _nearest_door() const;
    Id _region_behind(Id door) const;  // region to which the door leads; empty if it leads to a parked level
    void _use_door(Id door);

    Id _talk_target() const;
    TownNpc* _nearby_npc() const;
    Vec2 _npc_stand(const TownNpc* npc) const;  // px: where the hero stands to talk to this person
    void _interact_npc(TownNpc* npc);
    void _frame(double delta) override;  // corrects the hero's path if the person to whom he is walking moves

    Id _facility_of(Id npc) const;  // the workplace that this person runs in this town; may be empty
    Vec2 _facility_pos(Id facility) const;
    Rect _facility_rect(Id facility) const;
    void _on_town_button(Id facility);
    void _reach_facility(Id facility);

    Scene& _scene;
    Popups& _popups;
    Ref<TownNpc> _walking_to;       // person to whom the hero is walking
    Vec2 _walk_target = NOWHERE;    // px; target of the hero's walk to that person
    bool _was_beyond_gate = false;  // the hero was outside the town's gate at the last check
};
