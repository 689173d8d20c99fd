#pragma once
#include "engine/app/app.h"

#include <functional>
#include <string>
#include <vector>

// What stands on one line of a script. A word that isn't there reads as none.
struct Words : std::vector<std::string> {
    using vector::vector;
    const std::string& operator[](size_t at) const {
        static const std::string NONE;
        return at < size() ? vector::operator[](at) : NONE;
    }
    double number(size_t at, double fallback = 0) const;
    Words from(size_t at) const;                    // that one and all behind it
};

// What scripts may say beside the words they always know. A game registers its own, from a file
// among the tools: commands that set something up, and conditions to wait for or to expect.
struct Commands {
    using Function = std::function<std::string(const Words&)>;      // gives what went wrong, or nothing
    static bool add(const std::string& name, Function function);
    static const Function* find(const std::string& name);
};
struct Conditions {
    using Function = std::function<bool(const Words&)>;
    static bool add(const std::string& name, Function function);
    static const Function* find(const std::string& name);
};

// Plays an app by a text with a command on each line. tools/README.md lists them.
class Script {
public:
    App::Options options{.off_screen = true, .by_hand = true};
    std::function<void()> fill_tree;
    std::string pictures = ".";                     // where they go
    std::function<void(int next_line)> kill;        // ends this process on the spot, and goes on in another

    // From that line (the first is 1) to the end, or to the first fault, which is reported.
    bool play(const std::string& name, const std::string& text, int from_line = 1);
    static const std::string& now_playing();        // "fight.txt:12", for a report of a crash

private:
    std::string _do(const Words& words);
    std::string _start();
    bool _running = false;
    int _line = 0;
};
