#pragma once
#include "engine/tree/node.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"
#include "game/world/map/map_place.h"

#include <vector>

class Popups;
class TownNpc;
struct Scene;

// Lets the hero walk to people and objects and use them. Such objects are doors, sealed chests, the altar, and the
// workplaces of a town, such as the merchant's shop. The player chooses them by a tap in the world, with the talk
// button or on the big map.
class Visits : public Node {
public:
    static constexpr double TALK_RANGE = 44;  // px within which the hero can talk to a person or use an object

    Visits(Scene& scene, Popups& popups) : _scene(scene), _popups(popups) {}
    Signal<Id> door_used;        // emitted with a `Door::id` when the hero goes through that door
    Signal<Id> facility_opened;  // emitted with the id of a workplace, or "waypoint", "echo_gate", "altar" or "sealed"
    // Emitted when a talk begins, with the person and the workplace that the talk is about. The workplace may be empty.
    Signal<Id, Id> talk_started;

    void tapped(Vec2 at);                       // the player has tapped the world at that position, px
    void place_picked(Id place);                // sends the hero to a place that the player has chosen on the big map
    std::vector<MapPlace> town_places() const;  // people and objects of this town, for the big map
    void talk_pressed();
    // Shows the talk button if the hero is near a person to talk to or something to use, otherwise hides it. `free`:
    // false if another button needs the place of the talk button.
    void update_talk_button(bool free);
    void talk_to(TownNpc* npc);        // the person greets the hero, and the talk begins
    void preload_next_region() const;  // loads the images of the region behind the door that the hero approaches
    void check_town_gate();            // lets the hero leave the town when he has walked out through its gate

private:
    struct Door {
        Id id;  // "town_exit", "clear", "side", "back", "town_portal"
        Vec2 pos;
    };
    std::vector<Door> _doors() const;
    Door _nearest_door() const;
    // Region to which the door leads. Empty for "back" and "town_portal", and for the exit of a town whose act has no
    // uncleared map.
    Id _region_behind(Id door) const;
    void _use_door(Id door);

    Id _talk_target() const;
    TownNpc* _nearby_npc() const;
    Vec2 _npc_stand(const TownNpc* npc) const;  // px: position for the hero to talk to this person
    void _interact_npc(TownNpc* npc);
    void _frame(double delta) override;  // corrects or ends the hero's path to a person who has moved or left

    Id _facility_of(Id npc) const;  // workplace that this person runs in this town; empty if there is none
    Vec2 _facility_pos(Id facility) const;
    Rect _facility_rect(Id facility) const;
    void _on_town_button(Id facility);
    void _reach_facility(Id facility);

    Scene& _scene;
    Popups& _popups;
    Ref<TownNpc> _walking_to;       // person to whom the hero is walking
    Vec2 _walk_target = NOWHERE;    // px: end of the hero's path to that person
    bool _was_beyond_gate = false;  // the hero was outside the town's gate at the last check
};
