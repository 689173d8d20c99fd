#pragma once
#include "engine/values/geometry.h"

#include <string>

class World;

// Moves an invulnerable hero for tests: to places, through doors, up to people, killing the
// monsters there. Functions that return a string return what stopped him, or "" if nothing did.
struct Walker {
    static World* world;   // must be set first
    static bool on_foot;   // he walks instead of being placed there
    static bool by_story;  // he follows the main story, so the golden arrow of a town must show the way
    static bool tells;     // prints each map that he has cleared

    static void log(const std::string& what);
    static void stand(Vec2 at);  // never where the sea can come
    static void slay();
    static bool listen();  // reads dialogues to the end and closes other popups; returns false if one stays open
    static bool press(const std::string& button);

    static std::string get_to(Vec2 there);
    static std::string hold_fire(Vec2 near);  // lights the nearest fire that isn't his yet, and stays until it is
    static std::string visit(Vec2 there);     // walks up to something and waits for what happens
    static std::string pass(Vec2 door);       // taps a door, a portal or an exit from beside it
    static std::string go_on();               // does what the tracker says: clears the map and leaves by its portal
    // In a town, checks that the golden arrow leads where the tracker does.
    static std::string arrow_misleads(Vec2 there);

    static std::string cast_portal();
    static std::string go_home_and_back();  // by the town portal
    static std::string travel();            // takes the selected waypoint of the open list
};
