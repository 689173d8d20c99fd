#include "engine/app/log.h"

#include <atomic>
#include <cstdio>
#include <mutex>

namespace {
std::recursive_mutex lock;
Log::Hook hook;
std::atomic<bool> quiet = false;

void write_message(Log::Level level, const std::string& text, const char* file, int line) {
    if (!quiet) {
        if (level == Log::INFO)
            std::fprintf(stderr, "%s\n", text.c_str());
        else
            std::fprintf(stderr, "%s: %s (%s:%d)\n", level == Log::ERROR ? "error" : "warning", text.c_str(), file,
                         line);
    }
    if (level == Log::INFO)
        return;
    std::scoped_lock held(lock);
    static bool in_hook = false;  // messages that the hook itself logs aren't passed to it
    if (in_hook)
        return;
    in_hook = true;
    if (hook)
        hook(level, text, file, line);
    in_hook = false;
}
}  // namespace

void Log::info(const std::string& text) { write_message(INFO, text, "", 0); }
void Log::warn(const std::string& text, const char* file, int line) { write_message(WARNING, text, file, line); }
void Log::error(const std::string& text, const char* file, int line) { write_message(ERROR, text, file, line); }

void Log::set_hook(Hook new_hook) {
    std::scoped_lock held(lock);
    hook = std::move(new_hook);
}

void Log::set_quiet(bool now_quiet) { quiet = now_quiet; }
