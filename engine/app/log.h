#pragma once
#include <functional>
#include <string>

// Writes messages to stderr. Errors and warnings are also passed to the hook, in the thread that reports them. Those
// that the hook itself logs aren't.
struct Log {
    enum Level { INFO, WARNING, ERROR };
    static void info(const std::string& text);
    static void warn(const std::string& text, const char* file = __builtin_FILE(), int line = __builtin_LINE());
    static void error(const std::string& text, const char* file = __builtin_FILE(), int line = __builtin_LINE());
    using Hook = std::function<void(Level level, const std::string& text, const char* file, int line)>;
    static void set_hook(Hook hook);    // null removes the hook; may be called from any thread
    static void set_quiet(bool quiet);  // for tests: true stops the output to stderr, but not the hook
};
