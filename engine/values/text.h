#pragma once
#include "engine/values/value.h"

#include <string>
#include <string_view>
#include <vector>

// Functions for UTF-8 texts. Lengths and positions count characters, not bytes.
namespace text {

// Works like printf. %s, %d, %x, %f and %c are possible, with flags, width and precision as in %+d, %03d or %.1f. %d
// drops the fraction of a number. Nothing is printed for a missing argument.
std::string format(std::string_view pattern, std::initializer_list<Value> arguments);

int length(std::string_view text);
std::string substring(std::string_view text, int from, int count = -1);  // `count` -1: up to the end of the text
std::vector<uint32_t> characters(std::string_view text);                 // invalid UTF-8 gives U+FFFD
std::string from_character(uint32_t character);

std::vector<std::string> split(std::string_view text, std::string_view by, bool keep_empty = true);
std::string join(const std::vector<std::string>& parts, std::string_view by);
std::string strip(std::string_view text);
std::string replace(std::string_view text, std::string_view from, std::string_view to);
std::string number(double value);  // to_number() reads back the same number, if it is finite
double to_number(std::string_view text, double fallback = 0);  // reads the number with which the text begins

}  // namespace text
