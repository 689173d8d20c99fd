#pragma once
#include "engine/values/geometry.h"

#include <cstdint>
#include <string>
#include <vector>

// Functions of the device and its operating system. This version is for desktops: functions that need a phone have
// no effect. A package for Android needs a version of its own.
struct Device {
    static bool is_phone();
    static Rect safe_area();  // the part of the screen without notches, in base coordinates
    static void vibrate(int ms);
    static void set_clipboard(const std::string& text);
    static bool open_link(const std::string& url);  // http and https only
    static void keep_screen_on(bool on);
    static void set_frame_cap(int per_second);
    static double fps();
    static int64_t memory();                 // RAM that this process uses, bytes
    static void grow_heap_in_large_steps();  // makes loading faster; called when the app starts
    static void release_free_memory();       // gives freed memory back to the system; only works with glibc
    static std::string system();             // "Linux 6.1"
    static std::string model();              // name of the computer or phone
    static std::string graphics();           // name of the graphics card
    static Vec2 window_size();               // device pixels

    // exit_records() tells why earlier runs of the app ended. Returns false on a desktop, which has no such records.
    struct ExitRecord {
        double time;  // seconds since 1970
        std::string reason, detail;
    };
    static bool exit_records(std::vector<ExitRecord>& records);
};
