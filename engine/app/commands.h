#pragma once
#include <functional>
#include <string>
#include <vector>

// Words of a line of a script. A command gets only the words that follow its name. Reading past the last word gives "".
struct Words : std::vector<std::string> {
    using vector::vector;
    const std::string& operator[](size_t at) const {
        static const std::string NONE;
        return at < size() ? vector::operator[](at) : NONE;
    }
    double number(size_t at, double fallback = 0) const;
    Words from(size_t at) const;  // the words from this index to the end of the line
};

// All commands of the script language. The engine's own are in commands.cpp, those of the game under tools/. To add
// one, define it in any of these source files:
//
//     // hero berserker 8
//     static bool hero = Commands::add("hero", [](const Words& words) -> std::string {
//         ...             // words[0] is "berserker"
//         return "";      // or an error message
//     });
struct Commands {
    using Function = std::function<std::string(const Words&)>;  // returns an error message, or "" on success
    struct Command {
        Function run;
        bool needs_app = true;  // before this command, the script starts the app if it doesn't run yet
        double settle = 0.05;   // s that pass after the command, so that the next line of the script sees its effects
    };
    static bool add(const std::string& name, Function run);
    static bool add(const std::string& name, Command command);
    static const Command* find(const std::string& name);  // null if there is no such command
    // Runs a command from another one. Returns an error message, or "" on success.
    static std::string run(const std::string& name, const Words& words = {});
};

// Conditions are true or false. Scripts can wait for them, as in `wait until enemies 0`, or require them, as in
// `expect enemies 0`. They are added like commands.
struct Conditions {
    using Function = std::function<bool(const Words&)>;
    static bool add(const std::string& name, Function function);
    static const Function* find(const std::string& name);  // null if there is no such condition
};
