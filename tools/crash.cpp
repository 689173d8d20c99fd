#include "engine/app/script.h"

#include <backtrace.h>
#include <cxxabi.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>

// When the game crashes during a script, prints the script line and the call stack. Nothing can be
// lost at that point, so the handler may call functions that a signal handler normally mustn't.
namespace {

backtrace_state* state = nullptr;

void name_only(void* name, uintptr_t, const char* symbol, uintptr_t, uintptr_t) {
    *static_cast<const char**>(name) = symbol;
}

int frame(void*, uintptr_t at, const char* file, int line, const char* function) {
    if (!function)  // no debug information: use the symbol name
        backtrace_syminfo(state, at, name_only, nullptr, &function);
    if (!function)
        return 0;
    int status = 0;
    std::string name = function;
    if (char* plain = abi::__cxa_demangle(function, nullptr, nullptr, &status))
        name = plain;
    std::string path = file ? file : "?";
    std::printf("    %-40s %s:%d\n", name.substr(0, name.find('(')).c_str(),
                path.substr(path.starts_with("../../") ? 6 : 0).c_str(), line);
    return !std::strcmp(function, "main");
}

void crashed(int signal) {
    std::signal(signal, SIG_DFL);
    std::printf("%s: the game crashed (%s)\n", Script::now_playing().c_str(), strsignal(signal));
    backtrace_full(state, 1, frame, nullptr, nullptr);
    std::fflush(stdout);
    std::raise(signal);
}

[[maybe_unused]] const bool watching = [] {
    state = backtrace_create_state(nullptr, 0, nullptr, nullptr);
    for (int signal : {SIGSEGV, SIGABRT, SIGFPE, SIGBUS, SIGILL})
        std::signal(signal, crashed);
    return true;
}();

}  // namespace
