#pragma once
#include <algorithm>
#include <cstdint>
#include <string_view>

// An RGBA colour with components from 0 to 1. Images are multiplied with a tint. Its components may go up to 16, which
// brightens the image, as flashes and lights do.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    constexpr Color() = default;
    constexpr Color(double r, double g, double b, double a = 1) : r(float(r)), g(float(g)), b(float(b)), a(float(a)) {}
    constexpr Color(Color c, double a) : r(c.r), g(c.g), b(c.b), a(float(a)) {}  // `c` with another opacity

    static constexpr Color hex(uint32_t rrggbb, double a = 1) {
        return {((rrggbb >> 16) & 255) / 255.0, ((rrggbb >> 8) & 255) / 255.0, (rrggbb & 255) / 255.0, a};
    }
    static Color html(std::string_view text, Color fallback);  // "#rrggbb", "rrggbbaa" or "rgb"
    static Color html(std::string_view text) { return html(text, Color(1, 1, 1)); }

    constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color operator*(double k) const { return {r * k, g * k, b * k, a * k}; }
    constexpr Color operator+(Color o) const { return {r + o.r, g + o.g, b + o.b, a + o.a}; }
    constexpr bool operator==(const Color&) const = default;

    constexpr Color lerp(Color to, double t) const {
        return {r + (to.r - r) * t, g + (to.g - g) * t, b + (to.b - b) * t, a + (to.a - a) * t};
    }
    constexpr Color lightened(double by) const { return {r + (1 - r) * by, g + (1 - g) * by, b + (1 - b) * by, a}; }
    constexpr Color darkened(double by) const { return {r * (1 - by), g * (1 - by), b * (1 - by), a}; }
    constexpr Color with_alpha(double alpha) const { return {r, g, b, alpha}; }
};

constexpr Color WHITE{1, 1, 1, 1};
constexpr Color BLACK{0, 0, 0, 1};
constexpr Color CLEAR{0, 0, 0, 0};
