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

// Handles the hero's way through the difficulties and down the layers of the abyss: what the death of a boss unlocks
// and gives, and what a lost fight in the abyss costs.
class Descent : public Node {
public:
    static constexpr int FOURTH_ACT = 3;  // index of act 4; only bosses of this act and later ones can give abyss power

    Descent(Scene& scene, Popups& popups, Blessings& blessings)
        : _scene(scene),
          _popups(popups),
          _blessings(blessings) {}
    Signal<double> power_gained;  // emitted with the points of abyss power that the hero has gained
    std::string story_done();     // call it when act 4's last boss has died outside the abyss; returns a message
    // Call it when a boss in the abyss has died; returns a message for the player.
    std::string layer_cleared(int tier, Id boss);

    // Call it when the hero leaves a level for good. In the abyss, this can lose an unfinished boss fight.
    void level_left(Level* level);
    void hero_died();         // call it when the hero has died: records whether he has lost a boss fight in the abyss
    void apply_lost_fight();  // applies the costs of a lost fight, if `hero_died` has recorded one
    // Returns a message that tells what the last lost fight has cost; empty if there is no new one.
    std::string take_message() { return std::exchange(_message, ""); }
    // Warns the player if even the weakest monsters of the region's act are as strong as in an abyss layer that the
    // hero hasn't cleared yet.
    void warn(Id region);

    // Shows how much abyss power the hero has gained. `mult`: share of the full power that he got, less than 1 if he
    // has killed the same boss too often; `seen`: how often he has killed it lately; `head`: text in front of the
    // number.
    static void show_gain(Hud& hud, double points, double mult = 1, int seen = 0, const std::string& head = "");
    static List record_lines();  // the hero's records in the abyss, as lines of a dialogue

private:
    // Returns the boss whose death clears a layer of the abyss; null if there is none.
    static Boss* _boss_of(const Level* where);
    static bool _loses_fight(const Level* where);  // true if the hero loses a fight when he leaves this level now
    void _lose_layer(int tier);

    Scene& _scene;
    Popups& _popups;
    Blessings& _blessings;
    std::string _message;
};
