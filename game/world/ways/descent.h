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

// Handles the difficulty tiers and the layers of the abyss: what the death of a boss unlocks and gives, and
// what a lost fight costs.
class Descent : public Node {
public:
    static constexpr int FOURTH_ACT = 3;  // index of act 4; from this act on, bosses in the abyss give abyss power

    Descent(Scene& scene, Popups& popups, Blessings& blessings)
        : _scene(scene),
          _popups(popups),
          _blessings(blessings) {}
    Signal<double> power_gained;  // emitted with the number of points gained
    std::string story_done();     // call it when the last boss of the story has died; returns a message for the player
    // Call it when a boss in the abyss has died; returns a message for the player.
    std::string layer_cleared(int tier, Id boss);

    void level_left(
        Level* level);        // call it when the hero leaves a level: in the abyss an unfinished boss fight is lost
    void hero_died();         // records that the current boss fight is lost; `apply_lost_fight` applies the costs
    void apply_lost_fight();  // applies the costs of the fight that `hero_died` has recorded
    // Message that tells what a lost fight has cost; returned once.
    std::string take_message() { return std::exchange(_message, ""); }
    void warn(Id region);  // warns the player if the region belongs to a deeper layer than this hero has cleared

    // Shows how much abyss power the hero has gained.
    static void show_gain(Hud& hud, double points, double mult = 1, int seen = 0, const std::string& head = "");
    static List record_lines();  // the hero's records in the abyss, as lines for the recorder in town

private:
    static Boss* _boss_of(const Level* where);     // the boss whose death clears the layer; null if there is none
    static bool _loses_fight(const Level* where);  // true if leaving the level now counts as a lost fight
    void _lose_layer(int tier);

    Scene& _scene;
    Popups& _popups;
    Blessings& _blessings;
    std::string _message;
};
