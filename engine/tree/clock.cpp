#include "engine/tree/clock.h"

#include <chrono>
#include <ctime>

namespace {
bool by_hand = false;
double unix_start = 0, passed = 0;
const auto START = std::chrono::steady_clock::now();

std::string local_time(const char* pattern) {
    std::time_t now = std::time_t(Clock::unix_time());
    std::tm parts{};
    if (by_hand)
        gmtime_r(&now, &parts);
    else
        localtime_r(&now, &parts);
    char text[32];
    return {text, std::strftime(text, sizeof text, pattern, &parts)};
}
}  // namespace

int64_t Clock::us() {
    if (by_hand)
        return int64_t(passed * 1e6);
    return std::chrono::duration_cast<std::chrono::microseconds>(std::chrono::steady_clock::now() - START).count();
}

int64_t Clock::ms() {
    return us() / 1000;
}

double Clock::unix_time() {
    if (by_hand)
        return unix_start + passed;
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

std::string Clock::date() {
    return local_time("%Y-%m-%d");
}

std::string Clock::date_time() {
    return local_time("%Y-%m-%d %H:%M:%S");
}

int Clock::utc_offset() {
    if (by_hand)
        return 0;
    std::time_t now = std::time(nullptr);
    std::tm parts{};
    localtime_r(&now, &parts);
    return int(parts.tm_gmtoff);
}

void Clock::drive(double start) {
    by_hand = true;
    unix_start = start;
    passed = 0;
}

void Clock::pass(double seconds) {
    passed += seconds;
}

bool Clock::driven() {
    return by_hand;
}
