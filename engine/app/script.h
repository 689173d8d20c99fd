#pragma once
#include "engine/app/app.h"
#include "engine/app/commands.h"

#include <functional>
#include <string>

// Plays the app from a script that has at most one command on each line. tools/README.md lists the commands.
class Script {
public:
    App::Options options{.off_screen = true, .by_hand = true};
    std::function<void()> fill_tree;          // adds the game's first scene to the tree
    std::string pictures = ".";               // folder for screenshots
    std::function<void(int next_line)> kill;  // kills this process; a new one continues at `next_line`

    // Runs the script from a line (the first is 1) to its end or to the first error, which is printed.
    // Returns false after an error.
    bool play(const std::string& name, const std::string& text, int from_line = 1);

    // The commands use these four functions.
    static Script& current();  // the script that is being played
    int line() const { return _line; }
    bool app_runs() const { return _app_runs; }
    void resize(int width, int height);  // sets the window size in device pixels, also before the app starts

    static const std::string& now_playing();  // such as "fight.txt:12", for crash reports

private:
    std::string _run(const Words& words);
    std::string _start_app();
    void _stop_app();
    void _report(const std::string& error, const std::string& line) const;
    bool _app_runs = false;
    int _line = 0;
};
