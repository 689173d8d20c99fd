#pragma once
#include "engine/values/value.h"

#include <string>
#include <string_view>

// Texts to values and back. Reading also takes // comments and a comma before a closing bracket,
// so that tables under data/ can be written by hand.
namespace json {

struct Parsed {
    Value value;          // none after an error
    std::string error;    // "line 12: expected a comma", empty when all is well
    int line = 0;
    std::string twice;    // a key that one dictionary has twice; the later value counts. Empty: none
    bool ok() const { return error.empty(); }
};

Parsed parse(std::string_view text);

// Numbers in the shortest form that reads back the same; keys in their order.
// indent 0 writes all in one line.
std::string write(const Value& value, int indent = 0);

}  // namespace json
