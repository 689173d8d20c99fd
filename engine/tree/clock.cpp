#include "engine/tree/clock.h"

#include <chrono>
#include <ctime>

namespace {
bool by_hand = false;
double unix_start = 0, passed = 0;
const auto START = std::chrono::steady_clock::now();
}  // namespace

int64_t Clock::us() {
    if (by_hand)
        return int64_t(passed * 1e6);
    return std::chrono::duration_cast<std::chrono::microseconds>(std::chrono::steady_clock::now() - START).count();
}

int64_t Clock::ms() { return us() / 1000; }

double Clock::unix_time() {
    if (by_hand)
        return unix_start + passed;
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

std::string Clock::date() { return date_time().substr(0, 10); }

std::string Clock::date_time(double unix_seconds) {
    std::time_t time = std::time_t(unix_seconds);
    std::tm parts{};
    if (!by_hand)
        tzset();  // the time zone may have changed during a journey
    by_hand ? gmtime_r(&time, &parts) : localtime_r(&time, &parts);
    char text[32];
    return {text, std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &parts)};
}

void Clock::simulate(double start) {
    by_hand = true;
    unix_start = start;
    passed = 0;
}

void Clock::advance(double seconds) { passed += seconds; }

bool Clock::is_simulated() { return by_hand; }
