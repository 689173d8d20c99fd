#pragma once
#include "engine/tree/node.h"

#include <vector>

class GroundLoot;
class Node2D;
class Popups;
class Tips;
struct Item;
struct Scene;

// Picks up loot from the ground: automatically, by a tap on its name, or with the pickup button.
class Pickup : public Node {
public:
    Pickup(Scene& scene, Popups& popups, Tips& tips) : _scene(scene), _popups(popups), _tips(tips) {}
    void tick();  // picks up loot automatically, as the player has chosen in the settings
    void button_pressed();
    void tapped(Node2D* thing);      // the player has tapped the name of `thing`, which is loot or a quest item
    bool has_item_in_reach() const;  // true if an item is in reach of the pickup button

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
    bool _told_bag_full = false;  // the player has been told that the bag is full
};
