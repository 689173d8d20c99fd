#pragma once
class Actor;
class Player;

// Gifts of the elder eye: its gaze sweeps over enemies, and its arm strikes where the dead strike.
class EyeGifts {
public:
    static constexpr int PAIN_EVERY = 5;                    // bone spells for a gaze
    static constexpr double FLESH_X = 1.6;                  // on the life of minions
    static bool pain_gaze(Player* hero);                    // false: nobody to look at
    static bool whisper(Player* hero, Actor* enemy, double minion_pct);      // true: an arm rose
    static void reset();
};
