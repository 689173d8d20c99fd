#pragma once
#include <cstdint>
#include <string>

// The current time. Scripts and tests simulate it, so that they can repeat exactly.
struct Clock {
    static int64_t ms();  // since the start of the app; doesn't stop while the game is paused
    static int64_t us();
    static double unix_time();                                        // seconds since 1970, with a fraction
    static std::string date();                                        // "2026-12-31" in local time; in UTC if simulated
    static std::string date_time(double unix_seconds = unix_time());  // "2026-12-31 23:59:59"

    static void simulate(double unix_start = 1'700'000'000);  // from now on, only advance() moves the time
    static void advance(double seconds);
    static bool is_simulated();
};
