#pragma once
#include "engine/values/random.h"

#include <functional>
#include <string>

class DialogBox;
class Monster;
class World;

// What the land offers for a watched video: a boss's second share, the chest that an elite left, a
// refill of potions, the altar's two blessings, more of the abyss's power. Whether a video can be
// had, and how often a day, is Gg's; what it brings is here.
class Offers {
public:
    // The altar's blessings.
    static constexpr double ALTAR_TIME = 900, POWER_TIME = 900;      // s
    static constexpr double ALTAR_EXP = 2, ALTAR_MF = 50;            // times the experience, magic find
    static constexpr double POWER_MULT = 1.1;                        // of damage, life, armor and resistances
    static double altar_left();                      // s
    static double power_left();

    explicit Offers(World* world) : _world(world) {}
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
    void _open_chest();
    void _refill();
    void _bless(Id place);
    void _more_power(double extra);
    void _ask(DialogBox* box, const std::string& who, std::function<void(const std::string&)> pick);
    // Its reward, or a word why there is none.
    void _watch(Id place, const std::string& unfinished, std::function<void()> reward);
    static std::string _blessing(Id place);

    World* _world;
    Random _random;
    std::string _boss_text;                          // of the last offer after a boss
    int _potions = -1;                               // at the last tick
};
