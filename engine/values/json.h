#pragma once
#include "engine/values/value.h"

#include <string>
#include <string_view>

// Reads and writes JSON. The parser also accepts // comments and trailing commas, so that the tables under
// data/ can be written by hand.
namespace json {

struct Parsed {
    Value value;                // null after an error
    std::string error;          // such as "line 12: expected a colon"; empty on success
    int line = 0;               // of the error, counted from 1; 0 on success
    std::string duplicate_key;  // a key that occurs twice in one dictionary, or empty; the last value is kept
    bool ok() const { return error.empty(); }
};

Parsed parse(std::string_view text);

// Writes finite numbers so that parse() reads back the same numbers, and keys in the order of the dictionary.
// `indent` is the number of spaces for each level; with 0, everything is on a single line.
std::string write(const Value& value, int indent = 0);

}  // namespace json
