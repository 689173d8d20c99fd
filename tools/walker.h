#pragma once
#include "engine/values/geometry.h"

#include <string>

class World;

// Hands and feet of somebody whom nothing harms: he goes somewhere, fells whoever is there, passes doors
// and hears people out. What stopped him is given back; empty: nothing.
struct Walker {
    static World* world;                                   // set before all else
    static bool on_foot;                                   // he walks, where he otherwise stands at once
    static bool by_story;                                  // then the golden arrow of a town must lead him on
    static bool tells;                                     // of the maps that he has cleared

    static void log(const std::string& what);
    static void stand(Vec2 at);                            // never where the sea comes
    static void slay();
    static bool listen();                                  // until nobody speaks any more; closes what somebody showed him
    static bool press(const std::string& button);

    static std::string get_to(Vec2 there);
    static std::string hold_fire(Vec2 near);               // lights the nearest that isn't his yet, and stays until it is
    static std::string visit(Vec2 there);                  // walks up to something and sees what comes of it
    static std::string pass(Vec2 door);                    // a finger on a door, a portal or the way out, from beside it
    static std::string go_on();                            // as the first line says: through the map, and out by its portal
    static std::string arrow_misleads(Vec2 there);         // in a town the golden arrow leads where the first line does

    static std::string cast_portal();
    static std::string go_home_and_back();                 // by the town portal
    static std::string travel();                           // the waypoints are open, with the place chosen
};
