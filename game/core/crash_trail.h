#pragma once
#include "engine/tree/object.h"

#include <functional>
#include <string>
#include <vector>

// A short log of what the game was doing. It is written to disk after each event, so it survives when the app
// is killed. If the log still says RUN at the next start, the last run ended while the game was active:
// the log then becomes the crash report that the title screen offers.
class CrashTrail {
public:
    static const std::string TRAIL, LAST, BUILD;

    static void start();  // call once per run
    static void stop();
    static void note(const std::string& what);  // adds a line, and the errors logged since the last one
    static void tick(double delta);             // every 3 s, adds where the hero is, memory and frame rate
    static void running(bool on);               // false in the background, where being killed isn't a crash

    static std::string last();  // the crash report, "" when there is none
    static void forget_last();

    // Sets the function that tells where the hero is, for tick(). It is dropped when `owner` is freed.
    static void where(Object* owner, std::function<std::string()> tell);

    static std::vector<std::string> lines();                 // the trail, oldest first, with errors not yet written
    static std::string tomb_text(const std::string& bytes);  // a phone's record of a native crash, as text
};
