#pragma once
#include "engine/tree/node.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"
#include "game/world/map/map_place.h"

#include <vector>

class Popups;
class TownNpc;
struct Scene;

// Whatever the hero goes to by a tap, with the talk button or from the big map: people, doors, chests,
// altars, and the workplaces of a town.
class Visits : public Node {
public:
    static constexpr double TALK_RANGE = 44;         // px: talking, opening, entering

    Visits(Scene& scene, Popups& popups) : _scene(scene), _popups(popups) {}
    Signal<Id> door_used;                            // one of those below
    Signal<Id> opened;                               // a workplace, the "waypoint", the "echo_gate", the "altar", a "sealed" chest
    Signal<Id, Id> met;                              // somebody, and the workplace that the talk is about, if any

    void tapped(Vec2 at);                            // px in the world
    void place_picked(Id place);                     // on the big map
    std::vector<MapPlace> town_places() const;       // that it shows
    void talk_pressed();
    void offer_talk(bool free);                      // its button shows what it would do; free: nobody else needs the room
    void talk_to(TownNpc* npc);                      // he greets the hero, then speaks
    void look_ahead() const;                         // reads the pictures of the land behind a door that he nears
    void watch_gate();                               // who walks up the road beyond it leaves the town

private:
    struct Door {
        Id id;                                       // "town_exit", "clear", "side", "back", "town_portal"
        Vec2 pos;
    };
    std::vector<Door> _doors() const;
    Door _nearest_door() const;
    Id _behind(Id door) const;                       // none: a level that still stands
    void _use_door(Id door);

    Id _talk_target() const;
    TownNpc* _nearby_npc() const;
    Vec2 _npc_stand(const TownNpc* npc) const;       // px: where one stands to talk to him
    void _interact_npc(TownNpc* npc);
    void _frame(double delta) override;              // who walks on is followed

    Id _facility_of(Id npc) const;                   // that he keeps here
    Vec2 _facility_pos(Id facility) const;
    Rect _facility_rect(Id facility) const;
    void _on_town_button(Id facility);
    void _reach_facility(Id facility);

    Scene& _scene;
    Popups& _popups;
    Ref<TownNpc> _sought;                            // to whom he walks,
    Vec2 _sought_at = NOWHERE;                       // and where that was when he set out
    bool _beyond_gate = false;
};
