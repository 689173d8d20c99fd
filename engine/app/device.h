#pragma once
#include "engine/values/geometry.h"

#include <cstdint>
#include <string>
#include <vector>

// Functions of the device and its operating system. On a desktop, functions that need a phone do nothing or
// report a failure. An Android port has to implement the same functions.
struct Device {
    static bool is_phone();
    static Rect safe_area();  // the part of the screen without notches, in base coordinates
    static void vibrate(int ms);
    static void set_clipboard(const std::string& text);
    static bool open_link(const std::string& url);  // http and https only
    static void keep_screen_on(bool on);
    static void set_frame_cap(int per_second);  // 30 or 60 frames
    static double fps();
    static int64_t memory();                 // RAM that this process uses, bytes
    static void grow_heap_in_large_steps();  // lets the heap grow in large steps; call it before loading much
    static void release_free_memory();       // gives freed memory back to the system; takes about 1 ms
    static std::string system();             // "Linux 6.1"
    static std::string model();
    static std::string graphics();
    static Vec2 window_size();  // device pixels

    // Why earlier runs of the app ended, according to the system. A desktop has no such records.
    struct ExitRecord {
        double time;
        std::string reason, detail;
    };
    static bool exit_records(std::vector<ExitRecord>& records);
};
