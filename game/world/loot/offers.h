#pragma once
#include "engine/tree/node.h"

#include <functional>
#include <string>

class Blessings;
class DialogBox;
class Monster;
class Popups;
class SealedChest;
class Spoils;
struct Scene;

// Offers the player rewards for watching a video: an extra reward for a boss, the chest that an elite monster has left
// behind, a refill of potions, the altar's two blessings, or more abyss power. `Gg` decides whether a video is
// available. This class makes the offer and gives the reward.
class Offers : public Node {
public:
    Offers(Scene& scene, Popups& popups, Blessings& blessings, Spoils& spoils)
        : _scene(scene),
          _popups(popups),
          _blessings(blessings),
          _spoils(spoils) {}
    void boss_died(const Monster* boss);
    void elite_died(const Monster* elite);  // sometimes leaves a sealed chest behind
    void open_sealed();
    void open_altar();
    void power_gained(double points);
    void tick();            // offers a refill when the hero drinks and is then short of potions
    void apply_settings();  // removes offers that the player has turned off

private:
    enum Kind : uint8_t { BOSS, POTIONS };  // offers that share a row of the HUD, so that only the latest is shown
    void _offer(Kind kind, const std::string& text, double seconds, std::function<void()> on_tap);
    bool _is_offered(Kind kind) const;  // true while the HUD holds this offer, even if it doesn't show it yet
    void _boss_choice(const std::string& boss);
    void _boss_share();
    void _boss_pity();
    void _open_chest(SealedChest* chest);
    void _refill();
    void _bless(Id place);
    void _more_power(double extra);
    void _open_dialog(DialogBox* box, const std::string& who);
    // Plays a video. If the player watches it to the end, calls `reward` and saves the hero. If he doesn't, or if
    // another video is being played, shows `unfinished`, a text such as "没有补药水". `place`: id of the offer in `Gg`.
    void _watch(Id place, const std::string& unfinished, std::function<void()> reward);
    static std::string _blessing(Id place);

    Scene& _scene;
    Popups& _popups;
    Blessings& _blessings;
    Spoils& _spoils;
    Kind _latest = BOSS;     // kind of the last offer made by `_offer`
    std::string _boss_text;  // text of the last offer for a boss
    int _potions = -1;       // number of potions at the last tick; -1: unknown
};
