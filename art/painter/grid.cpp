#include "art/painter/grid.h"

#include <algorithm>
#include <array>

namespace painter {

Sprite grid(std::string_view rows, const std::vector<std::string_view>& ramps) {
    static constexpr std::string_view SLOTS = "abcdefghijklmnopqrstuvwxyABCDEFGHIJKLMNOPQRSTUVWXY1234567890";
    std::array<Tone, 128> key{};
    size_t slot = 0;
    for (std::string_view name : ramps) {
        for (int i = 0; i < 5 && !name.empty() && slot * 5 + i < SLOTS.size(); i++)
            key[SLOTS[slot * 5 + i]] = tone(name, i + 1);
        slot++;
    }
    key['#'] = tone("ink", 0);
    key['~'] = tone("ink", 4);
    key['@'] = tone("white", 5);
    key['*'] = tone("glow", 3);
    key['%'] = tone("glow", 1);

    while (!rows.empty() && rows.front() == '\n')
        rows.remove_prefix(1);
    while (!rows.empty() && rows.back() == '\n')
        rows.remove_suffix(1);
    int w = 0, h = 1, x = 0;
    for (char c : rows) {
        x = c == '\n' ? 0 : x + 1;
        h += c == '\n';
        w = std::max(w, x);
    }
    Sprite out(w, h);
    int y = x = 0;
    for (char c : rows) {
        if (c == '\n') {
            y++;
            x = 0;
            continue;
        }
        if (c != '.' && c != ' ') {
            Tone t = c > 0 ? key[c] : Tone{};
            if (t.clear())
                fault(std::string("the letter '") + c + "' has no ramp");
            out.set(x, y, t);
        }
        x++;
    }
    return out;
}

Sprite figure(std::string_view rows, const std::vector<std::string_view>& ramps) {
    Sprite s = grid(rows, ramps);
    return s.crop(-1, -1, s.width() + 2, s.height() + 2).outline();
}

Sprite mirrored(const Sprite& left, bool shared, int darker) {
    int w = left.width();
    Sprite out(2 * w - shared, left.height());
    Sprite right = left.flipped();
    right.shade(-darker);
    out.put(right, w - shared, 0);
    out.put(left, 0, 0);
    return out;
}

}  // namespace painter
