#pragma once
#include "engine/tree/signal.h"
#include "engine/values/value.h"

#include <functional>
#include <string>
#include <vector>

class VideoPlatform;

// Rewarded video ads. The name abbreviates guanggao, Chinese for advertisement. A place is a spot in the game where
// a video is offered; `PLACES` lists them all, and how often a day each can be used.
//
// Show an offer while left_today() isn't 0. When the player takes it, call watch(); its callback tells whether to pay
// the reward. The fifth reward of a day also gives a bonus item, and after the tenth the rest of the day's rewards come
// without a video. Builds without ads (`GameConfig::ads_enabled` is false) show no videos.
class Gg {
public:
    struct Place {
        Id id;
        std::string reward;  // what the video pays, in words for the player
        int daily = 0;       // how often a day the place can be used; 0: no limit
    };
    static const std::vector<Place> PLACES;
    // Numbers of rewards in a day: for the bonus item, and from which no more videos are needed.
    static constexpr int DAILY_BONUS_N = 5, FREE_AFTER = 10;
    static constexpr double LOAD_TIMEOUT = 30;  // s to wait for a video to start
    static constexpr double END_TIMEOUT = 30;   // s to wait for the result once the player is back in the game

    static inline VideoPlatform* platform = nullptr;  // set by the phone's start-up code; null on desktop
    static void start(bool on_phone);
    static void reset();

    static bool can_show(Id place);
    static int left_today(Id place);  // how often the place can still be used today; -1: no limit
    // Offers the player a reward for watching a video, and shows the video if he agrees. Some rewards need no video.
    // Returns false if no offer is possible now. Otherwise `then` is called once and tells whether to pay the reward.
    // That may happen before watch() returns. `then` isn't called if `who` has been freed.
    static bool watch(Id place, Object* who, std::function<void(bool rewarded)> then);
    static bool show_ad(Id place);  // like watch(), but emits `ad_finished` instead of calling a function
    static inline Signal<Id, bool> ad_finished;
    static void cancel_offer();  // ends an offer without a reward, unless its video is on the screen already
    // Call it if `then` can't give the reward any more, although the video was watched. The next offer of this place
    // then pays without a video.
    static void refund(Id place);

    // The question whether the player wants to watch a video. The interface shows it and calls answer().
    struct Question {
        std::string reward;  // what the video pays, in words for the player
        std::string bonus;   // progress towards the day's bonuses, in words
        int left = -1;       // how often the place can still be used today; -1: no limit
        bool free = false;   // the reward comes without a video
    };
    static inline Signal<Question> question_asked;
    static void answer(bool wanted);
    static inline Signal<> question_closed;  // the player has answered, or the offer was cancelled

    static int watched_today();  // number of rewards that the player has got today
    // Whether the player has got so many rewards today that the rest of the day's rewards come without a video.
    static bool free_today() { return watched_today() >= FREE_AFTER; }
    static std::string bonus_line();  // progress towards the day's bonuses, in words; empty if free_today()

private:
    static void _start_video(int video_number);
    static void _on_result(const Value& result);
    static void _on_resumed();
    static void _give_up(const std::string& toast);
    static void _on_watched();
    static void _owe_reward(Id place);
    static void _end_video(bool rewarded, const std::string& toast = "");
    static void _finish(bool rewarded);
    static void _give_bonus();
};
