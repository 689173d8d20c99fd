#include "engine/app/log.h"

#include <atomic>
#include <cstdio>
#include <mutex>

namespace {
std::recursive_mutex lock;
Log::Hook hook;
std::atomic<bool> quiet = false;

void tell(Log::Level level, const std::string& text, const char* file, int line) {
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
    static bool telling = false;  // the hook isn't called for its own messages
    if (telling)
        return;
    telling = true;
    if (hook)
        hook(level, text, file, line);
    telling = false;
}
}  // namespace

void Log::info(const std::string& text) { tell(INFO, text, "", 0); }
void Log::warn(const std::string& text, const char* file, int line) { tell(WARNING, text, file, line); }
void Log::error(const std::string& text, const char* file, int line) { tell(ERROR, text, file, line); }

void Log::set_hook(Hook new_hook) {
    std::scoped_lock held(lock);
    hook = std::move(new_hook);
}

void Log::set_quiet(bool now_quiet) { quiet = now_quiet; }
