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

// What the land offers for a watched video: a boss's second share, the chest that an elite left, a
// refill of potions, the altar's two blessings, more of the abyss's power. Whether a video can be
// had, and how often a day, is Gg's; what it brings is here.
class Offers : public Node {
public:
    Offers(Scene& scene, Popups& popups, Blessings& blessings, Spoils& spoils)
        : _scene(scene), _popups(popups), _blessings(blessings), _spoils(spoils) {}
    void boss_fell(const Monster* boss);
    void elite_fell(const Monster* elite);           // sometimes a sealed chest stays behind
    void open_sealed();
    void open_altar();
    void power_gained(double points);
    void tick();                                     // potions that run low
    void apply_settings();                           // takes back what the player doesn't want to see

private:
    void _boss_choice(const std::string& boss);
    void _boss_share();
    void _boss_pity();
    void _open_chest(SealedChest* chest);
    void _refill();
    void _bless(Id place);
    void _more_power(double extra);
    void _ask(DialogBox* box, const std::string& who);
    // Its reward, or a word why there is none.
    void _watch(Id place, const std::string& unfinished, std::function<void()> reward);
    static std::string _blessing(Id place);

    Scene& _scene;
    Popups& _popups;
    Blessings& _blessings;
    Spoils& _spoils;
    std::string _boss_text;                          // of the last offer after a boss
    int _potions = -1;                               // at the last tick
};
