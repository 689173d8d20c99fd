#include "engine/values/color.h"

#include <string>

// Returns the value of a hexadecimal digit, or -1.
static int digit_of(char c) {
    if (c >= '0' && c <= '9')
        return c - '0';
    if (c >= 'a' && c <= 'f')
        return c - 'a' + 10;
    return c >= 'A' && c <= 'F' ? c - 'A' + 10 : -1;
}

Color Color::html(std::string_view text, Color fallback) {
    if (text.starts_with('#'))
        text.remove_prefix(1);
    std::string full(text);
    if (text.size() == 3 || text.size() == 4) {
        full.clear();
        for (char c : text)
            full.append(2, c);
    }
    if (full.size() != 6 && full.size() != 8)
        return fallback;
    float parts[4] = {0, 0, 0, 1};
    for (size_t i = 0; i < full.size(); i++) {
        int digit = digit_of(full[i]);
        if (digit < 0)
            return fallback;
        parts[i / 2] = i % 2 ? parts[i / 2] + float(digit) / 255 : float(digit) * 16 / 255;
    }
    return {parts[0], parts[1], parts[2], parts[3]};
}
