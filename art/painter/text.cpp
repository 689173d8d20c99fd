#include "art/painter/text.h"

#include <cstdio>

namespace painter {

std::string as_text(double n) {
    char buffer[32];
    std::snprintf(buffer, sizeof buffer, "%.3f", n);
    return buffer;
}

}  // namespace painter
