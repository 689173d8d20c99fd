#pragma once
#include "engine/tree/signal.h"
#include "engine/values/value.h"

#include <functional>
#include <string>
#include <vector>

class VideoPlatform;

// Rewarded videos, guanggao in Chinese: which offers there are, how often a day each may be taken up,
// and whether one was watched to its end. The fifth video of a day brings a gift besides; after the
// tenth the rest of the day needs none.
//
// Every offer goes the same way: it is shown while left_today() isn't 0, and watch() tells whether its
// reward is due. A build without videos (GameConfig::ads_enabled) pays at once.
class Gg {
public:
    struct Place {
        Id id;
        std::string reward;
        int daily = 0;                               // 0: as often as one likes
    };
    static const std::vector<Place> PLACES;
    static constexpr int DAILY_BONUS_N = 5, FREE_AFTER = 10;        // videos of a day
    static constexpr double LOAD_TIMEOUT = 30;       // s until a video must be on the screen
    static constexpr double END_TIMEOUT = 30;        // s from the player's return until it must have told its end

    static inline VideoPlatform* platform = nullptr; // a phone's start-up sets it
    static void start(bool on_phone);
    static void reset();

    static bool can_show(Id place);
    static int left_today(Id place);                 // -1: no limit
    // False: it can't be shown now. Else `then` hears once whether the reward is due, maybe before
    // this returns; who is gone by then hears nothing.
    static bool watch(Id place, Object* who, std::function<void(bool rewarded)> then);
    static bool show_ad(Id place);                   // the same, for those who listen to ad_finished
    static inline Signal<Id, bool> ad_finished;
    static void drop();                              // nobody waits for it any more: no reward
    static void missed(Id place);                    // watched, but what it was for is gone: the next one there is paid already

    // Before a video the player is asked whether he wants it. The interface listens.
    struct Question {
        std::string reward, bonus;                   // bonus: what the day's videos bring besides
        int left = -1;                               // times today; -1: no limit
        bool free = false;                           // no more videos today
    };
    static inline Signal<Question> asks;
    static void answer(bool wanted);
    static inline Signal<> answered;                 // or dropped

    static int watched_today();
    static bool free_today() { return watched_today() >= FREE_AFTER; }
    static std::string bonus_line();                 // what the next videos bring besides

private:
    static void _play(int turn);
    static void _hear(const Value& result);
    static void _back();
    static void _give_up(const std::string& toast);
    static void _watched();
    static void _owe(Id place);
    static void _settle(bool rewarded, const std::string& toast = "");
    static void _finish(bool rewarded);
    static void _give_bonus();
};
