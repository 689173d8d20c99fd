#pragma once
#include "engine/tree/object.h"

#include <functional>
#include <string>
#include <vector>

// A short log of what the game was doing. The file is written whenever a line is added, so it survives when the app is
// killed. Its first line is RUN while the game is active. If the next start still finds RUN there, the game has
// probably crashed, and the log becomes the crash report that the title screen offers.
class CrashTrail {
public:
    static const std::string TRAIL, LAST;  // names of the files with the log and the crash report
    static const std::string BUILD;        // name of this build

    static void start();  // call it when the game starts
    static void stop();
    static void note(const std::string& what);  // adds a line, and then the errors that aren't in the file yet
    // Call it each frame. Records every 3 s where the hero is, the memory in use, and the frame rate.
    static void tick(double delta);
    // Call it with false when the app goes to the background. Being killed there doesn't count as a crash.
    static void running(bool on);

    static std::string last();  // the crash report; "" if there is none
    static void forget_last();

    // Sets the function that tells tick() where the hero is. It is no longer called once `owner` is freed.
    static void where(Object* owner, std::function<std::string()> tell);

    static std::vector<std::string> lines();  // the log, oldest line first, with errors that aren't in the file yet
    // Turns the binary record that a phone keeps of a native crash into text.
    static std::string tomb_text(const std::string& bytes);
};
