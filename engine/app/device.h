#pragma once
#include "engine/values/geometry.h"

#include <cstdint>
#include <string>
#include <vector>

// What the machine can tell or do. What only a phone has answers "not there" on a desktop; an
// Android version fills the same few functions.
struct Device {
    static bool is_phone();
    static Rect safe_area();                        // base coordinates free of notches
    static void vibrate(int ms);
    static void set_clipboard(const std::string& text);
    static bool open_link(const std::string& url);  // http and https only
    static void keep_screen_on(bool on);
    static void set_frame_cap(int per_second);      // 30 or 60
    static double fps();
    static int64_t memory();                        // bytes in use
    static void roomy_heap();                       // before much is read: memory is taken in large steps
    static void return_memory();                    // what was freed goes back to the machine: a millisecond, when the scene changes
    static std::string system();                    // "Linux 6.1"
    static std::string model();
    static std::string graphics();
    static Vec2 window_size();                      // device pixels

    // Why earlier runs of the app ended, as told by the system. A desktop has no such records.
    struct ExitRecord { double time; std::string reason, detail; };
    static bool exit_records(std::vector<ExitRecord>& records);
};
