#pragma once
#include "engine/tree/object.h"

#include <functional>
#include <string>
#include <vector>

// A short record of what the game was doing, rewritten after each event, so that it is there even
// when the app was killed at once. A trail that still says RUN at the next start means that the
// last run died in the player's hands: it becomes the crash report that the title screen offers.
class CrashTrail {
public:
    static const std::string TRAIL, LAST, BUILD;

    static void start();                              // once a run
    static void stop();
    static void note(const std::string& what);        // also counts the errors that the log has told since
    static void tick(double delta);                   // a sample of place, memory and frame rate every 3 s
    static void running(bool on);                     // false in the background, where an end is no crash

    static std::string last();                        // the crash report, "" when there is none
    static void forget_last();

    // What tells where the hero is; it ends with its owner.
    static void where(Object* owner, std::function<std::string()> tell);

    static std::vector<std::string> lines();          // the trail, oldest first, with errors not yet written
    static std::string tomb_text(const std::string& bytes);      // a phone's own record of a native crash, in words
};
