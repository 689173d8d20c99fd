#include "engine/values/text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <limits>

namespace text {
namespace {

constexpr uint32_t BROKEN = 0xFFFD;

// Decodes the character at byte `at` and moves `at` behind it.
uint32_t next(std::string_view text, size_t& at) {
    unsigned char c = (unsigned char)text[at++];
    if (c < 0x80)
        return c;
    if (c < 0xC2 || c > 0xF4)
        return BROKEN;
    int more = 1 + (c >= 0xE0) + (c >= 0xF0);  // bytes that follow
    uint32_t code = c & (0x3F >> more);
    size_t back = at;
    for (int i = 0; i < more; i++) {
        if (at >= text.size() || ((unsigned char)text[at] & 0xC0) != 0x80) {
            at = back;
            return BROKEN;
        }
        code = code << 6 | ((unsigned char)text[at++] & 0x3F);
    }
    constexpr uint32_t LEAST[] = {0, 0x80, 0x800, 0x10000};
    if (code < LEAST[more] || code > 0x10FFFF || (code >= 0xD800 && code < 0xE000))
        return BROKEN;
    return code;
}

std::string plain(const Value& value) {
    switch (value.kind()) {
    case Value::TEXT: return value.text();
    case Value::NUMBER: return number(value.num());
    case Value::BOOL: return value.flag() ? "true" : "false";
    default: return "";
    }
}

long long cut_whole(double n) {
    constexpr double MOST = 9e18;
    return (long long)(std::clamp(n, -MOST, MOST));
}

// Pads with spaces to a width in characters. printf would count bytes, of which a Chinese character usually has three.
std::string pad(std::string text, int width, bool left) {
    int missing = width - length(text);
    if (missing > 0)
        text.insert(left ? text.size() : 0, size_t(missing), ' ');
    return text;
}

}  // namespace

std::string format(std::string_view pattern, std::initializer_list<Value> arguments) {
    std::string out;
    const Value* argument = arguments.begin();
    for (size_t i = 0; i < pattern.size(); i++) {
        if (pattern[i] != '%' || i + 1 == pattern.size()) {
            out += pattern[i];
            continue;
        }
        if (pattern[i + 1] == '%') {
            out += '%';
            i++;
            continue;
        }
        std::string flags;
        while (++i < pattern.size() && std::string_view("+-0 #").find(pattern[i]) != std::string_view::npos)
            flags += pattern[i];
        int width = 0, digits = -1;
        for (; i < pattern.size() && pattern[i] >= '0' && pattern[i] <= '9'; i++)
            width = std::min(width * 10 + (pattern[i] - '0'), 999);
        if (i < pattern.size() && pattern[i] == '.')
            for (digits = 0; ++i < pattern.size() && pattern[i] >= '0' && pattern[i] <= '9';)
                digits = std::min(digits * 10 + (pattern[i] - '0'), 99);
        if (i == pattern.size())
            break;
        if (argument == arguments.end())
            continue;
        const Value& value = *argument++;
        double n = value.is_text() ? to_number(value.text()) : value.num();
        bool left = flags.find('-') != flags.npos;
        char buffer[1400];
        std::string rule = "%" + flags + "*";
        switch (pattern[i]) {
        case 'd':
        case 'i':
            std::snprintf(buffer, sizeof buffer, (rule + "lld").c_str(), width, cut_whole(n));
            out += buffer;
            break;
        case 'x':
        case 'X':
            std::snprintf(buffer, sizeof buffer, (rule + "ll" + pattern[i]).c_str(), width, cut_whole(n));
            out += buffer;
            break;
        case 'f':
            std::snprintf(buffer, sizeof buffer, (rule + ".*f").c_str(), width, digits < 0 ? 6 : digits, n);
            out += buffer;
            break;
        case 'c':
            out += pad(value.is_text() ? substring(value.text(), 0, 1) : from_character(uint32_t(cut_whole(n))), width,
                       left);
            break;
        default: {
            std::string text = plain(value);
            out += pad(digits >= 0 ? substring(text, 0, digits) : text, width, left);
        }
        }
    }
    return out;
}

int length(std::string_view text) {
    int count = 0;
    for (size_t at = 0; at < text.size(); count++)
        next(text, at);
    return count;
}

std::string substring(std::string_view text, int from, int count) {
    size_t at = 0;
    for (; from > 0 && at < text.size(); from--)
        next(text, at);
    size_t start = at;
    if (count < 0)
        return std::string(text.substr(start));
    for (; count > 0 && at < text.size(); count--)
        next(text, at);
    return std::string(text.substr(start, at - start));
}

std::vector<uint32_t> characters(std::string_view text) {
    std::vector<uint32_t> out;
    out.reserve(text.size());
    for (size_t at = 0; at < text.size();)
        out.push_back(next(text, at));
    return out;
}

std::string from_character(uint32_t c) {
    if (c > 0x10FFFF || (c >= 0xD800 && c < 0xE000))
        c = BROKEN;
    if (c < 0x80)
        return {char(c)};
    if (c < 0x800)
        return {char(0xC0 | c >> 6), char(0x80 | (c & 63))};
    if (c < 0x10000)
        return {char(0xE0 | c >> 12), char(0x80 | (c >> 6 & 63)), char(0x80 | (c & 63))};
    return {char(0xF0 | c >> 18), char(0x80 | (c >> 12 & 63)), char(0x80 | (c >> 6 & 63)), char(0x80 | (c & 63))};
}

std::vector<std::string> split(std::string_view text, std::string_view by, bool keep_empty) {
    std::vector<std::string> out;
    for (size_t from = 0; from <= text.size();) {
        size_t to = by.empty() ? text.npos : text.find(by, from);
        std::string_view part = text.substr(from, to == text.npos ? to : to - from);
        if (keep_empty || !part.empty())
            out.emplace_back(part);
        if (to == text.npos)
            break;
        from = to + by.size();
    }
    return out;
}

std::string join(const std::vector<std::string>& parts, std::string_view by) {
    std::string out;
    for (size_t i = 0; i < parts.size(); i++) {
        if (i > 0)
            out += by;
        out += parts[i];
    }
    return out;
}

std::string strip(std::string_view text) {
    constexpr std::string_view GAP = " \t\r\n\v\f";
    size_t from = text.find_first_not_of(GAP);
    if (from == text.npos)
        return "";
    return std::string(text.substr(from, text.find_last_not_of(GAP) - from + 1));
}

std::string replace(std::string_view text, std::string_view from, std::string_view to) {
    return from.empty() ? std::string(text) : join(split(text, from), to);
}

std::string number(double value) {
    constexpr double MOST = std::numeric_limits<double>::max();
    value = std::isnan(value) ? 0 : std::clamp(value, -MOST, MOST);
    char buffer[40];
    std::to_chars_result end{};
    if (value == std::trunc(value) && std::fabs(value) < 1e15)
        end = std::to_chars(buffer, buffer + sizeof buffer, (long long)(value));
    else
        end = std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::general);
    return {buffer, end.ptr};
}

double to_number(std::string_view text, double fallback) {
    size_t from = text.find_first_not_of(" \t\r\n");
    if (from == text.npos)
        return fallback;
    if (text[from] == '+')
        from++;
    double value = 0;
    auto [end, fault] = std::from_chars(text.data() + from, text.data() + text.size(), value);
    return fault == std::errc() && std::isfinite(value) ? value : fallback;
}

}  // namespace text
