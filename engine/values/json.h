#pragma once
#include "engine/values/value.h"

#include <string>
#include <string_view>

// Reads and writes JSON. The parser also accepts // comments and trailing commas, so that the tables under
// data/ can be written by hand.
namespace json {

struct Parsed {
    Value value;                // null after an error
    std::string error;          // such as "line 12: expected a comma"; empty on success
    int line = 0;               // where the error is
    std::string duplicate_key;  // a key that occurs twice in one dictionary, or empty; the last value is kept
    bool ok() const { return error.empty(); }
};

Parsed parse(std::string_view text);

// Writes numbers in the shortest form that reads back the same, and keys in the dictionary's order. With
// `indent` 0 the result is a single line.
std::string write(const Value& value, int indent = 0);

}  // namespace json
