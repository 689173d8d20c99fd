#pragma once
#include "engine/tree/node.h"

#include <vector>

class GroundLoot;
class Node2D;
class Popups;
class Tips;
struct Item;
struct Scene;

// How what lies on the ground gets to the hero: by itself, by a tap on its name, or with the button.
class Pickup : public Node {
public:
    Pickup(Scene& scene, Popups& popups, Tips& tips) : _scene(scene), _popups(popups), _tips(tips) {}
    void tick();                                     // what comes by itself
    void button_pressed();
    void tapped(Node2D* thing);                      // ground loot or a thing of the story
    bool in_reach() const;                           // something for the button

private:
    void _set_pick_range();
    void _auto_pickup();
    void _auto_pickup_items();
    std::vector<GroundLoot*> _nearby_items(bool automatic = false) const;
    bool _take(const std::vector<GroundLoot*>& items, bool say_full);
    void _pick_item(GroundLoot* loot);

    Scene& _scene;
    Popups& _popups;
    Tips& _tips;
    bool _full_said = false;                         // that the bag is full
};
