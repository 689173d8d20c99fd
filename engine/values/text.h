#pragma once
#include "engine/values/value.h"

#include <string>
#include <string_view>
#include <vector>

// UTF-8 string helpers. Lengths and positions count characters, not bytes.
namespace text {

// Like printf, with %s, %d (drops the fraction of a number), %+d, %03d, %f, %.1f, %x, %c and %%. A missing
// argument prints nothing.
std::string format(std::string_view pattern, std::initializer_list<Value> arguments);

int length(std::string_view text);
std::string substring(std::string_view text, int from, int count = -1);  // a part of the text; -1: up to its end
std::vector<uint32_t> characters(std::string_view text);                 // invalid UTF-8 gives U+FFFD
std::string from_character(uint32_t character);

std::vector<std::string> split(std::string_view text, std::string_view by, bool keep_empty = true);
std::string join(const std::vector<std::string>& parts, std::string_view by);
std::string strip(std::string_view text);
std::string replace(std::string_view text, std::string_view from, std::string_view to);
std::string number(double value);                              // in the shortest form that reads back the same
double to_number(std::string_view text, double fallback = 0);  // the number at the beginning of the text

}  // namespace text
