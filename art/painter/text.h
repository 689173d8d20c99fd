#pragma once

#include <string>
#include <string_view>

namespace painter {

inline std::string as_text(const char* s) { return s; }
inline std::string as_text(std::string_view s) { return std::string(s); }
inline std::string as_text(const std::string& s) { return s; }
inline std::string as_text(int n) { return std::to_string(n); }
inline std::string as_text(size_t n) { return std::to_string(n); }
std::string as_text(double n);

// Replaces each {} with the next value: text("e:{},{},2,2", x, y).
template <class... Values>
std::string text(std::string_view pattern, const Values&... values) {
    std::string out;
    [[maybe_unused]] auto add = [&](const auto& value) {
        size_t gap = pattern.find("{}");
        out += pattern.substr(0, gap);
        if (gap == pattern.npos) {
            pattern = {};
            return;
        }
        out += as_text(value);
        pattern.remove_prefix(gap + 2);
    };
    (add(values), ...);
    return out += pattern;
}

}  // namespace painter
