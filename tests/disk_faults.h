#pragma once
#include "engine/files/files.h"

#include <atomic>

// Lets steps of the disk fail, counted from now: one of them, or all from one on, as when the app stops dead there.
struct DiskFaults {
    static void from(int step, bool all_later) {
        _at = step;
        _steps = 0;
        _all_later = all_later;
        files::set_fault([](const char*, const std::string&) {
            int now = _steps++;
            return _all_later ? now < _at : now != _at;
        });
    }
    static void none() { files::set_fault(nullptr); }
    static bool reached() { return _steps > _at; }

private:
    static inline int _at = 0;
    static inline std::atomic<int> _steps = 0;       // the disk has a thread of its own
    static inline bool _all_later = false;
};
