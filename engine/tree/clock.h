#pragma once
#include <cstdint>
#include <string>

// All clocks of the game. They come from the driver when a script or a test runs it.
struct Clock {
    static int64_t ms();                // since the start; runs on in pause
    static int64_t us();
    static double unix_time();          // seconds since 1970, with a fraction
    static std::string date();          // "2026-12-31", local
    static std::string date_time(double unix_seconds = unix_time());       // "2026-12-31 23:59:59", local

    static void drive(double unix_start = 1'700'000'000);      // from now on time passes only through pass()
    static void pass(double seconds);
    static bool driven();
};
