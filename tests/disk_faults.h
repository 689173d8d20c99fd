#pragma once
#include "engine/files/files.h"

#include <atomic>

// Makes a disk operation fail: the one with the number `step`, counted from 0 since the call of `from`. With
// `all_later` all operations after it fail as well, as if the app had been killed.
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
    static inline std::atomic<int> _steps = 0;  // atomic, because files are written on another thread
    static inline bool _all_later = false;
};
