#pragma once
#include "engine/app/app.h"

#include <functional>
#include <string>
#include <vector>

// The words of one line of a script: the command and its arguments. Reading past the last word gives "".
struct Words : std::vector<std::string> {
    using vector::vector;
    const std::string& operator[](size_t at) const {
        static const std::string NONE;
        return at < size() ? vector::operator[](at) : NONE;
    }
    double number(size_t at, double fallback = 0) const;
    Words from(size_t at) const;  // the words from this index to the end of the line
};

// Commands and conditions that the game adds to the script language. Files under tools/ register them. A
// command does something; a condition is true or false, and scripts can wait for it or require it.
struct Commands {
    using Function = std::function<std::string(const Words&)>;  // returns an error message, or "" on success
    static bool add(const std::string& name, Function function);
    static const Function* find(const std::string& name);
};
struct Conditions {
    using Function = std::function<bool(const Words&)>;
    static bool add(const std::string& name, Function function);
    static const Function* find(const std::string& name);
};

// Plays the app from a script that has one command on each line. tools/README.md lists the commands.
class Script {
public:
    App::Options options{.off_screen = true, .by_hand = true};
    std::function<void()> fill_tree;          // adds the game's first scene to the tree
    std::string pictures = ".";               // folder for screenshots
    std::function<void(int next_line)> kill;  // kills this process; a new one continues at `next_line`

    // Runs the script from a line (the first is 1) to its end or to the first error, which is printed.
    // Returns false after an error.
    bool play(const std::string& name, const std::string& text, int from_line = 1);
    static const std::string& now_playing();  // such as "fight.txt:12", for crash reports

private:
    std::string _do(const Words& words);
    std::string _start();
    bool _running = false;
    int _line = 0;
};
