#pragma once
#include "engine/values/color.h"

// Colours of items by quality: plain, magic, rare, unique, set.
inline constexpr Color QUALITY_COLORS[] = {Color::hex(0xd8d4cc), Color::hex(0x5ad25a), Color::hex(0x4a94f0),
                                           Color::hex(0xff9a2e), Color::hex(0xb066f0)};
