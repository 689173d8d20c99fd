#pragma once
#include "engine/tree/node.h"
#include "engine/values/value.h"

#include <string>

class Blessings;
class Boss;
class Hud;
class Level;
class Popups;
struct Scene;

// The way down, from one difficulty to the next and then layer by layer into the abyss: what a boss's
// death opens and pays, and what a lost fight costs.
class Descent : public Node {
public:
    static constexpr int FOURTH_ACT = 3;                       // from here bosses give their power

    Descent(Scene& scene, Popups& popups, Blessings& blessings) : _scene(scene), _popups(popups), _blessings(blessings) {}
    Signal<double> power_gained;                               // points
    std::string story_done();                                  // its last boss fell; the words for his news
    std::string layer_cleared(int tier, Id boss);              // likewise

    void leave(Level* level);                                  // a fight that was begun there and not won is lost
    void hero_died();                                          // it is lost once he goes away,
    void settle();                                             // now
    std::string take_note() { return std::exchange(_note, ""); }      // what that cost, to be told when he arrives
    void warn(Id region);                                      // of a land that is deeper than he has ever been

    static void show_gain(Hud& hud, double points, double mult = 1, int seen = 0, const std::string& head = "");      // of power
    static List record_lines();                                // on the recorder's slate

private:
    static Boss* _boss_of(const Level* where);                 // whose death counts, if there is one
    static bool _counts(const Level* where);                   // leaving it now costs something
    void _fail_at(int tier);

    Scene& _scene;
    Popups& _popups;
    Blessings& _blessings;
    std::string _note;
};
