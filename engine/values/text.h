#pragma once
#include "engine/values/value.h"

#include <string>
#include <string_view>
#include <vector>

// Helpers for texts, counted in characters, not bytes.
namespace text {

// %s, %d (also of a real: the fraction is dropped), %+d, %03d, %f, %.1f, %x, %c, %%. A missing
// argument prints nothing.
std::string format(std::string_view pattern, std::initializer_list<Value> arguments);

int length(std::string_view text);
std::string cut(std::string_view text, int from, int count = -1);
std::vector<uint32_t> characters(std::string_view text);      // broken UTF-8 gives U+FFFD
std::string from_character(uint32_t character);

std::vector<std::string> split(std::string_view text, std::string_view by, bool keep_empty = true);
std::string join(const std::vector<std::string>& parts, std::string_view by);
std::string strip(std::string_view text);
std::string replace(std::string_view text, std::string_view from, std::string_view to);
bool begins(std::string_view text, std::string_view start);
bool ends(std::string_view text, std::string_view end);
std::string number(double value);                             // shortest form that reads back the same
double to_number(std::string_view text, double fallback = 0); // the leading number, if any

}  // namespace text
